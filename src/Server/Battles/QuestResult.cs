/*
 * Records a cleared quest in the player's progress, announces the beaten enemies and the clear,
 * and writes the result record. It grants nothing itself: level and experience are copied as they
 * stand, and the lists of growth and boosts stay empty.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Growth;

namespace Vantrel.Server.Battles;

/// <summary>Books a cleared quest and writes what the player is told of it.</summary>
internal static class QuestResult
{
    public static Downlink_Battle_QuestResultDataGenerator Settle(Account account, QuestReport report)
    {
        var (quest, progress, player) = (report.Quest, account.Get<QuestProgress>(), account.Get<Player>());
        // Must be read before progress.Clear, which would make each clear look like a repeated
        // one.
        bool isFirstClear = !progress.HasCleared(quest.Id);
        progress.Clear(quest.Id, report.Met);
        // One announcement per dead foe, so equal enemies count separately; those that escaped are
        // not in Fallen.
        foreach (var foe in report.Fallen) account.Announce(Happened.EnemyBeaten, foe.EnemyId);
        account.Announce(Happened.QuestCleared, quest.Id);
        return new()
        {
            StoryId = quest.Id,
            FieldId = quest.Fields[0],
            IsFirstClear = isFirstClear ? 1 : 0,
            QuestMissionList = [.. quest.Missions.Select(goal => Mission(account, report, goal))],
            RewardDropList = [.. report.Chests.Select(chest => Reward((int)chest))],
            UserResultData = new()
            {
                Name = player.Name,
                Level = player.Level,
                Exp = player.Exp,
                CommonViewDressedAvatarItem = AvatarRecords.Dressed(account.Get<Wardrobe>().Worn),
                GrowthList = [],
                UserLevelUpInfo = [],
            },
            CardResultList = [],
            RewardFirstClear = Reward(0),
            RewardMissionClear = Reward(0),
            CheatedStoryLocation = new() { AreaName = "" },
            NextStoryLocation = new() { AreaName = "" },
            SupporterData = new() { UserName = "", UserId = report.Run.SupporterUserId, DollId = report.Run.SupporterDollId },
            BoostList = [],
        };
    }

    /// <summary>
    /// Relies on Clear having run: the progress then includes the missions met just now, and the
    /// check against Met turns their status from cleared into cleared now.
    /// </summary>
    private static QuestMissionDataGenerator Mission(Account account, QuestReport report, QuestGoal goal)
    {
        var mission = QuestSetUp.Mission(account.World, goal, account.Get<QuestProgress>().MissionsOf(report.Quest.Id).Contains(goal.Code));
        if (report.Met.Contains(goal.Code)) mission.Status = MissionConst.MISSION_STATE_CLEARED_NOW;
        return mission;
    }

    /// <summary>
    /// The number of the chest type serves as the effect code, and 0 is passed where there is no
    /// reward to show. The texts are set to empty strings rather than left unset.
    /// </summary>
    private static RewardItemDataGenerator Reward(int effect) =>
        new() { Name = "", DropEffect = new() { EffectCode = effect, ShortEffectName = "", LongEffectName = "" } };
}
