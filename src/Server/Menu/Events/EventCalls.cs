/*
 * Answers the requests of an event's screens and exchanges its medals for prizes. Each handler
 * first resolves the asked id to a festival, where 0 means the one that began last, and then reads
 * the account's part in it from Festivities, Missions and the purse. Only the quest lists demand a
 * running round; the other screens also open after its end, and the exchange works until the round
 * closes.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The top of an event and its lists. Its battles and missions go by the calls of all others.</summary>
internal sealed class EventCalls : ICalls
{
    /// <summary>
    /// The list numbers count from 1 and do two jobs: they are the section of a quest's id, and
    /// ChallengesLeft subtracts 1 from them to index the festival's Challenges.
    /// </summary>
    private const int FirstList = 1;
    private const int SecondList = 2;

    public void Register(Api api)
    {
        api.On(Calls.GetEventTop, (account, asked) => Top(account, account.FestivalOf(asked.EventId)));
        api.On(Calls.GetEventQuestInfo, (account, asked) => Quests(account, account.RunningFestival(asked.EventId)));
        api.On(Calls.GetEventHelp, (account, asked) => Help(account, account.FestivalOf(asked.EventId)));
        api.On(Calls.GetEventLoginBonusInfo, (account, asked) => Calendar(account, account.FestivalOf(asked.EventId)));
        api.On(
            Calls.GetEventExchangeItemInfo,
            (account, asked) =>
                new()
                {
                    ExchangeItemList = [OfferRecords.Exchange(account, account.FestivalOf(asked.EventId).Medal, exchangeType: 0)],
                }
        );
        api.On(Calls.EventExchange, Exchange).Once();
    }

    private static EventReleaseTopInfoGenerator Top(Account account, Festival festival)
    {
        // Taken once, so that the counts and the three dates below describe the same round and the
        // same moment.
        var round = festival.RoundOf(account);
        var own = account.Get<Festivities>();
        // No challenges are shown once the round has ended, though the page stays. With an End on
        // the 10th and a Stays of 3, the ending date is the 13th. StoryId is 0 when neither story
        // is due; the opening is tried before the closing. IsGachaClose goes by the gacha set's
        // own period and not by the round's, so the two can differ.
        return new()
        {
            EventId = festival.Id,
            HelpId = festival.Id,
            MedalCount = account.Count(festival.Medal),
            QuestCount1 = round.IsRunning ? own.ChallengesLeft(festival, FirstList) : 0,
            QuestCount2 = round.IsRunning ? own.ChallengesLeft(festival, SecondList) : 0,
            MissionBadgeCount = account.Get<Missions>().Waiting(festival),
            EventStartDate = round.Start,
            EventEndDate = round.End,
            EventEndingEndDate = round.Close,
            StoryId = own.DueStory(festival)?.Id ?? 0,
            IsGachaClose = festival.Gacha.Open.Includes(account.Clock.Now, account.FirstDay) ? 0 : 1,
        };
    }

    private static EventReleaseQuestInfoGenerator Quests(Account account, Festival festival)
    {
        // A lookup returns an empty sequence for a section without quests, so a festival with only
        // one list needs no special case. Quests of other sections are left out of the answer.
        var lists = account
            .World.Series(QuestKind.Event, festival.Id)
            .ToLookup(quest => QuestIds.SectionOf(quest.Id), quest => QuestRecords.Story(account, quest));
        return new()
        {
            QuestCount1 = account.Get<Festivities>().ChallengesLeft(festival, FirstList),
            QuestCount2 = account.Get<Festivities>().ChallengesLeft(festival, SecondList),
            QuestList1 = [.. lists[FirstList]],
            QuestList2 = [.. lists[SecondList]],
        };
    }

    /// <summary>
    /// Stories are matched to the festival by the owner within their id. One counts as cleared once
    /// its battle has begun or its quest is cleared, and this outlasts the round, since forgetting
    /// a round leaves Begun alone.
    /// </summary>
    private static EventReleaseHelpInfoGenerator Help(Account account, Festival festival) =>
        new()
        {
            ItemIList =
            [
                .. account
                    .World.All<EventStory>()
                    .Where(story => QuestIds.OwnerOf(story.Id) == festival.Id)
                    .Select(story => new EventReleaseHelpStoryItemGenerator
                    {
                        StoryId = story.Id,
                        StoryName = story.Title,
                        IsCleared = account.Get<Festivities>().HasSeen(story) ? 1 : 0,
                    }),
            ],
        };

    /// <summary>
    /// LoginDays counts the gifts already given, not the days gone by, so a missed day skips no
    /// gift. With LoginDays at 3, the entries 0, 1 and 2 are marked as received and entry 3 is
    /// next.
    /// </summary>
    private static EventReleaseLoginBonusInfoGenerator Calendar(Account account, Festival festival) =>
        new()
        {
            ItemIList =
            [
                .. festival.Logins.Select(
                    (item, day) =>
                        new EventReleaseLoginBonusItemGenerator
                        {
                            ItemIId = (int)item.Kind,
                            ItemIconId = item.Id,
                            ItemName = account.World.NameOf(item),
                            ItemDetail = account.World.Describe(item).Text,
                            IsGet = day < account.Get<Festivities>().LoginDays(festival) ? 1 : 0,
                        }
                ),
            ],
        };

    private static void Exchange(Account account, UpLink_EventReleaseExchangeItem asked)
    {
        var festival = account.FestivalOf(asked.EventId);
        var book = account.Get<OfferBook>();
        // Tests the close and not the end, so medals can still be spent in the days that the event
        // stays.
        if (festival.RoundOf(account).IsOver)
            throw Seasons.Ended();
        // Only offers for this festival's medal are searched, so the id of an offer from another
        // exchange is refused.
        var prize =
            book.For(festival.Medal).FirstOrDefault(offer => offer.Id == asked.ExchangeItemId)
            ?? throw new Refused("この景品の交換期間は終了しました。");
        // Room comes before Take, so a refusal here leaves the offer untaken. The announcement
        // comes last, and listeners hear only of exchanges that went through.
        account.Get<Presents>().DemandRoom();
        book.Take(prize, 1);
        account.Announce(Happened.Exchanged, prize.Id);
    }
}
