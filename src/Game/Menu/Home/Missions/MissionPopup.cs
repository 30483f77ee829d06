/*
 * Fills MissionListPopup for the home screen, as one list for beginners or split by tabs for the
 * rest. OpenPopup stores the type and the callbacks, hides the old badges and starts the base's
 * request. One answer serves the tabs together, so tapping a tab merely redraws from the list
 * already held. The current tab also decides which reward call is used.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>A beginner has one list, everybody else tabs.</summary>
public enum MissionPopupType
{
    Beginner = 0,
    normal = 1,
}

/// <summary>The missions of the home screen.</summary>
public class MissionPopup : MissionListPopup
{
    private static readonly MissionTab[] sTabs = Enum.GetValues<MissionTab>();

    private readonly TabRow<MissionTab> mTabs;
    private MissionTab mCurrentMissionTab = MissionTab.Daily;
    private MissionPopupType mMissionPopupType;

    public MissionPopup()
        : base($"{MenuMain.SwfName}:mcPopupMission")
    {
        // The tab symbols count from 00, so a tab of value 1 is found at mcScoutTab00.
        mTabs = new(this, sTabs, tab => $"{Window}mcEtcTabAll/mcScoutTab{(int)tab - 1:D2}", SystemSound.Choose, onClickTab);
        mTabs.Mark(mCurrentMissionTab);
        mTabs[MissionTab.Event].IsVisible = false;
    }

    private bool HasTabs => mMissionPopupType == MissionPopupType.normal;

    public void OpenPopup(MissionPopupType popupType, Action<int>? cbPresentBadgeCnt, Action<int>? cbMissionBadgeCnt)
    {
        // Set before the base opens the popup, because HasTabs reads it for the layout here and
        // again in Draw.
        mMissionPopupType = popupType;
        cbLetterBoxBadgeCount = cbPresentBadgeCnt;
        cbMissionBadgeCount = cbMissionBadgeCnt;
        SetVisible(Window + "mcEtcTabAll", HasTabs);
        SetVisible(Window + "mcBeginner", !HasTabs);
        // The popup is reused, so badges from the last opening would otherwise show until the new
        // answer is drawn.
        foreach (var tab in sTabs)
            SetVisible(Badge(tab), false);
        OpenPopup();
    }

    protected override void RequestList(Action<IEnumerable<MissionInfo>> onAnswer) =>
        Calls.GetMission.Send(answer => onAnswer(answer.ListMissionList));

    protected override void RequestReceiveReward(
        List<MissionInfo> missions,
        int eventId,
        Action<IEnumerable<MissionInfo>> onAnswer
    )
    {
        // Event rewards have a call of their own and name their event; on the other tabs the id
        // that came in is replaced by 0.
        bool isEvent = mCurrentMissionTab == MissionTab.Event;
        var request = new UpLink_ReceiveMissionRewardGenerator
        {
            MissionId = missions.ConvertAll(mission => mission.MissionId),
            EventId = isEvent ? eventId : 0,
        };
        if (isEvent)
            Guard.Send(Calls.ReceiveEventMissionReward, request, answer => onAnswer(answer.ListMissionList));
        else
            Guard.Send(Calls.ReceiveMissionReward, request, answer => onAnswer(answer.ListMissionList));
    }

    protected override bool IsListed(MissionInfo mission) => !HasTabs || mission.MissionType == (int)mCurrentMissionTab;

    protected override bool IsTakenWithAll(MissionInfo mission) =>
        mission.IsClear == 1 && mission.MissionType == (int)mCurrentMissionTab;

    protected override void Draw()
    {
        base.Draw();
        mTabs.Mark(mCurrentMissionTab);
        foreach (var tab in sTabs)
        {
            var own = listMissionInfo.FindAll(mission => mission.MissionType == (int)tab);
            // The event tab appears only when the answer holds event missions, while the others
            // stay visible even when empty.
            mTabs[tab].IsVisible = tab != MissionTab.Event || own.Count > 0;
            SetVisible(Badge(tab), HasTabs && own.Exists(mission => mission.IsClear == 1));
        }
    }

    /// <summary>
    /// Takes the tab's value as it is, without the shift by one and the two digits of the tab
    /// symbols.
    /// </summary>
    private static string Badge(MissionTab tab) => $"{Window}mcShatBadge{(int)tab}";

    private void onClickTab(MissionTab tab)
    {
        mCurrentMissionTab = tab;
        Draw();
    }
}
