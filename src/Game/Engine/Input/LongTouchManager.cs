namespace Vantrel.Engine;

/// <summary>Tells a widget when a finger has rested on it for half a second.</summary>
public class LongTouchManager
{
    private readonly List<TouchState> mTouchStateList = [];

    public LongTouchManager(InputManager manager)
    {
        manager.OnUpdate += Update;
        manager.OnMouseUpAnyCallback += OnMouseUp;
    }

    /// <summary>Begins to watch the finger that has just touched down.</summary>
    public void RegisterMouseDown(InputManager manager, Action<InputManager> callback)
    {
        var watch = new TouchState { FingerPosition = manager.CurrentPositionAny, OnLongTouchCallback = callback };
        watch.StartTimer();
        mTouchStateList.Add(watch);
    }

    /// <summary>Ends every watch without a long touch.</summary>
    public void Reset() => mTouchStateList.Clear();

    private void OnMouseUp(InputManager manager) => Reset();

    private void Update(InputManager manager)
    {
        // After a slow frame, the half second may end with a finger that has gone meanwhile.
        if (App.Input.Pointer.IsUp)
            return;
        for (int i = mTouchStateList.Count - 1; i >= 0; i--)
        {
            if (i >= mTouchStateList.Count)
                continue; // a callback has ended the other watches
            var watch = mTouchStateList[i];
            bool isOut = watch.IsOutOfDistance(manager);
            if (!isOut && !watch.IsExpired())
                continue;
            mTouchStateList.RemoveAt(i);
            if (!isOut)
                Multicast.Raise(watch.OnLongTouchCallback, manager);
        }
    }

    /// <summary>One watched touch.</summary>
    public class TouchState
    {
        public const float WAIT_TIME = 0.5f;
        public const float CANCEL_DISTANCE_THRESHOLD = 16;
        public const float CANCEL_DISTANCE_THRESHOLD_SQR = CANCEL_DISTANCE_THRESHOLD * CANCEL_DISTANCE_THRESHOLD;

        public Action<InputManager>? OnLongTouchCallback;
        private float mStartTime;

        public Vector3 FingerPosition { get; set; }

        public void StartTimer() => mStartTime = App.Clock.Realtime;

        public bool IsExpired() => App.Clock.Realtime - mStartTime >= WAIT_TIME;

        public bool IsOutOfDistance(InputManager manager) =>
            Vector3.DistanceSquared(FingerPosition, manager.CurrentPositionAny) > CANCEL_DISTANCE_THRESHOLD_SQR;
    }
}
