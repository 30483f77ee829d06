/*
 * Shows a campaign's missions with its title and two periods, and claims their rewards. The
 * answers to the list request and to a claim both go through SetView, which refreshes the dates
 * and texts before it passes the missions on. The end date kept there decides whether the go
 * buttons are hidden.
 */
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// The missions of a limited-time campaign, at home and on the island. After its end their rewards can still be taken.
/// </summary>
public class LimitedMissionPopup() : MissionListPopup("PopupSpecialMission.swf:mcPopupMission")
{
    /// <summary>The count of a badge while no campaign is on.</summary>
    public const int NoCampaign = -1;

    private const string WaveDash = "〜";

    private DateTime mEndDate;

    protected override bool IsHideGoBtn => CommonFrontDateUtil.IsTimeOver(mEndDate);

    protected override void RequestList(Action<IEnumerable<MissionInfo>> onAnswer) =>
        Calls.GetLimitedMission.Send(answer => SetView(answer, onAnswer), OnCampaignClosed);

    /// <summary>
    /// Reads the first entry of listMissionInfo, not of the missions passed in, so that list must
    /// hold at least one mission.
    /// </summary>
    protected override int EventOfAll(List<MissionInfo> missions) => listMissionInfo[0].EventId;

    protected override void RequestReceiveReward(
        List<MissionInfo> missions,
        int eventId,
        Action<IEnumerable<MissionInfo>> onAnswer
    ) =>
        Guard.Send(
            Calls.ReceiveEventMissionReward,
            new() { MissionId = missions.ConvertAll(mission => mission.MissionId), EventId = eventId },
            answer => SetView(answer, onAnswer)
        );

    private void OnCampaignClosed()
    {
        HidePopup();
        // Sends -1 rather than 0, so that a listener can tell a closed campaign from one with
        // nothing to count.
        cbMissionBadgeCount?.Invoke(NoCampaign);
    }

    private void SetView(LimitedMissionInfos campaign, Action<IEnumerable<MissionInfo>> showList)
    {
        // An answer can arrive after the popup has left the screen; it is then dropped whole, and
        // showList does not run.
        if (Parent == null)
            return;
        mEndDate = campaign.EndDate;
        SetText(Window + "mcPopTitle04/txtTitle", campaign.Title);
        SetText(
            Window + "mcPeriodArea/txtPeriod",
            "開催期間：" + CommonFrontDateUtil.Period(campaign.StartDate, campaign.EndDate)
        );
        // Both periods begin at StartDate; this one runs to CloseDate, the one above to EndDate.
        SetText(
            Window + "mcPeriodArea/mcChangePeriod/txtChangePeriod",
            "受取期間：" + CommonFrontDateUtil.Period(campaign.StartDate, campaign.CloseDate, WaveDash)
        );
        showList(campaign.ListMissionList);
    }
}
