/*
 * Tracks who has reserved a character and which command is attacking it. The two are independent:
 * a reservation is only a stored reference, while a block also pushes a value on the
 * DamageableComponent, which ReleaseBlock pops again, so the calls must come in pairs.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle;

/// <summary>Reserves a character, or keeps it busy while a command attacks it.</summary>
public class ActionComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    public object? Reserver { get; private set; }
    public bool IsReserved => Reserver != null;
    public Command? BlockCommand { get; private set; }

    public static BattleCharacterComponent Null(BattleCharacter character) => new ActionComponent_Null(character);

    /// <summary>
    /// A later reserver replaces an earlier one, and Unreserve clears whichever is held.
    /// </summary>
    public void Reserve(object reserver) => Reserver = reserver;

    public void Unreserve() => Reserver = null;

    public void BlockByCommand(Command command)
    {
        var isBeingAttacked = GetComponent<DamageableComponent>().IsBeingAttacked;
        GDebug.Assert(!isBeingAttacked.Value, $"Blocked already.(Character : {_BattleCharacter.Name})");
        isBeingAttacked.PushValue(true);
        BlockCommand = command;
    }

    public void ReleaseBlock(Command command)
    {
        GDebug.Assert(
            command == BlockCommand,
            $"Command is not blocked command.(Character : {_BattleCharacter.Name}, Command : {command})"
        );
        GetComponent<DamageableComponent>().IsBeingAttacked.PopValue();
        BlockCommand = null;
    }

    private sealed class ActionComponent_Null(BattleCharacter character) : ActionComponent(character)
    {
        public override bool IsNull => true;
    }
}
