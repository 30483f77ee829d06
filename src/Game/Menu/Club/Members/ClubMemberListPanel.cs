/*
 * Draws a club member and picks at most two buttons for him from the viewer's position and his own
 * state. The owner of the row first calls SetInformation and then ShowButtons, since the choice
 * reads User. Apart from Assignment, which opens a popup, and Secession, which asks by itself, the
 * buttons build their request through Change, so that they end in the same reload of the member
 * list.
 */
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using static Menu.PanelBtnModeType;
using static Vantrel.Records.ClubPositionType;

namespace Menu;

/// <summary>A member, with what the player may do about him.</summary>
public class ClubMemberListPanel : MemberPanel
{
    /// <summary>What <c>IsLogin</c> says of one who has been away for a week.</summary>
    private const int LongAbsent = 3;

    public ClubMemberListPanel()
    {
        BindButton(PathOf(Assignment), SystemSound.Open, () => ServiceLocator.Require<ClubAssignmentPopup>().OpenPopup(User));
        BindButton(PathOf(ChangeMaster), SystemSound.Confirm, RequestMastership);
        BindButton(PathOf(CancelMaster), SystemSound.Confirm, CancelSuccession);
        BindButton(PathOf(Expulsion), SystemSound.Confirm, Expel);
        BindButton(PathOf(Secession), SystemSound.Confirm, Leave);
    }

    private static Action Reload => ServiceLocator.Require<ClubMemberListPopup>().Reload;

    public override void SetInformation(UserInfoDataModel model)
    {
        base.SetInformation(model);
        // Positions count from 1 and frames from 0, so position 1 shows frame 0.
        SetFrame("mcPositionMark", User.Position - 1);
    }

    /// <param name="viewer">None in the list of another club.</param>
    public void ShowButtons(ClubViewInfoData? viewer)
    {
        // The order matters: without a viewer there are no buttons, and the player's own row
        // offers only leaving, whatever his position.
        if (viewer == null)
            ShowOnly(null, null);
        else if (viewer.UserId == User.UserId)
            ShowOnly(Secession, null);
        else
            ShowButtonsFor((ClubPositionType)viewer.Position);
    }

    private static void Leave()
    {
        // Both are looked up before the question is asked, so the callbacks hold on to this
        // visit's storage and list. If the scene has changed meanwhile, LeaveRoom sees that its
        // storage is no longer the current one and does nothing.
        var storage = MenuClubStorage.Current;
        var reload = Reload;
        Messages.Ask(
            "脱退",
            storage.Position == MASTER ? "クラブマスターを交代せずに\n脱退してよろしいですか？" : "脱退しますか？",
            () => Calls.LeaveClub.Send(storage.LeaveRoom, () => storage.UpdateStorageData(reload))
        );
    }

    private void ShowButtonsFor(ClubPositionType own)
    {
        // The first matching arm wins. A master who looks at a member with IsApply 1 gets
        // CancelMaster in place of Assignment, and a sub-master gets ChangeMaster only for a
        // master whose IsLogin is 3. Other pairs are left to CanChangePosition, and null leaves
        // the upper place empty.
        PanelBtnModeType? upper = (own, (ClubPositionType)User.Position) switch
        {
            (SUB_MASTER, MASTER) when User.IsLogin == LongAbsent => ChangeMaster,
            (MASTER, _) when User.IsApply == 1 => CancelMaster,
            var (_, other) => ClubPositionUtil.CanChangePosition(own, other) ? Assignment : null,
        };
        ShowOnly(upper, ClubPositionUtil.CanExceptMember(own) ? Expulsion : null);
    }

    /// <summary>
    /// Sends the same call as an offer made in ClubAssignmentPopup. UserId is that of the master in
    /// this row, not that of the viewer who asks.
    /// </summary>
    private void RequestMastership() =>
        Change(ClubAssignmentPopup.MasterQuestion(User), User, showsRedNote: true)
            .Make(Calls.UpdateClubUserPosition, new() { UserId = User.UserId, PositionCode = (int)MASTER });

    private void CancelSuccession() =>
        Change(("取消", "クラブマスター交代申請を取り消しますか？"), User)
            .Make(Calls.CancelChangeMaster, new() { UserId = User.UserId });

    private void Expel() => Change(("除名", "除名しますか？")).Make(Calls.ClubUserExclusion, new() { UserId = User.UserId });

    /// <summary>
    /// Reload only draws what the storage holds and fetches nothing itself, which is why
    /// RefreshesClub is set along with it. Expel passes no player, so About stays null there.
    /// </summary>
    private static ClubChange Change((string, string) question, UserInfoData? about = null, bool showsRedNote = false) =>
        new()
        {
            Question = question,
            About = about,
            ShowsRedNote = showsRedNote,
            RefreshesClub = true,
            OnDone = Reload,
            OnRefused = Reload,
        };
}
