/*
 * Runs a mission list from opening to reward. OpenPopup asks the subclass for the list through
 * RequestList, and OnPutResult stores the answer, draws it and reports how many rewards wait. A
 * tap on a cleared row or on the button for all goes through Receive to the subclass's
 * RequestReceiveReward, whose answer is a fresh list and passes through OnPutResult again before
 * the result popup opens. Subclasses can override which missions are listed, which are taken
 * together and which event is named.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// A list of missions whose rewards are taken one by one or all at once. Each kind brings its symbol and its calls.
/// </summary>
public abstract class MissionListPopup : FrontPopupBaseWidget
{
    protected const string Window = "mcMissionWin/";

    private readonly ButtonWidget mReceiveAllBtn;

    protected MissionListPopup(string symbol)
        : base(symbol)
    {
        IsVisible = false;
        List.cbClickItemButton = onClickItemButton;
        BindButton(Window + "mcBtnClose", ClosePopup);
        mReceiveAllBtn = BindButton(Window + "mcBtnAll", SystemSound.Confirm, onClickReceiveRewardAll);
        mReceiveAllBtn.IsButtonEnabled = false;
    }

    /// <summary>Hears how many rewards have gone to the present box.</summary>
    public Action<int>? cbLetterBoxBadgeCount { get; set; }

    /// <summary>Hears how many rewards still wait.</summary>
    public Action<int>? cbMissionBadgeCount { get; set; }

    public Action? cbUpdateHeaderMoneyCount { get; set; }

    /// <summary>
    /// Replaced whole by the latest answer, so a selection made from it earlier for a request stays
    /// as it was.
    /// </summary>
    protected List<MissionInfo> listMissionInfo { get; private set; } = [];
    protected RequestGuard Guard { get; } = new();
    protected virtual bool IsHideGoBtn => false;

    private MissionPopupScrollWidget List => Bind<MissionPopupScrollWidget>(Window + "mcScrollParent");
    private MissionPopupReceiveResult OneResult => field ??= new MissionPopupReceiveResult();
    private MissionPopupReceiveAllResult AllResult => field ??= new MissionPopupReceiveAllResult();

    public override void OpenPopup()
    {
        base.OpenPopup();
        RequestList(OnPutResult);
    }

    protected abstract void RequestList(Action<IEnumerable<MissionInfo>> onAnswer);

    /// <summary>Sends it through <see cref="Guard"/>.</summary>
    /// <param name="eventId">The one event that the request can name.</param>
    protected abstract void RequestReceiveReward(
        List<MissionInfo> missions,
        int eventId,
        Action<IEnumerable<MissionInfo>> onAnswer
    );

    /// <summary>The event that is named when everything is taken at once.</summary>
    protected virtual int EventOfAll(List<MissionInfo> missions) => missions[^1].EventId;

    protected virtual bool IsListed(MissionInfo mission) => true;

    protected virtual bool IsTakenWithAll(MissionInfo mission) => mission.IsClear == 1;

    protected virtual void Draw()
    {
        List.OnChangeItem(listMissionInfo.Where(IsListed), IsHideGoBtn);
        mReceiveAllBtn.IsButtonEnabled = listMissionInfo.Exists(IsTakenWithAll);
    }

    private void OnPutResult(IEnumerable<MissionInfo> answer)
    {
        // Without a parent the popup has left the screen, so the late answer is dropped.
        if (Parent == null)
            return;
        listMissionInfo = [.. answer];
        Draw();
        cbMissionBadgeCount?.Invoke(listMissionInfo.Count(mission => mission.IsClear == 1));
    }

    private void onClickItemButton(MissionInfo info)
    {
        // IsClear 0 marks a mission still to be done, so the tap leads to its area instead of
        // asking for a reward.
        if (info.IsClear == 0)
            Destination.To((DestinationType)info.MissionArea);
        else
            Receive([info], info.EventId, OneResult);
    }

    private void onClickReceiveRewardAll()
    {
        // Draw enables the button only while a mission matches, so this list should hold at least
        // one. EventOfAll takes the last and Receive the first, and both would throw on an empty
        // list.
        var missions = listMissionInfo.FindAll(IsTakenWithAll);
        Receive(missions, EventOfAll(missions), AllResult);
    }

    private void Receive(List<MissionInfo> missions, int eventId, IMissionReceiveResult result) =>
        RequestReceiveReward(
            missions,
            eventId,
            answer =>
            {
                if (Parent == null)
                    return;
                // Counts the missions taken, not those left: with five waiting and three taken,
                // this reports 3, and OnPutResult then reports the 2 that the new list still marks
                // as cleared.
                cbLetterBoxBadgeCount?.Invoke(missions.Count);
                OnPutResult(answer);
                result.SetData(missions[0]);
                result.OpenPopup();
                cbUpdateHeaderMoneyCount?.Invoke();
            }
        );
}
