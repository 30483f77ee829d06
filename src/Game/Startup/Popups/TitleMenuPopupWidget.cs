using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Startup;
using Key = Vantrel.Localize.TitleSceneMenuLocalizeKey;

namespace Vantrel.Title;

/// <summary>The menu of the title: news, help, and what concerns this installation.</summary>
public class TitleMenuPopupWidget : StartUpPopupWidget
{
    private const string NoticePage = "/html/notice/noticeTop.html";
    private const string TermsPage = "/html/terms/agreement.html";

    /// <summary>Before the prologue has ended there is nothing to delete yet.</summary>
    private readonly bool mIsPrologue;
    private AccountChangePopup? mTakeover;
    private OpeningMoviePlayer? mOpeningMovie;

    public TitleMenuPopupWidget(bool isPrologue) : base("GameTop.swf:mcMenuPopup")
    {
        mIsPrologue = isPrologue;
        if (isPrologue) ButtonList[(int)MenuButtonType.DeleteDownloadData].IsButtonEnabled = false;
    }

    /// <summary>The buttons in their order.</summary>
    public enum MenuButtonType
    {
        Notification = 0,
        OfficialPagelink = 1,
        Inquiry = 2,
        ModelChange = 3,
        PlayOpeningMovie = 4,
        DeleteDownloadData = 5,
        BatchDownload = 6,
        ChangeGraphicQuality = 7,
    }

    public ButtonWidget[] ButtonList { get; private set; } = [];
    public ButtonWidget PrivacyPolicyButton { get; private set; } = null!;
    public ButtonWidget CloseButton { get; private set; } = null!;

    public Action? OnOpeningMovieStartingCallback { get; set; }
    public Action? OnOpeningMovieFinishedCallback { get; set; }

    protected override string Window => "mcPopup";

    public static void ShowPrivacyPolicy() => WebViewClosePopupWidget.ShowWebViewClosePopupUrl(WebSites.PrivacyPolicy, null, true);

    public static void ShowTermsOfService() => WebViewClosePopupWidget.ShowWebViewClosePopup(TermsPage, null);

    protected override void OnBackKey()
    {
        PlaySound(SystemSound.Confirm);
        Close();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Action[] actions =
        [
            () => WebViewClosePopupWidget.ShowWebViewClosePopup(NoticePage, null),
            () => WebSites.Visit(WebSites.Official),
            () => WebSites.Visit(WebSites.Support),
            OpenTakeover,
            AskForOpeningMovie,
            AskForDeletion,
            AskForDownload,
            () => GraphicQualityPopupWidget.ShowGraphicQualityPopup(null),
        ];
        ButtonList = [.. actions.Select((action, i) => Button($"mcMenuBtn{i:D2}", action))];
        PrivacyPolicyButton = Button("mcBtnPP", ShowPrivacyPolicy);
        CloseButton = Button("mcBtnClose", OnBackKey);
        LoadWidgetByPath<TextField>("mcPopup/txtVer")!.Text = TitleSceneWidget.VersionText;
        LoadWidgetByPath<TextField>("mcPopup/txtID")!.Text = TitleSceneWidget.IdText;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        ServiceLocator.Get<TimerManager>()?.UnregisterUpdate(UpdateOpeningMovie);
        mOpeningMovie?.LetGo();
    }

    private void Close() => IPopupWidgetExtension.Close(this);

    private void OpenTakeover() => (mTakeover ??= new AccountChangePopup(mIsPrologue)).OpenPopup();

    private void AskForOpeningMovie() => Ask(Key.PlayOPMovieMain, Key.PlayOPMovieExtent, Key.PlayOPMovieYesButtonText, Key.PlayOPMovieCancelButtonText, null, PlayOpeningMovie);

    private void AskForDeletion() => Ask(Key.RefreshAssetMain, Key.RefreshAssetExtent, Key.RefreshAssetOKButtonText, Key.RefreshAssetNoButtonText, Key.RefreshAssetTitle,
        () => AssetRefreshing.RefreshAssets(Close));

    private void AskForDownload()
    {
        var busy = ServiceLocator.Get<BusyIconManager>()!;
        busy.Open(BusyIconManager.Category.HTTP);
        AssetBundleDownloader.Instance!.RetrieveAllDownloadSize(size =>
        {
            busy.Close(BusyIconManager.Category.HTTP);
            ErrorPopup.ShowDownloadSizeNotice(size, () =>
            {
                Close();
                AssetRefreshing.StartDownloadAllAssets(ErrorPopup.GotoTop);
            }, null, true);
        });
    }

    private void PlayOpeningMovie()
    {
        OnOpeningMovieStartingCallback?.Invoke();
        mOpeningMovie = new OpeningMoviePlayer { OnAnimationFinishedCallback = FinishOpeningMovie };
        mOpeningMovie.Play();
        ServiceLocator.Get<TimerManager>()!.RegisterUpdate(UpdateOpeningMovie, EUpdateFrequency.Frequency_1);
    }

    private void UpdateOpeningMovie() => mOpeningMovie?.Update();

    private void FinishOpeningMovie()
    {
        ServiceLocator.Get<TimerManager>()!.UnregisterUpdate(UpdateOpeningMovie);
        mOpeningMovie = null;
        OnOpeningMovieFinishedCallback?.Invoke();
    }

    private static void Ask(Key main, Key extent, Key yes, Key no, Key? title, Action onYes) => ErrorPopup.ShowYesNoPopup(
        TitleText.Of(main), TitleText.Of(extent), TitleText.Of(yes), TitleText.Of(no), title is { } key ? TitleText.Of(key) : null,
        isYes =>
        {
            if (isYes) onYes();
        }, ErrorPopup.BackKeyButton.RedButton);
}
