using System.Collections;
using Vantrel.Battle.ActionCommand;
using Vantrel.Cutscene;
using Vantrel.Records;
using static Vantrel.Battle.Quest.BattleSaveData;

namespace Vantrel.Battle.Quest;

// How waves and battles end: results and chests, continuing, retiring and the teardown.
public partial class QuestBattleManager
{
    private const int NoTreasure = -1;

    public bool IsRetired { get; private set; }

    /// <summary>Tears the battle down and waits until its fields are gone.</summary>
    public static IEnumerator DestroyInstance()
    {
        if (Instance is not { } battle)
            yield break;
        battle.Stop();
        while (battle.Surroundings.IsLoading)
            yield return null;
        battle.Dispose();
        yield return battle.Surroundings.Close(battle.FieldNames);
    }

    /// <summary>Notes what has become of each enemy of the current wave.</summary>
    public void CalculateQuestResult() => mSaveData._ResultData.WaveResultData[WaveCount] = ResultOfWave();

    /// <summary>The chest that an enemy's draw picks from its table; -1 for none.</summary>
    public int GetTreasureType(int dropId, float dropValue) =>
        SetUp
            ._DropData._DropTableList.FirstOrDefault(table => table.DropId == dropId)
            ?._DropItemList.FirstOrDefault(item => item.Probability >= dropValue)
            ?.TreasureType
        ?? NoTreasure;

    public void ProcessBattleClear() => mSaveData._SystemData.MissionData = MissionManager.ProcessBattleClear();

    /// <summary>The continue: all dolls stand up with full HP, and the other side's phase begins.</summary>
    public void Revive()
    {
        ContinueCount++;
        foreach (var doll in Dolls.Select(doll => doll.GetComponent<DamageableComponent>()))
            doll.Hp = doll.MaxHp;
        var timers = ServiceLocator.Require<TimerManager>();
        timers.RegisterOneTick(() =>
        {
            PhaseProvider_Quest.Instance.EndFlipPhase();
            PhaseProvider_Quest.Instance.BeginFlipPhase();
            timers.RegisterOneTick(() => _StateMachine.CurrentState = new State_PhaseLoop());
        });
    }

    /// <summary>Gives the battle up. The server is told nothing.</summary>
    public void Retire()
    {
        if (IsRetired)
            return;
        IsRetired = true;
        if (Surroundings.KeepsSaves)
            QuestSaves.IsEnabled = false;
        Stop();
        Surroundings.Leave();
    }

    public override void Dispose()
    {
        GameManager.Instance.OnApplicationQuitCallback -= OnApplicationQuit;
        GameManager.Instance.ApplicationPauseAction -= OnApplicationPause_Android;
        PlayDamageEffect.OnPlayedDamageEffectCallback -= StunnableComponent.OnDamageShown;
        PlayDamageEffect.OnPlayedDamageEffectCallback -= DamageResultDataApplyer.Apply;
        Stop();
        DisableBackKey();
        ServiceLocator.UnregisterService<BattleGui>();
        mMissionManager?.Destroy();
        // The camera may hang on a character and must not go with it.
        CameraCharacter?.transform?.SetParent(null);
        foreach (var character in Everybody())
            DestroyBattleCharacter(character);
        base.Dispose();
        GameManager.Instance.ResetMainCamera();
        ServiceLocator.UnregisterService<PhaseProviderBase>();
        ServiceLocator.UnregisterService<TargetFilterBase>();
        ServiceLocator.UnregisterService<DuelTeamProviderBase>();
        sInstance.Reset();
        ResetInstance();
    }

    public void Debug_DoMaxBurstPoint() =>
        Dolls.ForEach(doll => doll.GetComponent<BurstPointComponent>().Debug_SetBurstPointToMax());

    public void Debug_DoMaxSkillPoint()
    {
        foreach (var skills in Dolls.Select(doll => doll.GetComponent<SkillComponent_Doll>()))
        {
            skills.Debug_ClearRecastTurn();
            skills.OnRecastTurnChangedCallback?.Invoke(skills);
        }
    }

    public void Debug_DoClearCurrentWave() =>
        Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Debug_ForceKillCharacter());

    public void Debug_ClearCrrentWave() => Debug_DoClearCurrentWave();

    /// <summary>Wins at once; the enemies of the waves that were still to come count as fallen.</summary>
    public void Debug_ClearBattle()
    {
        QuestCamera.ForceChangeState(EQuestCameraState.IdleOff);
        Debug_DoClearCurrentWave();
        CalculateQuestResult();
        while (!IsLastWave)
        {
            WaveCount++;
            var result = ResultOfWave();
            foreach (var enemy in result.StaticEnemyResult)
                enemy._Status = EEnemyStatus.Dead;
            mSaveData._ResultData.WaveResultData[WaveCount] = result;
        }
        _StateMachine.CurrentState = new State_BattleClear();
    }

    private BattleSaveData.WaveResult ResultOfWave() =>
        new()
        {
            StaticEnemyResult = [.. CurrentWaveData._StaticEnemyDataList.Select(ResultOf)],
            ExtraEnemyResult = [.. CurrentWaveData.ExtraEnemyDataList.Select(ResultOf)],
        };

    // An enemy that has turned into another counts as alive; its fate is that of its new form.
    private BattleSaveData.SingleResultData ResultOf(StaticBattleCharacter_EnemyData record) =>
        new()
        {
            _CharacterId = record._CharacterId,
            ProtoTypeId = record.EnemyId,
            _Status =
                FindBattleCharacter<BattleCharacter_Enemy>((CharacterId)record._CharacterId) is { } enemy
                && enemy.EnemyId == record.EnemyId
                    ? enemy.GetComponent<EscapeableComponent>().IsEscaped
                        ? EEnemyStatus.Escaped
                        : EEnemyStatus.Dead
                    : EEnemyStatus.Alive,
        };

    // Scenes that are cut short still report their end and may queue more, so the states go first and the commands last.
    private void Stop()
    {
        _StateMachine.CurrentState = new EmptyState();
        Manager.Instance?.ForceClear();
        ServiceLocator.Get<ActionCommandManager>()?.ForceClearCommand();
        Manager.Instance?.ForceClear();
        ServiceLocator.Require<TimerManager>().ClearOneTick();
    }

    /// <summary>The last comer first, and also those whose models are still on their way.</summary>
    private List<BattleCharacter> Everybody() =>
        [.. CharacterList.Union(TeamList.SelectMany(team => team.CharacterList)).Reverse()];
}
