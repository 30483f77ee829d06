using System.Collections;
using Vantrel.Assets;
using Vantrel.Gui;

namespace Menu;

/// <summary>What the scenes of growth and sale share. Their screens are built when the first answer is there.</summary>
public abstract class GrowthScreen(EResourceCategory category) : FrontScreen
{
    protected ScreenCalls Requests { get; } = new();

    protected override void TakeDown()
    {
        Requests.Forget();
        UnregisterServices();
        ServiceLocator.UnregisterService<DollDetailPopup>();
    }

    protected override IEnumerator? MenuStart()
    {
        SetCategory(category);
        Register(new CutSceneEnhanceStaging());
        Register(new GenericItemIconCacheService());
        return null;
    }

    protected static void Show(Widget screen) => ServiceLocator.Require<GuiManager>().Root.AddChild(screen);
}
