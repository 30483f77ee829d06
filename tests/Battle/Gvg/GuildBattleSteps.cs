using Vantrel.Battle.Gvg;
using Vantrel.Chat;
using Vantrel.DevTools;
using Vantrel.Records;
using Vantrel.Server.Battle.Gvg;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Tests.Battle;

/// <summary>What walks do in a guild battle, on the screen's side and behind the server's back.</summary>
internal static partial class GuildBattleSteps
{
    public const float WholeBattle = 420;

    public static GvgBattleManager Game => GvgBattleManager.Instance;

    /// <summary>A battle in which only the player moves.</summary>
    public static Player InStillBattle(string kind = "easy", string beginning = "ready")
    {
        var player = Player.InGuildBattle(kind, beginning);
        player.StillsTheComputer();
        player.LetPass(TimeSpan.FromSeconds(-Game.BattleTimeSinceStartup));
        player.Awaits(EStateType.BattleLoop);
        player.Idles(1);
        return player;
    }

    /// <summary>Looks into the battle as the server has it, with the first player's place in it.</summary>
    public static T OnServer<T>(this Player player, Func<GuildBattle, Member, T> look, bool isPractice = true) =>
        player.Server.With(account =>
        {
            var battle = account.Realm.InMemory<Matches>().Of(account, isPractice)!.Battle;
            return look(battle, battle.PlaceOf(account.UserId)!);
        });

    public static void Arranges(this Player player, Action<GuildBattle, Member> change, bool isPractice = true) =>
        player.OnServer(
            (battle, me) =>
            {
                change(battle, me);
                return 0;
            },
            isPractice
        );

    /// <summary>Lines of the battle's own log, as if they came from the server.</summary>
    public static void AddsLogLines(int firstId, int count)
    {
        var connection = ServiceLocator.Require<GvgChatlogManager>()._GvgHistory.Connection;
        connection.OnReceivedChatlogCallback!(EChatType.Gvg, [.. Enumerable.Range(firstId, count).Select(Line)]);

        static Chatlog Line(int id) =>
            new(
                new ChatLogMessageDataGenerator
                {
                    LogId = id,
                    SentTime = new DateTime(2030, 1, 1),
                    Message = new ChatSystemMessageDataGenerator
                    {
                        Type = (int)EChatMessageType.System,
                        SystemCategory = (int)EChatSystemCategory.Gvg_Battle_Start,
                        Message = $"{id}行目",
                    },
                }.ToView<ChatLogMessageData>()
            );
    }

    public static void LetsStandInPlay(this Player player) => GameManager.Instance.Object.GetOrAdd<StandIn>();

    public static void Awaits(this Player player, EStateType state, float within = 60) =>
        player.WaitsUntil(() => Game is { IsInitialized: true } && Game.CurrentStateType == state, within);

    /// <summary>The computer makes no move of its own any more.</summary>
    public static void StillsTheComputer(this Player player) =>
        player.Arranges(
            (battle, _) =>
            {
                foreach (var member in battle.Members)
                    member.NextTurn = int.MaxValue;
            }
        );

    /// <summary>The other club leaves its front row, which starts a core attack.</summary>
    public static void EmptiesTheOtherSide(this Player player, bool isPractice = true) =>
        player.Arranges(
            (battle, me) =>
            {
                foreach (var member in battle.Against(me).Members)
                {
                    member.IsInFront = false;
                    member.WaitsUntil = 999;
                }
            },
            isPractice
        );

    public static void HasTheServersScores(this Player player) =>
        Assert.Equal(
            player.OnServer((battle, _) => (battle.Sides[0].Score, battle.Sides[1].Score)),
            (Game.TeamOf(0).Score, Game.TeamOf(1).Score)
        );
}
