using System.Collections;
using Vantrel.Media;
using Vantrel.Net;

namespace Menu;

/// <summary>
/// A menu before the stadium: it asks the server once, has services for as long as it lasts, and the back key leads home.
/// </summary>
public abstract class StadiumScreen(EResourceCategory category) : FrontScreen, ISplitInitialize
{
    private const string FieldSceneName = "Fie_8001";
    private const int Music = 11;

    protected RequestGuard Guard { get; } = new();

    private static SpecialKeyManager.KeyEventHandler? BackKey => ServiceLocator.Get<InputManager>()?._SpecialKeyManager.BackKey;

    public abstract IEnumerator SplitInitialize();

    protected override IEnumerator MenuStart()
    {
        SetCategory(category);
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        BackKey?.PushPressedCallback(GoHome);
        return ShowStadium();
    }

    private IEnumerator ShowStadium()
    {
        yield return StartFieldInitialize(FieldSceneName);
        RegisterSplitInitialize(this);
    }

    protected void GoHome()
    {
        Guard.Abandon();
        CommonUtility.GoTo(MenuMain.SceneName);
    }

    protected override void TakeDown()
    {
        Guard.Abandon();
        BackKey?.PopPressedCallback(GoHome);
        UnregisterServices();
        Bars.Hide();
    }
}
