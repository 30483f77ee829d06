/*
 * Fits the shared chain of attacks to a quest battle. The base command gets a quest computation
 * and a factory from here; the factory passes each attack on to the doll's trigger component and
 * creates the returning state. That state supplies the default target and the enemy that fell to
 * the last attack.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>The player's chain in a quest battle.</summary>
public class Command_NormalAttack_List_Quest(Command_NormalAttack_List_Quest.InitialData initialData)
    : Command_NormalAttack_List(initialData)
{
    /// <summary>
    /// One factory serves all commands of this type, which works because it keeps no state:
    /// CreateReturn is given its owner.
    /// </summary>
    private static readonly AttackStateFactory_Quest sFactory = new();

    protected override CombatProcessSequence_Attack_List CreateCombatProcessSequence(
        CombatProcessSequence_Attack_List.Arguments arguments
    ) => new CombatProcessSequence_Attack_List_Quest(arguments);

    protected override AttackStateFactory GetAttackStateFactory() => sFactory;

    /// <inheritdoc/>
    public new class InitialData(List<NormalAttackInformation2> attackInformationList, DriveEffectCutinId driveEffectCutinId)
        : Command_NormalAttack_List.InitialData(attackInformationList, driveEffectCutinId)
    {
        public override Command Create() => new Command_NormalAttack_List_Quest(this);
    }

    private sealed class AttackStateFactory_Quest : AttackStateFactory
    {
        public override AttackState CreateReturn(Command_NormalAttack_List owner) => new AttackState_Return_Quest(owner);

        protected override void AttackTrigger(CombatResultData_Attack_List result, int attackOrder)
        {
            // The order is used as an index, so it has to lie within the results. An attacker
            // without the doll's trigger component is passed over.
            var attack = result.AttackResultDataList[attackOrder];
            attack
                .Attacker.FindComponent<NormalAttackTriggerComponent_Doll>()
                ?.Trigger(new NormalAttackTriggerComponent_Doll.Parameter(attack.Attacker, attack.BattleType));
        }
    }

    /// <summary>
    /// FindFallen looks at the last attack alone, and an empty list gives null. If the second of
    /// three attacks kills and the third hits another enemy that survives, nobody is found.
    /// </summary>
    private sealed class AttackState_Return_Quest(Command_NormalAttack_List owner) : AttackState_Return(owner)
    {
        protected override BattleCharacter? GetDefaultTarget() => Battle.OwnPlayer.GetComponent<TargetComponent>().Target;

        // A boss, and whoever has last words, falls later and closes in on itself.
        protected override BattleCharacter? FindFallen() =>
            ResultData.AttackResultDataList is [.., { Defender: BattleCharacter_Enemy { IsBoss: false } enemy }]
            && enemy.IsDead()
            && !enemy.GetComponent<StatusComponent>().HasInvokeOnDead
                ? enemy
                : null;
    }
}
