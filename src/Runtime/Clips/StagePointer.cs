namespace Vantrel.Runtime.Clips;

/// <summary>Turns what the pointer does into events of the clips below it.</summary>
internal sealed class StagePointer(Stage stage)
{
    private readonly List<DisplayObject> mPath = [];
    private bool mIsHeld;

    public DisplayObject? Pressed { get; private set; }

    private bool IsOn => stage.IsMouseEnabled && stage.IsTouchEnabled;

    public void Update()
    {
        Press();
        MoveAndRelease();
        if (App.Input.Scroll != 0 && IsOn)
            Bubble(Target(App.Input.Pointer.Position), ClipEvent.Wheel);
    }

    public void CancelPress()
    {
        var pressed = Pressed;
        Pressed = null;
        Bubble(pressed, ClipEvent.Cancel);
    }

    private void Press()
    {
        var pointer = App.Input.Pointer;
        if (!pointer.IsDown || !IsOn)
            return;
        mIsHeld = true;
        Pressed = Target(pointer.ChangedAt);
        Bubble(Pressed, ClipEvent.Down);
    }

    private void MoveAndRelease()
    {
        var pointer = App.Input.Pointer;
        if (!IsOn)
        {
            if (!pointer.IsHeld)
                Forget();
            return;
        }
        // A mouse that only hovers is no finger.
        if (mIsHeld && pointer.Movement != Vector2.Zero)
            Bubble(Target(pointer.Position), ClipEvent.Move);
        if (!pointer.IsUp || !mIsHeld)
            return;
        var released = Target(pointer.ChangedAt);
        var pressed = Pressed;
        Forget();
        Bubble(released, ClipEvent.Up);
        if (released == pressed)
            Bubble(released, ClipEvent.Click);
    }

    private DisplayObject Target(Vector2 pixel) => stage.ObjectAt(stage.Mapping.PixelToStage(pixel)) ?? stage.Root;

    private void Forget()
    {
        Pressed = null;
        mIsHeld = false;
    }

    // The way up is fixed before the first listener runs, since listeners take clips out.
    private void Bubble(DisplayObject? target, ClipEvent happening)
    {
        if (target == null)
            return;
        int first = mPath.Count;
        for (var at = target; at != null; at = at.Parent)
            mPath.Add(at);
        int end = mPath.Count;
        for (int i = first; i < end; i++)
            mPath[i].Raise(happening);
        mPath.RemoveRange(first, end - first);
    }
}
