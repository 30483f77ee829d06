/*
 * Plays the scene in which the first doll gets ready, with the player, the doll, the target and
 * the target's owner as actors. The characters are taken from the initial data at construction,
 * and RunCutSceneScript casts them all from one actor script. Complete is passed to Play as the
 * callback that finishes the command.
 */
using Vantrel.Battle.ActionCommand;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg.ActionCommand;

/// <summary>The doll of the first drive gets ready while the player picks the others.</summary>
public class Command_PrepareAttack_Gvg(Command_PrepareAttack_Gvg.InitialData initialData) : Command_PrepareAttack(initialData)
{
    private readonly BattleCharacter mAttackerMinion = initialData.AttackerMinion;
    private readonly BattleCharacter mTarget = initialData.Target;
    private readonly BattleCharacter mDefenderMinion = initialData.DefenderMinion;

    protected override void RunCutSceneScript()
    {
        var script = GvgScripts.FirstDriveActors[0];
        var player = _InitialData.Attacker;
        // The running scene is kept on the player's component, not on the doll's, although the
        // doll is cast as the attacker.
        player.GetComponent<CutSceneProcessComponent>().PlayerCutSceneProcess = new BattleScene(GvgScripts.FirstDriveSelect[0])
            .Cast(Type_AttackerOwner, script, player)
            .Cast(Type_Attacker, script, mAttackerMinion)
            .Cast(Type_Defender, script, mTarget)
            .Cast(Type_DefenderSlave, script, mDefenderMinion)
            .CastCamera(script)
            .Play(Complete);
    }

    /// <summary>The player, the doll that was picked first, and the target.</summary>
    public new class InitialData(BattleCharacter attacker, BattleCharacter attackerMinion, BattleCharacter defender)
        : Command_PrepareAttack.InitialData(attacker, defender)
    {
        public BattleCharacter AttackerMinion => attackerMinion;
        public BattleCharacter Target { get; } = defender;
        /// <summary>
        /// A target without an owner gives itself here, and is then cast both as Type_Defender and
        /// as Type_DefenderSlave.
        /// </summary>
        public BattleCharacter DefenderMinion => Target.OwnerOrSelf;

        public override Command Create() => new Command_PrepareAttack_Gvg(this);
    }
}
