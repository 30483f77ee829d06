/*
 * Computes, shows and applies a player's skill within its own turn of execution. Entering prepares
 * the outcome and starts the cut scene, whose callback completes the command; leaving then reopens
 * the input and applies the outcome.
 */
using Vantrel.Media;

namespace Vantrel.Battle.ActionCommand;

/// <summary>The player's own skill: computed when its turn comes, applied when it has been shown.</summary>
public abstract class Command_VantrelSkill(Command_VantrelSkill.InitialData initialData)
    : ResultCommand<Command_VantrelSkill.InitialData, CombatResultData_SkillBurst>(initialData)
{
    protected virtual CombatProcessSequence_PlayerSkill CreateCombatProcessSequence(
        CombatProcessSequence_SkillBurst.Arguments arguments
    ) => new(arguments);

    /// <summary>When the field is back.</summary>
    protected virtual void ResetCharacterTransform() { }

    protected override void OnEnterExecute()
    {
        // Computed here and not on queuing, so the skill reckons with what earlier commands have
        // applied by now. It must precede the uses of ResultData below, which throws while empty.
        Compute(
            CreateCombatProcessSequence(new(_InitialData.Attacker, _InitialData.Target, _InitialData.Random, _InitialData.Skill))
        );
        Battle.PushCanAcceptInput(false);
        ResultData.BeginBeingAttacked();
        new VantrelSkillCutScenePlayer(ResultData, ResetCharacterTransform)
        {
            OnScriptCompletedCallback = OnScriptCompleted,
        }.Play();
    }

    /// <summary>
    /// Undoes the push and the begin of OnEnterExecute, one for one, before the outcome is applied.
    /// </summary>
    protected override void OnExitExecute()
    {
        Battle.PopCanAcceptInput();
        ResultData.EndBeingAttacked();
        ResultData.Apply();
    }

    private void OnScriptCompleted()
    {
        _InitialData.Attacker._Animator?.SetTrigger(AnimatorKey.WaitTrigger);
        LocalSide.AwaitNextAction();
        // Until this call OnUpdateExcute returns false, which keeps the command running.
        Complete();
    }

    /// <summary>The player and the skill.</summary>
    public abstract class InitialData(BattleCharacter attacker, BattleCharacter? target, Skill_Player skill, RandomValue random)
        : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;
        public BattleCharacter? Target => target;
        public Skill_Player Skill => skill;
        public RandomValue Random => random;
    }
}
