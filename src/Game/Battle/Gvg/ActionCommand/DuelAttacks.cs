/*
 * Contains three commands for the attacks of a duel: the scene in which the first doll gets ready,
 * the player's chain of attacks, and the single blow with which a defending doll answers. The
 * first two fill in steps of general battle commands and leave the flow to their bases. The answer
 * writes its own flow in Run, from a result that its constructor has already computed. Each nested
 * InitialData carries the characters or attacks and creates its command through Create.
 */
using Vantrel.Battle.ActionCommand;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg.ActionCommand;

/// <summary>The doll of the first drive gets ready while the player picks the others.</summary>
public class Command_PrepareAttack_Gvg(Command_PrepareAttack_Gvg.InitialData initialData) : Command_PrepareAttack(initialData)
{
    private readonly BattleCharacter mAttackerMinion = initialData.AttackerMinion;

    protected override void RunCutSceneScript()
    {
        // The defender can be taken as present, because InitialData accepts only a non-null one
        // and passes it to its base.
        var (script, player, target) = (GvgScripts.FirstDriveActors[0], _InitialData.Attacker, _InitialData.Defender!);
        // What Play returns is stored on the player's component, and Complete is called back
        // through Play. A target without an owner is cast in both defender roles, since
        // OwnerOrSelf then gives the target itself.
        player.GetComponent<CutSceneProcessComponent>().PlayerCutSceneProcess = new BattleScene(GvgScripts.FirstDriveSelect[0])
            .Cast(Type_AttackerOwner, script, player)
            .Cast(Type_Attacker, script, mAttackerMinion)
            .Cast(Type_Defender, script, target)
            .Cast(Type_DefenderSlave, script, target.OwnerOrSelf)
            .CastCamera(script)
            .Play(Complete);
    }

    /// <summary>The player, the doll that was picked first, and the target.</summary>
    public new class InitialData(BattleCharacter attacker, BattleCharacter attackerMinion, BattleCharacter defender)
        : Command_PrepareAttack.InitialData(attacker, defender)
    {
        public BattleCharacter AttackerMinion => attackerMinion;

        public override Command Create() => new Command_PrepareAttack_Gvg(this);
    }
}

/// <summary>The player's chain in a duel. Nobody falls before its end.</summary>
public class Command_NormalAttack_List_GvgDuel(Command_NormalAttack_List_GvgDuel.InitialData initialData)
    : Command_NormalAttack_List(initialData)
{
    /// <summary>
    /// Shared by all chains: it has no fields, and the owning command arrives as an argument.
    /// </summary>
    private static readonly AttackStateFactory_GvgDuel mFactory = new();

    /// <summary>
    /// Taken at construction, so the duel's begin info must be set before this command is created.
    /// The same object then serves the doll list and both staging steps.
    /// </summary>
    private readonly DuelBeginInfo mDuel = DuelData.DuelBeginInfo!;

    protected override CombatProcessSequence_Attack_List CreateCombatProcessSequence(
        CombatProcessSequence_Attack_List.Arguments arguments
    ) => new CombatProcessSequence_Attack_List_GvgDuel(arguments);

    protected override AttackStateFactory GetAttackStateFactory() => mFactory;

    protected override List<BattleCharacter> GetDollList() => mDuel.AttackerDollList;

    protected override void OnEnterExecute()
    {
        // The defenders are marked as under attack before the base starts, so the first attack
        // already finds them in that state.
        mDuel.DefenderDollList.ForEach(Staging.BeginBeingAttacked);
        base.OnEnterExecute();
    }

    protected override void OnExitExecute()
    {
        // The base leaves first, and only then are the defenders released. The reverse order would
        // end their staging while the base is still finishing the chain.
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
        /// <summary>
        /// The first, second and third attack have states of their own, but all three receive the
        /// same AttackTrigger, so a change there reaches every blow of the chain.
        /// </summary>
        public override AttackState CreateFirstAttack(Command_NormalAttack_List owner) =>
            new AttackState_FirstAttack(owner, AttackTrigger);

        public override AttackState CreateSecondAttack(Command_NormalAttack_List owner, int count) =>
            new AttackState_SecondAttack(owner, count, AttackTrigger);

        public override AttackState CreateThirdAttack(Command_NormalAttack_List owner, int count) =>
            new AttackState_ThirdAttack(owner, count, AttackTrigger);

        public override AttackState CreateReturn(Command_NormalAttack_List owner) => new AttackState_Return_GvgDuel(owner);

        /// <summary>
        /// Called by the attack states with the chain's result and an index into it. Index 1, for
        /// example, triggers the attacker of the second entry with that entry's battle type.
        /// </summary>
        private static void AttackTrigger(CombatResultData_Attack_List result, int attackOrder)
        {
            var attack = result.AttackResultDataList[attackOrder];
            attack
                .Attacker.GetComponent<NormalAttackTriggerComponent>()
                .Trigger(new NormalAttackTriggerComponent_Doll_Gvg.Parameter(attack.Attacker, attack.BattleType));
        }
    }

    private sealed class AttackState_Return_GvgDuel(Command_NormalAttack_List owner) : AttackState_Return(owner)
    {
        /// <summary>
        /// Reads the aim when asked, not when the chain was queued, so a target changed during the
        /// chain is respected. It can be null.
        /// </summary>
        protected override BattleCharacter? GetDefaultTarget() => LocalSide.Aim.Target;
    }
}

