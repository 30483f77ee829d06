/*
 * Draws flying sparks with trails, pooled for reuse. The base class runs the flight: the pool
 * activates a line and hooks it to the battle's update, Fly stores a curve, and Update moves the
 * spark until flight and fading are over and then destroys it. The subclasses choose the space in
 * which the curve is kept and convert its points to the world in ToWorld: one uses the target's
 * local space, the other the screen. Each has a static Emit that takes a line from its pool and
 * launches it.
 */
namespace Vantrel.Battle.Gvg;

/// <summary>A spark that flies along a curve and draws its trail. It goes back to its pool when the trail has faded.</summary>
public abstract class TargetLine<T> : IPoolableObject<T>
    where T : TargetLine<T>
{
    public const float LINE_START_WIDTH = 0.2f;
    public const float LINE_END_WIDTH = 0.2f;

    protected const float TRAIL_FADE_TIME = 0.5f;

    /// <summary>
    /// Kept from construction on, so that the line unhooks from the same battle that it was hooked
    /// to.
    /// </summary>
    private readonly BattleManager mBattle = BattleManager.Instance;
    private readonly SceneObject mTargetLine;
    private Vector3 mStart;
    private Vector3 mControllPoint;
    private Vector3 mEnd;
    private float mDuration;
    private float mTimeStart;

    public Action? OnDestroyCallback;

    protected TargetLine(string path)
    {
        // If nothing can be created from the path, an empty object flies instead. It may have no
        // trail, which is why Trail is nullable.
        mTargetLine = ResourceManager.Instance.CreateGameObject(path) ?? new SceneObject(path);
        Trail = mTargetLine.Get<Trail>();
    }

    public ObjectPool<T>? Pool { get; set; }
    public int IndexInPool { get; set; }

    protected Trail? Trail { get; }

    /// <summary>
    /// Gives start at t = 0 and end at t = 1. The curve is drawn towards the control point but does
    /// not pass through it.
    /// </summary>
    public static Vector3 Bezier(Vector3 start, Vector3 control, Vector3 end, float t) => GMath.Bezier2(start, control, end, t);

    public void OnCreatedByPool() { }

    public void OnProducedByPool()
    {
        mTargetLine.SetActive(true);
        mBattle.OnUpdateCallback += Update;
    }

    public void OnRecycledByPool()
    {
        mTargetLine.SetActive(false);
        // The trail would otherwise still hold points of the last flight when the line is used
        // again.
        Trail?.Clear();
        mBattle.OnUpdateCallback -= Update;
        // Cleared before it is called, so the callback runs once per flight and one that sets a
        // new callback does not have it wiped.
        var ended = OnDestroyCallback;
        OnDestroyCallback = null;
        ended?.Invoke();
    }

    public void OnDestroyedByPool()
    {
        // A line may be destroyed in flight or while idle in the pool. Unhooking one that is not
        // hooked does nothing, so both cases are covered.
        mBattle.OnUpdateCallback -= Update;
        ResourceManager.Instance.DestroyGameObject(mTargetLine);
    }

    /// <summary>Where a point of the curve is in the world; none when that can no longer be told.</summary>
    protected abstract Vector3? ToWorld(Vector3 point);

    /// <summary>
    /// The duration must be above zero, because Update divides by it. Whatever ToWorld needs must
    /// be set before this call, since Update runs at once to put the spark at its start.
    /// </summary>
    protected void Fly(float duration, Vector3 start, Vector3 control, Vector3 end)
    {
        mStart = start;
        mControllPoint = control;
        mEnd = end;
        mDuration = duration;
        mTimeStart = App.Clock.Unscaled;
        Update();
    }

    private void Update()
    {
        float age = App.Clock.Unscaled - mTimeStart;
        // With a duration of 1 the spark flies for 1 second, rests at the end while Math.Min holds
        // t at 1, and is destroyed at 1.5. When ToWorld gives nothing it stays where it is, but
        // its time runs on.
        if (age >= mDuration + TRAIL_FADE_TIME)
            this.Destroy();
        else if (ToWorld(Bezier(mStart, mControllPoint, mEnd, Math.Min(age / mDuration, 1))) is { } place)
            mTargetLine.Transform.Position = place;
    }
}

/// <summary>The line from the user of a tactic to one whom it reaches. It follows him wherever he goes.</summary>
public sealed class TargetLine_Gvg(string path) : TargetLine<TargetLine_Gvg>(path)
{
    public const string AllyTargetLineFilePath = "TargetLine/AllyTargetLine";
    public const string OpponentTargetLineFilePath = "TargetLine/OpponentTargetLine";

    private const int TARGET_LINE_POOL_SIZE = 10;
    private const float TARGET_LINE_DURATION = 1;
    private const float CurveHeight = 10;

