/*
 * Binds the title menu's eight numbered buttons to web pages, further popups and questions.
 * Whatever is costly, such as the movie, the deletion or the download, starts from a callback
 * given to ErrorPopup and not from the click itself. The opening movie is driven from here:
 * PlayOpeningMovie registers UpdateOpeningMovie with the timer, and either FinishOpeningMovie or
 * OnDestroy takes it off again.
 */
using Menu;
using Vantrel.Account;
using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Gui;
using Vantrel.Media;
using Key = Vantrel.Localize.TitleSceneMenuLocalizeKey;

namespace Vantrel.Title;

/// <summary>The menu of the title: news, help, and what concerns this installation.</summary>
public class TitleMenuPopupWidget : StartUpPopupWidget
{
    private const string NoticePage = "/html/notice/noticeTop.html";
    private const string TermsPage = "/html/terms/agreement.html";

    /// <summary>Before the prologue has ended there is nothing to delete yet.</summary>
    private readonly bool mIsPrologue;
    /// <summary>
    /// Made at the first click and used again after that.
    /// </summary>
    private AccountChangePopup? mTakeover;
    /// <summary>
    /// Set only while a movie plays; null before it and after its end.
    /// </summary>
    private OpeningMoviePlayer? mOpeningMovie;

    public TitleMenuPopupWidget(bool isPrologue)
        : base("GameTop.swf:mcMenuPopup")
    {
        mIsPrologue = isPrologue;
        // The place in this list decides both the clip and the meaning of a button, so it must
        // keep the order of MenuButtonType. The sixth entry, AskForDeletion, has index 5, is bound
        // to mcMenuBtn05 and answers to DeleteDownloadData.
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
        ButtonList = [.. actions.Select((action, i) => BindButton($"{Window}/mcMenuBtn{i:D2}", action))];
        BindButton($"{Window}/mcBtnPP", ShowPrivacyPolicy);
        BindButton($"{Window}/mcBtnClose", OnBackKey);
        SetText("mcPopup/txtVer", TitleSceneWidget.VersionText);
        SetText("mcPopup/txtID", TitleSceneWidget.IdText);
        if (isPrologue)
            ButtonList[(int)MenuButtonType.DeleteDownloadData].IsButtonEnabled = false;
    }

    /// <summary>The buttons in their order.</summary>
    public enum MenuButtonType
    {
        /// <summary>
        /// The numbers are indexes into ButtonList and must change together with the list of
        /// actions in the constructor.
        /// </summary>
        Notification = 0,
        OfficialPagelink = 1,
        Inquiry = 2,
        ModelChange = 3,
        PlayOpeningMovie = 4,
        DeleteDownloadData = 5,
        BatchDownload = 6,
        ChangeGraphicQuality = 7,
    }

    public ButtonWidget[] ButtonList { get; }

    /// <summary>
    /// Called just before the movie is created, so the owner can make way for it; its partner below
    /// is called once the movie has ended.
    /// </summary>
    public Action? OnOpeningMovieStartingCallback { get; set; }
    public Action? OnOpeningMovieFinishedCallback { get; set; }

    protected override string Window => "mcPopup";

    public static void ShowPrivacyPolicy() =>
        WebViewClosePopupWidget.ShowWebViewClosePopupUrl(WebSites.PrivacyPolicy, null, true);

    public static void ShowTermsOfService() => WebViewClosePopupWidget.ShowWebViewClosePopup(TermsPage, null);

    protected override void OnBackKey()
    {
        SystemSound.Play(SystemSound.Confirm);
        Close();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The popup may go while the movie still plays. The timer would then keep calling into a
        // destroyed popup, so the update is taken off first and the player let go after it. Both
        // steps allow for a missing timer manager or movie.
        ServiceLocator.Get<TimerManager>()?.UnregisterUpdate(UpdateOpeningMovie);
        mOpeningMovie?.LetGo();
    }

    private void Close() => IPopupWidgetExtension.Close(this);

    private void OpenTakeover() => (mTakeover ??= new AccountChangePopup(mIsPrologue)).OpenPopup();

    private void AskForOpeningMovie() =>
        ErrorPopup.Ask(
            Key.PlayOPMovieMain,
            Key.PlayOPMovieExtent,
            Key.PlayOPMovieYesButtonText,
            Key.PlayOPMovieCancelButtonText,
            null,
            PlayOpeningMovie
        );

    private void AskForDeletion() =>
        ErrorPopup.Ask(
            Key.RefreshAssetMain,
            Key.RefreshAssetExtent,
            Key.RefreshAssetOKButtonText,
            Key.RefreshAssetNoButtonText,
            Key.RefreshAssetTitle,
            () => AssetRefreshing.RefreshAssets(Close)
        );

    private void AskForDownload()
    {
        SystemSound.Play(SystemSound.Confirm);
        // The size comes through a callback, and only then can the notice name it. DownloadAll is
        // handed to the notice, so this click alone downloads nothing.
        AssetBundleDownloader.Instance.RetrieveAllDownloadSize(size =>
            ErrorPopup.ShowDownloadSizeNotice(size, DownloadAll, null, true)
        );
    }

    private void DownloadAll()
    {
        // The menu closes before the download of all assets starts; GotoTop is handed on as the
        // callback of that download.
        Close();
        AssetRefreshing.StartDownloadAllAssets(ErrorPopup.GotoTop);
    }

    private void PlayOpeningMovie()
    {
        OnOpeningMovieStartingCallback?.Invoke();
        // The end handler is in place before Play, and the timer then drives the player through
        // UpdateOpeningMovie.
        mOpeningMovie = new OpeningMoviePlayer { OnAnimationFinishedCallback = FinishOpeningMovie };
        mOpeningMovie.Play();
        ServiceLocator.Require<TimerManager>().RegisterUpdate(UpdateOpeningMovie, EUpdateFrequency.Frequency_1);
    }

    private void UpdateOpeningMovie() => mOpeningMovie?.Update();

    private void FinishOpeningMovie()
    {
        ServiceLocator.Require<TimerManager>().UnregisterUpdate(UpdateOpeningMovie);
        // Cleared before the owner is told, so that an owner who destroys the popup in the
        // callback does not make OnDestroy let go of a finished player.
        mOpeningMovie = null;
        OnOpeningMovieFinishedCallback?.Invoke();
    }
}
