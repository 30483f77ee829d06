using Vantrel.Battle;
using Vantrel.Battle.Gvg;
using Vantrel.Server;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Tests.Menu;
using Vantrel.Tests.Rooms;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

public class LeagueBattleWalks
{
    private const string OpenClub = "立ち見席の会";
    private const float WholeLeagueBattle = 1500;

    [Fact]
    public void TwoClubMatesFightALeagueBattleToItsEndAndSeeTheSame()
    {
        using var anna = Player.Start("veteran");
        using var ben = anna.StartAnother();
        Player[] both = [anna, ben];
        foreach (var one in both)
            ChangesClub(one);
        foreach (var one in both)
        {
            one.Tap("mcAreaArena");
            one.Picture("arena");
            one.Tap("出場する");
            one.Reaches(GvgBattleSceneManager.SceneName);
            one.LetsStandInPlay();
        }

        anna.Awaits(EStateType.CoreAttack, WholeLeagueBattle);
        anna.Picture("rush", atOnce: true);
        ben.Picture("rush", atOnce: true);
        anna.Awaits(EStateType.BattleFinish, WholeLeagueBattle);
        var scores = anna.Server.With(account =>
            account.Realm.InMemory<Matches>().Of(account, isPractice: false)!.Battle.Sides.Select(side => side.Score).ToArray()
        );
        foreach (var one in both)
        {
            one.WaitsUntil(() => Game.CurrentStateType is EStateType.BattleClear or EStateType.BattleFailed);
            Assert.Equal((scores[0], scores[1]), (Game.TeamOf(0).Score, Game.TeamOf(1).Score));
            one.Idles(1.5f);
            one.Picture("end", atOnce: true);
        }
        Assert.True(3 * scores.Min() > scores.Max());
    }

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
