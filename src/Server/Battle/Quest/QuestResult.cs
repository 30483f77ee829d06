/*
 * Turns a checked battle report, a finished story or a practice battle into the result record that
 * the game is sent. Both Settle methods go through Clear, which marks the quest in QuestProgress,
 * moves the Voyage on and builds on Empty, where the player's experience is raised; Practice
 * starts from Empty directly and leaves progress alone. A battle then grants its drops, money and
 * one-time rewards, announces what happened and fills in the rest of the record. Whether something
 * is done for the first time has to be read before Clear changes the progress.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle;

/// <summary>Books a cleared quest, pays for it and writes what the player is told of it.</summary>
internal static class QuestResult
{
    /// <summary>
    /// Base value for each doll of the run, before the quest's MoreCloseness boost is applied.
    /// </summary>
    private const int Closeness = 12;

    public static Downlink_Battle_QuestResultDataGenerator Settle(Account account, QuestReport report)
    {
        var world = account.World;
        var quest = report.Quest;
        var run = report.Run;
        var progress = account.Get<QuestProgress>();
        bool HasMetAll() => quest.Missions.All(goal => progress.MissionsOf(quest.Id).Contains(goal.Code));

        // HasMetAll reads the progress anew at each call, so this value must be taken before Clear
        // books the missions just met. With three missions, two met earlier and the third now, it
        // is false here and true afterwards, which gives MISSION_CLEARED_NOW and pays the mission
        // reward. A quest without missions counts as complete from the start, so that reward is
        // not paid.
        bool wasComplete = HasMetAll();
        int money = account.Raised(Yield.QuestMoney, quest.Money);
        int dollExp = account.Raised(Yield.DollExp, quest.DollExp);
        var result = Clear(account, quest.Id, report.Met, account.Raised(Yield.PlayerExp, quest.Exp));
        var status =
            wasComplete ? MissionStatus.MISSION_CLEARED
            : HasMetAll() ? MissionStatus.MISSION_CLEARED_NOW
            : MissionStatus.MISSION_NOT_CLEAR;
        var drops = DropsOf(account, report);
        // The drops are granted one by one as they were rolled; AddedUp merges them only for the
        // list that is shown.
        account.Grant([.. drops.Select(drop => drop.Item), Item.Money(money)]);
        // This reward and the mission reward are written into the record even when they are not
        // granted; IsFirstClear and MissionStatus tell the game which case it is.
        var firstReward = account.AsReceived(quest.FirstReward);
        if (result.IsFirstClear == 1)
            account.Grant(firstReward);
        var missionReward = account.AsReceived(quest.MissionReward);
        if (status == MissionStatus.MISSION_CLEARED_NOW)
            account.Grant(missionReward);
        // Fallen holds dead foes but not escaped ones, and two foes with the same EnemyId are
        // announced twice.
        foreach (var foe in report.Fallen)
            account.Announce(Happened.EnemyBeaten, foe.EnemyId);
        // Announced at repeated clears too, unlike StoryRead, which is announced only for a first
        // clear.
        account.Announce(Happened.QuestCleared, quest.Id);

        int closeness = account.Boosted(quest, BoostType.MoreCloseness, Closeness);
        // Building this list is what raises the dolls, so it must be evaluated exactly once.
        result.CardResultList =
        [
            .. run.Dolls.Select(number => QuestGrowth.RaiseDoll(account, account.Get<Dolls>()[number], dollExp, closeness)),
        ];
        result.FieldId = quest.Fields[0];
        result.QuestMissionList = [.. quest.Missions.Select(goal => Mission(account, report, goal))];
        result.MissionStatus = (int)status;
        result.RewardDropList = [.. AddedUp(drops).Select(drop => QuestRecords.Reward(world, drop.Item, drop.Chest))];
        result.RewardGold = money;
        result.RewardFirstClear = QuestRecords.Reward(world, firstReward);
        result.RewardMissionClear = QuestRecords.Reward(world, missionReward);
        result.SupporterData = account.Get<Helpers>().Write(quest, run.SupporterUserId, run.SupporterDollId);
        result.BoostList = QuestRecords.Boosts(account, quest);
        return result;
    }

    /// <summary>A quest that is only a story pays nothing, so it may be reported any number of times.</summary>
    public static Downlink_Battle_QuestResultDataGenerator Settle(Account account, Tale tale)
    {
        // This stands before Clear, so that a refusal here comes before any progress is recorded.
        account.DemandOpen(tale.Id);
        var result = Clear(account, tale.Id, [], exp: 0);
        if (result.IsFirstClear == 1)
            account.Announce(Happened.StoryRead, tale.Id);
        return result;
    }

    /// <summary>A practice battle shows its missions and pays nothing.</summary>
    public static Downlink_Battle_QuestResultDataGenerator Practice(Account account, Uplink_QuestResultData report)
    {
        // There is no stored progress for practice, so the state comes straight from the report; a
        // goal that the report leaves out counts as not met.
        bool IsMet(QuestGoal goal) =>
            report.QuestMissionDataList.Any(mission =>
                mission.Id == (int)goal.Code && mission.Status == MissionConst.MISSION_STATE_CLEARED_NOW
            );

        var world = account.World;
        var result = Empty(account);
        result.QuestMissionList =
        [
            .. QuestSetUp.PracticeGoals(world).Select(goal => QuestSetUp.Mission(world, goal, IsMet(goal))),
        ];
        return result;
    }

    /// <summary>A result that clears nothing and brings nothing but the player's experience.</summary>
    public static Downlink_Battle_QuestResultDataGenerator Empty(Account account, int exp = 0) =>
        new()
        {
            UserResultData = QuestGrowth.RaisePlayer(account, exp),
            CheatedStoryLocation = QuestRecords.Location(null),
            NextStoryLocation = QuestRecords.Location(null),
            FollowCount = account.Realm.Get<Follows>().Of(account.UserId).Count,
            FollowLimit = Follows.Limit,
            QuestMissionList = [],
            CardResultList = [],
            RewardDropList = [],
            RewardFirstClear = QuestRecords.Reward(account.World, null),
            RewardMissionClear = QuestRecords.Reward(account.World, null),
            SupporterData = new() { NpcFlag = 1, UserName = "" },
            BoostList = [],
        };

    private static Downlink_Battle_QuestResultDataGenerator Clear(
        Account account,
        int questId,
        IEnumerable<MissionCode> met,
        int exp
    )
    {
        var progress = account.Get<QuestProgress>();
        var voyage = account.Get<Voyage>();
        var step = account.World.Find<MainQuest>(questId);
        // Must be read before progress.Clear, after which the quest counts as cleared. It also
        // keeps a repeated main quest from moving the voyage again.
        bool isFirstClear = !progress.HasCleared(questId);
        progress.Clear(questId, met);
        if (isFirstClear && step != null)
            voyage.Pass(step);
        // Read after Pass, so Next already takes this step into account. When nothing follows, the
        // step's own place is used; a quest that is not a MainQuest has no place at all.
        var next = step == null ? null : (voyage.Next ?? step).Place;
        var result = Empty(account, exp);
        result.StoryId = questId;
        result.IsFirstClear = isFirstClear ? 1 : 0;
        result.CheatedStoryLocation = QuestRecords.Location(step?.Place);
        result.NextStoryLocation = QuestRecords.Location(next);
        result.IsNewLocationReleased = isFirstClear && next != null && voyage.IsNew(next.Island) ? 1 : 0;
        return result;
    }

    /// <summary>
    /// ToList fixes the rolls. The result is read once for granting and once for showing, and a
    /// lazy query would open the chests again and show other items than those granted. The quest's
    /// fixed prize comes first, as if from a gold chest.
    /// </summary>
    private static List<(EChestType Chest, Item Item)> DropsOf(Account account, QuestReport report)
    {
        var quest = report.Quest;
        var drops = report.Chests.Select(chest => (chest, Open(account, quest, chest))).ToList();
        if (quest.Prize is { } prize)
            drops.Insert(0, (EChestType.Gold, prize));
        return drops;
    }

    // Each thing once, from the best of its chests.
    private static IEnumerable<(EChestType Chest, Item Item)> AddedUp(List<(EChestType Chest, Item Item)> drops) =>
        drops
            .GroupBy(drop => drop.Item with { Count = 1 })
            .Select(same => (same.Max(drop => drop.Chest), same.Key with { Count = same.Sum(drop => drop.Item.Count) }));

    // A better chest holds more.
    private static Item Open(Account account, Quest quest, EChestType chest)
    {
        // Counts the steps above the lowest paying chest. An item with Count 3 from a chest two
        // steps up gives 3 * (1 + 2) = 9 before the MoreDrops boost.
        int grade = chest - EChestType.Broze;
        // The loot needs at least one entry, as one is picked by index; an item listed twice is
        // twice as likely.
        var loot = quest.LootIn(chest);
        var item = loot[account.Random.Next(loot.Length)];
        return item with { Count = account.Boosted(quest, BoostType.MoreDrops, item.Count * (1 + grade)) };
    }

    /// <summary>
    /// Runs after Clear, when the progress already contains the missions of this battle and would
    /// show them as plainly cleared. The check against Met then marks them as cleared just now.
    /// </summary>
    private static QuestMissionDataGenerator Mission(Account account, QuestReport report, QuestGoal goal)
    {
        var mission = QuestSetUp.Mission(
            account.World,
            goal,
            account.Get<QuestProgress>().MissionsOf(report.Quest.Id).Contains(goal.Code)
        );
        if (report.Met.Contains(goal.Code))
            mission.Status = MissionConst.MISSION_STATE_CLEARED_NOW;
        return mission;
    }
}
