namespace Vantrel.Runtime;

/// <summary>A set of objects that are loaded and unloaded together.</summary>
public sealed class Scene(string name)
{
    private readonly List<SceneObject> mRoots = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Roots => mRoots;
    public bool IsLoaded { get; internal set; }
    public bool IsUnloading { get; internal set; }

    /// <summary>A permanent scene refuses to be unloaded alone.</summary>
    public bool IsPermanent { get; set; }

    internal void AddRoot(SceneObject root) => mRoots.Add(root);

    internal void RemoveRoot(SceneObject root) => mRoots.Remove(root);
}
