using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>The profile of another player, who can be followed, sent a yell and blocked here.</summary>
public class ProfileOtherWidget : ProfileViewer
{
    private const string BlockTitle = "ブロック確認";
    private const int CanFollow = 0,
        AtFollowLimit = 2;

    private readonly ButtonWidget mYellButton,
        mFollowButton;

    private Action<int>? mAction;

    public ProfileOtherWidget()
        : base("mcPopupProfile")
    {
        mYellButton = BindButton(Window + "mcCommonMBtnGreen1", () => friendPopupYellInput.OpenPopup(userId, UserName));
        mFollowButton = BindButton(Window + "mcCommonMBtnGreen2", SystemSound.Confirm, OnFollowButtonClicked);
        BindButton(Window + "mcBtnBlock", SystemSound.Open, () => OnUserBlock(true));
        BindButton(Window + "mcBtnBlockOff", SystemSound.Open, () => OnUserBlock(false));
    }

    public Downlink_OtherProfile? response { get; private set; }
    public int userId { get; private set; }

    private string UserName => response!.User.Name;
    private FriendPopupYellInput friendPopupYellInput => field ??= new FriendPopupYellInput();

    /// <param name="onFollowed">Hears the user id when the player has followed him, and the profile has closed.</param>
    public void Request(int targetId, Action<int>? onFollowed = null) =>
        Calls.GetOtherProfile.Send(
            new() { TargetId = targetId },
            answer =>
            {
                (userId, response, mAction) = (targetId, answer, onFollowed);
                mFollowButton.IsButtonEnabled = answer.IsFollow == CanFollow;
                SetBlocked(answer.IsBlock == 1);
                SetView(
                    new(
                        userId,
                        answer.User,
                        answer.Club,
                        answer.GvgDollListList,
                        answer.PersonalGvgTime1,
                        answer.PersonalGvgTime2
                    )
                );
            }
        );

    protected override ProfilePage CreatePage() => new("mcProfileWin");

    private void SetBlocked(bool isBlock)
    {
        mYellButton.IsButtonEnabled = !isBlock;
        SetVisible(Window + "mcBtnBlock", !isBlock);
        SetVisible(Window + "mcBtnBlockOff", isBlock);
    }

    private void OnFollowButtonClicked()
    {
        if (response!.IsFollow == AtFollowLimit)
            Messages.Refuse("確認", "\nフォローできる人数が\n上限に達しております。");
        else
            FollowUserRequest();
    }

    private void FollowUserRequest()
    {
        mFollowButton.IsButtonEnabled = false;
        Calls.Follow.Send(
            new() { UserId = userId },
            _ =>
            {
                Messages.Show("フォロー", $"{UserName}さんをフォローしました。", Leave);
                EnableAgain();
            },
            EnableAgain
        );

        void EnableAgain() => mFollowButton.IsButtonEnabled = true;

        void Leave()
        {
            ClosePopup();
            mAction?.Invoke(userId);
        }
    }

    private void OnUserBlock(bool blocking) =>
        Messages.Ask(
            BlockTitle,
            blocking
                ? $"{UserName}さんをブロックしますか？\n※ブロックするとお互いに\nエールが送れなくなります"
                : $"{UserName}さんへのブロックを\n解除しますか？",
            () => BlockUserRequest(blocking)
        );

    private void BlockUserRequest(bool blocking)
    {
        bool couldFollow = mFollowButton.IsButtonEnabled;
        mFollowButton.IsButtonEnabled = false;
        Calls.UpdateBlockStatus.Send(
            new() { UserId = userId, IsBlock = blocking ? 1 : 0 },
            () => BlockUserResult(blocking),
            () => mFollowButton.IsButtonEnabled = couldFollow
        );
    }

    private void BlockUserResult(bool isBlock)
    {
        SetBlocked(isBlock);
        Messages.Refuse(BlockTitle, isBlock ? $"{UserName}さんをブロックしました。" : $"{UserName}さんのブロックを解除しました");
        mFollowButton.IsButtonEnabled = true;
    }
}
