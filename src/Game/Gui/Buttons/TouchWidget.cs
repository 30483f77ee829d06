/*
 * Follows a touch from the mouse down on this widget to its end. The mouse down subscribes to the
 * stage root and the flick manager, and whichever comes first, release or flick, removes all
 * subscriptions, so only one of them is reported. Touch and flick can be switched off separately,
 * and the switches are read at the mouse down only.
 */
namespace Vantrel.Gui;

/// <summary>Reports a touch that began on it: its moves, and either its end or a flick.</summary>
public class TouchWidget : AnimationWidget
{
    public Action<TouchWidget>? OnTouchDownCallback;
    public Action<TouchWidget>? OnTouchMoveCallback;
    public Action<TouchWidget>? OnTouchUpCallback;
    public Action<TouchWidget>? OnFlickedCallback;

    private bool mIsTouching;
    /// <summary>
    /// The root that was subscribed to, kept so that the handlers are removed from that same
    /// object; null while no touch is followed.
    /// </summary>
    private Widget? mStageRoot;

    public TouchWidget() { }

    public TouchWidget(string path)
        : base(path) { }

    public RecordableObject<bool> IsTouchEnabled { get; } = new(true);
    public RecordableObject<bool> IsFlickEnabled { get; } = new(true);

    /// <summary>Where the last flick began and ended, in pixels from the bottom left.</summary>
    public Vector3 StartPosition { get; set; }
    public Vector3 EndPosition { get; set; }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        OnMouseDownCallback += OnMouseDown;
    }

    private void OnMouseDown(Widget widget)
    {
        UnregisterUpCallbacks();
        mStageRoot = Root;
        // Subscribed even when touches are disabled, because the release must also end the wait
        // for a flick.
        mStageRoot.OnMouseUpCallback += OnMouseUp;
        if (IsFlickEnabled.Value)
            Input._FlickManager.OnFlickCallback += OnFlicked;
        if (!IsTouchEnabled.Value)
            return;
        mIsTouching = true;
        mStageRoot.OnMouseMoveCallback += OnMouseMove;
        Multicast.Raise(OnTouchDownCallback, this);
    }

    private void OnMouseMove(Widget widget) => Multicast.Raise(OnTouchMoveCallback, this);

    private void OnMouseUp(Widget widget)
    {
        // Read first, since unregistering clears the flag; it is false when touches were disabled
        // at the mouse down, and then no end is reported.
        bool wasTouching = mIsTouching;
        UnregisterUpCallbacks();
        if (wasTouching)
            Multicast.Raise(OnTouchUpCallback, this);
    }

    private void OnFlicked(Vector3 start, Vector3 end)
    {
        StartPosition = start;
        EndPosition = end;
        UnregisterUpCallbacks();
        Multicast.Raise(OnFlickedCallback, this);
    }

    private void UnregisterUpCallbacks()
    {
        mIsTouching = false;
        Input._FlickManager.OnFlickCallback -= OnFlicked;
        if (mStageRoot == null)
            return;
        mStageRoot.OnMouseMoveCallback -= OnMouseMove;
        mStageRoot.OnMouseUpCallback -= OnMouseUp;
        mStageRoot = null;
    }
}
