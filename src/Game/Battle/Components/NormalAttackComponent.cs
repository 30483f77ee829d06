namespace Vantrel.Battle;

/// <summary>How a character's normal attack is made up.</summary>
public class NormalAttackComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    public virtual int AttackCount => 1;
    public virtual int HitCount => 1;

    /// <summary>Names the scripts in which others take such an attack.</summary>
    public int HitPatternId => 10 * AttackCount + HitCount;

    public static BattleCharacterComponent Null(BattleCharacter character) => new PrivateNull(character);

    private sealed class PrivateNull(BattleCharacter character) : NormalAttackComponent(character)
    {
        public override bool IsNull => true;
    }
}

/// <summary>Starts a character's normal attack.</summary>
public abstract class NormalAttackTriggerComponent(BattleCharacter character)
    : BattleCharacterComponent(character),
        INullComponent
{
    public Action<NormalAttackTriggerComponent>? OnTriggeredCallback;

    public static BattleCharacterComponent Null(BattleCharacter character) => new PrivateNull(character);

    public void Trigger(TriggerParameter parameter)
    {
        OnTriggered(parameter);
        OnTriggeredCallback?.Invoke(this);
    }

    protected abstract void OnTriggered(TriggerParameter parameter);

    /// <summary>What the attack needs to know; each kind of character has its own.</summary>
    public class TriggerParameter;

    private sealed class PrivateNull(BattleCharacter character) : NormalAttackTriggerComponent(character)
    {
        public override bool IsNull => true;

        protected override void OnTriggered(TriggerParameter parameter) { }
    }
}
