using Vantrel.Battle;
using Vantrel.Battle.Gvg;
using Vantrel.DevTools;
using Vantrel.Server.GuildBattles;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Tests.Battle;

/// <summary>What walks do in a guild battle, on the screen's side and behind the server's back.</summary>
internal static class GuildBattleSteps
{
    public const float WholeBattle = 420;

    public static GvgBattleManager Game => GvgBattleManager.Instance;

    /// <summary>Looks into the battle as the server has it, or changes it.</summary>
    public static T OnServer<T>(this Player player, Func<GuildBattle, Member, T> look) => player.Server.With(account =>
    {
        var battle = account.Realm.InMemory<Matches>().Of(account, isPractice: true)!.Battle;
        return look(battle, battle.PlaceOf(account.UserId)!);
    });

    public static void Arranges(this Player player, Action<GuildBattle, Member> change) => player.OnServer((battle, me) =>
    {
        change(battle, me);
        return 0;
    });

    public static void LetsStandInPlay(this Player player) => GameManager.Instance.Object.Add<StandIn>();

    public static void Awaits(this Player player, EStateType state, float within = 60) =>
        player.WaitsUntil(() => Game?.LocalPlayer != null && Game.CurrentStateType == state, within);
}
