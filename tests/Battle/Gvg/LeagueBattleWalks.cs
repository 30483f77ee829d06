/*
 * Lets two clients on one server fight the same league battle and compares what they saw with what
 * the server holds. ChangesClub first brings both into one club, so that they enter on the same
 * side. A callback in either client adds the final score to a shared list, and the test waits on
 * that list's length instead of on a screen.
 */
using Vantrel.Battle.Gvg;
using Vantrel.Tests.Menu;
using Vantrel.Tests.Rooms;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

public class LeagueBattleWalks
{
    private const string OpenClub = "立ち見席の会";
    /// <summary>
    /// Upper limit for the wait until the first result, far above the 100 allowed for the battle to
    /// begin.
    /// </summary>
    private const float WholeLeagueBattle = 1500;

    [Fact]
    public void TwoClubMatesFightALeagueBattleToItsEndAndSeeTheSame()
    {
        using var anna = Player.Start("veteran");
        using var ben = anna.StartAnother();
        Player[] both = [anna, ben];
        foreach (var one in both)
            ChangesClub(one);
        // Filled by the callbacks of both clients, in whichever order they finish. The scores are
        // taken by team number, not as own and opponent, so the entries can be compared directly.
        List<(int, int)> results = [];
        foreach (var one in both)
        {
            one.Tap("mcAreaArena");
            one.Picture("arena");
            one.Tap("出場する");
            one.Reaches(GvgBattleSceneManager.SceneName);
            // One of them may have gone home before the other sees the result.
            Game.OnStateTypeChangedCallback += state =>
            {
                if (state is EStateType.BattleClear or EStateType.BattleFailed)
                    results.Add((Game.TeamOf(0).Score, Game.TeamOf(1).Score));
            };
        }

        anna.Awaits(EStateType.BattleLoop, within: 100);
        ben.Awaits(EStateType.BattleLoop);
        anna.EmptiesTheOtherSide(isPractice: false);
        foreach (var one in both)
        {
            one.Awaits(EStateType.CoreAttack);
            one.Picture("rush", atOnce: true);
        }
        foreach (var one in both)
            one.LetsStandInPlay();
        // The first result may come from either client. Only the later wait for two entries makes
        // sure that both have reported, and the comparison needs both.
        anna.WaitsUntil(() => results.Count > 0, WholeLeagueBattle);
        anna.Idles(1.5f);
        anna.Picture("end", atOnce: true);
        ben.WaitsUntil(() => results.Count == both.Length);
        ben.Picture("end", atOnce: true);

        var scores = anna.OnServer((battle, _) => (battle.Sides[0].Score, battle.Sides[1].Score), isPractice: false);
        Assert.Equal([scores, scores], results);
        // Neither side may have three times the other's score: 100 to 299 passes, 100 to 300
        // fails. A side without points fails too, since 0 is never greater than the other score.
        Assert.True(3 * Math.Min(scores.Item1, scores.Item2) > Math.Max(scores.Item1, scores.Item2));
    }

    /// <summary>
    /// Expects a player who is in a club, because it has to leave that one before it can search for
    /// another. It ends at home, where the test goes on to the arena.
    /// </summary>
    private static void ChangesClub(Player player)
    {
        player.OpensClubMenu();
        player.Tap("mcMenuBtn04/mcMenuButton");
        player.ScrollTo("脱退");
        player.Tap("脱退");
        player.Confirms("脱退しますか？");
        player.IsAtHome();
        player.Tap(RoomSteps.ClubButton);
        player.Tap("クラブを探す");
        player.Tap("条件で探す");
        player.Writes("mcInputArea", OpenClub);
        player.Tap("検索");
        player.Tap("mcPopupClubList/mcBtnChange");
        player.Confirms($"{OpenClub}に加入しますか？");
        player.Reaches("MenuClub");
        player.Tap(RoomSteps.HomeButton);
        player.IsAtHome();
    }
}
