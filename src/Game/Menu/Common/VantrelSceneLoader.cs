namespace Menu;

/// <summary>Lets the menus prepare for the scene first.</summary>
public class VantrelSceneLoader : SceneLoader
{
    public override void Load(string sceneName, LoadSceneMode mode)
    {
        CommonUtility.CheckSceneCategory(sceneName);
        App.Scenes.LoadAsync(sceneName);
    }
}
