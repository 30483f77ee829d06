/*
 * Compares the fingers held in this frame with those of the frame before and raises down, up and
 * move callbacks. Update first records the held fingers, then picks a handler for each finger from
 * its two bits of States, and at the end makes the current flags the last ones. A callback thus
 * finds the whole frame recorded, which PinchManager relies on when it reads two fingers at once.
 */
namespace Vantrel.Engine;

public partial class InputManager
{
    /// <summary>Follows every finger by its number.</summary>
    public class MultiTouchManager
    {
        /// <summary>
        /// Indexed by a finger's two bits of States; 0, a finger held neither now nor before, has
        /// no handler.
        /// </summary>
        private static readonly Action<MultiTouchManager, int>?[] sTouchActionCallbackArray =
        [
            null,
            DoTouchDown,
            DoTouchUp,
            DoTouchMoved,
        ];

        public Action<int>? OnTouchDownCallback;
        public Action<int>? OnTouchUpCallback;
        public Action<int>? OnTouchMoveCallback;

        private int mLastFrameBitFlag;
        private int mCurrentFrameBitFlag;
        /// <summary>
        /// Only grows, so a lifted finger is still visited and its release reported.
        /// </summary>
        private int mMaxFingerId;
        private readonly (Vector2 Position, Vector2 Movement)[] mTouchArray = new (Vector2, Vector2)[InputState.MaxFingers];

        /// <summary>A bit for each finger that touched the screen in the frame before.</summary>
        public int LastFrameBitFlag => mLastFrameBitFlag;
        /// <summary>
        /// Update clears it at its end, so it tells which fingers are held only inside the
        /// callbacks.
        /// </summary>
        public int CurrentFrameBitFlag => mCurrentFrameBitFlag;

        /// <summary>Two bits a finger: 1 touches down, 2 is lifted, 3 stays.</summary>
        internal int States => mCurrentFrameBitFlag | mLastFrameBitFlag << 1;

        public Vector2 GetTouchPositionByIndex(int fingerId) => mTouchArray[fingerId].Position;

        public void SetbitToCurrentFrame(int fingerId) => mCurrentFrameBitFlag |= 1 << 2 * fingerId;

        public void Update(InputManager manager)
        {
            for (int finger = 0; finger < InputState.MaxFingers; finger++)
            {
                var touch = App.Input.Fingers[finger];
                // A finger that is not held keeps its stored position, so the up callback can
                // still read where it last was.
                if (!touch.IsHeld)
                    continue;
                SetbitToCurrentFrame(finger);
                mTouchArray[finger] = (touch.Position, touch.Movement);
                mMaxFingerId = Math.Max(mMaxFingerId, finger);
            }
            // With finger 1 alone just down, States is 0b0100, which shifted by 2 gives 1,
            // DoTouchDown; held on, 0b1100 gives 3; lifted, 0b1000 gives 2.
            int states = States;
            for (int finger = 0; finger <= mMaxFingerId; finger++)
                sTouchActionCallbackArray[states >> 2 * finger & 3]?.Invoke(this, finger);
            mLastFrameBitFlag = mCurrentFrameBitFlag;
            mCurrentFrameBitFlag = 0;
        }

        public static void DoTouchDown(MultiTouchManager tracker, int finger) =>
            Multicast.Raise(tracker.OnTouchDownCallback, finger);

        public static void DoTouchUp(MultiTouchManager tracker, int finger) => Multicast.Raise(tracker.OnTouchUpCallback, finger);

        public static void DoTouchMoved(MultiTouchManager tracker, int finger)
        {
            if (tracker.mTouchArray[finger].Movement != Vector2.Zero)
                Multicast.Raise(tracker.OnTouchMoveCallback, finger);
        }
    }
}
