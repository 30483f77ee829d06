namespace Vantrel.Battle;

/// <summary>What a kind of battle tells about a character beyond its record.</summary>
public abstract class BasicInformationComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    public static BattleCharacterComponent Null(BattleCharacter character) => new PrivateNull(character);

    private sealed class PrivateNull(BattleCharacter character) : BasicInformationComponent(character)
    {
        public override bool IsNull => true;
    }
}
