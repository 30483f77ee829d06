/*
 * Works out an account's place in the main story by holding the world's main quests, in table
 * order, against what QuestProgress has cleared. Only Unreported is stored; the other properties
 * are computed at each read. After a first clear, Pass remembers a quest that ended something or
 * opened a search, and moves the player's tutorial step on. Report later turns that quest into the
 * message for the player and forgets it.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>How far an account has come in the main story.</summary>
internal sealed class Voyage(Account account) : ISubject
{
    /// <summary>A cleared quest that ended a chapter or opened search quests, until the player is told; or 0.</summary>
    public int Unreported { get; private set; }

    /// <summary>None once the story is told.</summary>
    public MainQuest? Next => Steps.FirstOrDefault(step => !Progress.HasCleared(step.Id));

    /// <summary>
    /// Once every quest is cleared, the player stays on the island of the last one.
    /// </summary>
    public Island Here => (Next ?? Steps.Last()).Place.Island;

    public IEnumerable<MainQuest> Cleared => Steps.Where(step => Progress.HasCleared(step.Id));

    /// <summary>
    /// The island of the next quest counts as reached before anything there is cleared.
    /// </summary>
    public IEnumerable<Island> Reached => Cleared.Select(step => step.Place.Island).Append(Here).Distinct();

    private IEnumerable<MainQuest> Steps => account.World.All<MainQuest>();

    private QuestProgress Progress => account.Get<QuestProgress>();

    public bool MaySearch(Island island) => Progress.HasCleared(island.SearchAfter);

    /// <summary>Nothing there has been cleared.</summary>
    public bool IsNew(Island island) => Cleared.All(step => step.Place.Island != island);

    /// <summary>Follows the first clear of a main quest.</summary>
    public void Pass(MainQuest step)
    {
        // A quest that ends nothing and opens nothing leaves an earlier, still untold one in
        // place.
        if (Ends(step) != ClearType.None || OpenedBy(step.Id) != null)
            Unreported = step.Id;
        var player = account.Get<Player>();
        player.Progress = Tutorial.AfterClear(player.Progress, step);
        // Counts the first episode's quests that are left. The step must already be in
        // QuestProgress, or it is counted too. At 0 the condition above keeps it there.
        if (player.OpenGvgContents > 0)
            player.OpenGvgContents = Steps.Except(Cleared).Count(left => left.IsOfFirstEpisode);
    }

    /// <summary>What has ended since the last report. Whoever is told of new quests has seen their guides.</summary>
    public ClearInfoDataGenerator Report()
    {
        var released = OpenedBy(Unreported);
        // None when the quest only opened a search; the report then has type None, and just the
        // island is filled in.
        var step = Steps.FirstOrDefault(step => step.Id == Unreported && Ends(step) != ClearType.None);
        Unreported = 0;
        var player = account.Get<Player>();
        // The quest guide is marked as seen only after the tutorial, whereas the search guide
        // below is marked at any time.
        if (step != null && player.Progress == Player.TutorialEnd)
            player.Seen |= Guide.Quest;
        if (released != null)
            player.Seen |= Guide.QuestSearch;

        var now = step == null ? null : ChapterOf(step);
        var next =
            step == null ? null
            : After(step) is { } following ? ChapterOf(following)
            : null;
        // With a chapter ended and none to follow, the next one is written as unknown and the
        // chapter's notice is added.
        return new()
        {
            Type = (int)(step == null ? ClearType.None : Ends(step)),
            NowChapter = Write(now),
            NextChapter = now != null && next == null ? Untold(now) : Write(next),
            NoticeInfo = next == null ? now?.Notice ?? "" : "",
            ReleasedSearchIslandName = released?.Name ?? "",
            ReleasedSearchIslandTitle = released?.AreaName ?? "",
        };
    }

    /// <summary>
    /// A missing chapter gives empty texts, since null interpolates to nothing.
    /// </summary>
    private static ChapterInfoGenerator Write(Chapter? chapter) =>
        new()
        {
            EpisodeNumber = $"{chapter?.EpisodeNumber}",
            EpisodeTitle = chapter?.Episode ?? "",
            ChapterNumber = $"{chapter?.Number}",
            ChapterTitle = chapter?.Title ?? "",
        };

    /// <summary>
    /// Stands in for a chapter after the last: episode 2, chapter 8 gives "3" and "9" with hidden
    /// titles.
    /// </summary>
    private static ChapterInfoGenerator Untold(Chapter last) =>
        new()
        {
            EpisodeNumber = $"{last.EpisodeNumber + 1}",
            EpisodeTitle = "？？？",
            ChapterNumber = $"{last.Number + 1}",
            ChapterTitle = "？？？",
        };

    private Chapter ChapterOf(MainQuest step) => account.World.Get<Chapter>(step.ChapterId);

    /// <summary>
    /// In A, B, C the quest after B is C: A is skipped, and place 1 follows B itself. The last
    /// quest has none.
    /// </summary>
    private MainQuest? After(MainQuest step) => Steps.SkipWhile(other => other != step).ElementAtOrDefault(1);

    private Island? OpenedBy(int questId) => account.World.All<Island>().FirstOrDefault(island => island.SearchAfter == questId);

    /// <summary>
    /// The episode is compared before the chapter, because a quest that opens a new episode would
    /// otherwise be reported as a mere change of chapter.
    /// </summary>
    private ClearType Ends(MainQuest step) =>
        After(step) switch
        {
            null => ClearType.Story,
            var next when ChapterOf(next).EpisodeNumber != ChapterOf(step).EpisodeNumber => ClearType.Episode,
            var next => next.ChapterId != step.ChapterId ? ClearType.Chapter : ClearType.None,
        };
}
