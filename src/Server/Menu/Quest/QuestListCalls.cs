/*
 * Serves the quests of the days, the stories of the dolls and the list of helpers. Doll quests are
 * one series per doll, which Episodes splits by section; Card shows only the state of each
 * episode, while DollStory adds titles and the quests themselves. Both use StateOf, so the
 * overview and the detail agree. What is open or cleared comes from the account's progress through
 * LockOf and QuestRecords.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The quests of the days and of the dolls, and the helpers for any quest.</summary>
internal sealed class QuestListCalls : ICalls
{
    /// <summary>
    /// These three numbers go to the game as they are, in ChapterStatusList and SectionState.
    /// </summary>
    private const int Locked = 0;
    private const int Open = 1;
    private const int Cleared = 2;

    /// <summary>For episodes that have no titles of their own.</summary>
    private static readonly string[] sEpisodeTitles = ["{0}の第一歩", "{0}の夜げいこ", "{0}の晴れ舞台"];

    public void Register(Api api)
    {
        api.On(Calls.GetWeeklyInfo, Week).Entered(Guide.QuestDaily);
        api.On(Calls.UseWeekKey, UseKey);
        api.On(
                Calls.GetDollQuestList,
                account => new() { DollQuestInfoList = [.. account.Get<Dolls>().All.Select(doll => Card(account, doll))] }
            )
            .Entered(Guide.QuestPino);
        api.On(Calls.GetDollQuest, (account, asked) => DollStory(account, asked.DollId));
        // Offer also remembers the lenders in the account's Helpers, so this request has to
        // precede borrowing from a player for a listed quest.
        api.On(Calls.GetHelperList, (account, asked) => account.Get<Helpers>().Offer(account.World.QuestOf(asked.StoryId)));
    }

    /// <summary>
    /// Days run from 1 up to and including WeekDays.Weekend. The time left is rounded up, so 0.2
    /// seconds show as 1 and 0 appears only when nothing is left. Quests are written as if their
    /// day were open, so a closed day does not replace the real lock's text.
    /// </summary>
    private static WeeklyInfoGenerator Week(Account account) =>
        new()
        {
            WeekKeyCount = account.Count(account.Get<WeekDays>().Key),
            WeeklyList =
            [
                .. Enumerable
                    .Range(1, WeekDays.Weekend)
                    .Select(day => new WeeklyDataGenerator
                    {
                        RemainingTime = (int)Math.Ceiling(account.Get<WeekDays>().Remaining(day).TotalSeconds),
                        StoryList =
                        [
                            .. account
                                .World.Series(QuestKind.Weekly, day)
                                .Select(quest => QuestRecords.Story(account, quest, asIfDayOpen: true)),
                        ],
                    }),
            ],
        };

    /// <summary>
    /// The answer is fixed and is written whenever Unlock returns; only an exception from it leads
    /// to another outcome.
    /// </summary>
    private static DownLink_UseWeekKeyGenerator UseKey(Account account, Uplink_UseWeekKey asked)
    {
        account.Get<WeekDays>().Unlock(asked.WeekNumber);
        return new()
        {
            Result = new() { Success = 1, ErrorText = "" },
        };
    }

    /// <summary>
    /// The groups keep the order of the series, which StateOf relies on for first and last, and
    /// which pairs episodes with titles.
    /// </summary>
    private static IEnumerable<IGrouping<int, Quest>> Episodes(Account account, int dollId) =>
        account.World.Series(QuestKind.Doll, dollId).GroupBy(quest => QuestIds.SectionOf(quest.Id));

    private static IEnumerable<string> EpisodeTitles(Doll doll)
    {
        string[] own = doll.Episodes ?? [];
        // The doll's own titles come first and the common ones fill the places after them. With
        // one own title, episode 1 uses it and episodes 2 and 3 take the second and third common
        // title. Only the common ones have the doll's name put in.
        return own.Concat(sEpisodeTitles.Skip(own.Length).Select(title => string.Format(title, doll.Name)));
    }

    /// <summary>
    /// An episode counts as cleared by its last quest and as open by its first. With two quests of
    /// which only the first is cleared, it is Open. A group always has at least one quest, so First
    /// and Last cannot fail.
    /// </summary>
    private static int StateOf(Account account, IEnumerable<Quest> episode) =>
        account.Get<QuestProgress>().HasCleared(episode.Last().Id) ? Cleared
        : account.LockOf(episode.First().Id) == null ? Open
        : Locked;

    private static DollQuestInfoDataGenerator Card(Account account, OwnedDoll doll) =>
        new()
        {
            DollId = doll.DollId,
            DollName = account.World.Get<Doll>(doll.DollId).Name,
            DollAttribute = (int)account.World.Get<Doll>(doll.DollId).Force,
            DollRarity = Values.Rarity(account.World, doll),
            DollCreatedAt = doll.Date,
            DollAwakeCount = doll.AwakeCount,
            ChapterStatusList = [.. Episodes(account, doll.DollId).Select(episode => StateOf(account, episode))],
        };

    /// <summary>
    /// The doll must be owned, or the request is refused before any episode is read. Zip pairs by
    /// position and stops at the shorter side, so an episode appears only if there is a title for
    /// it.
    /// </summary>
    private static DollQuestDataGenerator DollStory(Account account, int dollId) =>
        new()
        {
            SectionList =
                account.Get<Dolls>().Find(dollId) == null
                    ? throw Refused.NotOwned("ピノ")
                    :
                    [
                        .. Episodes(account, dollId)
                            .Zip(
                                EpisodeTitles(account.World.Get<Doll>(dollId)),
                                (episode, title) =>
                                    new DollQuestSectionDataGenerator
                                    {
                                        SectionTitle = title,
                                        SectionState = StateOf(account, episode),
                                        StoryList = [.. episode.Select(quest => QuestRecords.Story(account, quest))],
                                    }
                            ),
                    ],
        };
}
