using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>The quests that an account has cleared.</summary>
internal sealed class QuestProgress(Account account) : ISubject
{
    public const int TutorialQuests = 5;

    /// <summary>By the quest's id, the missions that are met.</summary>
    public Dictionary<int, List<MissionCode>> Cleared { get; } = [];

    /// <summary>When each was first cleared; not for those with which the account began.</summary>
    public Dictionary<int, DateTime> Dates { get; } = [];

    /// <summary>A ready account is past the tutorial's quests, and a veteran past the first episode.</summary>
    public void Begin()
    {
        var story = account.World.All<MainQuest>();
        var played = account.Beginning switch
        {
            Beginning.Ready => story.Take(TutorialQuests),
            Beginning.Veteran => story.Where(step => account.World.Get<Chapter>(step.ChapterId).EpisodeNumber == 1),
            _ => [],
        };
        foreach (var step in played)
            Clear(step.Id, account.World.Find<Quest>(step.Id)?.Missions.Take(2).Select(goal => goal.Code) ?? []);
        Dates.Clear();
    }

    /// <summary>Clears the story before one of its quests, or all of it for 0.</summary>
    public void SkipTo(int questId)
    {
        foreach (var step in account.World.All<MainQuest>().TakeWhile(step => step.Id != questId))
            Clear(step.Id, []);
    }

    public bool HasCleared(int questId) => Cleared.ContainsKey(questId);

    public IReadOnlyList<MissionCode> MissionsOf(int questId) => Cleared.GetValueOrDefault(questId) ?? [];

    /// <summary>None for a quest that is not cleared.</summary>
    public DateTime? DateOf(int questId) => HasCleared(questId) ? Dates.GetValueOrDefault(questId, account.Made) : null;

    public void Clear(int questId, IEnumerable<MissionCode> met)
    {
        if (!HasCleared(questId))
            Dates[questId] = account.Clock.Now;
        Cleared[questId] = [.. MissionsOf(questId).Union(met)];
    }
}
