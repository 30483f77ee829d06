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
    private readonly FrameImage mcPresentPopupWin;
    private readonly TabRow<bool> mTabs;
    private readonly ArenaRanking arenaRanking;
    private readonly ArenaResult arenaResult;

    public ArenaPopup()
        : base($"{MenuArena.SwfName}:mcMyPagePopup")
    {
        mcPresentPopupWin = Bind<FrameImage>("mcTeamMember");
        mcPresentPopupWin.BindButton("mcBtnClose", ClosePopup);
        mTabs = new(mcPresentPopupWin, [true, false], PathOf, SystemSound.Choose, ShowTab) { CanRepeat = false };
        foreach (bool isRanking in (bool[])[true, false])
            mTabs[isRanking].SetText("txt", TitleOf(isRanking));
        arenaRanking = mcPresentPopupWin.Bind<ArenaRanking>("mcPopupSet/mcPopupSetRanking");
        arenaResult = mcPresentPopupWin.Bind<ArenaResult>("mcPopupSet/mcPopupSetResult");
        IsVisible = false;
    }

    public ClubInfoData ClubInfoData { get; set; } = null!;

    public void OpenRankingPopup() => Request(showsRanking: true);

    public void OpenResultPopup() => Request(showsRanking: false);

    public void OnUnregisteredByServiceLocator()
    {
        mRequest.Abandon();
        arenaRanking.ResetRanking();
    }

    private static string PathOf(bool isRanking) => "mcShopTabAll/" + (isRanking ? "mcScoutTab10" : "mcScoutTab11");

    private static DisplayText TitleOf(bool isRanking) => isRanking ? AreanaRankingTabTitle : AreanaGameResultTabTitle;

    private void Request(bool showsRanking)
    {
        if (IsOpen)
            return;
        ShowTab(showsRanking);
        mRequest.Send(Calls.GetAstroResultWeeklyData, InitPopup);
    }

    private void InitPopup(AstroResultWeeklyData resultData)
    {
        arenaRanking.Init(ClubInfoData);
        arenaResult.Init(resultData);
        ShowPopup();
    }

    private void ShowTab(bool isRanking)
    {
        mTabs.Mark(isRanking);
        arenaRanking.IsVisible = isRanking;
        arenaResult.IsVisible = !isRanking;
        mcPresentPopupWin.SetText("mcPopupTitle/txtTitle", TitleOf(isRanking));
    }
}
