/*
 * Rotates the attack among the dolls in SlaveList. Each triggered normal attack moves the index on
 * by one and announces the new attacker, while GetNextAttacker looks ahead without moving it.
 */
namespace Vantrel.Battle;

/// <summary>Knows which of the local player's dolls attacks next: they take turns.</summary>
public class LocalPlayerComponent : BattleCharacterComponent, INullComponent
{
    private int mCurrentAttackerIndex;

    public Action<AttackableComponent>? OnAttackerChangedCallback;

    public LocalPlayerComponent(BattleCharacter character)
        : base(character)
    {
        // IsNull is read during construction; this works for LocalPlayerNull because its override
        // returns a constant.
        if (!IsNull)
            GetComponent<NormalAttackTriggerComponent>().OnTriggeredCallback += _ => MoveToNextAttacker();
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new LocalPlayerNull(character);

    /// <param name="offset">0 for the current attacker, 1 for the one after it.</param>
    public AttackableComponent GetNextAttacker(int offset) =>
        _BattleCharacter
            .SlaveList[(mCurrentAttackerIndex + offset) % _BattleCharacter.SlaveList.Count]
            .GetComponent<AttackableComponent>();

    public void MoveToNextAttacker()
    {
        // With three dolls, index 2 goes to (2 + 1) % 3 = 0. An empty list would throw a
        // DivideByZeroException.
        mCurrentAttackerIndex = (mCurrentAttackerIndex + 1) % _BattleCharacter.SlaveList.Count;
        OnAttackerChangedCallback?.Invoke(GetNextAttacker(0));
    }

    private sealed class LocalPlayerNull(BattleCharacter character) : LocalPlayerComponent(character)
    {
        public override bool IsNull => true;
    }
}
