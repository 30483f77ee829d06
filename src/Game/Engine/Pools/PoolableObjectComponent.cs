namespace Vantrel.Engine;

/// <summary>Lets a pool keep scene objects: switched on when handed out, off and without a parent when taken back.</summary>
public abstract class PoolableObjectComponentBase<T> : Component, IPoolableObject<T>
    where T : class, IPoolableObject<T>
{
    public virtual ObjectPool<T>? Pool { get; set; }
    public virtual int IndexInPool { get; set; }

    public virtual void OnProducedByPool() => Object.SetActive(true);

    public virtual void OnRecycledByPool()
    {
        if (!this.Exists())
            return;
        Transform.SetParent(null);
        Object.SetActive(false);
    }

    public virtual void OnCreatedByPool() => OnRecycledByPool();

    public virtual void OnDestroyedByPool()
    {
        if (this.Exists())
            Object.Destroy();
    }
}

/// <summary>A pooled scene object without anything of its own.</summary>
public class PoolableObjectComponent : PoolableObjectComponentBase<PoolableObjectComponent>
{
    protected override void OnDestroy() => Pool?.DebugRemove(this);
}
