namespace Vantrel.Gui;

/// <summary>A widget that a pool hands out: hidden while it waits there, and taken off the screen when the pool ends.</summary>
public abstract class PooledWidget<T> : AnimationWidget, IPoolableObject<T>
    where T : PooledWidget<T>
{
    protected PooledWidget() { }

    protected PooledWidget(string path)
        : base(path) { }

    public ObjectPool<T>? Pool { get; set; }
    public int IndexInPool { get; set; }

    public virtual void OnCreatedByPool() { }

    public virtual void OnProducedByPool() => IsVisible = true;

    public virtual void OnRecycledByPool() => IsVisible = false;

    public virtual void OnDestroyedByPool()
    {
        OnRecycledByPool();
        DestroySelf();
        RemoveFromParent();
    }
}
