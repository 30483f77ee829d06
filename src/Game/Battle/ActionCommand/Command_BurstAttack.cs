/*
 * Takes a burst from the queue to the field in three steps. Queuing computes the outcome;
 * execution closes the input, may raise the game speed and hands the outcome to a cut scene
 * player; leaving undoes those changes and applies the outcome. The player's completion callback
 * links the last two steps, since it makes the command report itself finished.
 */
using GameEngine.SharedData;

namespace Vantrel.Battle.ActionCommand;

/// <summary>A doll's burst: computed when it is queued, applied when it has been shown.</summary>
public abstract class Command_BurstAttack(Command_BurstAttack.InitialData initialData)
    : ResultCommand<Command_BurstAttack.InitialData, CombatResultData_SkillBurst>(initialData)
{
    private BurstCutSceneScriptPlayer? mCutSceneScriptPlayer;
    /// <summary>
    /// The player's saved speed when the burst began, not the raised one. Above 1, it tells
    /// ResetPlaySpeed that there is a change to undo.
    /// </summary>
    private float mPlaySpeed;
    private bool mPrevCanUpdateWhenOffscreen;

    public BattleCharacter Attacker => _InitialData.Attacker;
    public BattleCharacter? Defender => _InitialData.Defender;

    /// <summary>Returns from the speed of the burst to the player's. He may have chosen another one meanwhile.</summary>
    public void ResetPlaySpeed()
    {
        // At 1 or below nothing was raised, so nothing is put back. If the saved speed was 2 at
        // the start and is 0 now, the larger of 0 and 1 gives 1.
        if (mPlaySpeed > 1)
            SetPlaySpeed(Math.Max(GetPlaySpeed(), 1));
    }

    protected virtual CombatProcessSequence_Burst CreateCombatProcessSequence(
        CombatProcessSequence_SkillBurst.Arguments arguments
    ) => new(arguments);

    /// <summary>Just before the scene.</summary>
    protected virtual void SetCharacterTransformInternal() { }

    /// <summary>At the scene's white-out.</summary>
    protected virtual void ResetCharacterTransformInternal() { }

    protected virtual void OnEnterExecuteInternal() { }

    protected virtual void OnExitExecuteInternal() { }

    protected override void OnEnterCommandList()
    {
        // Compute has to come first, because ResultData throws until it has run.
        Compute(CreateCombatProcessSequence(new(Attacker, Defender, _InitialData.Random, _InitialData.Skill)));
        ResultData.BeginBeingAttacked();
    }

    protected override void OnEnterExecute()
    {
        mPrevCanUpdateWhenOffscreen = Attacker.CanUpdateWhenOffscreen;
        Attacker.CanUpdateWhenOffscreen = true;
        OnEnterExecuteInternal();
        Attacker.HideWidget();
        Battle.PushCanAcceptInput(false);
        mPlaySpeed = GetPlaySpeed();
        if (mPlaySpeed > 1)
            SetPlaySpeed(BattleConfig.BurstPlayHighSpeedList[(int)Battle._BattleType]);
        mCutSceneScriptPlayer = new(
            new(_InitialData.Skill, ResultData, SetCharacterTransformInternal, ResetCharacterTransformInternal)
        );
        // Subscribed before Execute, which without a window runs the scene straight away instead
        // of loading weapons first.
        mCutSceneScriptPlayer.OnScriptCompletedCallback += OnScriptCompleted;
        mCutSceneScriptPlayer.Execute();
    }

    protected override void OnExitExecute()
    {
        // The player may still be waiting for its weapons. Once dropped, it destroys them on
        // arrival and does not start the scene.
        mCutSceneScriptPlayer?.Drop();
        Attacker.CanUpdateWhenOffscreen = mPrevCanUpdateWhenOffscreen;
        OnExitExecuteInternal();
        Attacker.RestoreWidget();
        Battle.PopCanAcceptInput();
        ResetPlaySpeed();
        ResultData.EndBeingAttacked();
        ResultData.Apply();
    }

    private void OnScriptCompleted()
    {
        // Without a scene of its own side, the burst ends on the field.
        if (ResultData.IsEffectToAttacker)
            LocalSide.AwaitNextAction();
        Complete();
    }

    private static float GetPlaySpeed()
    {
        int key = Battle._BattleType == EBattleType.Gvg ? SharedDataKey.DuelSpeed : SharedDataKey.QuestBatleSpeed;
        // A speed that was never saved reads as 0, and a missing manager gives 1. Neither is above
        // 1, so the burst then leaves the speed alone.
        return ServiceLocator.Get<SharedDataManager>()?.SaveData.Get(key, 0f) ?? 1;
    }

    private static void SetPlaySpeed(float playSpeed) =>
        ServiceLocator.Get<VirtualController>()?.GetVirtualController<SystemTrigger>()?.SetGlobalTimeScale(playSpeed);

    /// <summary>Who bursts, and at whom.</summary>
    public abstract class InitialData(BattleCharacter attacker, BattleCharacter? defender, Skill_Burst skill, RandomValue random)
        : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;
        public BattleCharacter? Defender => defender;
        public Skill_Burst Skill => skill;
        public RandomValue Random => random;
    }
}
