/*
 * Runs the lobby's bottom bar and two single buttons for the play at wheel and station. The
 * constructor binds the controls, then fills them through ShowInformation and Update.
 * ShowInformation is for what changes with a login, such as room name and caller count; Update is
 * for what changes while the player stays, namely whether he is free to act and the VIP room's
 * minutes. Clicks open windows of the GUI manager or change the state of the room service. The
 * play and back buttons stay hidden until Show gives them an action.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Rooms;

namespace Vantrel.Lobby.Gui;

/// <summary>
/// The lobby's bar: the room's name, the ways to the lists, the bell of those who call, and the time of a VIP room.
/// </summary>
public class LobbyGuiFooterWidget : FrameImage
{
    private const int AnimationCalledAvatarOpenStart = 0;
    private const int AnimationCalledAvatarOpenEnd = 5;
    private const int AnimationCalledAvatarCloseStart = 21;
    private const int AnimationCalledAvatarCloseEnd = 26;
    private const int AnimationBellStart = 0;
    private const int AnimationBellEnd = 15;
    private const int VipRoomNamePanel = 6;

    private readonly LobbyService mLobbyService;
    private readonly AnimationWidget mCalledAvatarAnime;
    private readonly AnimationWidget mCalledAvatarBellAnime;
    private readonly FrameImage mVipRoomBaseImage;
    private readonly ButtonWidget mRoomButton;
    private readonly ButtonWidget mCheersButton;
    /// <summary>
    /// Starts at -1, which the minutes, clamped to 0 or more, can never equal, so the first Update
    /// writes the text in any case.
    /// </summary>
    private int mRemaningTimeVipRoom = -1;

    public LobbyGuiFooterWidget(LobbyService lobby)
        : base("LobbyBase.swf:mcMain")
    {
        mLobbyService = lobby;
        BindButton("mcBtnHome", OnHomeButtonClicked);
        // The back key does the same as the home button, including its check for a transition.
        TakeBackKey(OnHomeButtonClicked);
        BindButton("mcFloorName/mcBtnCall", SystemSound.Confirm, () => Windows.CallListWindow.Open());
        BindButton("mcFloorName/mcBtnList", SystemSound.Confirm, () => Windows.AvatarListWindow.Open())
            .SetText("txtBtn", LobbyLocalizeKey.List);
        mRoomButton = BindButton("mcFloorName/mcBtnMove00", SystemSound.Confirm, () => Windows.RoomWindow.Open());
        mCheersButton = BindButton("mcCheersBtn", SystemSound.Confirm, OnCheersButtonClicked);
        mVipRoomBaseImage = Bind<FrameImage>("mcVipTime_All");
        mCalledAvatarAnime = Bind<AnimationWidget>("mcIconCall00");
        mCalledAvatarBellAnime = mCalledAvatarAnime.Bind<AnimationWidget>("mcIconCallAnime00");
        mCalledAvatarAnime.MouseEnabled = true;
        mCalledAvatarAnime.IsVisible = false;
        mCalledAvatarAnime.OnMouseClickCallback += _ => OnCalledAvatarClicked();
        // Runs after the closing animation as well as the opening one, since both play on this
        // widget.
        mCalledAvatarAnime.OnAnimationFinishedCallback += _ =>
            mCalledAvatarBellAnime.PlayAnimation(AnimationBellStart, AnimationBellEnd);
        // Both calls need the controls bound above, so they come last.
        ShowInformation();
        Update();
    }

    /// <summary>
    /// Looked up at each use; the constructor only wraps it in lambdas, so the windows need not
    /// exist while the footer is being built.
    /// </summary>
    private LobbyGuiManager Windows => mLobbyService.GuiManager;
    private LobbyInformationData Information => mLobbyService.InformationData;

    /// <summary>Shows what a login has told.</summary>
    public void ShowInformation()
    {
        SetText("mcFloorName/txtFloorName", Information.CurrentRoomName);
        // Frame 6 of the name panel is the one for VIP rooms; other rooms use frame 0.
        SetFrame("mcFloorName/mcFloorNamePnl", Information.IsVipRoomType ? VipRoomNamePanel : 0);
        mVipRoomBaseImage.CurrentFrame = Information.IsVipRoomType ? 1 : 0;
        SetCalledAvatarCount(Information.CalledAvatarCount);
    }

    /// <summary>The first caller opens the bell, and it stays open after the last.</summary>
    public void SetCalledAvatarCount(int count)
    {
        // Written before the check, so that the number also falls to 0 when the last caller has
        // gone.
        mCalledAvatarBellAnime.SetNumber("TxtCount00", count);
        if (count <= 0)
            return;
        mCalledAvatarAnime.IsVisible = true;
        // Each positive count plays the opening from its start, even if the bell is open already:
        // going from 1 to 2 callers shows it again.
        PlayCalledAvatarAnimation(isOpen: true);
    }

    public void PlayCalledAvatarAnimation(bool isOpen)
    {
        if (isOpen)
            mCalledAvatarAnime.PlayAnimation(AnimationCalledAvatarOpenStart, AnimationCalledAvatarOpenEnd);
        else
            mCalledAvatarAnime.PlayAnimation(AnimationCalledAvatarCloseStart, AnimationCalledAvatarCloseEnd);
    }

    public void Update()
    {
        // Polled on each call, so the two buttons follow the service without being told of a
        // change.
        bool isFree = mLobbyService.IsFree;
        mRoomButton.IsButtonEnabled = isFree;
        mCheersButton.IsButtonEnabled = isFree;
        var vip = Information.VipRoomData;
        mVipRoomBaseImage.IsVisible = vip.IsVipRoomCreated;
        // The text is rebuilt only when the whole minute changes. In a room of 30 minutes, 125
        // seconds left give 125 / 60 + 1 = 3, and the text stays until fewer than 120 are left.
        if (mRemaningTimeVipRoom == vip.RemainingMinuteTimeVipRoom)
            return;
        mRemaningTimeVipRoom = vip.RemainingMinuteTimeVipRoom;
        mVipRoomBaseImage.SetText(
            "mcVipTime00/txtTime",
            DisplayText.Of(LobbyLocalizeKey.Message_RemainingTimeVipRoom, mRemaningTimeVipRoom)
        );
    }

    private void OnHomeButtonClicked()
    {
        LobbyUtility.PlaySe(SystemSound.Confirm);
        // During a transition the click is heard but starts no logout, so a change that is under
        // way is not cut across.
        if (mLobbyService.StateManager.CurrentState != LobbyStateManager.StateType.Transition)
            mLobbyService.FreeRunService.RunLogout();
    }

    private void OnCheersButtonClicked()
    {
        // While the avatar floats down, its arrival has the camera.
        if (mLobbyService.IsFree && mLobbyService.FreeRunService.AvatarManager.LocalAvatar is { StateManager.IsAtWork: true })
            mLobbyService.FreeRunService.StateManager.ChangeState(FreeRunStateManager.StateType.Cheers);
    }

    private void OnCalledAvatarClicked()
    {
        // The bell stays clickable at all times; a click while the player is not free is simply
        // dropped.
        if (mLobbyService.IsFree)
            Windows.CalledListWindow.Open();
    }
}

/// <summary>The one large button that starts a play at the wheel or the station.</summary>
public class LobbyGuiPlayButtonWidget : ButtonWidget
{
    private Action? mClickedAction;

    public LobbyGuiPlayButtonWidget()
        : base(LobbyGuiWindowWidget.SwfPrefix + "mc12Btn_MHPlay")
    {
        // Subscribed once and reads the field at the click, so repeated calls of Show replace the
        // action instead of adding a second one.
        OnButtonClickedCallback += _ => mClickedAction?.Invoke();
        IsVisible = false;
    }

    /// <summary>
    /// Can be called again while the button is visible, to change text and action together. The
    /// button does not hide itself after a click.
    /// </summary>
    public void Show(LobbyLocalizeKey message, Action onClicked)
    {
        SetText("txtBtn", message);
        mClickedAction = onClicked;
        IsVisible = true;
    }
}

/// <summary>The cross that leads back from the station before the play.</summary>
public class LobbyGuiBackButtonWidget : ButtonWidget
{
    private Action? mBackAction;

    public LobbyGuiBackButtonWidget()
        : base(LobbyGuiWindowWidget.SwfPrefix + "mcBackBtn")
    {
        SetSoundEffect(SystemSound.Cancel);
        // Click and back key run the same action: this handler through the field, the key through
        // what Show passes on.
        OnButtonClickedCallback += _ => mBackAction?.Invoke();
        IsVisible = false;
    }

    public void Show(Action onBack)
    {
        mBackAction = onBack;
        IsVisible = true;
        // The key is held from here until Hide, so each Show needs its Hide, or the back key would
        // stay with a button that is no longer wanted.
        TakeBackKey(onBack);
    }

    public void Hide()
    {
        // Hiding alone would not be enough, as the key does not depend on the button being
        // visible; the stored action stays until the next Show.
        IsVisible = false;
        ReleaseBackKey();
    }
}
