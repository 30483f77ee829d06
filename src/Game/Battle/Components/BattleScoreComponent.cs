namespace Vantrel.Battle;

/// <summary>The score that a character has earned.</summary>
public abstract class BattleScoreComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    public Action<BattleScoreComponent>? OnScoreCallback;

    public abstract int Score { get; set; }

    public static BattleCharacterComponent Null(BattleCharacter character) => new BattleScoreComponent_Null(character);

    private sealed class BattleScoreComponent_Null(BattleCharacter character) : BattleScoreComponent(character)
    {
        public override bool IsNull => true;
        public override int Score
        {
            get => 0;
            // Score += 10 reads 0, drops the 10 and leaves 0.
            set { }
        }
    }
}
