namespace Vantrel.Logo;

/// <summary>The scene in which every start of the game begins.</summary>
public class LogoSceneManager : VantrelSceneManager
{
    public override void OnLoaded() { }

    public override bool IsLoadingFinished() => true;

    public override bool IsUnloadingFinished()
    {
        ResourceManager.Instance.RemoveAllResourcesCacheByTag("Global", false);
        App.Scenes.UnloadAsync(Scene);
        return true;
    }
}
