using Vantrel.Gui;

namespace Vantrel.Title;

/// <summary>A scene outside the menus. It clears the interface when it goes.</summary>
public abstract class StartUpSceneManager : VantrelSceneManager
{
    public override void OnLoaded() { }

    public override bool IsUnloadingFinished()
    {
        ResourceManager.Instance.RemoveAllResourcesCacheByTag("Global", false);
        ServiceLocator.Get<GuiManager>()?.Reset();
        App.Scenes.UnloadAsync(Scene);
        return true;
    }
}
