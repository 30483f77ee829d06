using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;

namespace Vantrel.Common;

/// <summary>
/// The message window for errors and short questions. It lies above everything else, and the back key belongs to it while
/// it is open. It comes in the sizes of <see cref="ErrorPopup_15x3"/> and its like.
/// </summary>
public abstract partial class ErrorPopup : StatefulAnimationWidget, IPopupWidget
{
    private const string Window = "mcPopupEtcWin/";

    private readonly string mDefaultButtonText;

    protected ErrorPopup(string path)
        : base(path)
    {
        SetKeyframe_OpeningBegin(0);
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        if (LoadWidgetByName<FrameImage>("mcPopupBg") is { mDisplayObject: Runtime.Clips.MovieClip background })
        {
            background.MouseEnabled = true;
            // A finger already on its way must not reach the screen below a window that just opens.
            background.IsNeedCheckAlpha = false;
        }
        TitleFrame = Bind<FrameImage>(Window + "mcPopTitle01");
        TitleText = Bind<TextField>(Window + "txtTitle");
        MainText = Bind<TextField>(Window + "txtMain");
        (RedButton, RedButtonText) = Button("mcRedBtn");
        (GreenButton, GreenButtonText) = Button("mcGreenBtn");
        (EnterButton, EnterButtonText) = Button("mcEnterBtn");
        (CancelButton, CancelButtonText) = Button("mcCancelBtn");
        mDefaultButtonText = Text(ErrorPopupLocalizeKey.CloseButtonText);
        Reset();
    }

    /// <summary>What the back key does while the window is open.</summary>
    public enum BackKeyButton
    {
        None = 0,
        RedButton = 1,
    }

    public enum ButtonSet
    {
        EnterOnly = 0,
        YesNo = 1,
        CancelOnly = 2,
    }

    public static bool IsAnyOpen =>
        ServiceLocator.Get<GuiManager>()?.Root_ErrorPopup.VisibleChildren.OfType<ErrorPopup>().Any() is true;

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }
    public BackKeyButton _BackKeyButton { get; set; }
    public ButtonSet _ButtonSet { get; set; }

    public FrameImage TitleFrame { get; }
    public TextField TitleText { get; }
    public TextField MainText { get; }
    public ButtonWidget RedButton { get; }
    public ButtonWidget GreenButton { get; }
    public ButtonWidget EnterButton { get; }
    public ButtonWidget CancelButton { get; }
    public TextField RedButtonText { get; }
    public TextField GreenButtonText { get; }
    public TextField EnterButtonText { get; }
    public TextField CancelButtonText { get; }

    /// <summary>Once shut the window must be gone, or its background would go on taking every touch.</summary>
    public override bool IsVisibleInClosedState => true;

    /// <summary>Makes a used window new again.</summary>
    public void Reset()
    {
        TitleFrame.IsVisible = false;
        TitleText.IsVisible = false;
        IsVisible = false;
        RedButtonText.Text = mDefaultButtonText;
        GreenButtonText.Text = mDefaultButtonText;
        EnterButtonText.Text = mDefaultButtonText;
        CancelButtonText.Text = mDefaultButtonText;
        RedButton.OnButtonClickedCallback = OnRedButtonClicked;
        GreenButton.OnButtonClickedCallback = OnGreenButtonClicked;
        EnterButton.OnButtonClickedCallback = OnEnterButtonClicked;
        CancelButton.OnButtonClickedCallback = OnCancelButtonClicked;
        OnOpened = _OnOpened;
        OnClosed = _OnClosed;
        _BackKeyButton = BackKeyButton.None;
    }

    protected virtual void _OnClosed(IPopupWidget popup)
    {
        // A second tap while the window shuts must not do the same again.
        RedButton.OnButtonClickedCallback = null;
        GreenButton.OnButtonClickedCallback = null;
        EnterButton.OnButtonClickedCallback = null;
        CancelButton.OnButtonClickedCallback = null;
        TriggerExit();
    }

    private void _OnOpened(IPopupWidget popup)
    {
        RedButton.IsVisible = _ButtonSet == ButtonSet.YesNo;
        GreenButton.IsVisible = _ButtonSet == ButtonSet.YesNo;
        EnterButton.IsVisible = _ButtonSet == ButtonSet.EnterOnly;
        CancelButton.IsVisible = _ButtonSet == ButtonSet.CancelOnly;
        IsVisible = true;
        TriggerEnter();
        SystemSound.Play(SystemSound.Open);
        TakeBackKey(OnBackKeyPressed);
    }

    private void OnRedButtonClicked(ButtonWidget button) => Leave(SystemSound.Cancel);

    private void OnGreenButtonClicked(ButtonWidget button) => Leave(SystemSound.Confirm);

    private void OnEnterButtonClicked(ButtonWidget button) => Leave(SystemSound.Confirm);

    private void OnCancelButtonClicked(ButtonWidget button) => Leave(SystemSound.Confirm);

    private void OnBackKeyPressed()
    {
        if (_BackKeyButton == BackKeyButton.RedButton)
            Multicast.Raise(RedButton.OnButtonClickedCallback, RedButton);
    }

    private void Leave(int sound)
    {
        SystemSound.Play(sound);
        this.Close();
    }

    private (ButtonWidget, TextField) Button(string name) =>
        (Bind<ButtonWidget>(Window + name), Bind<TextField>($"{Window}{name}/txtBtn"));
}
