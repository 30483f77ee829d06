/*
 * Loads another player's profile and offers a yell and a follow. Request sends the call that the
 * derived class has chosen; its answer replaces the stored user, sets the buttons and only then
 * opens the popup. The handlers read userId and response when they are pressed, so both must
 * belong to the same player. A successful follow shows a message, closes the profile and tells
 * whoever asked for it.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>The profile of somebody else, from which the player can follow him and send him a yell.</summary>
public abstract class VisitedProfile : ProfileViewer
{
    private const int CanFollow = 0;
    private const int AtFollowLimit = 2;

    /// <summary>
    /// The derived class passes this in, so different ways to fetch a profile can share all that
    /// follows, as long as request and answer have these types.
    /// </summary>
    private readonly TwoWayCall<
        Uplink_OtherProfile,
        Uplink_OtherProfileGenerator,
        Downlink_OtherProfile,
        Downlink_OtherProfileGenerator
    > mCall;
    private readonly ButtonWidget mYellButton;

    /// <summary>
    /// Belongs to the latest answered Request; null when its caller did not want to hear of a
    /// follow.
    /// </summary>
    private Action<int>? mAction;

    protected VisitedProfile(
        string symbol,
        TwoWayCall<Uplink_OtherProfile, Uplink_OtherProfileGenerator, Downlink_OtherProfile, Downlink_OtherProfileGenerator> call
    )
        : base(symbol)
    {
        mCall = call;
        // The id and name are read at the press, since neither is known while the constructor
        // runs.
        mYellButton = BindButton(Window + "mcCommonMBtnGreen1", () => friendPopupYellInput.OpenPopup(userId, UserName));
        mFollowButton = BindButton(Window + "mcCommonMBtnGreen2", SystemSound.Confirm, OnFollowButtonClicked);
        // Until it is known who he is.
        mYellButton.IsButtonEnabled = false;
        mFollowButton.IsButtonEnabled = false;
    }

    public Downlink_OtherProfile response { get; private set; } = new();
    public int userId { get; private set; }

    protected ButtonWidget mFollowButton { get; }
    protected string UserName => response.User.Name;
    protected abstract string FollowedText { get; }

    private FriendPopupYellInput friendPopupYellInput => field ??= new FriendPopupYellInput();

    /// <param name="onFollowed">Hears the user id when the player has followed him, and the profile has closed.</param>
    public void Request(int targetId, Action<int>? onFollowed = null) =>
        mCall.Send(
            new() { TargetId = targetId },
            answer =>
            {
                // Set only now and not when the request goes out: while it is under way, or if it
                // fails, the open profile keeps its own id, data and callback. SetBlocked and
                // SetView come after, because they and their overrides may use these.
                userId = targetId;
                response = answer;
                mAction = onFollowed;
                // Only 0 allows a follow; any other value, the limit of 2 included, turns the
                // button off here.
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

    /// <summary>
    /// Also called by ProfileOtherWidget after a block or its removal. An override must call this
    /// one, or the yell button keeps its old state.
    /// </summary>
    protected virtual void SetBlocked(bool isBlock) => mYellButton.IsButtonEnabled = !isBlock;

    private void OnFollowButtonClicked()
    {
        if (response.IsFollow == AtFollowLimit)
            Messages.Refuse("確認", "\nフォローできる人数が\n上限に達しております。");
        else
            FollowUserRequest();
    }

    private void FollowUserRequest()
    {
        // Off while the request is out, so that a second tap cannot send a second follow. A failed
        // call turns it on again for another try.
        mFollowButton.IsButtonEnabled = false;
        Calls.Follow.Send(
            new() { UserId = userId },
            _ =>
            {
                Messages.Show("フォロー", FollowedText, Leave);
                EnableAgain();
            },
            EnableAgain
        );

        void EnableAgain() => mFollowButton.IsButtonEnabled = true;

        void Leave()
        {
            // Closes first, so that the callback can open or refresh a screen without this popup
            // over it.
            ClosePopup();
            mAction?.Invoke(userId);
        }
    }
}
