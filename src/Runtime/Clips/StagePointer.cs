/*
 * Each update first settles whether a touch begins a press, then reports movement and release, and
 * last the wheel. An event goes to the object under the pointer and climbs through its parents to
 * the root. The press state is set before it is read in the same update, so Press has to run
 * before MoveAndRelease.
 */
namespace Vantrel.Runtime.Clips;

/// <summary>Turns what the pointer does into events of the clips below it.</summary>
internal sealed class StagePointer(Stage stage)
{
    private readonly List<DisplayObject> mPath = [];
    private readonly DoubleClick mDoubleClick = new(stage);
    /// <summary>
    /// Set from Begin until Forget. It outlives CancelPress, so a cancelled press still sends Move
    /// and Up.
    /// </summary>
    private bool mIsHeld;

    /// <summary>The press is the second half of a double click. It may become a drag, but clicks nothing.</summary>
    private bool mIsSecond;

    public DisplayObject? Pressed { get; private set; }

    public bool IsSecondClick => mDoubleClick.Includes(App.Input.Pointer.ChangedAt);

    private bool IsOn => stage.IsMouseEnabled && stage.IsTouchEnabled;

    public void Update()
    {
        mDoubleClick.Update();
        Press();
        MoveAndRelease();
        if (App.Input.Scroll != 0 && IsOn)
            Bubble(Target(App.Input.Pointer.Position), ClipEvent.Wheel);
    }

    public void CancelPress()
    {
        // Pressed is cleared before listeners run. Target never gives null, so the later release
        // cannot match it and makes no click.
        var pressed = Pressed;
        Pressed = null;
        Bubble(pressed, ClipEvent.Cancel);
    }

    public void Renew(DisplayObject window) => mDoubleClick.Renew(window);

    private void Press()
    {
        var pointer = App.Input.Pointer;
        if (!IsOn || !pointer.IsHeld)
        {
            mIsSecond = false;
        }
        else if (pointer.IsDown)
        {
            var target = Target(pointer.ChangedAt);
            mIsSecond = mDoubleClick.IsMeantForAnother(target, pointer.ChangedAt);
            if (mIsSecond)
                mDoubleClick.Prolong(target);
            else
                Begin(target);
        }
        else if (mIsSecond && !mDoubleClick.IsNear(pointer.Position))
        {
            // The withheld press has moved too far for a double click: Down is sent late, where
            // the touch began, and Cancel at once, leaving a drag without a click.
            mIsSecond = false;
            Begin(Target(pointer.ChangedAt));
            CancelPress();
        }
    }

    private void Begin(DisplayObject target)
    {
        mIsHeld = true;
        Pressed = target;
        Bubble(Pressed, ClipEvent.Down);
    }

    private void MoveAndRelease()
    {
        var pointer = App.Input.Pointer;
        if (!IsOn)
        {
            // While input is off, a press is dropped without Up only once the pointer is no longer
            // held.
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
        bool isClick = released == Pressed;
        // Compared before this clears Pressed, and cleared before listeners run, so they find no
        // press left.
        Forget();
        if (isClick)
            mDoubleClick.Begin(released, pointer.ChangedAt);
        Bubble(released, ClipEvent.Up);
        if (isClick)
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
        // A listener may cause another event, as through CancelPress. With three entries here, the
        // inner call adds from index 3 and removes only those, so this loop's range stays intact.
        int first = mPath.Count;
        for (var at = target; at != null; at = at.Parent)
            mPath.Add(at);
        int end = mPath.Count;
        for (int i = first; i < end; i++)
            mPath[i].Raise(happening);
        mPath.RemoveRange(first, end - first);
    }
}
