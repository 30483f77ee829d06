using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Rooms;

namespace Menu;

/// <summary>The four buttons over the club's room.</summary>
public class ClubTop(FreeRunService room) : FrameImage("MenuClub.swf:mcMain")
{
    private const int LockedFrame = 2;

    public void SetEnabledCheersBtn(bool isEnabled) => Bind<ButtonWidget>("mcCheersBtn").IsButtonEnabled = isEnabled;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        TakeBackKey(OnHomeButton);
        BindButton("mcClubMenuBtn", SystemSound.Open, OnMenuButton);
        BindButton("mcHomeBtn", OnHomeButton);
        BindButton("mcCheersBtn", SystemSound.Confirm, room.RunCheers);
        BindButton("mcCameraBtn", SystemSound.Confirm, room.ChangeCameraMode);
        // A button goes back to its first frame whenever the finger is lifted, also away from it.
        Bind<ButtonWidget>("mcCameraBtn").OnChangedFrameCallback = ShowCameraMode;
        Bind<ButtonWidget>("mcCameraBtn").OnButtonClickedCallback += ShowCameraMode;
        SetEnabledCheersBtn(false);
    }

    private void OnMenuButton()
    {
        room.StartAutoSend();
        Coming.Tell("クラブメニュー", room.StopAutoSend);
    }

    private void OnHomeButton()
    {
        SystemSound.Play(SystemSound.Confirm);
        room.RunLogout();
    }

    private void ShowCameraMode(FrameImage button)
    {
        if (App.Input.Pointer.IsHeld) return;
        button.CurrentFrame = room.InputManager.CameraMode == FreeRunInputManager.CameraModeType.Lock ? LockedFrame : 0;
    }
}
