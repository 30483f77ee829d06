/*
 * Shows the league ranking and the club's recent results in one popup with two tabs. Opening it
 * picks the tab and sends the weekly request; the answer fills both views and then shows the
 * popup. ClubInfoData is read when that answer comes, so it has to be set by then.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using static Vantrel.Localize.ArenaLocalizeKey;

namespace Menu;

/// <summary>The league's ranking and the club's history, on two tabs. It opens once the history has come.</summary>
public class ArenaPopup : FrontPopupBaseWidget, IService
{
    private readonly RequestGuard mRequest = new();
    private readonly FrameImage mPresentPopupWin;
    private readonly TabRow<bool> mTabs;
    private readonly ArenaRanking mArenaRanking;
    private readonly ArenaResult mArenaResult;

    public ArenaPopup()
        : base($"{MenuArena.SwfName}:mcMyPagePopup")
    {
        mPresentPopupWin = Bind<FrameImage>("mcTeamMember");
        mPresentPopupWin.BindButton("mcBtnClose", ClosePopup);
        // The tabs are keyed by a bool: true is the ranking, false the history.
        mTabs = new(mPresentPopupWin, [true, false], PathOf, SystemSound.Choose, ShowTab) { CanRepeat = false };
        foreach (bool isRanking in (bool[])[true, false])
            mTabs[isRanking].SetText("txt", TitleOf(isRanking));
        mArenaRanking = mPresentPopupWin.Bind<ArenaRanking>("mcPopupSet/mcPopupSetRanking");
        mArenaResult = mPresentPopupWin.Bind<ArenaResult>("mcPopupSet/mcPopupSetResult");
        IsVisible = false;
    }

    public ClubInfoData ClubInfoData { get; set; } = new();

    public void OpenRankingPopup() => Request(showsRanking: true);

    public void OpenResultPopup() => Request(showsRanking: false);

    /// <summary>The grade that was chosen last need not be waited for.</summary>
    public override void OnClosePopupAnimationFinished(AnimationWidget widget)
    {
        base.OnClosePopupAnimationFinished(widget);
        // Ends the wait that the ranking list began with AwaitPage, in case the popup closes
        // before the first page has come.
        App.Screen.ShowPage();
    }

    public void OnUnregisteredByServiceLocator()
    {
        // The popup's own request is dropped first, so that no late answer can fill and open it
        // after the reset.
        mRequest.Abandon();
        mArenaRanking.ResetRanking();
    }

    private static string PathOf(bool isRanking) => "mcShopTabAll/" + (isRanking ? "mcScoutTab10" : "mcScoutTab11");

    private static DisplayText TitleOf(bool isRanking) => isRanking ? AreanaRankingTabTitle : AreanaGameResultTabTitle;

    private void Request(bool showsRanking)
    {
        // While the popup is open a further call does nothing, not even change the tab.
        if (IsOpen)
            return;
        ShowTab(showsRanking);
        mRequest.Send(Calls.GetAstroResultWeeklyData, InitPopup);
    }

    private void InitPopup(AstroResultWeeklyData resultData)
    {
        // This starts the ranking's own request too, even when the popup opens on the history.
        mArenaRanking.Init(ClubInfoData);
        mArenaResult.Init(resultData);
        ShowPopup();
    }

    private void ShowTab(bool isRanking)
    {
        // Request calls this without a tap, so the tab has to be marked here.
        mTabs.Mark(isRanking);
        mArenaRanking.IsVisible = isRanking;
        mArenaResult.IsVisible = !isRanking;
        mPresentPopupWin.SetText("mcPopupTitle/txtTitle", TitleOf(isRanking));
    }
}
