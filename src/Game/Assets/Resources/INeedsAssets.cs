namespace GameEngine.Resource;

/// <summary>A part of a template that is loaded together with other assets.</summary>
public interface INeedsAssets
{
    IEnumerable<object> Needs { get; }

    /// <summary>Keeps a template for as long as this one is there.</summary>
    void AddGameObjectRef(SceneObject template);
}
