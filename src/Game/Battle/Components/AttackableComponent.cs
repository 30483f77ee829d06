using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>How hard a character hits.</summary>
public class AttackableComponent(BattleCharacter character, StaticBattleComponentData_Attackable? staticData)
    : BattleCharacterComponent(character),
        INullComponent
{
    public StaticBattleComponentData_Attackable? StaticComponentData { get; } = staticData;
    /// <summary>
    /// Evaluated once at construction; a subclass may override it.
    /// </summary>
    public virtual int AtkPoint { get; } = staticData?.AtkPoint ?? 0;

    public static BattleCharacterComponent Null(BattleCharacter character) => new Attackable_Null(character);

    private sealed class Attackable_Null(BattleCharacter character) : AttackableComponent(character, null)
    {
        public override bool IsNull => true;
    }
}
