using Vantrel.Records;

namespace Vantrel.Server;

/// <summary>Writes a quest as the lists show it. No account has played one yet, so each is open, new and without rewards.</summary>
internal static class QuestRecords
{
    public static StoryDataGenerator Story(Quest quest) => new()
    {
        StoryId = quest.Id,
        StoryName = quest.Title,
        IsUnLock = 1,
        UnlockInfo = "",
        BattleFlag = 1,
        NewFlag = 1,
        ProperParam = quest.Strength,
        UseAP = quest.Ap,
        MissionList = [.. quest.MissionTexts.Select(text => new QuestMissionDataGenerator { Status = "NOT_CLEAR", Text = text, Param = [] })],
        RewardMissionClear = NoReward(),
        RewardFirstClear = NoReward(),
        BoostList = [],
    };

    private static RewardItemDataGenerator NoReward() =>
        new() { Name = "", DropEffect = new() { ShortEffectName = "", LongEffectName = "" } };
}
