using Vantrel.Records;
using Vantrel.Server.Battles;

namespace Vantrel.Server;

/// <summary>Writes a quest as the lists show it. No account has played one yet, so each is open, new and without rewards.</summary>
internal static class QuestRecords
{
    public static StoryDataGenerator Story(World world, Quest quest) => new()
    {
        StoryId = quest.Id,
        StoryName = quest.Title,
        IsUnLock = 1,
        UnlockInfo = "",
        BattleFlag = 1,
        NewFlag = 1,
        ProperParam = quest.Strength,
        UseAP = quest.Ap,
        MissionList = [.. quest.Missions.Select(goal => QuestSetUp.Mission(world, goal, false))],
        RewardMissionClear = NoReward(),
        RewardFirstClear = NoReward(),
        BoostList = [],
    };

    private static RewardItemDataGenerator NoReward() =>
        new() { Name = "", DropEffect = new() { ShortEffectName = "", LongEffectName = "" } };
}
