namespace Vantrel.Engine;

/// <summary>Loads a scene beside the root for the start of the game.</summary>
public abstract class SceneLoader : Component
{
    public abstract void Load(string sceneName, LoadSceneMode mode);
}
