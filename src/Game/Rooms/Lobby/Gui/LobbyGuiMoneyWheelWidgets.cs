using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Rooms;
using static Vantrel.Lobby.Gui.LobbyGuiWindowWidget;

namespace Vantrel.Lobby.Gui;

/// <summary>What lies over the wheel: its title, the state of the round, and an area in which a tap joins it.</summary>
public class LobbyGuiMoneyWheelMenuWidget : FrameImage
{
    private const int AnimationStart = 0;
    private const int AnimationEnd = 10;

    private readonly AnimationWidget mTitleAnime;
    private readonly FrameImage mTapImage;
    private readonly ButtonWidget mCloseButton;
    private readonly RoundTexts mRound;

    public LobbyGuiMoneyWheelMenuWidget()
        : base(SwfPrefix + "mc10MH")
    {
        mTitleAnime = Bind<AnimationWidget>("mcMWTitle");
        mRound = new RoundTexts(Bind<FrameImage>("mc10_Win"));
        mTapImage = Bind<FrameImage>("mc10Area_Tap00");
        mTapImage.OnMouseUpCallback += _ => OnTapCallback();
        mCloseButton = BindButton("mc10_Win/mcCloseBtn", OnCloseButton);
        Hide();
    }

    public Action? TapAction { get; set; }
    public Action? CloseAction { get; set; }

    public void SetInformation(int join, int remainingTime)
    {
        mRound.Show(join, remainingTime);
        // The time stands still until somebody has joined.
        SetText("mc10_Win/txtUntil", join == 0 ? "参加から" : "開始まで");
    }

    public void PlayOpen()
    {
        IsVisible = true;
        mCloseButton.IsVisible = true;
        TakeBackKey(OnCloseButton);
        PlayTitle(AnimationStart, AnimationEnd, () => mTapImage.MouseEnabled = true);
    }

    /// <summary>The player is in the round, and cannot step back from it.</summary>
    public void PlayStart()
    {
        IsVisible = true;
        mCloseButton.IsVisible = false;
        TakeBackKey(() => { });
        PlayTitle(AnimationEnd, AnimationStart, null);
    }

    public void Hide()
    {
        IsVisible = false;
        mTitleAnime.OnAnimationFinishedCallback = null;
        ReleaseBackKey();
    }

    private void PlayTitle(int from, int to, Action? onFinished)
    {
        mTapImage.MouseEnabled = false;
        mTitleAnime.OnAnimationFinishedCallback = _ => onFinished?.Invoke();
        mTitleAnime.PlayAnimation(from, to);
    }

    private void OnTapCallback()
    {
        LobbyUtility.PlaySe(SystemSound.Confirm);
        TapAction?.Invoke();
    }

    private void OnCloseButton()
    {
        LobbyUtility.PlaySe(SystemSound.Cancel);
        PlayTitle(
            AnimationEnd,
            AnimationStart,
            () =>
            {
                Hide();
                CloseAction?.Invoke();
            }
        );
    }
}

/// <summary>
/// Says that more players make a better wheel. It opens and closes at once, and leaves the back key to the menu.
/// </summary>
public class LobbyGuiMoneyWheelInfoWindowWidget : FreeRunGuiWindowWidget
{
    private readonly RoundTexts mRound;

    public LobbyGuiMoneyWheelInfoWindowWidget()
        : base(SwfPrefix + "mc11Win_WHChance")
    {
        mRound = new RoundTexts(this);
        SetOpenFrame(0, 0);
        SetCloseFrame(0, 0);
    }

    public void SetInformation(int join, int remainingTime) => mRound.Show(join, remainingTime);

    public override void Open(Action<AnimationWidget>? onOpened = null, Action<AnimationWidget>? onClosed = null)
    {
        base.Open(onOpened, onClosed);
        ReleaseBackKey();
    }
}

/// <summary>The day's ticket, which flies by once.</summary>
public class LobbyGuiMoneyWheelTicketMessageWidget : FrameImage
{
    private const int AnimationStart = 0;
    private const int AnimationEnd = 23;

    private readonly AnimationWidget mMessageAnime;

    public LobbyGuiMoneyWheelTicketMessageWidget()
        : base(SwfPrefix + "mc13Popup_ItemGet")
    {
        mMessageAnime = Bind<AnimationWidget>("mc00Popup02_anime");
        mMessageAnime.Position = new Vector2(300, 350);
        mMessageAnime.OnAnimationFinishedCallback += _ => IsVisible = false;
        IsVisible = false;
    }

    public void PlayAnimation()
    {
        IsVisible = true;
        mMessageAnime.PlayAnimation(AnimationStart, AnimationEnd);
    }
}

/// <summary>A notice of a ticket that stands in the field itself. The lobby lets the message above fly by instead.</summary>
public sealed class LobbyGuiMoneyWheelTicketWindowWidget : Component;

/// <summary>The players of the round and its seconds, written only when they change.</summary>
internal sealed class RoundTexts(Widget panel)
{
    private (int, int)? mShown;

    public void Show(int join, int remainingTime)
    {
        int seconds = Math.Max(0, remainingTime);
        if (mShown == (join, seconds))
            return;
        mShown = (join, seconds);
        panel.SetNumber("TxtWin03", join);
        panel.SetNumber("TxtWin06", seconds);
    }
}
