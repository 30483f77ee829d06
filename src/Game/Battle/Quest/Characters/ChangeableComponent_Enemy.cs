namespace Vantrel.Battle.Quest;

/// <summary>Lets an enemy turn into another one, and knows whether it has.</summary>
public abstract class ChangeableComponent_Enemy(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    /// <summary>The ids of the enemies that it has turned into, one after the other.</summary>
    public int[] Forms { get; set; } = [];
    public bool IsChanged => Forms.Length > 0;
    public int ChangedEnemyId => Forms.LastOrDefault();
    public abstract bool IsChangeable { get; }

    public static BattleCharacterComponent Null(BattleCharacter character) => new ChangeableComponent_Null(character);

    public abstract void TriggerChange(int enemyId);

    private sealed class ChangeableComponent_Null(BattleCharacter character) : ChangeableComponent_Enemy(character)
    {
        public override bool IsNull => true;
        public override bool IsChangeable => false;

        public override void TriggerChange(int enemyId) { }
    }
}
