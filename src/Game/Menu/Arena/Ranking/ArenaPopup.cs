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
    private const int Resting = 0,
        Chosen = 1;

    private readonly RequestGuard mRequest = new();
    private readonly FrameImage mcPresentPopupWin;
    private readonly FrameImage mcRankingTab,
        mcResultTab;
    private readonly ArenaRanking arenaRanking;
    private readonly ArenaResult arenaResult;

    public ArenaPopup()
        : base($"{MenuArena.SwfName}:mcMyPagePopup")
    {
        mcPresentPopupWin = Bind<FrameImage>("mcTeamMember");
        mcPresentPopupWin.BindButton("mcBtnClose", ClosePopup);
        mcRankingTab = BindTab("mcScoutTab10", AreanaRankingTabTitle, ShowRankingTab);
        mcResultTab = BindTab("mcScoutTab11", AreanaGameResultTabTitle, ShowResultTab);
        arenaRanking = mcPresentPopupWin.Bind<ArenaRanking>("mcPopupSet/mcPopupSetRanking");
        arenaResult = mcPresentPopupWin.Bind<ArenaResult>("mcPopupSet/mcPopupSetResult");
        IsVisible = false;
    }

    public ClubInfoData ClubInfoData { get; set; } = null!;

    public void OpenRankingPopup() => Request(ShowRankingTab);

    public void OpenResultPopup() => Request(ShowResultTab);

    public void OnUnregisteredByServiceLocator()
    {
        mRequest.Abandon();
        arenaRanking.ResetRanking();
    }

    private void Request(Action showTab)
    {
        if (IsOpen)
            return;
        showTab();
        mRequest.Send(Calls.GetAstroResultWeeklyData, InitPopup);
    }

    private void InitPopup(AstroResultWeeklyData resultData)
    {
        arenaRanking.Init(ClubInfoData);
        arenaResult.Init(resultData);
        ShowPopup();
    }

    private void ShowRankingTab() => ShowTab(isRanking: true);

    private void ShowResultTab() => ShowTab(isRanking: false);

    private void ShowTab(bool isRanking)
    {
        (mcRankingTab.CurrentFrame, mcResultTab.CurrentFrame) = isRanking ? (Chosen, Resting) : (Resting, Chosen);
        arenaRanking.IsVisible = mcResultTab.MouseEnabled = isRanking;
        arenaResult.IsVisible = mcRankingTab.MouseEnabled = !isRanking;
        mcPresentPopupWin.SetText("mcPopupTitle/txtTitle", isRanking ? AreanaRankingTabTitle : AreanaGameResultTabTitle);
    }

    private FrameImage BindTab(string name, DisplayText label, Action show)
    {
        var tab = mcPresentPopupWin.Bind<FrameImage>($"mcShopTabAll/{name}");
        tab.SetText("txt", label);
        tab.OnTap(SystemSound.Choose, show);
        return tab;
    }
}
