/*
 * Builds the records that describe quests, rewards and places in lists and on maps. Entry makes
 * the part that battles and tales share, with blank rewards and empty lists; Story then fills in
 * what only a battle has. The access rules and costs come from QuestAccess and the boosts from
 * Campaigns, so every list that uses Story shows the same state for a quest.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>Writes a quest as every list shows it to one account.</summary>
internal static class QuestRecords
{
    /// <param name="asIfDayOpen">For the list of the days, which shows by itself which of them are closed.</param>
    public static StoryDataGenerator Story(Account account, Quest quest, bool asIfDayOpen = false)
    {
        var world = account.World;
        var met = account.Get<QuestProgress>().MissionsOf(quest.Id);
        // BarrierOf is LockOf plus the check of the weekday, so the two differ only for weekly
        // quests.
        var story = Entry(account, quest.Id, quest.Title, asIfDayOpen ? account.LockOf(quest.Id) : account.BarrierOf(quest.Id));
        story.BattleFlag = 1;
        // Shows the attribute of the first enemy in the last wave, so a quest needs at least one
        // wave and that wave at least one enemy.
        story.IsAttribute = quest.Waves[^1][0].Force;
        story.ProperParam = quest.Strength;
        // The price for this account today: 0 during the tutorial's quests, otherwise with any
        // running discount taken off.
        story.UseAP = account.ApOf(quest);
        story.MissionList = [.. quest.Missions.Select(goal => QuestSetUp.Mission(world, goal, met.Contains(goal.Code)))];
        story.RewardFirstClear = Reward(world, quest.FirstReward);
        story.RewardMissionClear = Reward(world, quest.MissionReward);
        story.BoostList = Boosts(account, quest);
        return story;
    }

    /// <summary>
    /// A tale has no battle, so it stays as Entry made it. Any other step shares its id with the
    /// Quest row that holds its battle.
    /// </summary>
    public static StoryDataGenerator Story(Account account, MainQuest step) =>
        step.IsTale
            ? Entry(account, step.Id, step.Tale, account.LockOf(step.Id))
            : Story(account, account.World.Get<Quest>(step.Id));

    /// <summary>
    /// Campaigns groups by target, so there is at most one entry for this quest, and its boosts are
    /// flattened into a plain list. Without a campaign the list is empty.
    /// </summary>
    public static List<BoostDataGenerator> Boosts(Account account, Quest quest) =>
        [.. Campaigns.Write(account, account.World.TargetOf(quest.Id)).SelectMany(entry => entry.BoostList)];

    /// <summary>Without an item it is the blank that stands for no reward.</summary>
    public static RewardItemDataGenerator Reward(World world, Item? item, EChestType chest = default) =>
        new()
        {
            Type = (int)(item?.Kind ?? 0),
            Id = item?.Id ?? 0,
            Count = item?.Count ?? 0,
            Name = item == null ? "" : world.Describe(item.Value).Name,
            DropEffect = new()
            {
                EffectCode = (int)chest,
                ShortEffectName = "",
                LongEffectName = "",
            },
        };

    /// <summary>
    /// A missing place gives zeros and an empty name rather than null.
    /// </summary>
    public static LocationDataGenerator Location(Place? place) =>
        new()
        {
            AreaId = place?.Island.Area ?? 0,
            AreaName = place?.Island.AreaName ?? "",
            IslandId = place?.Island.Id ?? 0,
            PlaceId = place?.Id ?? 0,
        };

    /// <summary>
    /// New means open and not yet cleared. A cleared weekly quest on a closed day has IsCleared 1,
    /// IsUnLock 0 and NewFlag 0, because having been cleared lifts the lock but not the day's
    /// barrier.
    /// </summary>
    private static StoryDataGenerator Entry(Account account, int id, string title, string? barrier)
    {
        bool isCleared = account.Get<QuestProgress>().HasCleared(id);
        return new()
        {
            StoryId = id,
            StoryName = title,
            IsCleared = isCleared ? 1 : 0,
            IsUnLock = barrier == null ? 1 : 0,
            UnlockInfo = barrier ?? "",
            NewFlag = barrier == null && !isCleared ? 1 : 0,
            MissionList = [],
            RewardFirstClear = Reward(account.World, null),
            RewardMissionClear = Reward(account.World, null),
            BoostList = [],
        };
    }
}
