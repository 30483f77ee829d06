namespace Vantrel.Gui;

/// <summary>A button that goes on to its next value with every click, and from the last to the first.</summary>
public class ButtonWidget_Switch : FrameImage
{
    public ButtonWidget_Switch() { }

    public ButtonWidget_Switch(string path)
        : base(path) { }

    public int CurrentIndex
    {
        get => CurrentFrame;
        set => CurrentFrame = value;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        MouseEnabled = true;
        OnMouseClickCallback += OnMouseClicked;
    }

    private void OnMouseClicked(Widget widget) => CurrentIndex = (CurrentIndex + 1) % TotalFrames;
}
