/*
 * Lists the players who have applied to the club and lets each be approved or rejected. Opening
 * and reloading send the same request and differ only in how the answer is wrapped: ThenOpen for
 * the first, InThisScene for the second. The rows get Reload as their action, and a decision
 * passes it on for success and refusal alike, so the list is fetched again either way.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using static Menu.PanelBtnModeType;

namespace Menu;

/// <summary>The players who wait to be let into the club.</summary>
public class ClubApplicantUserListPopup : ClubPopup, IService
{
    private readonly ListWidget<UserInfoDataModel> mScroll;

    public ClubApplicantUserListPopup()
        : base("MenuClub.swf:mcPopupSubscriberList", "mcBase")
    {
        mScroll = Window.Bind<ListWidget<UserInfoDataModel>>("mcScrollParent");
        mScroll.Rows.Add(() => new ClubApplicantUserListPanel(Reload), (row, applicant) => row.SetInformation(applicant));
    }

    public override void OpenPopup() => Request(ThenOpen<ClubApplicantUserData>(Show));

    private void Request(Action<ClubApplicantUserData> onAnswer) =>
        Calls.GetClubApplicantData.Send(new() { ClubId = Storage.Club.ClubId }, onAnswer, Retreat);

    private void Reload() => Request(InThisScene<ClubApplicantUserData>(Show));

    private void Show(ClubApplicantUserData answer) => mScroll.Show(UserInfoDataModel.Of(answer.ApplicantMemberList));
}

/// <summary>An applicant, with both answers.</summary>
public class ClubApplicantUserListPanel : MemberPanel
{
    private readonly Action? mReloadParent;

    /// <param name="reloadParent">None for a row that only shows somebody, and has no buttons.</param>
    public ClubApplicantUserListPanel(Action? reloadParent)
    {
        mReloadParent = reloadParent;
        // The row's picture is the one that members use; an applicant holds no position yet, so
        // its mark is hidden.
        SetVisible("mcPositionMark", false);
        // User is read inside the lambdas, at the tap, because SetInformation only fills the row
        // after this constructor has run.
        BindButton(
            PathOf(Approval),
            SystemSound.Open,
            () => Decision("承認確認", "加入申込を承認しますか？").Make(Calls.ClubApproval, new() { UserId = User.UserId })
        );
        BindButton(
            PathOf(Rejection),
            SystemSound.Open,
            () => Decision("却下確認", "加入申込を却下しますか？").Make(Calls.ClubRejection, new() { UserId = User.UserId })
        );
        // ShowOnly compares each button with the two arguments, so two nulls match none and hide
        // them all.
        if (reloadParent == null)
            ShowOnly(null, null);
        else
            ShowOnly(Approval, Rejection);
    }

    public override void SetInformation(UserInfoDataModel model)
    {
        base.SetInformation(model);
        // Worked out anew whenever the row is filled. Without a storage the position is the enum's
        // default, and CanApplyRequest judges that.
        bool mayDecide = ClubPositionUtil.CanApplyRequest(ServiceLocator.Get<MenuClubStorage>()?.Position ?? default);
        foreach (var button in new[] { Approval, Rejection })
            Bind<ButtonWidget>(PathOf(button)).IsButtonEnabled = mayDecide;
    }

    private ClubChange Decision(string title, string question) =>
        new()
        {
            Question = (title, question),
            About = User,
            OnDone = mReloadParent,
            OnRefused = mReloadParent,
        };
}
