/*
 * Offers a widget's touches as callbacks. Release, press, click and move each pass through a
 * WidgetEvent, which must be set before these properties are used. Long touches and flicks build
 * on the press: its handler turns to the input manager's helpers, so that only touches which begin
 * on this widget count. The click sound is one more click handler.
 */
using Vantrel.Media;
using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

public abstract partial class Widget
{
    private WidgetEvent mMouseUpEvent = null!;
    private WidgetEvent mMouseDownEvent = null!;
    private WidgetEvent mMouseClickEvent = null!;
    private WidgetEvent mMouseMoveEvent = null!;
    private Action<Widget>? mLongTouchCallback;
    private Action<Widget, Vector3, Vector3>? mOnMouseFlicked;
    private int mSoundId;

    public Action<Widget>? OnMouseUpCallback
    {
        get => mMouseUpEvent.EventCallback;
        set => mMouseUpEvent.EventCallback = value;
    }

    public Action<Widget>? OnMouseDownCallback
    {
        get => mMouseDownEvent.EventCallback;
        set => mMouseDownEvent.EventCallback = value;
    }

    /// <summary>Pressed and let go on the same object.</summary>
    public Action<Widget>? OnMouseClickCallback
    {
        get => mMouseClickEvent.EventCallback;
        set => mMouseClickEvent.EventCallback = value;
    }

    public Action<Widget>? OnMouseMoveCallback
    {
        get => mMouseMoveEvent.EventCallback;
        set => mMouseMoveEvent.EventCallback = value;
    }

    public bool IsMouseClickEventActive
    {
        get => mMouseClickEvent.IsListenerActive;
        set => mMouseClickEvent.IsListenerActive = value;
    }

    /// <summary>The finger has rested on the widget for half a second.</summary>
    public Action<Widget>? OnMouseLongTouchCallback
    {
        get => mLongTouchCallback;
        set
        {
            // The press handler is added only when the callback goes from none to some, and
            // removed on the way back. Adding a second listener with += therefore does not
            // register the touch twice.
            if (mLongTouchCallback == null && value != null)
                OnMouseDownCallback += StartLongTouch;
            if (mLongTouchCallback != null && value == null)
                OnMouseDownCallback -= StartLongTouch;
            mLongTouchCallback = value;
        }
    }

    /// <summary>A quick stroke began on the widget; its ends are pixels from the bottom left.</summary>
    public Action<Widget, Vector3, Vector3>? OnMouseFlickedCallback
    {
        get => mOnMouseFlicked;
        set
        {
            // Kept to one press handler in the same way; a second one would subscribe OnFlick
            // twice and tell each stroke twice.
            if (mOnMouseFlicked == null && value != null)
                OnMouseDownCallback += StartFlick;
            if (mOnMouseFlicked != null && value == null)
                OnMouseDownCallback -= StartFlick;
            mOnMouseFlicked = value;
        }
    }

    /// <summary>Hears an event of the display object itself, past the widget's own callbacks.</summary>
    public void AddEventListener(ClipEvent eventName, Action<DisplayObject> listener) =>
        mDisplayObject.AddListener(eventName, listener);

    protected static InputManager Input => ServiceLocator.Require<InputManager>();

    /// <summary>Sounds with every click, after the handlers that are there already.</summary>
    public void SetSoundEffect(int soundId)
    {
        mSoundId = soundId;
        // Taking the handler out first leaves a single one however often this is called, and moves
        // it behind the present handlers.
        DisableSoundEffect();
        OnMouseClickCallback += PlaySoundEffect;
    }

    public void DisableSoundEffect() => OnMouseClickCallback -= PlaySoundEffect;

    /// <summary>
    /// Reads the number at the click, so the one set last is heard.
    /// </summary>
    private void PlaySoundEffect(Widget widget) => SystemSound.Play(mSoundId);

    /// <summary>
    /// The callback is looked up when the touch has lasted long enough, not at the press, so one
    /// that was replaced meanwhile gets the call.
    /// </summary>
    private void StartLongTouch(Widget widget) =>
        Input._LongTouchManager.RegisterMouseDown(Input, _ => Multicast.Raise(mLongTouchCallback, this));

    /// <summary>
    /// The flick manager is listened to only from the press until the next release anywhere;
    /// otherwise strokes that began elsewhere would be told as this widget's.
    /// </summary>
    private void StartFlick(Widget widget)
    {
        Input._FlickManager.OnFlickCallback += OnFlick;
        Input.OnMouseUpAnyCallback += EndFlick;
    }

    private void OnFlick(Vector3 start, Vector3 end) => mOnMouseFlicked?.Invoke(this, start, end);

    /// <summary>
    /// Removes itself along with OnFlick, so the next press starts with neither subscribed.
    /// </summary>
    private void EndFlick(InputManager input)
    {
        input._FlickManager.OnFlickCallback -= OnFlick;
        input.OnMouseUpAnyCallback -= EndFlick;
    }
}
