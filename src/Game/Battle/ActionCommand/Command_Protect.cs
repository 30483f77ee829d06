/*
 * Plays a close-up of the protector with a barrier in the colour of its force, while the widgets
 * of its teammates are hidden. The command computes and applies no outcome; it lasts until the
 * scene's end callback restores the widgets and completes it.
 */
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.ActionCommand;

/// <summary>Shows how a character steps in front of its team.</summary>
public class Command_Protect(Command_Protect.InitialData initialData) : SceneCommand<Command_Protect.InitialData>(initialData)
{
    /// <summary>
    /// Input closes on queuing, so it is already closed while earlier commands are shown.
    /// OnExitExecute takes back this one push.
    /// </summary>
    protected override void OnEnterCommandList() => Battle.PushCanAcceptInput(false);

    protected override void OnEnterExecute()
    {
        var protector = _InitialData.Attacker;
        // Fetched once, so that the callback restores the same characters that were hidden, even
        // if the team's fighters change during the scene.
        var others = Battle.GetFighters(protector.TeamId).FindAll(other => other != protector);
        others.ForEach(Staging.HideWidget);
        var script = new ScriptName(
            "Cover",
            ScriptName.KindOf(protector) == ScriptName.Dolls ? ScriptName.Dolls : ScriptName.Enemies
        );
        // The barrier's colours count from 0, the forces from 1.
        var colour = protector.ForceType - 1;
        new BattleScene(script with { Id = 0 })
            .ClosesInOn(protector, script)
            .Cast(Type_Attacker, script, protector)
            .Shares(Type_Attacker, Cutscene.ForceBarrier_Triggered.HashKey, colour)
            .Play(
                () =>
                {
                    others.ForEach(Staging.RestoreWidget);
                    LocalSide.AwaitNextAction();
                    Complete();
                },
                isRecoverState: true
            );
    }

    protected override void OnExitExecute() => Battle.PopCanAcceptInput();

    /// <summary>Who steps in.</summary>
    public class InitialData(BattleCharacter attacker) : InitialDataBase
    {
        public BattleCharacter Attacker => attacker;

        public override Command Create() => new Command_Protect(this);
    }
}
