using System.Collections;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Rooms;

namespace Menu;

/// <summary>The club's scene: its room, and the top screen over it.</summary>
public class MenuClub : FrontScreen, ISplitInitialize
{
    private const int Music = 4;

    private FreeRunService? mFreeRunService;

    public IEnumerator SplitInitialize()
    {
        var room = mFreeRunService = new FreeRunService();
        ServiceLocator.RegisterService(room);
        room.Initialize();
        room.RunLogin();
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        var top = new ClubTop(room);
        ServiceLocator.Require<GuiManager>().Root.AddChild(top);
        room.SetCheesBtnAction(top.SetEnabledCheersBtn);
        while (room.StateManager.CurrentState <= FreeRunStateManager.StateType.Load) yield return null;

        room.UpdateEnabledCheesBtn();
        OnLoadingSceneFinished?.Invoke();
    }

    public override void MenuUnloadingFinished()
    {
        base.MenuUnloadingFinished();
        EndRoom();
    }

    protected override void MenuStart()
    {
        mIsWaitLoading = MySelfOnLoadingSceneFinished = true;
        SetCategory(EResourceCategory.MenuClub);
        RegisterSplitInitialize(this);
    }

    // A return to the logo may sweep the scene away without asking.
    protected override void MenuOnDestroy() => EndRoom();

    private void EndRoom()
    {
        if (mFreeRunService == null) return;
        mFreeRunService = null;
        ServiceLocator.UnregisterService<FreeRunService>();
    }
}
