namespace GameEngine.Resource;

/// <summary>A component that is told when the copy that carries it goes back to its pool.</summary>
public interface IRecyclable
{
    void OnRecycled();
}

public partial class ResourceManager
{
    /// <summary>A cached asset; of templates it keeps copies that are used again and again.</summary>
    public abstract class Resource(object asset, string tag) : IDisposable
    {
        public object Asset => asset;
        public string Tag => tag;

        /// <summary>The paths that led to the asset; none for an asset that was handed over.</summary>
        public List<string> Paths { get; } = [];

        /// <summary>How many copies are in use.</summary>
        public int ReferenceCount { get; internal set; }

        /// <summary>Whether the resource can tell that nobody uses it.</summary>
        public abstract bool IsControllableDispose { get; }

        public abstract void Dispose();
    }

    public class Resource<T> : Resource
        where T : class
    {
        private readonly SceneObject? mTemplate;
        private readonly ObjectPool<PoolableObjectComponent>? mGameObjectPool;

        /// <summary>Spare copies of an asset that is no template.</summary>
        private readonly Stack<T> mInstanceList = [];

        public Resource(T prototype, string tag)
            : base(prototype, tag)
        {
            Prototype = prototype;
            mTemplate = prototype as SceneObject ?? (prototype as Component)?.Object;
            if (mTemplate is { } template)
                mGameObjectPool = new ObjectPool<PoolableObjectComponent>(0, () => OnCreateGameObject(template));
        }

        public T Prototype { get; }

        public override bool IsControllableDispose => mGameObjectPool != null;

        /// <summary>Makes copies in advance. Of a template those in use count too.</summary>
        public void Reserve(int number)
        {
            mGameObjectPool?.Reserve(number);
            if (Prototype is ICloneable asset && mGameObjectPool == null)
                while (mInstanceList.Count < number)
                    mInstanceList.Push((T)asset.Clone());
        }

        /// <summary>A copy of a template, or of any other asset that can be copied; else the asset itself.</summary>
        public T CreateObject()
        {
            if (mInstanceList.TryPop(out var spare))
                return spare;
            if (mGameObjectPool == null || mTemplate == null)
                return Prototype is ICloneable asset ? (T)asset.Clone() : Prototype;
            var copy = mGameObjectPool.CreateObject();
            if (copy.WasUsed)
                TemplateCopy.Restore(copy.Object, mTemplate);
            copy.WasUsed = true;
            return copy.Object as T ?? copy.Object.Require<T>();
        }

        public override void Dispose()
        {
            if (mGameObjectPool != null)
                mGameObjectPool.Dispose();
            else
                App.Content.Unload(Prototype);
            while (mInstanceList.TryPop(out var spare))
                End(spare);
        }

        private PoolableObjectComponent OnCreateGameObject(SceneObject template)
        {
            var component = new PoolableObjectComponent { Owner = this };
            template.Clone().Add(component);
            return component;
        }
    }

    /// <summary>Marks a copy of a template. A free copy outlives the scene in which it was used.</summary>
    public class PoolableObjectComponent : PoolableObjectComponentBase<PoolableObjectComponent>
    {
        private bool mIsInUse;

        public required Resource Owner { get; init; }
        public bool WasUsed { get; set; }

        public override void OnProducedByPool()
        {
            base.OnProducedByPool();
            Count(true);
        }

        public override void OnRecycledByPool()
        {
            base.OnRecycledByPool();
            Count(false);
            if (!this.Exists())
                return;
            App.Scenes.Persist(Object);
            Get<IRecyclable>()?.OnRecycled();
        }

        protected override void OnDestroy() => Pool?.DebugRemove(this);

        private void Count(bool isInUse)
        {
            if (isInUse != mIsInUse)
                Owner.ReferenceCount += isInUse ? 1 : -1;
            mIsInUse = isInUse;
        }
    }
}
