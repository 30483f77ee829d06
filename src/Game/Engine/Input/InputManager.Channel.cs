/*
 * Turns the state of the pointer into press, release and move callbacks and keeps the positions
 * and times that belong to them. The channel hands its Update to an InputManagerParameter, which
 * calls it and answers whether a press or a release happened. A press hooks OnUpdateIntenal into
 * OnUpdate and a release unhooks it, so moves are measured only in between.
 */
namespace Vantrel.Engine;

public partial class InputManager
{
    /// <summary>One channel of touches: its callbacks, and where and when the last press and release were.</summary>
    public class InputManager_Internal
    {
        /// <summary>
        /// Compared with a squared distance: a step of (6, 5) gives 61 and is no move, (6, 6) gives
        /// 72 and is one.
        /// </summary>
        private const float MOVE_THRESHOLD_SQR = 64;

        public Action<InputManager>? OnMouseDownCallback;
        public Action<InputManager>? OnMouseUpCallback;

        /// <summary>The held pointer went more than 8 pixels within one frame.</summary>
        public Action<InputManager>? OnMouseMoveCallback;
        public Action? OnUpdate;

        private readonly DoubleBuffer<Vector3> mPositionDoubleBuffer = new(Vector3.Zero, Vector3.Zero);
        private readonly InputManager mManager;
        private readonly InputManagerParameter mParameter;

        public InputManager_Internal(InputManager manager, InputManagerParameter parameter)
        {
            mManager = manager;
            mParameter = parameter;
            // Assigned, not added: a parameter drives one channel, and giving it to a second would
            // cut off the first.
            parameter.OnUpdate = Update;
        }

        public Vector3 LastPosition => mPositionDoubleBuffer.BackBuffer;
        public Vector3 CurrentPosition => mPositionDoubleBuffer.FrontBuffer;
        public float LastButtonDownTime { get; set; }
        public Vector3 LastButtonDownPosition { get; set; }
        public float LastButtonUpTime { get; set; }
        public Vector3 LastButtonUpPosition { get; set; }

        private static Vector3 Pointer => new(App.Input.Pointer.Position, 0);

        private void Update()
        {
            if (mParameter.IsMouseDown())
                Press();
            // After a click, a stroke may be noticed as late as one frame before its end.
            if (mParameter.IsMouseUp())
                Release();
            // Comes last, so the frame of a press already runs OnUpdateIntenal, and the frame of a
            // release no longer does.
            Multicast.Raise(OnUpdate);
        }

        private void Press()
        {
            var position = Pointer;
            mPositionDoubleBuffer.BackBuffer = position;
            mPositionDoubleBuffer.FrontBuffer = position;
            LastButtonDownPosition = position;
            LastButtonDownTime = App.Clock.Time;
            OnUpdate += OnUpdateIntenal;
            Multicast.Raise(OnMouseDownCallback, mManager);
        }

        private void Release()
        {
            LastButtonUpPosition = Pointer;
            LastButtonUpTime = App.Clock.Time;
            // Removing a handler that is not there does nothing, so a release whose press this
            // channel did not hear still goes through.
            OnUpdate -= OnUpdateIntenal;
            Multicast.Raise(OnMouseUpCallback, mManager);
        }

        private void OnUpdateIntenal()
        {
            // The old current position becomes the last one, and the older of the two is then
            // overwritten.
            mPositionDoubleBuffer.Swap();
            mPositionDoubleBuffer.FrontBuffer = Pointer;
            if (Vector3.DistanceSquared(LastPosition, CurrentPosition) > MOVE_THRESHOLD_SQR)
                Multicast.Raise(OnMouseMoveCallback, mManager);
        }
    }
}
