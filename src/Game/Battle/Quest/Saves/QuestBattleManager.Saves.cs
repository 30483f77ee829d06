/*
 * Copies the state of a running battle into mSaveData and writes it out, and rebuilds a battle
 * from a saved object handed over at initialization. OnInitializeDynamicData chooses the start:
 * Resume for an enabled snapshot of the same story, otherwise a fresh battle whose stored snapshot
 * is dropped. Resume restores the counters, the wave and then the party, while enemies get their
 * values one by one through OnCharacterCreatedCallback. Writing and dropping happen only where the
 * surroundings keep saves.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

// The snapshot at the start of each turn, and the way back from it.
public partial class QuestBattleManager
{
    private BattleSaveData mSaveData = new();

    /// <summary>True when the battle goes on from a snapshot.</summary>
    public bool IsResumed { get; private set; }

    /// <summary>What the server is told about a cleared battle.</summary>
    public Uplink_QuestResultDataGenerator GetResultData() => ResultSaveData.GetResultData(_StoryId, mSaveData);

    public void UpdateQuestSaveData()
    {
        if (!Surroundings.KeepsSaves)
            return;
        var skill = OwnPlayer.GetComponent<PlayerSkillComponent>();
        mSaveData._PlayerData = new() { UsageCount = skill.UsageCount, SkillGauge = skill.SkillGauge };
        mSaveData.ClearDollList();
        foreach (var (i, doll) in Dolls.Index())
            mSaveData._DollDataList[i] = BattleSaveData.DollData.Of(doll);
        // The loop fills only as many slots as there are enemies now, so entries of an earlier,
        // larger wave have to go first.
        mSaveData.ClearEnemyList();
        foreach (var (i, enemy) in Enemies.Index())
            mSaveData._EnemyDataList[i] = BattleSaveData.EnemyData.Of(enemy);
        var system = mSaveData._SystemData;
        system.TurnCount = Turn;
        system.WaveCount = WaveCount;
        system.ChestCount = ChestCount;
        system.ContinueCount = ContinueCount;
        system.MissionData = MissionManager.GenerateSaveData();
        // Until this is set, OnApplicationQuit writes nothing and OnInitializeDynamicData does not
        // resume from the object.
        mSaveData.IsEnable = true;
        mSaveData.Save();
    }

    public override void OnApplicationPause() { }

    public override void OnApplicationResume() { }

    /// <summary>
    /// Keeps also what the waves have brought since the turn was saved. Before the first turn there is nothing new.
    /// </summary>
    public override void OnApplicationQuit()
    {
        if (Surroundings.KeepsSaves && mSaveData.IsEnable)
            mSaveData.Save();
    }

    public void OnApplicationPause_Android(bool isPaused) => OnApplicationQuit();

    /// <summary>
    /// Once this has run, characters created later, such as those of the next wave, no longer
    /// receive saved values.
    /// </summary>
    public void OnDynamicDataInitialized() => OnCharacterCreatedCallback -= ApplyEnemyDynamicData;

    protected override void OnInitializeDynamicData(object? data)
    {
        if (data is BattleSaveData { IsEnable: true } saved && saved._SystemData.StroyId == _StoryId)
            Resume(saved);
        if (!Surroundings.KeepsSaves)
            return;
        if (!IsResumed)
            QuestSaves.DropSnapshot();
        // From here QuestEntry.CanResume is true, even before the first snapshot; resuming then
        // finds the set-up alone and starts the battle anew.
        QuestSaves.IsEnabled = true;
    }

    private void Resume(BattleSaveData saved)
    {
        // Comes first, because FindSaved reads mSaveData, and both the enemies' forms and their
        // values below depend on it.
        mSaveData = saved;
        IsResumed = true;
        var system = saved._SystemData;
        Turn = system.TurnCount;
        WaveCount = system.WaveCount;
        ChestCount = system.ChestCount;
        ContinueCount = system.ContinueCount;
        MissionManager.DynamicInitialize(system.MissionData);
        // Subscribed before the wave is set up, so that enemies created from then on are given
        // their saved values.
        OnCharacterCreatedCallback += ApplyEnemyDynamicData;
        InitializeWave([.. CurrentWaveData._StaticEnemyDataList.Select(SavedFormOf)]);
        ApplyPlayerSaveData();
        if (CurrentWaveData._StaticEnemyDataList.Any(IsUserBoss))
            ChangeField(1);
    }

    private static bool IsUserBoss(StaticBattleCharacter_EnemyData enemy) =>
        enemy.IsBoss != 0 && (EEnemyType)((CharacterId)enemy._CharacterId).CharacterType == EEnemyType.VantrelUser;

    /// <summary>
    /// Replays the saved changes of form in order: with Forms [A, B] it looks for A starting from
    /// the first form, then for B starting from A. An id that is not found leaves the form as it
    /// is, and an enemy without an entry keeps its first one.
    /// </summary>
    private StaticBattleCharacter_EnemyData SavedFormOf(StaticBattleCharacter_EnemyData first) =>
        (FindSaved(first._CharacterId)?.Forms ?? []).Aggregate(
            first,
            (form, enemyId) => Team_Quest.FindChangedForm(form, CurrentWaveData, enemyId) ?? form
        );

    private BattleSaveData.EnemyData? FindSaved(int characterId) =>
        Array.Find(mSaveData._EnemyDataList, saved => saved?.characterId == characterId);

    // The dolls' gauges fill the player's, so his comes last.
    private void ApplyPlayerSaveData()
    {
        foreach (var saved in mSaveData._DollDataList.OfType<BattleSaveData.DollData>())
            if (FindBattleCharacter((CharacterId)saved.characterId) is { } doll)
                saved.ApplyTo(doll);
        var player = mSaveData._PlayerData;
        OwnPlayer.GetComponent<PlayerSkillComponent>().ApplySaveData(player.UsageCount, player.SkillGauge);
    }

    private void ApplyEnemyDynamicData(BattleCharacter character)
    {
        if (character is not BattleCharacter_Enemy)
            return;
        FindSaved(character._CharacterId.Id)?.ApplyTo(character);
        // Follows the saved values, as IsStanding has to judge the restored enemy.
        character.EnableRenderers(IsStanding(character));
    }
}
