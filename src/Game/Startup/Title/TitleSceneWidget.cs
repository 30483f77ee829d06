/*
 * Runs the logo animation and then the invitation to tap, taking clicks from the GUI's root
 * background and not from the widget itself. PlayLogo starts the animation; its end, or a click
 * that skips it, leads to OnFinishTitleLogoAnimation, which has the timer call EnableTapToStart.
 * From then on a click goes to OnTapToStart, which raises OnTapToStartCallback. As the handlers
 * sit on a shared background, Withdraw and OnDestroy both take them off again.
 */
using Vantrel.Account;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Startup;

namespace Vantrel.Title;

/// <summary>What lies over the title's field: the logo, the call to tap, the menu button, version and account.</summary>
public class TitleSceneWidget : AnimationWidget
{
    public Action? OnTapToStartCallback;

    /// <summary>
    /// Lets the end of the logo count once per PlayLogo, whether the animation or a click gets
    /// there first.
    /// </summary>
    private bool mIsLogoFinished;

    public TitleSceneWidget()
        : base("GameTop.swf:mcMain")
    {
        MenuButton = Bind<ButtonWidget>("mcMenuBtn");
        TapToStart = Bind<AnimationWidget>("mcTap");
        txtVer = Bind<TextField>("txtVer");
        txtID = Bind<TextField>("txtID");
        mcDataBase = LoadWidgetByName<AnimationWidget>("mcDataBase");
        mcRight = LoadWidgetByName<AnimationWidget>("mcRight");
        txtVer.Text = VersionText;
        txtID.Text = IdText;
        TapToStart.IsVisible = false;
        OnAnimationFinishedCallback += _ => OnFinishTitleLogoAnimation();
    }

    public static string VersionText
    {
        get
        {
            string assets = AssetBundleVersionUtility.CachedAssetVersion;
            return $"Ver {App.Version}.{OnGameInitialized_Vantrel.BuildDisplayName}.{(assets == "" ? "0" : assets)}";
        }
    }

    /// <summary>An account that is closed, or none at all, has no number to show.</summary>
    public static string IdText =>
        "ID : "
        + (StartUpData.GetStartUpData()?.Data == null ? "" : ServiceLocator.Require<AccountManager_Vantrel>().GetAccountID());

    public AnimationWidget TitleLogo => this;
    public ButtonWidget MenuButton { get; }
    public AnimationWidget TapToStart { get; }
    public TextField txtVer { get; }
    public TextField txtID { get; }
    public AnimationWidget? mcDataBase { get; }
    public AnimationWidget? mcRight { get; }

    private static Widget Background => ServiceLocator.Require<GuiManager>().Root_Background;

    /// <summary>Plays the logo, or shows its end at once.</summary>
    public void PlayLogo(bool isSkipped)
    {
        mIsLogoFinished = false;
        TapToStart.IsVisible = false;
        Background.OnMouseClickCallback += OnSkipTitleLogoAnimation;
        TitleLogo.PlayAnimation(0, LastFrame);
        // Takes the same way as a click, so the handler added above is removed again by the finish
        // step.
        if (isSkipped)
            OnSkipTitleLogoAnimation(Background);
    }

    /// <summary>Leaves the screen to something else; the logo can be played again.</summary>
    public void Withdraw()
    {
        IsVisible = false;
        StopListening();
        RemoveFromParent();
    }

    protected override void OnDestroy() => StopListening();

    /// <summary>
    /// Removing a handler that is not attached does nothing, so this may be called at any stage of
    /// the logo.
    /// </summary>
    private void StopListening()
    {
        Background.OnMouseClickCallback -= OnSkipTitleLogoAnimation;
        Background.OnMouseClickCallback -= OnTapToStart;
    }

    private void OnSkipTitleLogoAnimation(Widget background)
    {
        RemoveFinishCallback();
        TitleLogo.CurrentFrame = LastFrame;
        OnFinishTitleLogoAnimation();
    }

    private void OnFinishTitleLogoAnimation()
    {
        if (mIsLogoFinished)
            return;
        mIsLogoFinished = true;
        Background.OnMouseClickCallback -= OnSkipTitleLogoAnimation;
        // The tap handler is added by way of the timer and not inside the click that skipped the
        // logo.
        ServiceLocator.Require<TimerManager>().RegisterOneTick(EnableTapToStart);
    }

    private void EnableTapToStart()
    {
        // The widget may have been withdrawn before the timer fires. Going on would leave a tap
        // handler on the background with no title on screen.
        if (Parent == null)
            return;
        TapToStart.IsVisible = true;
        TapToStart.PlayAll();
        Background.OnMouseClickCallback += OnTapToStart;
    }

    private void OnTapToStart(Widget background)
    {
        // Removed before the callback is raised, so further clicks do not start the game again.
        Background.OnMouseClickCallback -= OnTapToStart;
        SystemSound.Play(SystemSound.Begin);
        Multicast.Raise(OnTapToStartCallback);
    }
}
