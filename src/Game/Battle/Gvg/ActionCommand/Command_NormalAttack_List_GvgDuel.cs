/*
 * Runs a chain of normal attacks with the dolls of the current duel. The base command drives the
 * chain, while the overrides here supply the duel's combat sequence, its attacking dolls and a
 * factory for the attack states. That factory fires each attacker's trigger with duel parameters
 * and ends the chain with a return state whose default target is the local side's current aim.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Gvg.ActionCommand;

/// <summary>The player's chain in a duel. Nobody falls before its end.</summary>
public class Command_NormalAttack_List_GvgDuel(Command_NormalAttack_List_GvgDuel.InitialData initialData)
    : Command_NormalAttack_List(initialData)
{
    /// <summary>
    /// One instance serves all commands, since it has no fields and gets the owning command with
    /// each call.
    /// </summary>
    private static readonly AttackStateFactory_GvgDuel sFactory = new();

    /// <summary>
    /// Read once at construction, so entering and leaving work on the same duel even if CurrentDuel
    /// changes in between.
    /// </summary>
    private readonly DuelBeginInfo mDuel = GvgBattleManager.CurrentDuel;

    protected override CombatProcessSequence_Attack_List CreateCombatProcessSequence(
        CombatProcessSequence_Attack_List.Arguments arguments
    ) => new CombatProcessSequence_Attack_List_GvgDuel(arguments);

    protected override AttackStateFactory GetAttackStateFactory() => sFactory;

    protected override List<BattleCharacter> GetDollList() => mDuel.AttackerDollList;

    protected override void OnEnterExecute()
    {
        // Begun before the base enters and ended after the base has left, so the base's whole
        // execution lies between the two calls. Keep them paired and over the same list.
        mDuel.DefenderDollList.ForEach(Staging.BeginBeingAttacked);
        base.OnEnterExecute();
    }

    protected override void OnExitExecute()
    {
        base.OnExitExecute();
        mDuel.DefenderDollList.ForEach(Staging.EndBeingAttacked);
    }

    /// <inheritdoc/>
    public new class InitialData(List<NormalAttackInformation2> attackInformationList, DriveEffectCutinId driveEffectCutinId)
        : Command_NormalAttack_List.InitialData(attackInformationList, driveEffectCutinId)
    {
        public override Command Create() => new Command_NormalAttack_List_GvgDuel(this);
    }

    private sealed class AttackStateFactory_GvgDuel : AttackStateFactory
    {
        public override AttackState CreateReturn(Command_NormalAttack_List owner) => new AttackState_Return_GvgDuel(owner);

        protected override void AttackTrigger(CombatResultData_Attack_List result, int attackOrder)
        {
            // The order is an index into the result list: 0 takes the first attack, with its own
            // attacker and battle type.
            var attack = result.AttackResultDataList[attackOrder];
            attack
                .Attacker.GetComponent<NormalAttackTriggerComponent>()
                .Trigger(new NormalAttackTriggerComponent_Doll_Gvg.Parameter(attack.Attacker, attack.BattleType));
        }
    }

    private sealed class AttackState_Return_GvgDuel(Command_NormalAttack_List owner) : AttackState_Return(owner)
    {
        protected override BattleCharacter? GetDefaultTarget() => LocalSide.Aim.Target;
    }
}
