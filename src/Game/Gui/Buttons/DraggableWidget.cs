/*
 * Lets a widget be dragged and dropped. A mouse down starts the drag and listens to the root, so
 * moves and the release arrive even though the widget itself no longer takes the mouse. On release
 * the objects under the pointer are offered to the drop check, the end callback gets the taker or
 * null, and without a taker the reset function runs.
 */
namespace Vantrel.Gui;

/// <summary>Follows the finger and lands on a widget that takes it, or goes back.</summary>
public class DraggableWidget : FrameImage
{
    public static readonly float DEFAULT_MOVE_TIME_ON_RESET_POSITION = 0.2f;

    public Action<DraggableWidget>? OnBeginDragCallback;
    public Action<DraggableWidget>? OnUpdateDragCallback;

    /// <summary>Gets the widget that takes this one, or none.</summary>
    public Action<DraggableWidget, Widget?>? OnEndDragCallback;

    private bool mIsDraggable;
    private Func<DraggableWidget, Widget?, bool> mOnCheckCanDropToWidgetCallback = OnCheckCanDropToWidgetDefault;
    private Action<DraggableWidget> mResetPositionFunc = ResetPositionDefault;

    public DraggableWidget() { }

    public DraggableWidget(string path)
        : base(path) { }

    public Vector2 DragBeginPosition { get; set; }
    public bool IsDragging { get; private set; }

    public bool IsDraggable
    {
        get => mIsDraggable;
        set
        {
            mIsDraggable = value;
            // During a drag the mouse must stay disabled, so a change made then is only stored,
            // and OnMouseUp applies it at the end.
            if (!IsDragging)
                MouseEnabled = value;
        }
    }

    public void SetCheckCanDropToWidgetCallback(Func<DraggableWidget, Widget?, bool>? check) =>
        mOnCheckCanDropToWidgetCallback = check ?? OnCheckCanDropToWidgetDefault;

    /// <summary>Says what happens when nothing takes the widget.</summary>
    public void SetResetPositionFunc(Action<DraggableWidget>? reset) => mResetPositionFunc = reset ?? ResetPositionDefault;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        OnMouseDownCallback += OnMouseDown;
        IsDraggable = true;
    }

    /// <summary>
    /// Refuses every target, so until a check is set each drag ends with the reset function.
    /// </summary>
    private static bool OnCheckCanDropToWidgetDefault(DraggableWidget dragged, Widget? target) => false;

    private static void ResetPositionDefault(DraggableWidget dragged) =>
        dragged.MoveTo(dragged.DragBeginPosition, DEFAULT_MOVE_TIME_ON_RESET_POSITION);

    private void OnMouseDown(Widget widget)
    {
        IsDragging = true;
        DragBeginPosition = Position;
        MouseEnabled = false; // so that the finger finds what lies below
        Root.OnMouseMoveCallback += OnMouseMove;
        Root.OnMouseUpCallback += OnMouseUp;
        Multicast.Raise(OnBeginDragCallback, this);
    }

    private void OnMouseMove(Widget root)
    {
        // Position is relative to the parent, so the pointer is read in the parent's coordinates;
        // without a parent the widget stays put but the update is still reported.
        if (Parent is { } parent)
            Position = parent.MousePosition;
        Multicast.Raise(OnUpdateDragCallback, this);
    }

    private void OnMouseUp(Widget root)
    {
        root.OnMouseMoveCallback -= OnMouseMove;
        root.OnMouseUpCallback -= OnMouseUp;
        // Has to run before MouseEnabled is restored, or the search could find the dragged widget
        // itself instead of what lies below.
        var target = ProcessMouseOver(over => mOnCheckCanDropToWidgetCallback(this, over));
        MouseEnabled = IsDraggable;
        IsDragging = false;
        Multicast.Raise(OnEndDragCallback, this, target);
        if (target == null)
            mResetPositionFunc(this);
    }

    /// <summary>The first widget under the finger, from the topmost object upwards, that passes the check.</summary>
    private Widget? ProcessMouseOver(Func<Widget?, bool> accepts)
    {
        if (mDisplayObject.Stage is not { } stage)
            return null;
        for (var over = stage.ObjectAt(stage.PointerPosition); over != null; over = over.Parent)
            if (accepts(over.UserData as Widget))
                return over.UserData as Widget;
        return null;
    }
}
