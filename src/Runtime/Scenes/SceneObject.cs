namespace Vantrel.Runtime;

/// <summary>A named thing in a scene: a place in space with the components that make it act.</summary>
public sealed class SceneObject
{
    private readonly List<Component> mComponents = [];

    /// <summary>Makes an object in the active scene, or below a parent in the parent's scene.</summary>
    public SceneObject(string name = "", SceneObject? parent = null)
        : this(name, App.Scenes.Home(parent), parent) { }

    internal SceneObject(string name, Scene? scene, SceneObject? parent)
    {
        Name = name;
        Scene = scene;
        Transform = new Transform { Object = this };
        mComponents.Add(Transform);
        if (parent != null)
            Transform.Adopt(parent.Transform);
        else
            scene?.AddRoot(this);
        ActiveInHierarchy = ComputeActive();
        Transform.IsAwake = true;
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public Transform Transform { get; }

    /// <summary>The scene that holds the object; none for a template.</summary>
    public Scene? Scene { get; internal set; }

    /// <summary>All components in the order in which they were added; the transform is the first.</summary>
    public IReadOnlyList<Component> Components => mComponents;

    public bool IsAlive { get; private set; } = true;
    public bool ActiveSelf { get; private set; } = true;
    public bool ActiveInHierarchy { get; private set; }
    public bool IsTemplate => Scene == null;

    /// <summary>Makes a template: an object of no scene, whose components never wake. Clone it to use it.</summary>
    public static SceneObject Template(string name) => new(name, null, null);

    public void SetActive(bool active)
    {
        if (ActiveSelf == active)
            return;
        ActiveSelf = active;
        RefreshTree();
    }

    public T Add<T>()
        where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        if (component.Object != null)
            throw new InvalidOperationException($"{component.GetType().Name} belongs to an object already.");
        component.Object = this;
        mComponents.Add(component);
        if (Scene != null)
            App.Scenes.Lifecycle.Enter(component);
        Refresh(component);
        return component;
    }

    /// <summary>The first component of a class, base class or interface.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in mComponents)
            if (component is T found && IsVisible(component))
                return found;
        return null;
    }

    /// <summary>The same for one that must be there.</summary>
    public T Require<T>()
        where T : class => Get<T>() ?? throw Missing<T>();

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first match on this object or below it, depth first in the order of the children.</summary>
    public T? GetInChildren<T>(bool inactiveToo = false)
        where T : class => IsTemplate || IsSearched(inactiveToo) ? FindBelow<T>(inactiveToo) : null;

    public T RequireInChildren<T>(bool inactiveToo = false)
        where T : class => GetInChildren<T>(inactiveToo) ?? throw Missing<T>();

    public List<T> GetAllInChildren<T>(bool inactiveToo = false)
        where T : class
    {
        var found = new List<T>();
        if (IsTemplate || IsSearched(inactiveToo))
            CollectBelow(found, inactiveToo);
        return found;
    }

    /// <summary>Copies the object with everything below it into the active scene, or below a parent.</summary>
    public SceneObject Clone(SceneObject? parent = null) => Cloner.Clone(this, parent);

    /// <summary>
    /// Takes the object out of the game: look-ups miss it at once, its last hooks run at the end of the frame.
    /// </summary>
    public void Destroy()
    {
        if (!IsAlive)
            return;
        Doom();
        if (Scene != null)
            App.Scenes.Lifecycle.Condemn(this);
    }

    /// <summary>Destroys the object before this returns.</summary>
    public void DestroyNow()
    {
        if (!IsAlive)
            return;
        Doom();
        App.Scenes.Lifecycle.Remove(this);
    }

    public override string ToString() => Transform.Parent == null ? $"/{Name}" : $"{Transform.Parent.Object}/{Name}";

    internal void DestroyComponent(Component component)
    {
        if (!component.IsAlive)
            return;
        if (component is Transform)
            throw new InvalidOperationException($"{this} cannot be without its transform.");
        component.IsAlive = false;
        if (Scene != null)
            App.Scenes.Lifecycle.Condemn(component);
        else
            mComponents.Remove(component);
    }

    internal void Unlink(Component component) => mComponents.Remove(component);

    internal void Refresh(Component component)
    {
        if (Scene != null)
            App.Scenes.Lifecycle.Refresh(component);
    }

    /// <summary>Brings this object and all below it in line with their active flags.</summary>
    internal void RefreshTree()
    {
        bool active = ComputeActive();
        if (active == ActiveInHierarchy)
            return;
        var changed = new List<SceneObject>();
        UpdateActive(active, changed);
        if (Scene == null)
            return;
        foreach (var thing in changed)
            for (int i = 0; i < thing.mComponents.Count; i++)
                App.Scenes.Lifecycle.Refresh(thing.mComponents[i]);
    }

    /// <summary>
    /// Moves this object and all below it to another scene. A template comes to life when it is refreshed next.
    /// </summary>
    internal void MoveTo(Scene? scene)
    {
        if (Scene == scene)
            return;
        bool awakens = Scene == null;
        Scene = scene;
        if (awakens)
        {
            ActiveInHierarchy = false;
            foreach (var component in mComponents)
                App.Scenes.Lifecycle.Enter(component);
        }
        foreach (var child in Transform.Children)
            child.Object.MoveTo(scene);
    }

    /// <summary>This object and every one below it, depth first.</summary>
    public IEnumerable<SceneObject> Subtree()
    {
        yield return this;
        foreach (var child in Transform.Children)
        foreach (var below in child.Object.Subtree())
            yield return below;
    }

    private bool ComputeActive() => ActiveSelf && (Transform.Parent?.Object.ActiveInHierarchy ?? true);

    private void UpdateActive(bool active, List<SceneObject> changed)
    {
        ActiveInHierarchy = active;
        changed.Add(this);
        foreach (var child in Transform.Children)
            if (child.Object.ActiveInHierarchy != (active && child.Object.ActiveSelf))
                child.Object.UpdateActive(active && child.Object.ActiveSelf, changed);
    }

    private void Doom()
    {
        IsAlive = false;
        foreach (var component in mComponents)
            component.IsAlive = false;
        foreach (var child in Transform.Children)
            child.Object.Doom();
    }

    // A destroyed object still finds its own parts while it says goodbye.
    private bool IsVisible(Component component) => component.IsAlive || !IsAlive;

    private bool IsSearched(bool inactiveToo) => inactiveToo || (IsTemplate ? ActiveSelf : ActiveInHierarchy);

    private InvalidOperationException Missing<T>() => new($"{Name} has no {typeof(T).Name}.");

    private T? FindBelow<T>(bool inactiveToo)
        where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in Transform.Children)
            if (IsReached(child.Object, inactiveToo) && child.Object.FindBelow<T>(inactiveToo) is { } found)
                return found;
        return null;
    }

    private void CollectBelow<T>(List<T> found, bool inactiveToo)
        where T : class
    {
        foreach (var component in mComponents)
            if (component is T match && IsVisible(component))
                found.Add(match);
        foreach (var child in Transform.Children)
            if (IsReached(child.Object, inactiveToo))
                child.Object.CollectBelow(found, inactiveToo);
    }

    private bool IsReached(SceneObject child, bool inactiveToo) => (child.IsAlive || !IsAlive) && child.IsSearched(inactiveToo);
}