    /// <summary>
    /// Empty until InitializeInstance has run; Emit would index out of range before that.
    /// </summary>
    private static readonly PerGame<ObjectPool<TargetLine_Gvg>[]> sPool = new(() => []);

    private Transform? mTargetTransform;

    public static void InitializeInstance()
    {
        DestroyInstance();
        // The order matters: Emit picks the pool by XOR of the team ids, which is 0 for team mates
        // (1 ^ 1) and 1 for opponents (0 ^ 1).
        sPool.Value = [PoolOf(AllyTargetLineFilePath), PoolOf(OpponentTargetLineFilePath)];
    }

    public static void DestroyInstance()
    {
        foreach (var pool in sPool.Value)
            pool.Dispose();
        sPool.Value = [];
    }

    public static void Emit(BattleCharacter from, BattleCharacter to) =>
        sPool
            .Value[from.TeamId ^ to.TeamId]
            .CreateObject()
            .SetupCurve(TARGET_LINE_DURATION, from.Body.Transform, to.Body.Transform, CurveHeight);

    public void SetupCurve(float duration, Transform from, Transform to, float curveOffsetY)
    {
        mTargetTransform = to;
        // The curve is kept in the target's own space, where the target is always at zero. That is
        // what makes the whole line follow him.
        var start = to.InversePoint(from.Position);
        // From a start of (8, 0, 0) and an offset of 10 the control point is (4, 10, 0). The curve
        // then peaks at a height of 5, half the offset. A negative offset counts as 0.
        Fly(duration, start, start / 2 + Vector3.UnitY * Math.Max(curveOffsetY, 0), Vector3.Zero);
    }

    protected override Vector3? ToWorld(Vector3 point) => mTargetTransform.Exists() ? mTargetTransform.Point(point) : null;

    private static ObjectPool<TargetLine_Gvg> PoolOf(string path) => new(TARGET_LINE_POOL_SIZE, () => new(path));
}

/// <summary>A line across the screen, from a point of the scene to one of the interface.</summary>
public sealed class TargetLine_3d22d : TargetLine<TargetLine_3d22d>
{
    public const string TargetLineFilePath = "TargetLine/TargetLine2d";

    private const int TARGET_LINE_POOL_SIZE = 11;
    private const float TARGET_LINE_DURATION = 0.5f;
    private const float CurveHeight = 200;

    /// <summary>How far before the camera the line flies.</summary>
    private const float Depth = 8;

    private static readonly PerGame<ObjectPool<TargetLine_3d22d>?> sPool = new();

    private TargetLine_3d22d()
        : base(TargetLineFilePath)
    {
        // Equal to the time that Update waits after the flight, so the trail has faded when the
        // line is put away.
        Trail?.Time = TRAIL_FADE_TIME;
        Trail?.StartWidth = LINE_START_WIDTH;
        Trail?.EndWidth = LINE_END_WIDTH;
    }

    /// <summary>The interface's, or the scene's as long as that has none of its own.</summary>
    public static Camera? SwfGuiCamera => GameManager.Instance.GetSwfGuiCamera()?.Get<Camera>() ?? Camera.Main;

    public static void DestroyInstance()
    {
        sPool.Value?.Dispose();
        sPool.Value = null;
    }

    public static void Emit(Vector3 worldPosition, Vector2 screenPosition)
    {
        // Without a main camera, or with the point behind it, there is no place on the screen to
        // start from, and no line is sent.
        if (Camera.Main?.WorldToScreen(worldPosition) is not { Z: > 0 } seen)
            return;
        sPool.Value ??= new(TARGET_LINE_POOL_SIZE, () => new());
        sPool.Value.CreateObject().SetupCurve(TARGET_LINE_DURATION, new(seen.X, seen.Y), screenPosition, CurveHeight);
    }

    public void SetupCurve(float duration, Vector2 from, Vector2 to, float curveHeight)
    {
        var start = new Vector3(from, 0);
        var end = new Vector3(to, 0);
        // A unit vector at right angles to the line on the screen: from (0, 0) to (100, 0) it is
        // (0, -1, 0). The random factor then bends the curve to either side. Equal ends are
        // handled apart because a zero vector cannot be normalised.
        var across = start == end ? Vector3.Zero : Vector3.Normalize(Vector3.Cross(end - start, Vector3.UnitZ));
        Fly(duration, start, (start + end) / 2 + across * ShowRandom.Source.Float(-curveHeight, curveHeight), end);
    }

    /// <summary>
    /// The ray is cast anew at each update, so the line keeps its place on the screen when the
    /// camera moves.
    /// </summary>
    protected override Vector3? ToWorld(Vector3 point) =>
        SwfGuiCamera?.ScreenRay(new(point.X, point.Y)) is { } ray ? ray.Origin + ray.Direction * Depth : null;
}
