/*
 * Shows one button per position and turns the chosen one into a confirmed change for the member in
 * mUserInfoData. OpenPopup must set that field before it asks CanAssign, which compares the member
 * with the position. Whether the change is done or refused, Leave fetches the club again and
 * closes the popup.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Records.ClubPositionType;

namespace Menu;

/// <summary>Gives a member another position, or offers him the master's.</summary>
public class ClubAssignmentPopup : ClubPopup, IService
{
    private readonly Dictionary<ClubPositionType, ButtonWidget> mButtons = [];

    private UserInfoData mUserInfoData = new();

    public ClubAssignmentPopup()
        : base("MenuClub.swf:mcPopupMemberPosition", "mcClubMember")
    {
        // The number in a button's name is the position's value less one, in two digits: a value
        // of 1 leads to mcPositionBtn00.
        foreach (var position in new[] { MASTER, SUB_MASTER, ADOPTER, STRATEGY_PLANER, MEMBER })
            mButtons[position] = Window.BindButton(
                $"mcPositionBtn{(int)position - 1:D2}",
                SystemSound.Confirm,
                () => Assign(position)
            );
    }

    public static (string Title, string Text) MasterQuestion(UserInfoData asked) =>
        ("クラブマスター交代", $"{asked.UserName}に\nマスター交代申請を送りますか？");

    public void OpenPopup(UserInfoData member)
    {
        mUserInfoData = member;
        foreach (var (position, button) in mButtons)
            button.IsButtonEnabled = CanAssign(position);
        OpenPopup();
    }

    private bool CanAssign(ClubPositionType position)
    {
        var places = Storage.Club.ClubPositionDataListList.FirstOrDefault(entry => entry.Position == (int)position);
        // A position for which the club has no entry cannot be given, and this also guards the
        // read of places below.
        if (places == null || !ClubPositionUtil.CanAssignPosition(Storage.Position))
            return false;
        // The master's position is offered, not filled at once, so its limit is not looked at; an
        // IsApply other than 0 switches the button off.
        if (position == MASTER)
            return ClubPositionUtil.CanAssignPosition4Master(Storage.Position) && mUserInfoData.IsApply == 0;
        // The position must differ from the present one and have room: 2 holders with a limit of 2
        // switch the button off. MEMBER is exempt from the limit.
        return mUserInfoData.Position != (int)position && (position == MEMBER || places.CurrentNum < places.LimitNum);
    }

    private void Leave()
    {
        // Reload is handed over as the callback, so the list is redrawn once the new answer is
        // stored, while the popup closes without waiting for it.
        Storage.UpdateStorageData(ServiceLocator.Require<ClubMemberListPopup>().Reload);
        HidePopup();
    }

    private void Assign(ClubPositionType position) =>
        new ClubChange
        {
            Question =
                position == MASTER
                    ? MasterQuestion(mUserInfoData)
                    : ("役職任命確認", $"{mUserInfoData.UserName}を\n{ClubPositionUtil.TitleOf(position)}に任命しますか？"),
            About = mUserInfoData,
            OnDone = Leave,
            OnRefused = Leave,
        }.Make(Calls.UpdateClubUserPosition, new() { UserId = mUserInfoData.UserId, PositionCode = (int)position });
}
