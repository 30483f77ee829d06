/*
 * Takes in the server's data and keeps the battle's clock between updates. The static set-up comes
 * first and fills the constants, skills and teams; the dynamic set-up then gives the characters
 * their state, sets the clock and starts the network sequence. After that UpdateDynamicData splits
 * each update into basic data, local player data and sequence data, and hands them to the teams,
 * the components, the current state and the subscribers.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

// What the server says: once the set-up, then update after update.
public partial class GvgBattleManager
{
    private readonly SkillCatalogue mSkills = new();
    private NetworkSequenceData? mNetworkSequenceData;
    /// <summary>
    /// These two kinds keep their own times because UpdateBasicDynamicData has already moved
    /// LastDynamicUpdateTime on to the update's time before they are checked.
    /// </summary>
    private float mLatestDynamicLocalPlayerDataTime;
    private float mLatestNetworkSequenceDataTime;

    /// <summary>Every ten frames.</summary>
    public Action<float>? OnBattleTimeChangedCallback;

    public Action<float>? OnLastDynamicUpdateTimeChangedCallback;
    public Action<float, BattleNetworkSequence, NetworkSequenceData>? OnNetworkSequenceDataUpdatedCallback;

    /// <summary>The server's time in the newest update.</summary>
    public float LastDynamicUpdateTime { get; set; }

    /// <summary>The device's time when that update came.</summary>
    public float LastUnscaledTime { get; set; }

    public float CoreAttackEndTime { get; set; }
    public BattleNetworkSequence CurrentNetworkSequence { get; set; }

    /// <summary>The server's clock as it runs on between two updates. It is negative before the battle starts.</summary>
    public float BattleTimeSinceStartup => App.Clock.Unscaled - LastUnscaledTime + LastDynamicUpdateTime;

    public float TotalBattleTime { get; private set; }
    /// <summary>
    /// If the newest update said 100 and came at device time 50, then at device time 53 the battle
    /// time is 53 - 50 + 100 = 103, and of 600 seconds 497 remain.
    /// </summary>
    public float RemainBattleTime => TotalBattleTime - BattleTimeSinceStartup;

    /// <summary>
    /// An id that the catalogue lacks gives a placeholder, so callers get something to work with
    /// instead of null.
    /// </summary>
    public override ArtData GetArtData(int id) => mSkills.FindArt(id) ?? SkillCatalogue.PlaceholderArt(id, 0);

    public override T GetSkillData<T>(int id) => mSkills.FindSkill<T>(id) ?? SkillCatalogue.PlaceholderSkill<T>(id, "Test Skill");

    /// <typeparam name="T">The kind that <see cref="CurrentNetworkSequence"/> names.</typeparam>
    public T GetCurrentNetworkSequenceData<T>()
        where T : NetworkSequenceData, new() => (mNetworkSequenceData ?? throw NoSetUp).As<T>();

    /// <summary>Each part of an update counts only if it is newer than the last of its kind.</summary>
    public void UpdateDynamicData(Downlink_Battle_DynamicData dynamicData)
    {
        float time = dynamicData.Time;
        UpdateBasicDynamicData(time, dynamicData.BasicData);
        // Only the first record is read. The comparison is strict, so the same update coming twice
        // is applied once.
        if (dynamicData._DynamicLocalPlayerDataListCount > 0 && mLatestDynamicLocalPlayerDataTime < time)
        {
            UpdateDynamicLocalPlayerData(dynamicData.Get_DynamicLocalPlayerData(0));
            mLatestDynamicLocalPlayerDataTime = time;
        }
        if (dynamicData._NetworkSequenceDataListCount > 0 && mLatestNetworkSequenceDataTime < time)
        {
            UpdateNetworkSequence(
                time,
                (BattleNetworkSequence)dynamicData.NetworkSequence,
                dynamicData.Get_NetworkSequenceData(0)
            );
            mLatestNetworkSequenceDataTime = time;
        }
        // An update ends the wait even if its parts were too old to apply.
        IsWaitResume = false;
    }

    public void UpdateDynamicLocalPlayerData(DynamicLocalPlayerData data)
    {
        var own = OwnPlayer.GetComponent<GvgLocalPlayerComponent>();
        own.RecoveryItemNumber = data.RecoveryItemNumber;
        own.Bp = data.Bp;
        own.Tp = data.Tp;
        SetDrives(data);
        own.DeadRecoveryTime = data.DeadRecoveryTime;
        own.RestRecoveryTime = data.RestRecoveryTime;
        // Known logs an id it cannot find. Such a doll, or one without the component, is passed
        // over and the others still get their recast turns.
        foreach (var doll in data._DollDataList)
            Known(doll.CharacterId)?.FindComponent<SkillComponent_Doll_Gvg>()?.UpdateRecastTurn(doll);
    }

    public void UpdateNetworkSequence(float time, BattleNetworkSequence sequenceId, NetworkSequenceData sequenceData)
    {
        LastDynamicUpdateTime = time;
        InitializeNetworkSequence(time, sequenceId, sequenceData);
    }

    public void InitializeNetworkSequence(float time, BattleNetworkSequence sequenceId, NetworkSequenceData sequenceData)
    {
        // Stored first, so that the state and the subscribers called below already get the new
        // data from GetCurrentNetworkSequenceData.
        mNetworkSequenceData = sequenceData;
        CurrentNetworkSequence = sequenceId;
        (_StateMachine.CurrentState as IStateGvg)?.UpdateNetworkSequence(time, sequenceId, sequenceData);
        OnNetworkSequenceDataUpdatedCallback?.Invoke(time, sequenceId, sequenceData);
    }

    /// <summary>The character that a message names; an unknown one is logged.</summary>
    internal BattleCharacter? Known(int id)
    {
        var character = FindBattleCharacter((CharacterId)id);
        if (character == null)
            Skip($"news of the unknown character {id}");
        return character;
    }

    protected override void OnInitializeStaticData(object data)
    {
        // Until this has run, ConstantData and RandomSeed throw.
        mBattleInitialzeData = (Downlink_Battle_StaticInitializationData)data;
        ConstantData = mBattleInitialzeData.ConstantData;
        TotalBattleTime = ConstantData.BattleTimeInSeconds;
        mRandomSeed = NewRandomValue();
        mSkills.Add(
            ConstantData._ArtDataList,
            ConstantData._ActiveSkillDataList,
            ConstantData._BurstSkillDataList,
            ConstantData._PassiveSkillDataList,
            ConstantData._TacticsSkillDataList
        );
        LocalPlayerId = (CharacterId)mBattleInitialzeData.LocalPlayerCharacterId;
        // This only starts the load. FieldName is set when the scene has come.
        LoadField($"Fie_{ConstantData.FieldId:D4}");
        // Numbers the teams 0, 1 in the order of the server's list. TeamOf uses the id as a
        // position, so the two must stay equal.
        foreach (var team in mBattleInitialzeData._StaticTeamDataList)
            TeamList.Add(new Team_Gvg(TeamList.Count, team));
        // Stop unregisters this same method, which ends the callback with the battle.
        Timers.RegisterUpdate(OnBattleTimeChanged, EUpdateFrequency.Frequency_10);
    }

    protected override void OnInitializeDynamicData(object? data)
    {
        ArgumentNullException.ThrowIfNull(data);
        var start = (Downlink_Battle_DynamicInitializationData)data;
        foreach (var character in start.BasicData._DynamicCharacterDataList)
            Known(character._CharacterId)?.GetComponent<NetworkCharacterComponent>().InitializeDynamicData(start.Time, character);
        // BattleTimeSinceStartup is worked out from these two values together, so both are taken
        // at the same moment.
        LastDynamicUpdateTime = start.Time;
        LastUnscaledTime = App.Clock.Unscaled;
        UpdateDynamicLocalPlayerData(start._DynamicLocalPlayerData);
        LineUp();
        InitializeNetworkSequence(start.Time, (BattleNetworkSequence)start.NetworkSequence, start._NetworkSequenceData);
        // SetBallVisible throws while there is no field, so no state change may reach this handler
        // before the field is set up.
        OnStateTypeChangedCallback += type => SetBallVisible((type & ShowsBall) != 0);
    }

    private void UpdateBasicDynamicData(float time, BasicDynamicData data)
    {
        // Teams and characters get their records before the time check below, which guards only
        // the clock, the end of the core attack and the callback. A team id outside the list is
        // passed over.
        foreach (var team in data._DynamicTeamDataList)
            (TeamList.ElementAtOrDefault(team.TeamId) as Team_Gvg)?.UpdateTacticsInformation(
                team._ArtEffectDataList,
                team._ActiveTacticsDataList
            );
        foreach (var character in data._DynamicCharacterDataList)
            Known(character._CharacterId)?.GetComponent<NetworkCharacterComponent>().UpdateDynamicData(time, character);
        if (time <= LastDynamicUpdateTime)
            return;
        // An update without an entry leaves the earlier end time as it is.
        if (data.CoreAttackEndTimeListCount > 0)
            CoreAttackEndTime = data.GetCoreAttackEndTime(0);
        LastDynamicUpdateTime = time;
        LastUnscaledTime = App.Clock.Unscaled;
        OnLastDynamicUpdateTimeChangedCallback?.Invoke(time);
    }

    private void UpdateTeams(IEnumerable<DynamicTeamData> records)
    {
        foreach (var (team, record) in TeamList.Zip(records))
            ((Team_Gvg)team).UpdateDynamicData(record);
    }

    private void SetDrives(DynamicLocalPlayerData data)
    {
        var drives = OwnPlayer.GetComponent<GvgPlayerDriveComponent>();
        drives.SetLanes(data._DriveLane);
        drives.SetDrives(data._DriveData);
    }

    private void OnBattleTimeChanged() => OnBattleTimeChangedCallback?.Invoke(BattleTimeSinceStartup);
}
