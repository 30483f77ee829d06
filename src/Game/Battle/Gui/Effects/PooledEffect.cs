using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>What a kind of effect is made of, where it is shown, and how many are kept ready.</summary>
public interface IEffectKind
{
    static abstract string SWFPath { get; }
    static abstract int PoolSize { get; }
    static abstract Widget LayerOf(GuiManager gui);
}

/// <summary>
/// A short animation of a battle. Its user takes it with <see cref="Create"/> and plays it; it goes back to its pool by itself.
/// </summary>
public abstract class PooledEffect<T> : PooledWidget<T>
    where T : PooledEffect<T>, IEffectKind, new()
{
    private static readonly PerGame<ObjectPool<T>?> sPool = new();

    private BattleManager? mBattle;
    private Transform? mParent;

    /// <summary>From its anchor, in pixels upwards.</summary>
    protected Vector2 Offset { get; set; }

    /// <summary>From there, in units of the interface.</summary>
    protected Vector2 Shift { get; set; }

    public static void Initialize() => sPool.Value ??= CreatePool();

    public static T Create() => (sPool.Value ??= CreatePool()).CreateObject();

    /// <summary>None in a game without an interface.</summary>
    public static T? TryCreate() => ServiceLocator.Get<GuiManager>() == null ? null : Create();

    public static void DestroyPool()
    {
        var pool = sPool.Value;
        sPool.Value = null;
        pool?.Dispose();
    }

    public override void OnRecycledByPool()
    {
        base.OnRecycledByPool();
        mBattle?.OnUpdateCallback -= Update;
        mBattle = null;
        mParent = null;
    }

    /// <summary>Stays over a point of the scene until the effect ends.</summary>
    protected void Follow(Transform? anchor)
    {
        mBattle = BattleManager.Instance;
        mParent = anchor;
        mBattle?.OnUpdateCallback += Update;
        Update();
    }

    protected void OnAnimationFinished(AnimationWidget animation)
    {
        animation.CurrentFrame = 0;
        this.Destroy<T>();
    }

    /// <summary>The effect has just been laid over its point, as in every frame.</summary>
    protected virtual void OnPlaced() { }

    // Its layer is torn down, and the others go with it.
    protected override void OnDestroy()
    {
        if (Pool == sPool.Value)
            DestroyPool();
    }

    private static ObjectPool<T> CreatePool() => new(T.PoolSize, Make);

    private static T Make()
    {
        var effect = CreateWidget<T>(T.SWFPath);
        effect.MouseChildrenEnabled = false;
        T.LayerOf(ServiceLocator.Require<GuiManager>()).AddChild(effect);
        return effect;
    }

    private void Update()
    {
        if (!mParent.Exists())
            return;
        if (mParent.Object.Layer == GameObjectUtility.Layer.Invisible)
            Position = ScreenAnchor.OffScreen;
        else if (this.PlaceOver(mParent.Position, Offset))
            Place();
    }

    private void Place()
    {
        Position += Shift;
        OnPlaced();
    }
}
