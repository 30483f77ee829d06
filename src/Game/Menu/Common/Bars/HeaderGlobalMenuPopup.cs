/*
 * Runs the global menu that BarWidget creates on first use. Opening refreshes the buttons and
 * hooks the menu up to the Kiveth widget and to changes of application focus; closing or
 * destroying it unhooks them. Entries that change the scene go through Bars.Leave, which may first
 * ask about unsaved team changes, while the others open a popup or the help directly.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Social;
using Vantrel.Title;

namespace Menu;

/// <summary>
/// The shortcuts behind the footer's last button. It has no back key, and stays open behind what its entries open.
/// </summary>
public class HeaderGlobalMenuPopup : FrontPopupBaseWidget
{
    private const string Window = "mcGlobalMenuWin/";

    private readonly ButtonWidget mAstroButton;
    private readonly ButtonWidget mKivethWidgetButton;
    /// <summary>
    /// False until SetFooterControl says otherwise; the footer then stays still when the menu opens
    /// and closes.
    /// </summary>
    private bool mIsFooterControll;

    public HeaderGlobalMenuPopup()
        : base("Header.swf:mcGlobalMenu")
    {
        IsVisible = false;
        BindButton("mcOtherBtn", SystemSound.Cancel, ClosePopup);
        BindButton(Window + "mcMenuBtn07", SystemSound.Confirm, OnProfileBtn);
        BindButton(Window + "mcMenuBtn03", OnFriendBtn);
        BindButton(Window + "mcMenuBtn06", SystemSound.Confirm, OnArchiveBtn);
        BindButton(Window + "mcMenuBtn05", SystemSound.Confirm, OnOtherBtn);
        BindButton(Window + "mcMenuBtn04", OnHelpBtn);
        BindButton(Window + "mcMenuBtn09", SystemSound.Confirm, OnTitleBtn);
        mAstroButton = BindButton(Window + "mcMenuBtn00", SystemSound.Confirm, OnAstroBtn);
        mKivethWidgetButton = BindButton(Window + "mcMenuBtnWidget", SystemSound.Confirm, KivethManager.Instance.ShowWidget);
    }

    /// <summary>
    /// Each of these popups is built on first access and then kept, so later openings use the same
    /// instance.
    /// </summary>
    public MenuPopup menuPopup => field ??= new MenuPopup();
    public FriendPopup friendPopup => field ??= new FriendPopup();
    public CommonProfilePopup commonProfilePopup => field ??= new CommonProfilePopup();

    /// <summary>Says whether the player may go on to the arena, and shows the way to a club if not.</summary>
    public Func<bool>? cbOpenJoinClubPopup { get; set; }

    public bool EnableAstroBtn
    {
        set => mAstroButton.IsButtonEnabled = value;
    }

    /// <summary>Lets the footer slide in and out with the menu.</summary>
    public void SetFooterControl(bool flag) => mIsFooterControll = flag;

    public override void OpenPopup()
    {
        ShowPopup();
        ReleaseBackKey();
        // Read at each opening, since the tutorial may have been finished since the last one.
        EnableAstroBtn = OpenContentsController.IsGvgTutorialFinished;
        if (mIsFooterControll)
            Bars.Footer.PlayAnimamationOpen();
        WidgetBtnVisible();
        // Opening twice without closing would otherwise add the focus handler twice. Removing a
        // handler that is not there does nothing.
        StopListening();
        // Plain assignment replaces whatever handler was there, unlike the focus action below,
        // which is added beside others.
        KivethManager.widgetDelegate = onKivethWidget;
        KivethManager.widgetStatusDelegate = onWidgetStatus;
        GameManager.Instance.ApplicationFocusAction += HeaderGlobalMenuApplicationFocusAction;
    }

    public override void ClosePopup()
    {
        StopListening();
        HidePopup();
        if (mIsFooterControll)
            Bars.Footer.PlayAnimamationClose();
    }

    public void OnProfileBtn() => commonProfilePopup.popupProfile.Request();

    public void OnFriendBtn() => friendPopup.OpenPopup();

    public void OnOtherBtn() => menuPopup.OpenPopup();

    public void OnHelpBtn() => Destination.ShowHelp();

    public void OnTitleBtn() => Bars.Leave(() => CommonUtility.GoTo(TitleScene.SceneName));

    public void OnArchiveBtn() =>
        Bars.Leave(() =>
            OpenContentsController.ShowNaviOnce(OpenContentsType.Archive, () => CommonUtility.GoTo(MenuArchive.SceneName))
        );

    /// <summary>
    /// The order matters: unsaved changes are settled first, then WithClubKnown asks the server if
    /// the header does not yet show a club, and only then is membership judged.
    /// </summary>
    public void OnAstroBtn() =>
        Bars.Leave(() =>
            Bars.WithClubKnown(() =>
            {
                // Only an explicit false stops the move. With no callback set, the result is null,
                // which differs from false, so the arena opens.
                if (cbOpenJoinClubPopup?.Invoke() != false)
                    CommonUtility.GoTo(MenuArena.SceneName);
            })
        );

    /// <summary>
    /// Covers a menu destroyed while still open: the delegates outlive the widget and would go on
    /// calling it.
    /// </summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        StopListening();
    }

    private void StopListening()
    {
        // By now the next screen may have put in handlers of its own.
        KivethManager.widgetDelegate -= onKivethWidget;
        // Subtraction takes away only this menu's own method, so a handler that replaced it stays
        // in place.
        KivethManager.widgetStatusDelegate -= onWidgetStatus;
        GameManager.Instance.ApplicationFocusAction -= HeaderGlobalMenuApplicationFocusAction;
    }

    private void WidgetBtnVisible() => mKivethWidgetButton.IsVisible = KivethManager.Instance.IsWidgetAvailable;

    /// <summary>
    /// The argument is not used; availability is read again from KivethManager, so all callers of
    /// WidgetBtnVisible follow one source.
    /// </summary>
    private void onWidgetStatus(bool isWidgetAvailable) => WidgetBtnVisible();

    /// <summary>
    /// Checks again when the application regains focus, as availability may have changed while it
    /// was in the background. Losing focus changes nothing.
    /// </summary>
    private void HeaderGlobalMenuApplicationFocusAction(bool hasFocus)
    {
        if (hasFocus)
            WidgetBtnVisible();
    }

    private void onKivethWidget(Kiveth.ResultState resultState)
    {
        var sounds = ServiceLocator.Require<SoundManager>();
        // Close starts the music whose number KivethManager holds, and Success stops what is
        // playing. Any other state leaves the music as it is.
        if (resultState == Kiveth.ResultState.Close)
            sounds.PlayMusic(KivethManager.offerCloseRePlayuMusicNo);
        else if (resultState == Kiveth.ResultState.Success)
            sounds.StopMusic(true);
    }
}
