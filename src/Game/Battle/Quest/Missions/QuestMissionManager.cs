using Vantrel.Records;
using MissionData = Vantrel.Battle.Quest.BattleSaveData.MissionData;

namespace Vantrel.Battle.Quest;

/// <summary>Follows the missions of a quest that the player has not met yet.</summary>
public class QuestMissionManager
{
    private static readonly string[] sPlaceholders = ["%d", "%s"];
    private static readonly PerGame<Action<int>?> sOnClear = new();
    private static readonly PerGame<Action<int>?> sOnFailure = new();

    private readonly BattleListener mListener;
    private List<MissionExecutorBase> mMissionList;

    public QuestMissionManager(List<QuestMissionData> missions)
    {
        OnMissionClearCallback = null;
        OnMissionFailureCallback = null;
        MissionDataList = missions;
        mMissionList =
        [
            .. missions
                .Where(mission => mission.Status == MissionConst.MISSION_STATE_NOT_CLEAR)
                .Select(mission =>
                    MissionExecutorFactory.Create(
                        new() { MissionCode = mission.Id, DataList = [.. mission.ParamList.Cast<object>()] }
                    )
                ),
        ];
        mListener = new BattleListener(Hear);
    }

    /// <summary>For a mission that is met. None says so before the battle is won.</summary>
    public static Action<int>? OnMissionClearCallback
    {
        get => sOnClear.Value;
        set => sOnClear.Value = value;
    }

    /// <summary>Told the id of a mission that can no longer be met in this battle.</summary>
    public static Action<int>? OnMissionFailureCallback
    {
        get => sOnFailure.Value;
        set => sOnFailure.Value = value;
    }

    /// <summary>All missions of the quest, also those met before.</summary>
    public List<QuestMissionData> MissionDataList { get; }

    /// <summary>A mission's text with a parameter in each of its gaps, those for numbers first.</summary>
    public static string GenerateMissionText<T>(int id, IEnumerable<T>? parameters)
    {
        string text = QuestBattleManager.Instance?.GetMissionMasterData(id)?.Text ?? "";
        foreach (var parameter in parameters ?? [])
        {
            if (Array.Find(sPlaceholders, text.Contains) is not { } gap)
                break;
            int at = text.IndexOf(gap, StringComparison.Ordinal);
            text = $"{text[..at]}{parameter}{text[(at + gap.Length)..]}";
        }
        return text;
    }

    public MissionData[] GenerateSaveData() => [.. mMissionList.Select(mission => mission.GenerateSaveData())];

    public void DynamicInitialize(MissionData[] saved)
    {
        mMissionList = [.. saved.Select(MissionExecutorFactory.Create)];
        foreach (var (mission, state) in mMissionList.Zip(saved))
            mission.DynamicInitialize(state);
    }

    /// <summary>Each mission with whether the battle has met it.</summary>
    public MissionData[] ProcessBattleClear()
    {
        var results = GenerateSaveData();
        foreach (var (mission, result) in mMissionList.Zip(results))
            result.MissionResult = mission.BattleClearCheck();
        return results;
    }

    public void Destroy()
    {
        mListener.Dispose();
        OnMissionClearCallback = null;
        OnMissionFailureCallback = null;
    }

    private void Hear(EventArgumentBase heard)
    {
        foreach (var mission in mMissionList)
            mission.Hear(heard);
    }
}
