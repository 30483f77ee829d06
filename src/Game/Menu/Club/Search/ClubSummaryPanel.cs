/*
 * Shows one club as a row of a list and takes the player through joining it. The button's label
 * and state follow from the club and from the player's relation to it. A confirmed request goes
 * through ClubChange: success refreshes the bars before GoOn decides between entering the room and
 * reporting an application, while a refusal refreshes both the bars and the list.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Localize.ClubObjectLocalizeKey;

namespace Menu;

/// <summary>A club in a list, with the button that joins it or applies to it.</summary>
public class ClubSummaryPanel : FrameImage
{
    public const int APPLICATION_STATE_NOT_APPLICATION = 0;
    public const int APPLICATION_STATE_APPLIED = 1;

    private readonly ButtonWidget mApplyButton;

    private ClubInfoData mClub = new();

    public ClubSummaryPanel(Action<ClubInfoData> showMembers, Action refresh)
        : base("Header.swf:mcPnlClub")
    {
        // Reads mClub at the moment of the tap, so a row that has been given another club passes
        // on the present one.
        BindButton("mcBase", SystemSound.Open, () => showMembers(mClub));
        mApplyButton = BindButton("mcBtnChange", SystemSound.Confirm, () => OnBtnApply(refresh));
    }

    public void SetInformation(ClubInfoDataModel model)
    {
        mClub = model.ClubInfoData;
        this.ShowClubRow(model);
        this.ShowConditions(mClub);
        // The order of the cases matters: membership and a pending application come before the
        // club's own join status. A club that is open to all but already applied to therefore
        // shows a disabled button. Without a club store the first comparison is with null and
        // fails, and the later cases decide.
        var (label, isEnabled) = (JoinStatusType)mClub.JoinStatus switch
        {
            _ when mClub.ClubId == ServiceLocator.Get<MenuClubStorage>()?.Club.ClubId => ("所属中", false),
            _ when mClub.IsApplication == APPLICATION_STATE_APPLIED => ("申請済み", false),
            JoinStatusType.NonApply => ("入団", true),
            JoinStatusType.Apply => ("入団申請", true),
            _ => ("募集停止", false),
        };
        mApplyButton.SetText("txtBtn", label);
        mApplyButton.IsButtonEnabled = isEnabled;
    }

    private void OnBtnApply(Action refresh) =>
        new ClubChange
        {
            Question = (
                ClubSearchApplyCheckTitle,
                mClub.JoinStatus == (int)JoinStatusType.NonApply
                    ? $"{mClub.ClubName}に加入しますか？"
                    : DisplayText.Of(ClubSearchApplyCheckText, mClub.ClubName)
            ),
            OnDone = () => Bars.AfterRefresh(() => GoOn(refresh)),
            OnRefused = () =>
            {
                Bars.Refresh();
                refresh();
            },
        }.Make(Calls.JoinClub, new() { ClubId = mClub.ClubId });

    // Whether he is a member now is the server's to say: the club may have changed its conditions since it was listed.
    private void GoOn(Action refresh)
    {
        if (Bars.Header.IsClubMember)
            ClubUtil.EnterRoom();
        else
            Messages.Show(ClubSearchApplyResultTitle, DisplayText.Of(ClubSearchApplyResultText, mClub.ClubName), refresh);
    }
}
