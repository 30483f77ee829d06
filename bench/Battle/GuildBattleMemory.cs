using Vantrel.Battle.Gvg;
using Vantrel.DevTools;
using Vantrel.Server.Battle.Gvg;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Bench.Window;

/// <summary>What duels and guild battles leave behind.</summary>
internal static class GuildBattleMemory
{
    private const int SettlingFrames = 30;
    private const int Battles = 4;
    private const int DuelsInABattle = 10;
    private const int MostGrowthInMegabytes = 4;
    private const int Haste = 16;

    private static GvgBattleManager Battle => GvgBattleManager.Instance;

    private static bool IsFree =>
        Battle is { IsInitialized: true, CurrentStateType: EStateType.BattleLoop }
        && Battle.OwnPlayer.GetComponent<GvgLocalPlayerAttackingTargetComponent>().AttackingTarget == null;

    /// <summary>The first battle warms up; the thirty duels of the other three must leave nothing.</summary>
    public static bool Measure()
    {
        using var game = new ShownGame();
        game.PlayToTitle();
        List<Leftovers> left = [];
        for (int battle = 1; battle <= Battles; battle++)
        {
            GvgBattleSceneManager.Enter(1);
            for (int duels = 0; duels < DuelsInABattle; )
                if (Duel(game))
                    duels++;
            game.PlayUntil(() => IsFree);
            game.Visit("MenuMain");
            game.Serve(account => BattleOf(account).IsOver = true);
            // Drawn artwork is a cache that fills from scene to scene and is emptied at its limit, whatever the battle leaves.
            App.Clips.Atlas.Clear();
            game.Play(SettlingFrames);
            left.Add(Leftovers.After($"battle {battle}"));
        }
        var warm = left[0];
        var last = left[^1];
        return last.Megabytes <= warm.Megabytes + MostGrowthInMegabytes
            && last.Textures <= warm.Textures
            && last.Listeners <= warm.Listeners;
    }

    private static bool Duel(ShownGame game)
    {
        game.PlayUntil(() => IsFree);
        game.Serve(Refresh);
        StandIn.Attack(Battle.OwnPlayer.SlaveList[..1]);
        game.PlayUntil(() => Battle.CurrentStateType == EStateType.DuelCore || IsFree);
        Battle.IsLocalPlayerAutoEnabled = true;
        Battle.GlobalTimeScale = Haste;
        return Battle.IsInDuel;
    }

    private static GuildBattle BattleOf(ServerAccount account) =>
        account.Realm.InMemory<Matches>().Of(account, isPractice: true)!.Battle;

    /// <summary>No core attack comes in between, and nobody runs out of anything.</summary>
    public static void Refresh(ServerAccount account)
    {
        foreach (var member in BattleOf(account).Members)
        {
            member.NextTurn = int.MaxValue;
            member.Bp = 100;
            member.IsInFront = true;
            member.WaitsUntil = null;
            foreach (var doll in member.Dolls)
                doll.Hp = doll.MaxHp;
        }
    }
}
