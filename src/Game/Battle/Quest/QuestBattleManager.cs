using System.Diagnostics.CodeAnalysis;
using GameEngine.SharedData;
using Vantrel.Cutscene;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>A battle of the player's dolls against waves of enemies that the computer plays.</summary>
public partial class QuestBattleManager : BattleManager
{
    private static readonly PerGame<QuestBattleManager> sInstance = new();

    private QuestBattleInitializeData? mBattleInitialzeData;
    private RandomValue? mRandomSeed;
    private QuestMissionManager? mMissionManager;
    private Action<Action>? mTurnBeginCallbacks;
    private Action? mTurnEndCallbacks;

    public Action? OnBeginWaveCallback;
    public Action? OnEndWaveCallback;
    public Action<int>? OnChestCountChangedCallback;

    /// <summary>A battle that stands still; <see cref="CreateInstance"/> makes one that runs.</summary>
    public QuestBattleManager(QuestSurroundings? surroundings = null)
        : base(new BattleCharacterFactory_Quest(), (surroundings ??= new()).Models)
    {
        Instance = this;
        Surroundings = surroundings;
        PlayDamageEffect.OnPlayedDamageEffectCallback += DamageResultDataApplyer.Apply;
        PlayDamageEffect.OnPlayedDamageEffectCallback += StunnableComponent.OnDamageShown;
    }

    /// <summary>The kinds of enemies, by rank. An enemy's character id carries its kind.</summary>
    public enum EEnemyType
    {
        Normal,
        RareEnemy,
        Doll,
        VantrelUser,
        Boss,
        Number,
    }

    public static new QuestBattleManager Instance
    {
        get => sInstance.Value;
        private set => sInstance.Value = value;
    }

    /// <summary>Takes the commands of the side whose turn it is, and outside of a turn ignores them.</summary>
    public static ActionTrigger Commands => ServiceLocator.Require<VirtualController>().GetVirtualController<ActionTrigger>();

    public override string Tag => "Quest";
    public override EBattleType _BattleType => EBattleType.Quest;
    public override RandomValue RandomSeed => mRandomSeed ?? throw NoSetUp;
    public override int DelayUIInitializeFrame => 9;

    public QuestSurroundings Surroundings { get; }
    public QuestMissionManager MissionManager => mMissionManager ?? throw NoSetUp;
    public BattleCharacter_Camera_Quest QuestCamera =>
        CameraCharacter as BattleCharacter_Camera_Quest ?? throw new InvalidOperationException("The battle has no camera yet.");

    public List<BattleCharacter> Dolls => TeamList[ETeamId.Team0].CharacterList;

    /// <summary>Those of the current wave, also the fallen and the fled.</summary>
    public List<BattleCharacter> Enemies => TeamList[ETeamId.Team1].CharacterList;

    public string Title => SetUp.Title;
    public StoryId _StoryId => SetUp.StoryId;
    public int MusicCount => SetUp.MusicIdListCount;
    public int FieldId => SetUp.Get_Field(0).FieldId;
    public bool IsInside => SetUp.Get_Field(0).InsideFlag == 1;
    public int PlayerPositionPattern => SetUp.Get_PlayerData(0).PositionPatternId;
    public int EnemyPositionPattern => CurrentWaveData.Pattern;

    /// <summary>The current wave, counted from 0.</summary>
    public int WaveCount { get; set; }

    public int WaveMax => SetUp._WaveDataListCount;
    public bool IsLastWave => WaveCount + 1 == WaveMax;
    public WaveData CurrentWaveData => SetUp.Get_WaveData(WaveCount);

    /// <summary>The player phases so far, over all waves.</summary>
    public int Turn { get; set; }

    public int ContinueCount { get; set; }

