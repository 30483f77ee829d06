using Vantrel.Records;

namespace Vantrel.Server.Accounts;

/// <summary>The quests that an account has cleared.</summary>
internal sealed class QuestProgress : ISubject
{
    /// <summary>By the quest's id, the missions that are met.</summary>
    public Dictionary<int, List<MissionCode>> Cleared { get; } = [];

    public bool HasCleared(int questId) => Cleared.ContainsKey(questId);

    public IReadOnlyList<MissionCode> MissionsOf(int questId) => Cleared.GetValueOrDefault(questId) ?? [];

    public void Clear(int questId, IEnumerable<MissionCode> met) => Cleared[questId] = [.. MissionsOf(questId).Union(met)];
}
