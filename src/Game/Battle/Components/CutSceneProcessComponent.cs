/*
 * Keeps the process of a preparing cut scene and stops it as soon as the command manager enters a
 * Command_NormalAttack_List; other commands leave it running.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Cutscene;

namespace Vantrel.Battle;

/// <summary>Holds the cut scene that prepares an attack, and ends it when the attack itself begins.</summary>
public class CutSceneProcessComponent : BattleCharacterComponent
{
    private readonly ActionCommandManager mCommands = ServiceLocator.Require<ActionCommandManager>();

    public CutSceneProcessComponent(BattleCharacter character)
        : base(character) => mCommands.OnEnterCommandCallback += OnCommandEnter;

    public Process? PlayerCutSceneProcess { get; set; }

    public void Stop()
    {
        PlayerCutSceneProcess?.Stop();
        // Cleared so that a second Stop finds nothing to stop.
        PlayerCutSceneProcess = null;
    }

    /// <summary>
    /// The manager's callback would otherwise keep this component referenced and go on calling it
    /// after its destruction.
    /// </summary>
    protected override void OnDestroy() => mCommands.OnEnterCommandCallback -= OnCommandEnter;

    private void OnCommandEnter(Command command)
    {
        if (command is Command_NormalAttack_List)
            Stop();
    }
}
