/*
 * Passes pointer, pinch, wheel and per-frame events on to delegate properties that other room code
 * fills. Initialize hooks private relays to the shared InputManager, its pinch manager and the
 * background widget, and Destroy unhooks the same ones. Each relay reads its property at the
 * moment of the event, so listeners can be swapped at any time, and an empty property drops the
 * event. The wheel goes another way: Update polls it whenever the room service updates its
 * managers.
 */
using Vantrel.Gui;

namespace Vantrel.Rooms;

/// <summary>Hands what the player does to the field itself, past all widgets, to whoever listens in the room.</summary>
public class FreeRunInputManager(FreeRunService service) : FreeRunBaseManager(service)
{
    /// <summary>
    /// Looked up during construction, so both services must be registered before the room service
    /// is created; Destroy then detaches from the same objects that Initialize attached to.
    /// </summary>
    private readonly InputManager mServiceInputManager = ServiceLocator.Require<InputManager>();
    private readonly Widget mBackground = ServiceLocator.Require<GuiManager>().Root_Background;

    public enum CameraModeType
    {
        /// <summary>The camera follows the avatar.</summary>
        Move = 0,
        Lock = 1,
    }

    /// <summary>
    /// Only stored here; it starts as Move, the zero value, and FreeRunService.ChangeCameraMode
    /// flips it.
    /// </summary>
    public CameraModeType CameraMode { get; set; }

    /// <summary>Hears of every move of the pointer over the field.</summary>
    public Action<InputManager>? TouchMoveAction { get; set; }

    /// <summary>Comes once a frame.</summary>
    public Action<InputManager>? UpdateAction { get; set; }

    public Action<Widget>? TouchDownAction { get; set; }
    public Action<Widget>? TouchUpAction { get; set; }

    /// <summary>These take the way from the first finger to the second.</summary>
    public Action<Vector2>? PinchBeginAction { get; set; }
    public Action<Vector2>? PinchEndAction { get; set; }
    public Action<Vector2>? PinchLengthChangedAction { get; set; }

    /// <summary>Takes the notches of the mouse wheel, which stands in for a pinch.</summary>
    public Action<float>? WheelAction { get; set; }

    public override void Initialize()
    {
        mServiceInputManager.IsMultiTouchActive = true;
        mServiceInputManager.OnMouseMoveCallback += OnTouchMoveCallback;
        mServiceInputManager.OnUpdate += OnUpdateCallback;
        mServiceInputManager._PinchManager.OnPinchBeginCallback += OnPinchBegin;
        mServiceInputManager._PinchManager.OnPinchEndCallback += OnPinchEnd;
        mServiceInputManager._PinchManager.OnPinchLengthChangedCallback += OnPinchLengthChanged;
        mBackground.OnMouseDownCallback += OnTouchDownCallback;
        mBackground.OnMouseUpCallback += OnTouchUpCallback;
    }

    public override void Destroy()
    {
        // Each subscription of Initialize needs its counterpart here, or the shared input manager
        // and background would go on calling this object after the visit.
        mServiceInputManager.IsMultiTouchActive = false;
        mServiceInputManager.OnMouseMoveCallback -= OnTouchMoveCallback;
        mServiceInputManager.OnUpdate -= OnUpdateCallback;
        mServiceInputManager._PinchManager.OnPinchBeginCallback -= OnPinchBegin;
        mServiceInputManager._PinchManager.OnPinchEndCallback -= OnPinchEnd;
        mServiceInputManager._PinchManager.OnPinchLengthChangedCallback -= OnPinchLengthChanged;
        mBackground.OnMouseDownCallback -= OnTouchDownCallback;
        mBackground.OnMouseUpCallback -= OnTouchUpCallback;
    }

    public override void Update()
    {
        if (App.Input.Scroll == 0 || mBackground.mDisplayObject.Stage is not { } stage)
            return;
        // The wheel counts only when the object found under the pointer is the background itself,
        // so scrolling over a widget does not reach WheelAction.
        if (stage.ObjectAt(stage.PointerPosition) == mBackground.mDisplayObject)
            WheelAction?.Invoke(App.Input.Scroll);
    }

    /// <summary>Takes all listeners away.</summary>
    public void ResetActionAll()
    {
        // The subscriptions of Initialize stay, so new listeners can be set straight after this;
        // CameraMode is kept too.
        TouchMoveAction = null;
        UpdateAction = null;
        TouchDownAction = null;
        TouchUpAction = null;
        PinchBeginAction = null;
        PinchEndAction = null;
        PinchLengthChangedAction = null;
        WheelAction = null;
    }

    private void OnTouchMoveCallback(InputManager input) => TouchMoveAction?.Invoke(input);

    private void OnUpdateCallback(InputManager input) => UpdateAction?.Invoke(input);

    private void OnTouchDownCallback(Widget widget) => TouchDownAction?.Invoke(widget);

    private void OnTouchUpCallback(Widget widget) => TouchUpAction?.Invoke(widget);

    private void OnPinchBegin(Vector2 span) => PinchBeginAction?.Invoke(span);

    private void OnPinchEnd(Vector2 span) => PinchEndAction?.Invoke(span);

    private void OnPinchLengthChanged(Vector2 span) => PinchLengthChangedAction?.Invoke(span);
}
