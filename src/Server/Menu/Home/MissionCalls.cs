/*
 * Answers the requests that list missions and take their rewards, for the home list, a festival or
 * a campaign. Each receiving call picks its list from Missions, hands it with the requested ids to
 * Receive, and then builds its answer from a fresh read, so that rewards just taken are gone and
 * follow-ups appear. Progress and taken rewards live in the account's Missions; nothing is kept
 * here.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;

namespace Vantrel.Server.Menu;

/// <summary>The missions of the home, of an event and of a campaign, and taking their rewards.</summary>
internal sealed class MissionCalls : ICalls
{
    public void Register(Api api)
    {
        api.On(Calls.GetMission, AtHome).Entered(Guide.Mission);
        api.On(
                Calls.ReceiveMissionReward,
                (account, asked) =>
                {
                    // Listed is worked out twice: here, before the rewards are taken, as the set
                    // to choose from, and again in AtHome. Taking the last beginner reward is
                    // therefore answered with the ordinary list.
                    Receive(account, account.Get<Missions>().Listed, asked.MissionIdList);
                    return AtHome(account);
                }
            )
            .Once();

        api.On(Calls.GetEventMission, (account, asked) => InEvent(account, account.RunningFestival(asked.EventId)));
        api.On(
                Calls.ReceiveEventReleaseMissionReward,
                (account, asked) =>
                {
                    var festival = account.RunningFestival(asked.EventId);
                    Receive(account, account.Get<Missions>().Of(festival), asked.MissionIdListList);
                    return InEvent(account, festival);
                }
            )
            .Once();

        api.On(
            Calls.GetLimitedMission,
            account => Limited(account, account.Drive() ?? throw new Refused("期間限定ミッションは終了しました。"))
        );
        api.On(
                Calls.ReceiveEventMissionReward,
                (account, asked) =>
                {
                    // A campaign with this id wins over a festival; the cast gives both sides of
                    // ?? the common type Season.
                    var season =
                        (Season?)account.World.Find<MissionDrive>(asked.EventId) ?? account.RunningFestival(asked.EventId);
                    Receive(account, account.Get<Missions>().Of(season), asked.MissionIdList);
                    return Limited(account, season);
                }
            )
            .Once();
    }

    private static MissionInfosGenerator AtHome(Account account) =>
        new() { ListMission = Write(account, account.Get<Missions>().Listed) };

    private static EventReleaseMissionInfoGenerator InEvent(Account account, Festival festival) =>
        new() { ListMission = Write(account, account.Get<Missions>().Of(festival)) };

    // An event's rewards are taken this way from the home's popup, which replaces all of its tabs with the answer.
    private static LimitedMissionInfosGenerator Limited(Account account, Season season)
    {
        var round = season.RoundOf(account);
        var missions = account.Get<Missions>();
        return new()
        {
            ListMission = Write(account, season is Festival ? missions.Listed : missions.Of(season)),
            Title = season.Title,
            StartDate = round.Start,
            EndDate = round.End,
            CloseDate = round.Close,
        };
    }

    private static void Receive(Account account, List<Mission> listed, IEnumerable<int> ids)
    {
        var missions = account.Get<Missions>();
        // Fixed before the loop, so a mission that only becomes due through a reward taken in this
        // same request is refused. Row ids must be unique, or ToDictionary throws.
        var cleared = listed.Where(missions.IsCleared).ToDictionary(row => row.Id);
        foreach (int id in ids)
        {
            // Remove looks the id up and uses it up: with ids 7, 7 the second finds nothing and is
            // refused, as is an uncleared or unlisted one.
            if (!cleared.Remove(id, out var row))
                throw new Refused("そのミッションの報酬は\n受け取れません。");
            // Asked anew for each reward, because the one before it has already put a present into
            // the box.
            account.Get<Presents>().DemandRoom();
            missions.Receive(row);
        }
    }

    /// <summary>No go button leads round the locks of the home screen.</summary>
    private static DestinationType WayTo(Account account, Mission row)
    {
        // The pattern binds tighter than &&, so the tutorial matters for both destinations. A null
        // LeadsTo is not locked and ends as 0 below.
        bool isLocked =
            row.LeadsTo is DestinationType.MenuClub or DestinationType.MenuGvg
            && account.Get<Player>().GvgTutorialProgress != Player.GvgTutorialEnd;
        return isLocked ? 0 : row.LeadsTo ?? 0;
    }

    /// <summary>
    /// The order of the rows is kept, so cleared missions stay in front. One without a season is
    /// sent with event id 0.
    /// </summary>
    private static List<MissionInfoGenerator> Write(Account account, List<Mission> rows) =>
        rows.ConvertAll(row => new MissionInfoGenerator
        {
            MissionId = row.Id,
            // A beginner's list has no tabs, and receiving all takes those of the first.
            MissionType = row.Kind == MissionKind.Beginner ? (int)MissionTab.Daily : (int)row.Kind,
            MissionTitle = row.Title,
            MissionDesc = row.Text,
            MissionArea = (int)WayTo(account, row),
            IsClear = account.Get<Missions>().IsCleared(row) ? 1 : 0,
            MissionComplateCount = account.Get<Missions>().Progress(row),
            MissionComplateMaxCount = row.Goal,
            RewardType = (int)row.Reward.Kind,
            RewardId = row.Reward.Id,
            RewardCount = row.Reward.Count,
            RewardName = account.World.Describe(row.Reward).Name,
            EventId = row.Season?.Id ?? 0,
        });
}
