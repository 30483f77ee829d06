/*
 * Defines how a character tells whether it is enabled, with a callback for subclasses to announce
 * changes; the null variant is never enabled, so callers that skip IsNull still leave its
 * character out.
 */
namespace Vantrel.Battle;

/// <summary>Whether a character takes part in the turn.</summary>
public abstract class CharacterEnableComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    public Action<BattleCharacter, bool>? OnEnableStateChangedCallback;

    public abstract bool IsEnable { get; }

    public static BattleCharacterComponent Null(BattleCharacter character) => new CharacterEnableComponent_Null(character);

    private sealed class CharacterEnableComponent_Null(BattleCharacter character) : CharacterEnableComponent(character)
    {
        public override bool IsNull => true;
        public override bool IsEnable => false;
    }
}
