/*
 * Turns the raw mouse events of a widget into button behaviour: frames for up, down and disabled,
 * a click, and a long touch that replaces the click. A press starts in OnButtonDown, which also
 * listens to the InputManager, so that the release is noticed wherever the finger is. Release and
 * cancellation both end in OnButtonUp. Subclasses add their part through the three empty hooks.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>A button: pressed for as long as the finger is down, wherever it goes, and clicked when let go on it.</summary>
public class ButtonWidget : FrameImage
{
    /// <summary>The clicks. A long touch that somebody listens to takes the place of the click.</summary>
    public Action<ButtonWidget>? OnButtonClickedCallback;

    private bool mIsButtonEnabled;
    private bool mIsMouseLongTouchTriggerred;
    private int mFrameBeforePress;

    public ButtonWidget() { }

    public ButtonWidget(string path)
        : base(path) { }

    public Action<ButtonWidget>? OnButtonLongTouchedCallback { get; set; }
    public bool IsLongTouchEnabled => OnButtonLongTouchedCallback != null;

    public bool IsButtonEnabled
    {
        get => mIsButtonEnabled;
        set
        {
            if (mIsButtonEnabled == value)
                return;
            IsMouseClickEventActive = value;
            mIsButtonEnabled = value;
            OnEnableInternal();
            // Disabling in the middle of a press drops the pending release too; otherwise
            // OnButtonUp would later replace the Disabled frame with Up.
            UnregisterInputCallbacks();
            OnMouseDownCallback -= OnButtonDown;
            if (value)
                OnMouseDownCallback += OnButtonDown;
            CurrentFrame = value ? ButtonImageFrame.Up : ButtonImageFrame.Disabled;
        }
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        MouseEnabled = true;
        // The setter returns early on an equal value, so the field is put to false first to make
        // the next line run all of it and hook up OnButtonDown.
        mIsButtonEnabled = false;
        IsButtonEnabled = true;
        OnMouseLongTouchCallback += OnMouseLongTouched;
        OnMouseClickCallback += OnMouseClicked;
        OnMouseDownCallback += OnMouseDown;
        AddEventListener(ClipEvent.Cancel, OnPressCancelled);
    }

    protected virtual void OnDownInternal() { }

    protected virtual void OnUpInternal() { }

    protected virtual void OnEnableInternal() { }

    private void OnButtonDown(Widget widget)
    {
        mFrameBeforePress = CurrentFrame;
        CurrentFrame = ButtonImageFrame.Down;
        RegisterInputCallbacks();
        OnDownInternal();
    }

    private void OnButtonUp(InputManager input)
    {
        UnregisterInputCallbacks();
        CurrentFrame = ButtonImageFrame.Up;
        OnUpInternal();
    }

    private void OnPressCancelled(DisplayObject clip)
    {
        if (!mIsButtonEnabled)
            return;
        // Ends the press as a release would, hook included, but raises no click; the frame from
        // before the press then replaces the Up frame that OnButtonUp has set.
        OnButtonUp(Input);
        CurrentFrame = mFrameBeforePress;
    }

    private void OnMouseDown(Widget widget) => mIsMouseLongTouchTriggerred = false;

    private void OnMouseClicked(Widget widget)
    {
        // A long touch that was reported leaves the flag set until the next mouse down, so the
        // click that ends the same touch is swallowed.
        if (!mIsMouseLongTouchTriggerred && mIsButtonEnabled)
            Multicast.Raise(OnButtonClickedCallback, this);
    }

    private void OnMouseLongTouched(Widget widget)
    {
        if (!IsLongTouchEnabled)
            return;
        mIsMouseLongTouchTriggerred = true;
        Multicast.Raise(OnButtonLongTouchedCallback, this);
    }

    private void RegisterInputCallbacks() => Input.OnMouseUpCallback += OnButtonUp;

    private void UnregisterInputCallbacks() => Input.OnMouseUpCallback -= OnButtonUp;

    /// <summary>The frames of a button's clip.</summary>
    public static class ButtonImageFrame
    {
        public const int Up = 0;
        public const int Down = 1;
        public const int Disabled = 2;
    }
}
