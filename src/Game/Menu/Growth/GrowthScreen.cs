using Vantrel.Assets;
using Vantrel.Gui;

namespace Menu;

/// <summary>What the scenes of growth and sale share. Their screens are built when the first answer is there.</summary>
public abstract class GrowthScreen(EResourceCategory category) : FrontScreen
{
    protected ScreenCalls Requests { get; } = new();

    public override void MenuUnloadingFinished()
    {
        base.MenuUnloadingFinished();
        Requests.Forget();
        ServiceLocator.UnregisterService<CutSceneEnhanceStaging>();
        ServiceLocator.UnregisterService<GenericItemIconCacheService>();
        ServiceLocator.UnregisterService<DollDetailPopup>();
    }

    protected override void MenuStart()
    {
        SetCategory(category);
        ServiceLocator.RegisterService(new GenericItemIconCacheService());
        ServiceLocator.RegisterService(new CutSceneEnhanceStaging());
    }

    protected static void Show(Widget screen) => ServiceLocator.Require<GuiManager>().Root.AddChild(screen);
}
