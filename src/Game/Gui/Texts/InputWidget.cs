using Vantrel.Media;

namespace Vantrel.Gui;

/// <summary>What a field does with an entry that was confirmed.</summary>
public enum EInputWidgetType
{
    /// <summary>It is empty again.</summary>
    Chat = 0,
    Normal = 1,
}

/// <summary>
/// A text that the player can write. Its owner opens it; a tap elsewhere confirms, Enter and Escape only close it.
/// </summary>
public partial class InputWidget : TextField
{
    public Action<Keyboard>? OnKeyboardOpenedCallback;
    public Action<Keyboard?>? OnKeyboardClosedCallback;
    public Action<string>? OnEnterTriggeredCallback;
    public Action<InputWidget>? OnChangedCallback;

    private Keyboard? mKeyboard;
    private EInputWidgetType mType = EInputWidgetType.Normal;
    private FrameImage? mBox;
    private string mText = "";

    public KeyboardType KeyboardType { get; set; }

    /// <summary>The most UTF-16 units that can be entered.</summary>
    public int LimitTextLenth { get; set; } = int.MaxValue;

    public bool IsOpen => mKeyboard != null;

    public override string Text
    {
        get => mText;
        set
        {
            mText = value;
            if (mKeyboard != null && mKeyboard.Text != Text)
                mKeyboard.Text = Text;
            Show();
        }
    }

    private static TimerManager Timers => ServiceLocator.Require<TimerManager>();

    /// <summary>Binds the field of an "inputBox" or "inputSheet", so that a tap on the box opens it.</summary>
    /// <param name="path">The path of the field, as "mcInputArea/txtName".</param>
    /// <param name="box">The path of the box, where the field does not lie in it.</param>
    /// <param name="sound">What a tap on the box sounds like.</param>
    public static InputWidget BindBox(
        Widget screen,
        string path,
        int limit = int.MaxValue,
        string? box = null,
        int sound = SystemSound.Tap
    )
    {
        var input = screen.Bind<InputWidget>(path);
        input.LimitTextLenth = limit;
        input.mBox = screen.Bind<FrameImage>(box ?? path[..path.LastIndexOf('/')]);
        input.mBox.MouseEnabled = true;
        input.mBox.OnMouseClickCallback += _ => input.OnBoxTapped(sound);
        return input;
    }

    public void SetInputType(EInputWidgetType type) => mType = type;

    /// <summary>Opens the field for typing, or ends that.</summary>
    public void OnTriggered() => mStateMachine.CurrentState.OnTriggered(this);

    public void OnTriggerOpen() => mStateMachine.CurrentState.OnTriggerOpen(this);

    /// <summary>Confirms what has been entered.</summary>
    public void OnTriggerClose() => mStateMachine.CurrentState.OnTriggerClose(this);

    public void OnChanged()
    {
        Text = Keyboard.Cut(Text, LimitTextLenth);
        Multicast.Raise(OnChangedCallback, this);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Text = "";
    }

    protected override void OnDestroy()
    {
        ReleaseKeyboard();
        base.OnDestroy();
    }

    private void OpenKeyboard()
    {
        var keyboard = App.Input.OpenKeyboard(Text, KeyboardType, LimitTextLenth);
        keyboard.CanShow = mTextField.CanShow;
        mKeyboard = keyboard;
        if (mTextField.Style.Wraps)
            keyboard.IndexLinesAway = lines => IndexLinesAway(keyboard, lines);
        mStateMachine.CurrentState = sOpeningState;
        Show();
        Multicast.Raise(OnKeyboardOpenedCallback, keyboard);
    }

    private void Confirm()
    {
        if (mKeyboard is not { } keyboard)
            return;
        bool isConfirmed = keyboard.IsVisible;
        keyboard.Settle();
        Mirror(keyboard);
        ReleaseKeyboard();
        if (isConfirmed)
            Multicast.Raise(OnEnterTriggeredCallback, Text);
        if (isConfirmed && mType == EInputWidgetType.Chat)
            Text = "";
        Multicast.Raise(OnKeyboardClosedCallback, null);
    }

    private void OnBoxTapped(int sound)
    {
        if (!IsOpen)
            SystemSound.Play(sound);
        OnTriggerOpen();
    }

    private void OnUpdate() => mStateMachine.CurrentState.OnUpdate(this);

    private void FollowKeyboard()
    {
        if (mKeyboard is not { } keyboard)
            return;
        Mirror(keyboard);
        if (!IsOwnerShown())
            keyboard.Close();
        if (!keyboard.IsVisible)
            OnTriggerClose();
        else if (mShown != Shown(keyboard))
            Show();
        keyboard.CaretArea = CaretArea(keyboard);
    }

    private void Mirror(Keyboard keyboard)
    {
        if (keyboard.Text == Text)
            return;
        Text = keyboard.Text;
        OnChanged();
    }

    private void CheckFocus(InputManager manager)
    {
        if (mKeyboard is not { } keyboard || mDisplayObject.Stage is not { } stage)
            return;
        keyboard.Settle();
        Mirror(keyboard);
        var press = stage.PointerChangedAt;
        bool isInside =
            mBox?.BoundsRect.Contains(mBox.mDisplayObject.GlobalToLocal(press))
            ?? Box.Contains(mDisplayObject.GlobalToLocal(press));
        if (!isInside)
            OnTriggerClose();
        else if (!stage.IsSecondClick) // after which the whole text stays marked
            keyboard.Caret = mTextField.IndexAt(mDisplayObject.GlobalToLocal(press));
    }

    // The field itself may be hidden behind its hint for as long as it is empty.
    private bool IsOwnerShown()
    {
        for (var owner = mDisplayObject.Parent; owner != null; owner = owner.Parent)
            if (!owner.Visible)
                return false;
        return mDisplayObject.Stage != null;
    }

    private void ReleaseKeyboard()
    {
        if (mKeyboard == null)
            return;
        mKeyboard.Close();
        mKeyboard = null;
        mStateMachine.CurrentState = sClosingState;
        Show();
    }
}
