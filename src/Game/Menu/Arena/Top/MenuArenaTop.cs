/*
 * Builds the battle areas in its constructor and fills them from one server answer in SetResponse.
 * That gives the club to the ranking popup and the normal panel, then starts a GvgStateContext for
 * a matched battle, which drives its panel from there on. The open state looks up the opened and
 * normal panels through ServiceLocator, so both must be registered there before SetResponse
 * handles an open battle.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// The arena's first screen: the club, its two battles, the announcer and the ways to the ranking and the mall.
/// </summary>
public class MenuArenaTop : FrameImage
{
    private const int BalloonOpen = 5;

    private ArenaMenuPopup? mArenaMenuPopup;

    public MenuArenaTop()
        : base($"{MenuArena.SwfName}:mcMain")
    {
        SetVisible("mcGameArea02", false);
        gvgOpenedPanel = new GvgOpenedPanel(Bind<FrameImage>("mcGameArea01"));
        gvgNormalPanel = new GvgNormalPanel(Bind<FrameImage>("mcGameArea00"), Bind<FrameImage>("mcAreana0000"));
        BindButton(
            "mcMyTeamStatus/mcBtnDetail",
            SystemSound.Confirm,
            () => ServiceLocator.Require<ArenaPopup>().OpenRankingPopup()
        );
        BindButton("mcBannerPosition00", SystemSound.Confirm, () => CommonUtility.GoTo(MenuMall.SceneName));
        // The popup is made on the first tap and reused for later ones.
        BindButton("mcBtnAstroMenu00", SystemSound.Confirm, () => (mArenaMenuPopup ??= new ArenaMenuPopup()).OpenPopup());
    }

    public GvgOpenedPanel gvgOpenedPanel { get; }
    public GvgNormalPanel gvgNormalPanel { get; }

    public void SetResponse(AstroInfoData res)
    {
        var club = res.MyClubInfo;
        ServiceLocator.Require<ArenaPopup>().ClubInfoData = club;
        SetText("mcMyTeamStatus/mcMyTeamName/txtTeamName", club.ClubName);
        SetNumber("mcMyTeamStatus/txtPoints", club.WeeklyGvgPoint);
        SetFrame("mcMyTeamStatus/mcRankingMark", club.ClubRank - 1);
        gvgNormalPanel.SetMyClubInfo(club);
        if (res.IsComingSoon == 1)
        {
            SetVisible("mcGameArea00", false);
            SetVisible("mcGameArea02", true);
        }
        else
        {
            // The order counts: if both battles are open, the second one calls GvgOpenedPanel.Show
            // last and takes the large panel.
            ShowBattle(res.Astro1stData, gvgNormalPanel.gvg1stStatusPanel);
            ShowBattle(res.Astro2ndData, gvgNormalPanel.gvg2ndStatusPanel);
        }
        SetText("mcBalloon/mcBalloonAll/txtMess", res.DjWord);
        Bind<AnimationWidget>("mcBalloon").PlayAnimation(0, BalloonOpen);
    }

    /// <summary>
    /// Without the matched flag no state is started, and the panel's opponent and time parts stay
    /// as they were.
    /// </summary>
    private static void ShowBattle(AstroData battle, GvgStatusPanel panel)
    {
        if (battle.MatchingFlg == 1)
            new GvgStateContext(battle, panel).SetAstroStatus((MenuGvgTimingType)battle.AstroStatus);
    }
}
