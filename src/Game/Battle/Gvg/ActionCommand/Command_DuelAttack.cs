/*
 * Lets one doll strike back in a duel. The constructor settles who is hit and executes the combat
 * sequence, so the outcome is known before anything is seen. Run only stages that stored result:
 * it reserves the actors, sorts the damage into two displays, builds the scene and yields until it
 * is over.
 */
using Vantrel.Battle.ActionCommand;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg.ActionCommand;

/// <summary>The answer of a defending doll: computed when it is queued, applied when it has been shown.</summary>
public class Command_DuelAttack : GvgCommand<Command_DuelAttack.InitialData>
{
    private readonly CombatResultData_NormalAttack mResultData;

    public Command_DuelAttack(InitialData initialData)
        : base(initialData)
    {
        // A team that can protect puts its protecting character in the defender's place. Run
        // therefore reads the defender from the result and not from the initial data.
        var team = ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(initialData.Defender);
        var defender = team.CanProtect ? team.ProtectCharacter : initialData.Defender;
        var attack = new CombatProcessSequence_NormalAttack_GvgDuel(new(Attacker, defender, Battle.NewRandomValue()));
        mResultData = (CombatResultData_NormalAttack)attack.Execute();
    }

    public BattleCharacter Attacker => _InitialData.Attacker;
    public BattleCharacter AttackerOwnerOrSelf => Attacker.OwnerOrSelf;
    public BattleCharacter? AttackerOwnerOrNull => Attacker.OwnerOrNull;

    protected override IEnumerable<Func<bool>> Run()
    {
        var scripts = GvgScripts.DuelAttack;
        var defender = mResultData.Defender;
        var player = AttackerOwnerOrSelf;
        // Only registered here, not called, so the damage is still pending while the scene is
        // being built and played.
        OnLeaving(mResultData.Apply);
        Hold(defender);
        KeepPlace(Attacker);
        KeepPlace(Battle.GvgCamera);
        Act(Attacker);
        Act(player);

        var hit = new DamageResultData_NormalAttack(Attacker, defender, EBattleTriggerType.Normal);
        // Kept apart from the defender's hit because it is shown on the attacker, under a cast
        // entry of its own.
        var drained = new DamageResultData_Attacker(Attacker, Attacker, EBattleTriggerType.Empty);
        Array.ForEach(mResultData.DamageResultDataList, hit.Add);
        Array.ForEach(mResultData.AttackerDamageResultDataList, drained.Add);
        hit.AddParticleEffectAndSoundEffectForNormalAttack();

        // The attacker is cast twice, the second time under Type_Attacker | 1 to carry the drain.
        // The defender uses script 0 on Success and script 1 on any other result. The filter keeps
        // the defender himself from being hidden with the rest of his side.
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
