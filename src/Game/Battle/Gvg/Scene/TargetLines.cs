namespace Vantrel.Battle.Gvg;

/// <summary>
/// The line from the user of a tactic to one whom it reaches: a spark that flies along a curve and draws its trail. It follows
/// him wherever he goes, and goes back to its pool when the trail has faded.
/// </summary>
public sealed class TargetLine_Gvg : IPoolableObject<TargetLine_Gvg>
{
    public const string AllyTargetLineFilePath = "TargetLine/AllyTargetLine";
    public const string OpponentTargetLineFilePath = "TargetLine/OpponentTargetLine";

    private const int TARGET_LINE_POOL_SIZE = 10;
    private const float TARGET_LINE_DURATION = 1,
        TRAIL_FADE_TIME = 0.5f,
        CurveHeight = 10;

    private static readonly PerGame<ObjectPool<TargetLine_Gvg>[]> sPool = new(() => []);

    private readonly BattleManager mBattle = BattleManager.Instance;
    private readonly SceneObject mTargetLine;
    private Transform? mTargetTransform;
    private Vector3 mStart,
        mControllPoint;
    private float mTimeStart;

    private TargetLine_Gvg(string path) => mTargetLine = ResourceManager.Instance.CreateGameObject(path) ?? new SceneObject(path);

    public ObjectPool<TargetLine_Gvg> Pool { get; set; } = null!;
    public int IndexInPool { get; set; }

    public static void InitializeInstance()
    {
        DestroyInstance();
        sPool.Value = [PoolOf(AllyTargetLineFilePath), PoolOf(OpponentTargetLineFilePath)];
    }

    public static void DestroyInstance()
    {
        foreach (var pool in sPool.Value)
            pool.Dispose();
        sPool.Value = [];
    }

    public static void Emit(BattleCharacter from, BattleCharacter to) =>
        sPool.Value[from.TeamId ^ to.TeamId].CreateObject()!.Fly(from.transform!, to.transform!);

    public void OnCreatedByPool() { }

    public void OnProducedByPool()
    {
        mTargetLine.SetActive(true);
        mBattle.OnUpdateCallback += Update;
    }

    public void OnRecycledByPool()
    {
        mTargetLine.SetActive(false);
        mTargetLine.Get<Trail>()?.Clear();
        mBattle.OnUpdateCallback -= Update;
    }

    public void OnDestroyedByPool()
    {
        mBattle.OnUpdateCallback -= Update;
        ResourceManager.Instance.DestroyGameObject(mTargetLine);
    }

    private static ObjectPool<TargetLine_Gvg> PoolOf(string path) => new(TARGET_LINE_POOL_SIZE, () => new(path));

    private static Vector3 Bezier(Vector3 start, Vector3 control, Vector3 end, float t) =>
        (1 - t) * (1 - t) * start + 2 * t * (1 - t) * control + t * t * end;

    private void Fly(Transform from, Transform to)
    {
        mTargetTransform = to;
        mStart = to.InversePoint(from.Position);
        mControllPoint = mStart / 2 + Vector3.UnitY * CurveHeight;
        mTimeStart = App.Clock.Unscaled;
        Update();
    }

    private void Update()
    {
        float age = App.Clock.Unscaled - mTimeStart;
        if (age >= TARGET_LINE_DURATION + TRAIL_FADE_TIME)
            this.Destroy();
        else if (mTargetTransform.Exists())
            mTargetLine.Transform.Position = mTargetTransform.Point(
                Bezier(mStart, mControllPoint, Vector3.Zero, Math.Min(age / TARGET_LINE_DURATION, 1))
            );
    }
}
