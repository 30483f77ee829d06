namespace Vantrel.Battle.ActionCommand;

/// <summary>A skill of a doll or an enemy: computed when it is queued, applied when it has been shown.</summary>
public abstract class Command_SkillAttack(Command_SkillAttack.InitialData initialData)
    : ResultCommand<Command_SkillAttack.InitialData, CombatResultData_SkillBurst>(initialData)
{
    public BattleCharacter Attacker => _InitialData.Attacker;
    public BattleCharacter? Defender => _InitialData.Defender;

    /// <summary>True when the skill is dealt with and needs no scene. Whoever says so has closed the input.</summary>
    protected virtual bool OnEnterExecuteInternal() => false;

    protected virtual CombatProcessSequence_ActiveSkill CreateCombatProcessSequence(
        CombatProcessSequence_SkillBurst.Arguments arguments
    ) => new(arguments);

    protected abstract SkillCutSceneScriptPlayer CreateAvatar();

    protected virtual void OnScriptCompletedInternal() { }

    protected override void OnEnterCommandList()
    {
        Compute(CreateCombatProcessSequence(new(Attacker, Defender, _InitialData.Random, _InitialData.Skill)));
        ResultData.BeginBeingAttacked();
    }

    protected override void OnEnterExecute()
    {
        if (_InitialData.Skill.MessageId != 0)
            BattleEvents.Post(new MiniWindowMessageEvent(Attacker, [_InitialData.Skill.MessageId]));
        if (OnEnterExecuteInternal())
        {
            Complete();
            return;
        }
        Battle.PushCanAcceptInput(false);
        var player = CreateAvatar();
        // Auto play may use three in a row, of which one is enough to see in full.
        player.IsShort = CountInTurn() > 1 && Battle.IsLocalPlayerAutoEnabled;
        player.OnScriptCompletedCallback += OnScriptCompleted;
        player.Execute();
    }

    protected override void OnExitExecute()
    {
        Battle.PopCanAcceptInput();
        ResultData.EndBeingAttacked();
        ResultData.Apply();
    }

    private int CountInTurn() =>
        Attacker.Owner == Battle.LocalPlayer ? ++ServiceLocator.Require<PhaseProviderBase>().CurrentPhase.ShownSkillCount : 0;

    private void OnScriptCompleted()
    {
        OnScriptCompletedInternal();
        LocalSide.AwaitNextAction();
        Complete();
    }

    /// <summary>Who uses which skill, and on whom.</summary>
    public abstract class InitialData(BattleCharacter attacker, BattleCharacter? defender, Skill_Active skill, RandomValue random)
        : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;
        public BattleCharacter? Defender => defender;
        public Skill_Active Skill => skill;
        public RandomValue Random => random;
    }
}
