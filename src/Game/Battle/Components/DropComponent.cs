namespace Vantrel.Battle;

/// <summary>What a character leaves when it is defeated.</summary>
public abstract class DropComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    /// <summary>The table of chests.</summary>
    public abstract int DropId { get; }

    /// <summary>Picks the chest from the table, from 0 to 1.</summary>
    public abstract float DropValue { get; }

    public static BattleCharacterComponent Null(BattleCharacter character) => new DropComponent_Null(character);

    private sealed class DropComponent_Null(BattleCharacter character) : DropComponent(character)
    {
        public override int DropId => 0;
        public override float DropValue => 0;
    }
}
