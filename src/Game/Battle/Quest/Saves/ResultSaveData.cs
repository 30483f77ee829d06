/*
 * Turns the saved missions and wave results of a battle into the report for the server, and
 * switches the resumable state on or off. The report is built either from a given story id and
 * save object or, without arguments, from what the store holds, which needs no running battle.
 * SetQuestSaveDataEnable leaves the story id there for that second way.
 */
using GameEngine.SharedData;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>Writes the report of a cleared battle from what was saved of it.</summary>
public static class ResultSaveData
{
    public static int GetStoryId() => QuestSaves.Store.Get(SharedDataKey.QuestResult_StoryId, 0);

    public static Uplink_QuestResultDataGenerator GetResultData() =>
        GetResultData(GetStoryId(), BattleSaveData.LoadSaveData() ?? new());

    /// <summary>
    /// Slots of WaveResultData that are null are passed over, so the report lists the remaining
    /// waves in their order.
    /// </summary>
    public static Uplink_QuestResultDataGenerator GetResultData(int storyId, BattleSaveData saved) =>
        new()
        {
            StoryId = storyId,
            QuestMissionData = [.. saved._SystemData.MissionData.Select(Mission)],
            WaveResult =
            [
                .. saved
                    ._ResultData.WaveResultData.OfType<BattleSaveData.WaveResult>()
                    .Select(wave => new WaveResultGenerator
                    {
                        StaticEnemyResult = [.. wave.StaticEnemyResult.Select(Enemy)],
                        ExtraEnemyResult = [.. wave.ExtraEnemyResult.Select(Enemy)],
                    }),
            ],
        };

    /// <summary>Switched off once the server has the result.</summary>
    public static void SetQuestSaveDataEnable(bool isEnabled)
    {
        // Stored before IsEnabled is set, since that setter flushes the store and so writes the id
        // along with it. Without a battle the id stored earlier stays.
        if (QuestBattleManager.Instance is { } battle)
            QuestSaves.Store.Set(SharedDataKey.QuestResult_StoryId, battle._StoryId.Id);
        QuestSaves.IsEnabled = isEnabled;
    }

    private static QuestMissionDataGenerator Mission(BattleSaveData.MissionData mission) =>
        new()
        {
            Id = mission.MissionCode,
            Status = mission.MissionResult ? MissionConst.MISSION_STATE_CLEARED_NOW : MissionConst.MISSION_STATE_NOT_CLEAR,
            Param = [],
            Text = "",
        };

    private static SingleResultDataGenerator Enemy(BattleSaveData.SingleResultData enemy) =>
        new()
        {
            _CharacterId = enemy._CharacterId,
            _EnemyId = enemy.ProtoTypeId,
            _Status = (int)enemy._Status,
        };
}
