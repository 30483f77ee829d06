using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// The message window of the menus: a title, a text and up to two answers. One window serves all callers in turn.
/// </summary>
public abstract class BasicCommonPopupWidget : FrontPopupBaseWidget
{
    public static readonly int BUTTON_SET_ENTER_ONLY = 0;
    public static readonly int BUTTON_SET_YES_NO = 1;
    public static readonly int BUTTON_SET_CANCEL_ONLY = 2;

    private const string Window = "mcPopupEtcWin/";

    private readonly FrameImage mTitleFrameImage;
    private Action? mEnterAction;
    private Action? mCancelAction;
    private Action? mAfterAction;

    /// <summary>No button has answered yet, so that closing counts as the answer.</summary>
    private bool mIsClicked;

    protected BasicCommonPopupWidget(string path)
        : base(path)
    {
        IsVisible = false;
        LoadWidgetByName<AnimationWidget>("mcPopupBg")?.MouseEnabled = true;
        mTitleFrameImage = Bind<FrameImage>(Window + "mcPopTitle01");
        txtTitle = Bind<TextField>(Window + "txtTitle");
        txtMain = Bind<TextField>(Window + "txtMain");
        txtSub = Bind<TextField>(Window + "txtSub20");
        mcRedBtn = Button("mcRedBtn", OnCancelClicked);
        mcGreenBtn = Button("mcGreenBtn", OnEnterClicked);
        mcCancelBtn = Button("mcCancelBtn", OnCancelClicked);
        mcEnterBtn = Button("mcEnterBtn", OnEnterClicked);
        SetButton(BUTTON_SET_ENTER_ONLY);
    }

    public TextField txtTitle { get; set; }
    public TextField txtMain { get; set; }
    public TextField txtSub { get; set; }
    public ButtonWidget mcRedBtn { get; set; }
    public ButtonWidget mcGreenBtn { get; set; }
    public ButtonWidget mcCancelBtn { get; set; }
    public ButtonWidget mcEnterBtn { get; set; }

    /// <summary>A shut window must be gone, or its background would go on taking every touch.</summary>
    public override bool IsVisibleInClosedState => true;

    public void SetButton(int type)
    {
        if (type < BUTTON_SET_ENTER_ONLY || type > BUTTON_SET_CANCEL_ONLY)
            return;
        mcEnterBtn.IsVisible = type == BUTTON_SET_ENTER_ONLY;
        bool hasTwo = type == BUTTON_SET_YES_NO;
        mcRedBtn.IsVisible = hasTwo;
        mcGreenBtn.IsVisible = hasTwo;
        mcCancelBtn.IsVisible = type == BUTTON_SET_CANCEL_ONLY;
    }

    public void SetMain(int dispMode, string? title, string? main, Action? enterAction, Action? cancelAction, Action? afterAction)
    {
        mIsClicked = true;
        SetButton(dispMode);
        mEnterAction = enterAction;
        mCancelAction = dispMode == BUTTON_SET_ENTER_ONLY ? enterAction : cancelAction;
        if (dispMode == BUTTON_SET_ENTER_ONLY)
            mAfterAction = afterAction;
        Reset();
        mTitleFrameImage.IsVisible = !string.IsNullOrEmpty(title);
        txtTitle.Text = title ?? "";
        txtMain.Text = main ?? "";
    }

    public void OpenPopup(bool isEnabledBackKey)
    {
        ForgetBackKey(); // of the last message
        mcGreenBtn.MouseEnabled = true;
        if (isEnabledBackKey)
            SetDefaultBackKeyEvent();
        IsVisible = true;
        TriggerEnterButton();
        MoveToTop();
    }

    public void SetDefaultBackKeyEvent() => PushPressedCallback(() => ClosePopup());

    /// <summary>Closes the window, which keeps its words while it goes. Without an answer it counts as a no.</summary>
    public override void ClosePopup()
    {
        TriggerExitButton();
        var cancel = mIsClicked ? mCancelAction : null;
        mIsClicked = true;
        cancel?.Invoke();
    }

    public void ClosePopup(Widget clicked)
    {
        PlaySoundOf(clicked);
        ClosePopup();
    }

    public void Reset()
    {
        txtTitle.Text = "";
        txtMain.Text = "";
        txtSub.Text = "";
    }

    public void OnEnterClicked()
    {
        mcGreenBtn.MouseEnabled = false;
        Answer(mEnterAction);
    }

    public void OnCancelClicked() => Answer(mCancelAction);

    public void OnCloseAfterCallBack() => mAfterAction?.Invoke();

    /// <summary>The window outlives the screen that has asked, and would keep all of it in memory.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        mEnterAction = null;
        mCancelAction = null;
        mAfterAction = null;
    }

    private void PlaySoundOf(Widget button) =>
        SystemSound.Play(button == mcRedBtn || button == mcCancelBtn ? SystemSound.Cancel : SystemSound.Confirm);

    private void Answer(Action? action)
    {
        mIsClicked = false;
        action?.Invoke();
    }

    private ButtonWidget Button(string name, Action answer)
    {
        var button = Bind<ButtonWidget>(Window + name);
        button.OnButtonClickedCallback += _ =>
        {
            answer();
            if (mIsClicked)
            {
                // The answer has filled the window anew, and the next message stays.
                PlaySoundOf(button);
                return;
            }
            ClosePopup(button);
            if (button == mcEnterBtn)
                OnCloseAfterCallBack();
        };
        return button;
    }
}

/// <summary>The window for short messages.</summary>
public class CommonPopupWidget() : BasicCommonPopupWidget("CommonPopup.swf:mcMain"), IService;

/// <summary>The window for long messages.</summary>
public class CommonPopupWidget_20x4() : BasicCommonPopupWidget("CommonPopup.swf:mcPopupWin2"), IService;
