/*
 * Lists the account's missions with their progress and hands out the rewards of cleared ones. Both
 * calls read Missions.Listed and end in Write, which turns one row into what the client shows.
 * Receive checks each id before it passes the row to Missions, then answers with the fresh list.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>The list of missions, and taking their rewards.</summary>
internal sealed class MissionCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetMission, List).Entered(Guide.Mission);
        api.On(Calls.ReceiveMissionReward, Receive).Once();
    }

    private static MissionInfosGenerator List(Account account) =>
        new() { ListMission = [.. account.Get<Missions>().Listed.Select(row => Write(account, row))] };

    private static MissionInfosGenerator Receive(Account account, UpLink_ReceiveMissionReward asked)
    {
        var missions = account.Get<Missions>();
        // Worked out once before the loop. Each id is removed as it is used, so an id sent twice
        // is refused the second time, like one that is unknown or not cleared.
        var cleared = missions.Listed.Where(missions.IsCleared).ToDictionary(row => row.Id);
        foreach (int id in asked.MissionIdList)
        {
            if (!cleared.Remove(id, out var row)) throw new Refused("そのミッションの報酬は\n受け取れません。");
            // Asked again for every mission, since the box can fill up partway through the list.
            if (!account.Get<Presents>().HasRoom()) throw new Refused("プレゼントボックスがいっぱいです。");
            missions.Receive(row);
        }
        return List(account);
    }

    private static MissionInfoGenerator Write(Account account, Mission row) => new()
    {
        MissionId = row.Id,
        // A beginner's list has no tabs, and receiving all takes those of the first.
        MissionType = row.Kind == MissionKind.Beginner ? (int)MissionTab.Daily : (int)row.Kind,
        MissionTitle = row.Title,
        MissionDesc = row.Text,
        MissionArea = (int)(row.LeadsTo ?? 0),
        IsClear = account.Get<Missions>().IsCleared(row) ? 1 : 0,
        MissionComplateCount = account.Get<Missions>().Progress(row),
        MissionComplateMaxCount = row.Goal,
        RewardType = (int)row.Reward.Kind,
        RewardId = row.Reward.Id,
        RewardCount = row.Reward.Count,
        RewardName = account.World.Describe(row.Reward).Name,
    };
}
