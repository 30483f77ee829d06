/*
 * Wires the buttons over the room to the club menu, logout, cheers and camera. The constructor
 * also builds the menu, gives it the stored position, and opens the applicants' list when a saved
 * note asks for it. MenuClubStorage.Current and the popups that the menu takes from ServiceLocator
 * must therefore exist beforehand.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Rooms;

namespace Menu;

/// <summary>The four buttons over the club's room.</summary>
public class ClubTop : FrameImage
{
    private const int LockedFrame = 2;

    private readonly FreeRunService mRoom;

    public ClubTop(FreeRunService room)
        : base("MenuClub.swf:mcMain")
    {
        mRoom = room;
        TakeBackKey(OnHomeButton);
        var menu = new ClubMenuPopup(room);
        menu.SetAuthority(MenuClubStorage.Current.Position);
        OpenApplicantsIfCalled();
        BindButton("mcClubMenuBtn", SystemSound.Open, menu.OpenPopup);
        BindButton("mcHomeBtn", OnHomeButton);
        BindButton("mcCheersBtn", SystemSound.Confirm, room.RunCheers);
        BindButton("mcCameraBtn", SystemSound.Confirm, room.ChangeCameraMode);
        // A button goes back to its first frame whenever the finger is lifted, also away from it.
        Bind<ButtonWidget>("mcCameraBtn").OnChangedFrameCallback += ShowCameraMode;
        Bind<ButtonWidget>("mcCameraBtn").OnButtonClickedCallback += ShowCameraMode;
        // Cheers stay off until a caller turns them on through SetEnabledCheersBtn.
        SetEnabledCheersBtn(false);
    }

    public void SetEnabledCheersBtn(bool isEnabled) => Bind<ButtonWidget>("mcCheersBtn").IsButtonEnabled = isEnabled;

    // A letter about an applicant leaves this note before it leads here.
    private static void OpenApplicantsIfCalled()
    {
        var notes = ServiceLocator.Require<SharedDataManager>().SaveData;
        if (notes.Get(SharedDataKey.ViewClubJoinMemberList, 0) != 1)
            return;
        // The note is cleared before the list opens, so the next visit does not open it again.
        notes.Set(SharedDataKey.ViewClubJoinMemberList, 0);
        ServiceLocator.Require<ClubApplicantUserListPopup>().OpenPopup();
    }

    private void OnHomeButton()
    {
        FreeRunUtility.PlaySe(SystemSound.Confirm);
        mRoom.RunLogout();
    }

    private void ShowCameraMode(FrameImage button)
    {
        // While the pointer is held, the button keeps the frame it has.
        if (App.Input.Pointer.IsHeld)
            return;
        button.CurrentFrame = mRoom.InputManager.CameraMode == FreeRunInputManager.CameraModeType.Lock ? LockedFrame : 0;
    }
}
