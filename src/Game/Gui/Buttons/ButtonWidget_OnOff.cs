/*
 * Stores its state in the clip's current frame instead of a flag: frame 0 is on and every other
 * frame reads as off. A click inverts IsOn, whose setter moves the frame and tells the listener.
 */
namespace Vantrel.Gui;

/// <summary>A button that is on or off and changes with every click.</summary>
public class ButtonWidget_OnOff : FrameImage
{
    private const int OnFrame = 0;
    private const int OffFrame = 2;

    public Action<ButtonWidget_OnOff>? OnIsOnChangedCallback;

    public ButtonWidget_OnOff() { }

    public ButtonWidget_OnOff(string path)
        : base(path) { }

    public virtual bool IsOn
    {
        get => CurrentFrame == OnFrame;
        set
        {
            int before = CurrentFrame;
            CurrentFrame = value ? OnFrame : OffFrame;
            // Compares frames, not states: on to off goes from 0 to 2 and raises once, while
            // setting off again stays at 2 and raises nothing.
            if (CurrentFrame != before)
                Multicast.Raise(OnIsOnChangedCallback, this);
        }
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        MouseEnabled = true;
        OnMouseClickCallback += OnMouseClicked;
    }

    private void OnMouseClicked(Widget widget) => IsOn = !IsOn;
}
