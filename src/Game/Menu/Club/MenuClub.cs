using System.Collections;
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Rooms;

namespace Menu;

/// <summary>The club's scene: its room, and the top screen over it.</summary>
public class MenuClub : FrontScreen
{
    [SceneEntry(ESceneCategory.Menu)]
    public const string SceneName = "MenuClub";
    private const int Music = 4;

    private FreeRunService? mFreeRunService;
    private ClubTop? mClubTop;
    private bool mOwesWelcome;

    public override void LoadingFadeOutFinished()
    {
        base.LoadingFadeOutFinished();
        if (mOwesWelcome)
            OpenContentsController.ShowJoiningClubReward();
        mOwesWelcome = false;
    }

    protected override IEnumerator MenuStart()
    {
        Register(new MenuClubStorage());
        SetCategory(EResourceCategory.MenuClub);
        var room = new FreeRunService();
        mFreeRunService = room;
        ServiceLocator.RegisterService(room);
        room.Initialize();
        room.RunLogin();
        RequestClubInfo(room);
        Register(new ClubApplicantUserListPopup());
        Register(new ClubMemberListPopup());
        ServiceLocator.Require<SoundManager>().PlayMusic(Music);
        yield return null;
        Register(new ClubAssignmentPopup());
        yield return null;
        Register(new ClubApprovalCheckPopup());
        while (!IsReady(room.StateManager.CurrentState))
            yield return null;

        room.UpdateEnabledCheesBtn();
        if (room.StateManager.CurrentState != FreeRunStateManager.StateType.Logout)
            PrepareOwnPortrait();
    }

    protected override void TakeDown()
    {
        if (mFreeRunService == null)
            return;
        mFreeRunService = null;
        ResourceManager.Instance.RemoveAllResourcesCacheByTag("Global", false);
        ServiceLocator.UnregisterService<FreeRunService>();
    }

    // One who is refused never gets a top screen, and the way home can only begin once this scene has loaded.
    private bool IsReady(FreeRunStateManager.StateType state) =>
        state == FreeRunStateManager.StateType.Logout || mClubTop != null && state > FreeRunStateManager.StateType.Load;

    // The first portrait costs far more than the others, and would make the list of members stutter. His own needs no download.
    private static void PrepareOwnPortrait()
    {
        var view = MenuClubStorage.Current.getData;
        if (view.ClubInfo.MemberListList.FirstOrDefault(member => member.UserId == view.UserId) is { } own)
            ClubPictures.PreparePortrait(own);
    }

    private void RequestClubInfo(FreeRunService room)
    {
        // The request itself makes the server forget that he is new.
        bool isNewcomer = OpenContentsController.SharedData.EnteredClub == 0;
        MenuClubStorage.Current.UpdateStorageData(() =>
        {
            mClubTop = new ClubTop(room);
            ServiceLocator.Require<GuiManager>().Root.AddChild(mClubTop);
            room.SetCheesBtnAction(mClubTop.SetEnabledCheersBtn);
            if (isNewcomer)
                NoteFirstVisit();
        });
    }

    private void NoteFirstVisit()
    {
        mOwesWelcome = true;
        OpenContentsController.SharedData.EnteredClub = 1;
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.InGvgTutorialPractice, 0);
    }
}
