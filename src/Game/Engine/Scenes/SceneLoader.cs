namespace Vantrel.Engine;

/// <summary>Loads a scene beside the root for the start of the game.</summary>
public abstract class SceneLoader : Component
{
    public abstract void Load(string sceneName, LoadSceneMode mode);
}

/// <summary>Lets the menus prepare for the scene first.</summary>
public class VantrelSceneLoader : SceneLoader
{
    public override void Load(string sceneName, LoadSceneMode mode)
    {
        Menu.CommonUtility.CheckSceneCategory(sceneName);
        App.Scenes.LoadAsync(sceneName);
    }
}
