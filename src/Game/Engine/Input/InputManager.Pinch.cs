/*
 * Turns the finger callbacks of MultiTouchManager into callbacks for the first two fingers and for
 * a pinch between them. DoCallback passes on a down or an up, then looks up the state of both
 * fingers to see whether a pinch began or ended. OnTouchPointMoved reports the span while both are
 * held. InputManager runs the tracker only while IsMultiTouchActive is on.
 */
namespace Vantrel.Engine;

public partial class InputManager
{
    /// <summary>
    /// Hears the first two fingers as a pair. The callbacks of a pinch get the way from the first finger to the second;
    /// they come twice when both fingers change in one frame.
    /// </summary>
    public class PinchManager
    {
        private const int LastFinger = 1;

        /// <summary>
        /// The low two bits are the first finger, the high two the second. With the first staying
        /// (11) and the second just down (01) the key is 0b01_11, a begin; 0b01_10, one lifted as
        /// the other lands, is neither.
        /// </summary>
        private static readonly Dictionary<int, Action<PinchManager, Vector2>> sActionDictionary = new()
        {
            [0b01_01] = DoPinchBegin,
            [0b01_11] = DoPinchBegin,
            [0b11_01] = DoPinchBegin,
            [0b10_10] = DoPinchEnd,
            [0b10_11] = DoPinchEnd,
            [0b11_10] = DoPinchEnd,
        };

        public Action<Vector2>? OnPinchLengthChangedCallback;
        public Action<int>? OnMouseUpCallback;
        public Action<int>? OnMouseDownCallback;
        public Action<Vector2>? OnPinchBeginCallback;
        public Action<Vector2>? OnPinchEndCallback;
        private readonly MultiTouchManager mMultiTouchManager;

        public PinchManager(InputManager manager)
        {
            mMultiTouchManager = manager._MultiTouchManager;
            // The lambda reads the callback field at each call, so handlers added after
            // construction are heard too.
            mMultiTouchManager.OnTouchDownCallback += finger => DoCallback(finger, OnMouseDownCallback);
            mMultiTouchManager.OnTouchUpCallback += finger => DoCallback(finger, OnMouseUpCallback);
            mMultiTouchManager.OnTouchMoveCallback += OnTouchPointMoved;
        }

        private Vector2 Span => mMultiTouchManager.GetTouchPositionByIndex(1) - mMultiTouchManager.GetTouchPositionByIndex(0);

        public static void DoPinchBegin(PinchManager pinch, Vector2 span) => Multicast.Raise(pinch.OnPinchBeginCallback, span);

        public static void DoPinchEnd(PinchManager pinch, Vector2 span) => Multicast.Raise(pinch.OnPinchEndCallback, span);

        public void DoCallback(int finger, Action<int>? callback)
        {
            if (finger > LastFinger)
                return;
            Multicast.Raise(callback, finger);
            // At an end, Span uses the position that a lifted finger had when it was last held.
            if (sActionDictionary.TryGetValue(mMultiTouchManager.States & 0b1111, out var action))
                action(this, Span);
        }

        public void OnTouchPointMoved(int finger)
        {
            const int bothTouch = 0b01_01;
            // A finger lifted in this frame has no current bit, so the other one's move no longer
            // counts as a pinch.
            if (finger > LastFinger || (mMultiTouchManager.CurrentFrameBitFlag & bothTouch) != bothTouch)
                return;
            Multicast.Raise(OnPinchLengthChangedCallback, Span);
        }
    }
}