/// <summary>The answer of a defending doll: computed when it is queued, applied when it has been shown.</summary>
public class Command_DuelAttack : GvgCommand<Command_DuelAttack.InitialData>
{
    private readonly CombatResultData_NormalAttack mResultData;

    /// <summary>
    /// Executes the combat sequence at once with a fresh random value. Showing the command later
    /// draws nothing new, so what is seen and what is applied come from one result.
    /// </summary>
    public Command_DuelAttack(InitialData initialData)
        : base(initialData)
    {
        var team = ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(initialData.Defender);
        // CanProtect is the condition under which ProtectCharacter may be used. Otherwise the doll
        // named in the initial data takes the blow.
        var defender = team.CanProtect ? team.ProtectCharacter! : initialData.Defender;
        var attack = new CombatProcessSequence_NormalAttack_GvgDuel(new(Attacker, defender, Battle.NewRandomValue()));
        mResultData = (CombatResultData_NormalAttack)attack.Execute();
    }

    public BattleCharacter Attacker => _InitialData.Attacker;

    protected override IEnumerable<Func<bool>> Run()
    {
        var (scripts, defender, player) = (GvgScripts.DuelAttack, mResultData.Defender, Attacker.OwnerOrSelf);
        // Hands Apply over for the time of leaving. Calling it here would change the characters
        // before the blow is seen.
        OnLeaving(mResultData.Apply);
        Hold(defender);
        KeepPlace(Attacker);
        KeepPlace(Battle.GvgCamera);
        Act(Attacker);
        Act(player);

        // Two displays are filled from the two lists of the result: what the defender suffers, and
        // what the attacker's own side of the result contains.
        var hit = new DamageResultData_NormalAttack(Attacker, defender, EBattleTriggerType.Normal);
        var drained = new DamageResultData_Attacker(Attacker, Attacker, EBattleTriggerType.Empty);
        Array.ForEach(mResultData.DamageResultDataList, hit.Add);
        Array.ForEach(mResultData.AttackerDamageResultDataList, drained.Add);
        hit.AddParticleEffectAndSoundEffectForNormalAttack();

        // Casting the attacker a second time under Type_Attacker | 1 gives the drain its own entry
        // beside the attack. Script 0 shows the defender of a Success, script 1 that of any other
        // result. Others on the defender's side are hidden, and he is filtered out because he may
        // be the protector and must be seen.
        var scene = scripts
            .Filmed()
            .Cast(Type_AttackerOwner, scripts[0], player)
            .Cast(Type_Attacker, scripts[0], Attacker)
            .Cast(Type_Attacker | 1, scripts[1], Attacker)
            .Shows(Type_Attacker | 1, [drained])
            .Cast(Type_Defender, scripts[mResultData.ResultType == EAttackResultType.Success ? 0 : 1], defender)
            .Shows(Type_Defender, [hit])
            .Hides(Bystanders.SideOf(defender.TeamId).Where(other => other != defender));
        yield return Play(scene, [player]);
    }

    /// <inheritdoc/>
    public class InitialData(BattleCharacter attacker, BattleCharacter defender) : PairData(attacker, defender)
    {
        public override Command Create() => new Command_DuelAttack(this);
    }
}
