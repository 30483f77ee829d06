/*
 * Extends a visited profile with blocking and unblocking. Both buttons lead to a confirmation,
 * then to one shared request. A successful answer goes through SetBlocked, the same method that
 * the base class calls whenever a profile arrives, so the buttons follow the server's state either
 * way.
 */
using Menu;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>The profile of another player, who can be blocked here too.</summary>
public class ProfileOtherWidget : VisitedProfile
{
    private const string BlockTitle = "ブロック確認";

    public ProfileOtherWidget()
        : base("mcPopupProfile", Calls.GetOtherProfile)
    {
        BindButton(Window + "mcBtnBlock", SystemSound.Open, () => OnUserBlock(true));
        BindButton(Window + "mcBtnBlockOff", SystemSound.Open, () => OnUserBlock(false));
    }

    protected override string FollowedText => $"{UserName}さんをフォローしました。";

    protected override ProfilePage CreatePage() => new("mcProfileWin");

    /// <summary>
    /// The base sets the yell button; here exactly one of the two block buttons is left visible,
    /// the one that would change the state.
    /// </summary>
    protected override void SetBlocked(bool isBlock)
    {
        base.SetBlocked(isBlock);
        SetVisible(Window + "mcBtnBlock", !isBlock);
        SetVisible(Window + "mcBtnBlockOff", isBlock);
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
        // Remembered before the button goes off for the length of the request, so that a failed
        // call can put back what it was.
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