    public int ChestCount
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            OnChestCountChangedCallback?.Invoke(value);
        }
    }

    private static InvalidOperationException NoSetUp => new("The battle has not read its set-up yet.");
    private QuestBattleInitializeData SetUp => mBattleInitialzeData ?? throw NoSetUp;
    private bool HasOwnMusic => IsLastWave && MusicCount > 1;
    private IEnumerable<string> FieldNames => mBattleInitialzeData?._FieldList.Select(entry => $"Fie_{entry.FieldId:D4}") ?? [];

    /// <summary>True until a character falls or flees.</summary>
    public static bool IsStanding(BattleCharacter character) => character.GetComponent<CharacterEnableComponent>().IsEnable;

    /// <summary>Starts the battle whose set-up has been handed to <see cref="SceneInitializationData"/>.</summary>
    public static QuestBattleManager CreateInstance(QuestSurroundings surroundings)
    {
        var battle = new QuestBattleManager(surroundings);
        GameManager.Instance.OnApplicationQuitCallback += battle.OnApplicationQuit;
        GameManager.Instance.ApplicationPauseAction += battle.OnApplicationPause_Android;
        battle.BeginToCollectParticle();
        battle._StateMachine.CurrentState = new State_InitializeSystem();
        return battle;
    }

    public string GetMusic(int index) => SetUp.GetMusicId(index);

    public QuestMissionData? GetMissionMasterData(int id) => MissionManager.MissionDataList.Find(mission => mission.Id == id);

    /// <summary>Shows another of the quest's fields; one that it does not have changes nothing.</summary>
    public void ChangeField(int index)
    {
        if (FieldNames.ElementAtOrDefault(index) is { } name)
            SetActiveField(name);
    }

    /// <summary>Brings the enemies of the current wave.</summary>
    public void InitializeWave() => InitializeWave([.. CurrentWaveData._StaticEnemyDataList]);

    public void DoEndWave() => OnEndWaveCallback?.Invoke();

    public void TurnIncrement() => Turn++;

    /// <summary>For the whole battle. The turn starts when the handler calls the action that it is given.</summary>
    public void RegisterTurnBeginCallback(Action<Action> handler) => mTurnBeginCallbacks += handler;

    /// <summary>For the end of the next phase only.</summary>
    public void RegisterTurnEndCallback(Action handler) => mTurnEndCallbacks += handler;

    /// <summary>The first enemy of the highest rank, unless all are normal ones.</summary>
    public bool HasSpecialEnemy([NotNullWhen(true)] out BattleCharacter_Enemy? special)
    {
        special = Enemies
            .Cast<BattleCharacter_Enemy>()
            .Where(enemy => enemy.EnemyType > EEnemyType.Normal)
            .MaxBy(enemy => enemy.EnemyType);
        return special != null;
    }

    public void RefreshBattleInformation() => (_StateMachine.CurrentState as State_PhaseLoop)?.Refresh();

    /// <summary>Puts the camera where it shows all enemies.</summary>
    public void MoveCameraToWait() => QuestCamera.ResetTransform();

    /// <summary>Where a character stands; in a battle without a scene, everyone at the same place.</summary>
    public (Vector3 Position, Quaternion Rotation) GetSpawnPoint(CharacterId characterId, FormationId formationId)
    {
        if (SpawnPointList == null)
            return (Vector3.Zero, Quaternion.Identity);
        int pattern = characterId.TeamId == ETeamId.Team0 ? PlayerPositionPattern : EnemyPositionPattern;
        return (
            SpawnPointList.GetSpawnPosition(characterId, formationId, pattern),
            SpawnPointList.GetSpawnRotation(characterId, formationId, pattern)
        );
    }

    public override TRS GetDefaultCharacterTRS(CharacterId characterId, FormationId formationId, int patternId)
    {
        var (position, rotation) = GetSpawnPoint(characterId, formationId);
        return new TRS
        {
            Position = position,
            Rotation = Rotations.ToEuler(rotation),
            Scale = Vector3.One,
        };
    }

    public override TRS GetDefaultCameraTRS()
    {
        var waiting = (SpawnPointList as QuestSpawnPointList)?._EnemySpawnPoint[EnemyPositionPattern].CameraTrs ?? new TRS();
        return new TRS
        {
            Position = waiting.Position,
            Rotation = waiting.Rotation,
            Scale = Vector3.One,
        };
    }

    protected override void OnInitializeSystem()
    {
        ServiceLocator.RegisterService(new PhaseProvider_Quest());
        TeamList = [new Team_Quest(ETeamId.Team0), new Team_Quest(ETeamId.Team1)];
        CanAcceptInput = true;
        ServiceLocator.RegisterService(new TargetFilter_Quest());
        ServiceLocator.RegisterService(new DuelTeamProvider_Quest());
    }

    protected override void OnInitializeStaticData(object data)
    {
        var setUp = (QuestBattleInitializeData)data;
        mBattleInitialzeData = setUp;
        mRandomSeed = NewRandomValue();
        mMissionManager = new QuestMissionManager([.. setUp.MissionReferenceList]);
        MapSkills(setUp);
        Surroundings.LoadFields(FieldNames);
        var player = setUp.Get_PlayerData(0);
        LocalPlayerId = (CharacterId)player._CharacterId;
        RequireTeam<Team_Quest>(ETeamId.Team0).InitlizePlayerTeam(player);
        if (Surroundings.KeepsSaves)
            QuestSaves.KeepSetUp(setUp);
        mSaveData._SystemData.StroyId = _StoryId;
        mSaveData._ResultData.WaveResultData = new BattleSaveData.WaveResult?[WaveMax];
        App.Services.CrashReports.Call("setExtra", "StoryId", _StoryId.ToString());
    }

    protected override BattleGui? OnCreateBattleGui() => Surroundings.CreateGui();

    private void InitializeWave(IReadOnlyList<StaticBattleCharacter_EnemyData> records)
    {
        var enemies = RequireTeam<Team_Quest>(ETeamId.Team1);
        enemies.InitializeEnemyTeamAsync(records);
        enemies.ResetProtectCharacter();
        var shared = ServiceLocator.Require<SharedDataManager>().RuntimeData;
        shared.Set(SharedDataKey.WaveCountEffectMax, WaveMax);
        shared.Set(SharedDataKey.WaveCountEffectCount, WaveCount + 1);
        OnBeginWaveCallback?.Invoke();
    }
}
