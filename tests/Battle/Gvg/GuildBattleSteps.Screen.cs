/*
 * Gives the walks short verbs for the screen of a guild battle and shortcuts to the running game's
 * objects. Most steps extend Player and tap widgets by name, in the order the screen needs. Learns
 * changes the server's battle and then waits for the game's copy to catch up; SeesWhatTheServerHas
 * relies on it before comparing the ranking on screen with the server's members.
 */
using Vantrel.Battle;
using Vantrel.Battle.Gvg;
using Vantrel.Battle.Gvg.Gui;
using Vantrel.Records;
using Vantrel.Server.Battle.Gvg;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Tests.Battle;

// What a player does again and again on the screen.
internal static partial class GuildBattleSteps
{
    public static GvgHud Overlay => GvgHud.Current;
    public static GvgFooterStatusSwitcherWidget Footer => Overlay._GvgFooterStatusSwitcherWidget;
    public static BattleCharacter Own => Game.OwnPlayer;
    public static GvgLocalPlayerComponent Means => Own.GetComponent<GvgLocalPlayerComponent>();

    public static int Sent(this Player player, NetworkOpCode code) => player.Packages.Count(sent => sent == code);

    /// <summary>Changes the battle behind the server's back, and waits until the game has heard of it.</summary>
    public static void Learns(this Player player, Action<GuildBattle, Member> change)
    {
        // Arranges is called with its default, so this reaches the practice battle.
        player.Arranges(change);
        // Read before the request, so that just an update stamped later than this can end the
        // wait.
        float last = Game.LastDynamicUpdateTime;
        GvgBattleManager.Server!.Uplink_RequestDynamicData(UpdateReason.Resumed);
        player.WaitsUntil(() => Game.LastDynamicUpdateTime > last && !WebSocketClient_Vantrel.IsUpdateAskedFor);
    }

    /// <summary>Waits for something that passes by, and takes its picture.</summary>
    public static void Glimpses(this Player player, string name, float after = 0.3f)
    {
        player.WaitsUntil(() => new Sight().Showing(name).Any());
        player.Idles(after, isNoted: false);
        // Digits, slashes and the like drop out of the picture's name, while Japanese characters
        // count as letters and stay.
        player.Picture(string.Concat(name.Where(char.IsLetter)), atOnce: true);
    }

    /// <summary>Lets the battle's clock run on to a second.</summary>
    public static void SkipsTo(this Player player, float second) =>
        player.LetPass(TimeSpan.FromSeconds(second - Game.BattleTimeSinceStartup));

    /// <summary>
    /// The number goes straight behind a 0 in the widget's name, so 2 taps mcSelectBtn02; dolls are
    /// picked before the attack is sent off.
    /// </summary>
    public static void AttacksWith(this Player player, params int[] dolls)
    {
        foreach (int doll in dolls)
            player.Tap($"mcSelectBtn0{doll}/mcIconBtn");
        player.Tap("mcAttackBtn");
    }

    public static void PicksDrives(this Player player)
    {
        player.WaitsUntil(() => Hand.IsWaiting);
        player.Attack();
    }

    public static void SwitchesOptions(this Player player, params int[] switches)
    {
        player.Tap("mcTopHomeBtn");
        foreach (int index in switches)
            player.Tap($"mcONOFF0{index}");
        player.Tap("mcReaderMenu/mcCloseBtn");
    }

    /// <summary>Header, ranking and bars.</summary>
    public static void SeesWhatTheServerHas(this Player player)
    {
        player.Awaits(EStateType.BattleLoop);
        // An empty change still fetches fresh data, so both sides of the comparison show the same
        // moment.
        player.Learns((_, _) => { });
        player.Tap("mcListBtn2");
        var (sides, bp, tp) = player.OnServer((battle, me) => ((Side[])[battle.SideOf(me), battle.Against(me)], me.Bp, me.Tp));
        Assert.Equal(sides.Select(side => side.Score), Overlay.Header.Teams.Select(team => team.ScoreWidget.Score));
        foreach (var (side, rows) in sides.Zip(Overlay._BattleDetailsView.RankingRootWidget.TeamList))
        {
            // The rows are not sorted here, so this checks their order on screen too, highest
            // score first.
            Assert.Equal(
                side.Members.Select(member => member.Score).OrderDescending(),
                rows.PlayerWidgetList.Select(row => int.Parse(row.Point.Text))
            );
            // Both lists are sorted, so members with equal scores may stand in either order.
            Assert.Equal(
                side.Members.Select(member => $"{member.Name} {member.Attacks} {member.Breaks} {member.Shots}").Order(),
                rows.PlayerWidgetList.Select(row =>
                        $"{row.Name.Text} {row._AttackCountField.Text} {row._KillCountField.Text} {row._ShootCountField.Text}"
                    )
                    .Order()
            );
        }
        player.Picture("ranking");
        player.Tap("mcTab1close");
        player.Sees("txtBPCounts", $"{bp:D2}/100");
        player.Sees("txtTPCounts", $"{tp:D2}/100");
    }
}
