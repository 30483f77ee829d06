namespace Vantrel.Battle.Quest;

/// <summary>Tells a doll's status of each attack that she starts in a chain.</summary>
public class NormalAttackTriggerComponent_Doll(BattleCharacter character) : NormalAttackTriggerComponent(character)
{
    protected override void OnTriggered(TriggerParameter parameter) { }

    /// <summary>The doll that attacks, and the kind of her attack.</summary>
    public class Parameter(BattleCharacter target, EBattleTriggerType battleType) : TriggerParameter
    {
        public BattleCharacter Target => target;
        public EBattleTriggerType BattleType => battleType;
    }
}

/// <summary>Starts an enemy's normal attack.</summary>
public class NormalAttackTriggerComponent_Enemy(BattleCharacter character) : NormalAttackTriggerComponent(character)
{
    protected override void OnTriggered(TriggerParameter parameter)
    {
        var target = ((Parameter)parameter).Target;
        ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(target).BeingAttacked();
        QuestCommands.NormalAttack(_BattleCharacter, target);
    }

    /// <summary>Whom the enemy has chosen.</summary>
    public class Parameter(BattleCharacter target) : TriggerParameter
    {
        public BattleCharacter Target => target;
    }
}

/// <summary>Starts the chain of attacks that the player has planned.</summary>
public class NormalAttackTriggerComponent_Player(BattleCharacter character) : NormalAttackTriggerComponent(character)
{
    /// <summary>The last chain.</summary>
    public NormalAttackData? NormalAttackData { get; private set; }

    protected override void OnTriggered(TriggerParameter parameter)
    {
        NormalAttackData = ((Parameter)parameter).AttackData;
        var planned = NormalAttackData.InformationList;
        QuestCommands.Chain(planned.ConvertAll(NormalAttackInformation2.Of), DriveEffectCutinIdUtility.CreateId(planned));
    }

    /// <summary>The planned attacks.</summary>
    public class Parameter(NormalAttackData attackData) : TriggerParameter
    {
        public NormalAttackData AttackData => attackData;
    }
}
