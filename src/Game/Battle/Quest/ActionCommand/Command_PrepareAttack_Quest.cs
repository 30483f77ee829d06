/*
 * Clears the view for the first pick of a drive, then plays a scene with the player, the picked
 * doll, the target and the camera. The end of that scene completes the command.
 */
using Vantrel.Battle.ActionCommand;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>The doll of the first drive steps forward while the player picks the others.</summary>
public class Command_PrepareAttack_Quest(Command_PrepareAttack_Quest.InitialData initialData) : Command_PrepareAttack(initialData)
{
    private readonly BattleCharacter mMinion = initialData.Minion;

    protected override void RunCutSceneScript()
    {
        foreach (var doll in Battle.OwnPlayer.SlaveList)
        {
            // Fallen dolls are skipped and keep whatever visibility they have.
            if (doll.IsDead())
                continue;
            doll.GetComponent<CharacterInfoComponent>().IsVisible = false;
            // The picked doll loses only its info display, because the scene below still has to
            // show its body.
            if (doll != mMinion)
                doll.SetVisible(false);
        }
        var script = new ScriptName("FirstDriveSelect", ScriptName.Dolls);
        // The target is optional, so the defender's role may be cast with null.
        var process = new BattleScene(script with { Id = 0 })
            .Cast(Type_AttackerOwner, script, _InitialData.Attacker)
            .Cast(Type_Attacker, script, mMinion)
            .Cast(Type_Defender, script, _InitialData.Defender?.gameObject)
            .CastCamera(script)
            .Play(Complete);
        // Hands the running scene to the attacker's component, where other code can reach it.
        // Without that component nothing is stored.
        _InitialData.Attacker.FindComponent<CutSceneProcessComponent>()?.PlayerCutSceneProcess = process;
    }

    /// <summary>The player, the doll that was picked first, and the target.</summary>
    public new class InitialData(BattleCharacter attacker, BattleCharacter minion, BattleCharacter? defender)
        : Command_PrepareAttack.InitialData(attacker, defender)
    {
        public BattleCharacter Minion => minion;

        public override Command Create() => new Command_PrepareAttack_Quest(this);
    }
}
