/*
 * Drives the title from loading to the tap that hands over to TitleRoute. Start builds the widget
 * and the menu popup, preloads the scripts and starts MenuStart, which waits for the field before
 * PlayTitleScene runs. Once the logo is up, WaitStartUpData waits for the player's data and then
 * opens the banner and shows what depends on that data. The opening movie takes a side path:
 * SaveTitleScene withdraws the widget and hides the field, and RestoreTitleScene plays the opening
 * anew.
 */
using System.Collections;
using Menu;
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Gui;
using Vantrel.Media;
using Key = Vantrel.Localize.TitleSceneMenuLocalizeKey;

namespace Vantrel.Title;

/// <summary>The title: a flight over its field, the logo, and the tap that leads into the game.</summary>
public partial class TitleScene : FrontScreen
{
    [SceneEntry(ESceneCategory.None, "ChatFooter.swf", Field = BgSceneName)]
    public const string SceneName = "SceneTitle";
    public const string BgSceneName = "Fie_6013";

    private TitleSceneWidget mWidget = null!;
    private TitleMenuPopupWidget mMenuPopup = null!;
    private SceneObject? mFieldRoot;

    /// <summary>The opening plays, so the scene can be uncovered.</summary>
    public bool IsReady { get; private set; }

    protected override IEnumerator MenuStart()
    {
        // The field has to be there first, because PlayTitleScene makes it the active scene and
        // hands the main camera to the scripts.
        yield return StartFieldInitialize(BgSceneName);
        PlayTitleScene();
    }

    protected override void Start()
    {
        AssetBundleDownloader.Instance.IsIndicatorVisible = false;
        AssetBundleDownloader.Instance.UpdateIndicator();
        // Start itself is handed over as the callback. On an early return none of the fields below
        // are set yet.
        if (!Menu.CommonUtility.CheckIsGuiManagerInitialized(Start))
            return;
        mWidget = new TitleSceneWidget();
        mWidget.MenuButton.OnButtonClickedCallback += OnMenuButtonClicked;
        mMenuPopup = new TitleMenuPopupWidget(isPrologue: false)
        {
            OnOpeningMovieStartingCallback = SaveTitleScene,
            OnOpeningMovieFinishedCallback = RestoreTitleScene,
        };
        PreloadTitleScripts();
        StartRoutine(MenuStart());
        // Both preloaders are started only when none is registered, so coming back to the title
        // does not start a second one.
        if (ServiceLocator.Get<Battle.BattlePreloader>() == null)
            GameManager.Instance.StartService(new Battle.BattlePreloader());
        if (ServiceLocator.Get<EffectPreloader>() == null)
            GameManager.Instance.StartService(new EffectPreloader());
        KivethManager.connetSuccessDelegate = KivethConnetSuccess;
        KivethManager.offerDelegate = OnOffer;
        BackKey.PushPressedCallback(OnTitlePressBackKey);
    }

    protected override void OnDestroy()
    {
        // The popup is still null if Start returned before building it.
        mMenuPopup?.DestroySelf();
        // These delegates are static and would otherwise keep calling into a destroyed scene.
        KivethManager.connetSuccessDelegate = null;
        KivethManager.offerDelegate = null;
        KivethManager.Instance.CloseBanner();
        if (App.Scenes.Get(BgSceneName) is { } field)
            App.Scenes.UnloadAsync(field);
        BackKey.PopPressedCallback(OnTitlePressBackKey);
    }

    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    private static SpecialKeyManager.KeyEventHandler BackKey => ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey;

    private void OnMenuButtonClicked(ButtonWidget button)
    {
        mMenuPopup.Open(false, false);
        KivethManager.Instance.CloseBanner();
    }

    private void OnTapToStart()
    {
        // Unsubscribed before leaving, so that one showing of the logo leads into the game once.
        mWidget.OnTapToStartCallback -= OnTapToStart;
        TitleRoute.Go();
    }

    /// <summary>Asks whether to quit, as the home screen does too.</summary>
    internal static void OnTitlePressBackKey() =>
        ErrorPopup.Ask(
            Key.ConfirmQuitMain,
            Key.ConfirmQuitExtent,
            Key.ConfirmQuitYesButtonText,
            Key.ConfirmQuitNoButtonText,
            Key.ConfirmQuitTitle,
            ErrorPopup.Quit
        );

    /// <summary>Clears the screen for the opening movie.</summary>
    private void SaveTitleScene()
    {
        IPopupWidgetExtension.Close(mMenuPopup);
        // ShowTitleLogo subscribes again after the movie. Without this removal a single tap would
        // then call OnTapToStart twice.
        mWidget.OnTapToStartCallback -= OnTapToStart;
        mWidget.Withdraw();
        mFieldRoot = App.Scenes.Find("/Field");
        mFieldRoot?.SetActive(false);
    }

    private void RestoreTitleScene()
    {
        mFieldRoot?.SetActive(true);
        PlayTitleScene();
    }

    /// <summary>Waits for what the server said of this player before it shows what depends on it.</summary>
    private IEnumerator WaitStartUpData()
    {
        // Both conditions must clear: the data has arrived and the logo has stopped playing. They
        // are checked anew each time the routine resumes.
        while (StartUpData.GetStartUpData() == null || mWidget.TitleLogo.GetPlayState() == AnimationWidget.STATE_PLAYING)
            yield return null;
        KivethOpenBanner();
        var data = StartUpData.Current;
        if (data.IsAccountBanned)
            AccountBanPopupWidget.ShowAccountBanPopup();
        else if (!data.IsGvGPercitipated)
            GvGParticipation.Watch();
    }

    private void KivethConnetSuccess() => KivethOpenBanner();

    private static void OnOffer(Kiveth.ResultState result) { }

    /// <summary>
    /// Reached from WaitStartUpData and from the connection callback. The place of the menu button
    /// is passed along with the screen's measures, so the widget must exist by then.
    /// </summary>
    private void KivethOpenBanner()
    {
        var root = GameManager.Instance;
        KivethManager.Instance.OpenBanner(
            root.ScreenSafeAreaBeforeInitialize,
            root.ScreenWidthBeforeInitialize,
            root.ScreenHeightBeforeInitialize,
            Gui.StageScale.Y,
            mWidget.MenuButton.BoundsRect,
            mWidget.MenuButton.LocalToGlobal(Vector2.Zero).Y
        );
    }
}
