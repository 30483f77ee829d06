using Vantrel.Cutscene;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>A battle of the player's dolls against waves of enemies that the computer plays.</summary>
public partial class QuestBattleManager : BattleManager
{
    private static readonly PerGame<QuestBattleManager> sInstance = new();

    private QuestBattleInitializeData mBattleInitialzeData = null!;

    public Action? OnBeginWaveCallback;

    public QuestBattleManager() : base(new BattleCharacterFactory_Quest())
    {
        Instance = this;
        RandomSeed = RandomValue.Create(RulesRandom.Int(0, int.MaxValue));
        PlayDamageEffect.OnPlayedDamageEffectCallback += DamageResultDataApplyer.Apply;
    }

    public static new QuestBattleManager Instance
    {
        get => sInstance.Value;
        private set => sInstance.Value = value;
    }

    public override string Tag => "Quest";
    public override EBattleType _BattleType => EBattleType.Quest;
    public override RandomValue RandomSeed { get; }
    public override int DelayUIInitializeFrame => 9;

    public int WaveCount { get; set; }
    public int WaveMax => mBattleInitialzeData._WaveDataListCount;
    public WaveData CurrentWaveData => mBattleInitialzeData.Get_WaveData(WaveCount);
    public int PlayerPositionPattern => mBattleInitialzeData.Get_PlayerData(0).PositionPatternId;
    public int EnemyPositionPattern => CurrentWaveData.Pattern;

    /// <summary>Brings the enemies of the current wave.</summary>
    public void InitializeWave()
    {
        var enemies = GetTeam<Team_Quest>(ETeamId.Team1)!;
        enemies.InitializeEnemyTeamAsync(CurrentWaveData);
        enemies.ResetProtectCharacter();
        OnBeginWaveCallback?.Invoke();
    }

    /// <summary>Where a character stands; in a battle without a scene, everyone at the same place.</summary>
    public (Vector3 Position, Quaternion Rotation) GetSpawnPoint(CharacterId characterId, FormationId formationId)
    {
        if (SpawnPointList == null) return (Vector3.Zero, Quaternion.Identity);
        int pattern = characterId.TeamId == ETeamId.Team0 ? PlayerPositionPattern : EnemyPositionPattern;
        return (SpawnPointList.GetSpawnPosition(characterId, formationId, pattern), SpawnPointList.GetSpawnRotation(characterId, formationId, pattern));
    }

    public override TRS GetDefaultCharacterTRS(CharacterId characterId, FormationId formationId, int patternId)
    {
        var (position, rotation) = GetSpawnPoint(characterId, formationId);
        return new TRS { Position = position, Rotation = Rotations.ToEuler(rotation), Scale = Vector3.One };
    }

    public override TRS GetDefaultCameraTRS() => new() { Scale = Vector3.One };

    public override void OnApplicationPause() { }
    public override void OnApplicationResume() { }
    public override void OnApplicationQuit() { }

    public override void Dispose()
    {
        PlayDamageEffect.OnPlayedDamageEffectCallback -= DamageResultDataApplyer.Apply;
        // The camera may hang on a character and must not go with it.
        CameraCharacter?.transform?.SetParent(null);
        for (int i = CharacterList.Count - 1; i >= 0; i--) DestroyBattleCharacter(CharacterList[i]);
        base.Dispose();
        ServiceLocator.UnregisterService<PhaseProviderBase>();
        ServiceLocator.UnregisterService<TargetFilterBase>();
        ServiceLocator.UnregisterService<DuelTeamProviderBase>();
        Instance = null!;
        BattleManager.Instance = null!;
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
        mBattleInitialzeData = (QuestBattleInitializeData)data;
        MapSkills(mBattleInitialzeData);
        var player = mBattleInitialzeData.Get_PlayerData(0);
        LocalPlayerId = (CharacterId)player._CharacterId;
        GetTeam<Team_Quest>(ETeamId.Team0)!.InitlizePlayerTeam(player);
    }

    protected override void OnInitializeDynamicData(object? data) { }
}
