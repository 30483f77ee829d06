/*
 * Stands in for a player who wins, by sending a visitor's quest calls straight to the server. Win
 * gets a victory report from Fight and hands it in with GetFinalizeData; Fight itself only opens
 * the battle, so a test can alter the report before sending it. Paid then reads the rewards out of
 * the result, and SkipTo prepares the account's progress beforehand.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

/// <summary>Plays quests by their calls alone, as a game would that wins every battle.</summary>
internal static class Questing
{
    private const int Dead = 1;
    private const int Alive = 0;

    public static Task<IslandTop> Island(this Visitor visitor, int islandId = -1) =>
        visitor.Call(Calls.GetIslandTop, new() { IslandId = islandId });

    /// <summary>
    /// Built without asking the server, with no missions and no waves. The id goes through
    /// StoryId.FromMaster here, while Alone passes it on unchanged and Fight repeats the StoryId
    /// from the server's set-up.
    /// </summary>
    public static Uplink_QuestResultDataGenerator Told(int questId) =>
        new()
        {
            StoryId = StoryId.FromMaster(questId),
            QuestMissionData = [],
            WaveResult = [],
        };

    public static UpLink_GetInitializeDataGenerator Alone(int questId) => new() { StoryId = questId, TeamId = 1 };

    public static async Task<Downlink_Battle_QuestResultData> Win(this Visitor visitor, int questId, bool meetsMissions = true) =>
        await visitor.Call(Calls.GetFinalizeData, await visitor.Fight(Alone(questId), meetsMissions));

    /// <summary>Starts a battle with AP enough, and returns the report of its victory.</summary>
    public static async Task<Uplink_QuestResultDataGenerator> Fight(
        this Visitor visitor,
        UpLink_GetInitializeDataGenerator start,
        bool meetsMissions = true
    )
    {
        // Must come before GetInitializeData. The AP added is exactly what the quest lists as its
        // Ap, on top of what the account already has.
        visitor.With(account => account.Get<Ap>().Add(account.World.QuestOf(start.StoryId).Ap));
        var setUp = await visitor.Call(Calls.GetInitializeData, start);
        await visitor.Call(Calls.BattleStart);
        // Only missions not yet cleared are reported as cleared now; with meetsMissions false the
        // list stays empty.
        var open = setUp.MissionReferenceList.Where(mission =>
            meetsMissions && mission.Status == MissionConst.MISSION_STATE_NOT_CLEAR
        );
        return new()
        {
            StoryId = setUp.StoryId,
            QuestMissionData =
            [
                .. open.Select(mission => new QuestMissionDataGenerator
                {
                    Id = mission.Id,
                    Status = MissionConst.MISSION_STATE_CLEARED_NOW,
                    Param = [],
                    Text = "",
                }),
            ],
            WaveResult =
            [
                .. setUp._WaveDataList.Select(wave => new WaveResultGenerator
                {
                    StaticEnemyResult = Fates(wave._StaticEnemyDataList, Dead),
                    ExtraEnemyResult = Fates(wave.ExtraEnemyDataList, Alive),
                }),
            ],
        };
    }

    /// <summary>All that a result says was paid.</summary>
    public static IEnumerable<Item> Paid(this Downlink_Battle_QuestResultData result)
    {
        // A copy, so that adding the first-clear and mission rewards leaves the result's own drop
        // list as it was.
        List<RewardItemData> rewards = [.. result.RewardDropListList];
        if (result.IsFirstClear == 1)
            rewards.Add(result.RewardFirstClear);
        if (result.MissionStatus == (int)MissionStatus.MISSION_CLEARED_NOW)
            rewards.Add(result.RewardMissionClear);
        return rewards
            .Select(reward => new Item((GenericItemType)reward.Type, reward.Id, reward.Count))
            .Append(Item.Money(result.RewardGold));
    }

    /// <summary>
    /// Lets an account stand before a main quest. Where more are named, they follow it, whatever the story has in between.
    /// </summary>
    public static void SkipTo(this ServerAccount account, int questId, params int[] following)
    {
        // The walk stops before the last named quest and clears each step on the way that is not
        // named. With steps 1 to 5, SkipTo(2, 4) clears 1 and 3 and leaves 2, 4 and 5 open. A last
        // id that is no main quest would let the walk run to the end of the story.
        int[] left = [questId, .. following];
        foreach (var step in account.World.All<MainQuest>().TakeWhile(step => step.Id != left[^1]))
            if (!left.Contains(step.Id))
                account.Get<QuestProgress>().Clear(step.Id, []);
    }

    private static List<SingleResultDataGenerator> Fates(IEnumerable<StaticBattleCharacter_EnemyData> enemies, int status) =>
        [
            .. enemies.Select(enemy => new SingleResultDataGenerator
            {
                _CharacterId = enemy._CharacterId,
                _EnemyId = enemy.EnemyId,
                _Status = status,
            }),
        ];
}
