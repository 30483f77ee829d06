namespace Vantrel.Battle;

/// <summary>Marks a character that the computer plays.</summary>
public class AiComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    public static BattleCharacterComponent Null(BattleCharacter character) => new AiComponent_Null(character);

    private sealed class AiComponent_Null(BattleCharacter character) : AiComponent(character)
    {
        public override bool IsNull => true;
    }
}
