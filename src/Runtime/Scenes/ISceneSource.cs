namespace Vantrel.Runtime;

/// <summary>Knows how to build the objects of a scene.</summary>
public interface ISceneSource
{
    /// <summary>An action that makes the scene's objects, or none for an unknown name.</summary>
    Action? Find(string name);
}

/// <summary>Scenes that are built by code.</summary>
public sealed class SceneTable : Dictionary<string, Action>, ISceneSource
{
    public Action? Find(string name) => this.GetValueOrDefault(name);
}
