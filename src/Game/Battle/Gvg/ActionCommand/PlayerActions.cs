/*
 * Shows what a player does by himself in a guild battle: he calls a tactic, heals his dolls or
 * drinks an item. The data object's Create makes the command, whose Run is an iterator that yields
 * the conditions it waits for. Hold, Show, FreeCamera and Play push their undoing on the base
 * class's stack, which is emptied from the top when the command is left, even halfway through Run.
 */
using Vantrel.Battle.ActionCommand;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg.ActionCommand;

/// <summary>A player calls a tactic. Then lines fly to those whom it reaches, and nobody waits for them.</summary>
public class Command_Tactics(Command_Tactics.InitialData initialData)
    : GvgCommand<Command_Tactics.InitialData>(initialData),
        IAttacker
{
    public BattleCharacter Attacker => _InitialData.ResultData.Attacker;
    public Skill_Tactics Skill => _InitialData.Skill;

    protected override IEnumerable<Func<bool>> Run()
    {
        // Asked until he is no longer busy. Only then is he held, so a command that is still
        // ending on him is not overlaid by this one.
        yield return () => Free(Attacker);
        if (Attacker.IsLocalPlayer())
            BringHome(Attacker);
        // Held first, he is released last: the scene, the camera and his visibility are given back
        // before others may go on with him.
        Hold(Attacker);
        Show(Attacker);
        FreeCamera();
        Attacker.Say(Skill.VoiceId);
        var script = GvgScripts.Tactics[0];
        var scene = new BattleScene(script).Cast(Type_AttackerOwner, script, Attacker);
        yield return Play(Attacker.IsLocalPlayer() ? scene.CastCamera(script) : scene, [Attacker], isRecoverState: true);

        // Reached only when the scene is over, so a tactic that is cut short draws no lines. The
        // caller may be among his own targets; he is left out here, as a line from him to himself
        // would lead nowhere.
        var results = _InitialData.ResultData.TargetResultDataList;
        foreach (var result in results.Where(result => result.Target != Attacker))
            TargetLine_Gvg.Emit(Attacker, result.Target);
        // Gets the whole list, the caller included. Nothing is pushed for undoing, so leaving the
        // command does not stop these effects.
        new ArtEffectCutSceneScriptPlayer(new("Quest/Quest", results)).Execute();
    }

    /// <summary>The tactic and what it has done.</summary>
    public class InitialData(Skill_Tactics skill, CombatResultData_Tactics resultData) : InitialDataBase
    {
        public Skill_Tactics Skill => skill;
        public CombatResultData_Tactics ResultData => resultData;

        public override Command Create() => new Command_Tactics(this);
    }
}

/// <summary>The local player does something for himself, close before the camera.</summary>
public abstract class Command_PlayerAtionBase(CharacterData initialData, ScriptSet scripts)
    : GvgCommand<CharacterData>(initialData),
        IAttacker
{
    public BattleCharacter Attacker => _InitialData._BattleCharacter;

    protected override IEnumerable<Func<bool>> Run()
    {
        yield return () => Free(Attacker);
        BringHome(Attacker);
        Show(Attacker);
        Hold(Attacker);
        FreeCamera();
        // He is his own target, in keeping with the defender's role that the script gives him
        // below.
        Aim(Attacker, Attacker);
        yield return Play(scripts.Filmed().Cast(Type_Defender, scripts[0], Attacker), [Attacker], isRecoverState: true);
    }
}

/// <summary>He spends BP to heal his dolls.</summary>
public class Command_UseBpForRecovery(Command_UseBpForRecovery.InitialData initialData)
    : Command_PlayerAtionBase(initialData, GvgScripts.Yell)
{
    /// <inheritdoc/>
    public class InitialData(BattleCharacter player) : CharacterData(player)
    {
        public override Command Create() => new Command_UseBpForRecovery(this);
    }
}

/// <summary>He drinks an item.</summary>
public class Command_UseRecoveryItem(Command_UseRecoveryItem.InitialData initialData)
    : Command_PlayerAtionBase(initialData, GvgScripts.UseBpDrug)
{
    /// <inheritdoc/>
    public class InitialData(BattleCharacter player) : CharacterData(player)
    {
        public override Command Create() => new Command_UseRecoveryItem(this);
    }
}
