using Vantrel.Media;

namespace Vantrel.Battle.ActionCommand;

/// <summary>The player's own skill: computed when its turn comes, applied when it has been shown.</summary>
public abstract class Command_VantrelSkill(Command_VantrelSkill.InitialData initialData)
    : SceneCommand<Command_VantrelSkill.InitialData>(initialData)
{
    private CombatResultData_SkillBurst mResultData = null!;

    protected virtual CombatProcessSequence_PlayerSkill CreateCombatProcessSequence(
        CombatProcessSequence_SkillBurst.Arguments arguments
    ) => new(arguments);

    /// <summary>When the field is back.</summary>
    protected virtual void ResetCharacterTransform() { }

    protected override void OnEnterExecute()
    {
        var attacker = _InitialData.Attacker;
        var skill = _InitialData.Skill;
        mResultData = (CombatResultData_SkillBurst)
            CreateCombatProcessSequence(new(attacker, _InitialData.Target, _InitialData.Random, skill)).Execute();
        Battle.PushCanAcceptInput(false);
        mResultData.BeginBeingAttacked();
        new VantrelSkillCutScenePlayer(mResultData, ResetCharacterTransform)
        {
            OnScriptCompletedCallback = OnScriptCompleted,
        }.Play();
    }

    protected override void OnExitExecute()
    {
        Battle.PopCanAcceptInput();
        mResultData.EndBeingAttacked();
        mResultData.Apply();
    }

    private void OnScriptCompleted()
    {
        _InitialData.Attacker._Animator?.SetTrigger(AnimatorKey.WaitTrigger);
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
