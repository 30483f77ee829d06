/*
 * Fills the shared mission list with the missions of one event and claims their rewards, passing
 * the list in each server answer to the callback that it is given.
 */
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The missions of an event, in its own scene.</summary>
public class EventReleaseMissionPopup(EventReleaseStorage storage) : MissionListPopup($"{EventRelease.SwfName}:mcPopupMission")
{
    protected override void RequestList(Action<IEnumerable<MissionInfo>> onAnswer) =>
        Calls.GetEventMission.Send(storage.EventIdGenerator, answer => onAnswer(answer.ListMissionList));

    /// <summary>
    /// The event sent is the storage's, whatever eventId the caller passes, so claims and the list
    /// request name the same event.
    /// </summary>
    protected override void RequestReceiveReward(
        List<MissionInfo> missions,
        int eventId,
        Action<IEnumerable<MissionInfo>> onAnswer
    ) =>
        Guard.Send(
            Calls.ReceiveEventReleaseMissionReward,
            new()
            {
                EventId = storage.EventIdGenerator.EventId,
                MissionIdList = missions.ConvertAll(mission => mission.MissionId),
            },
            answer => onAnswer(answer.ListMissionList)
        );
}
