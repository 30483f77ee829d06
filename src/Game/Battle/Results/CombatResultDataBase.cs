namespace Vantrel.Battle;

/// <summary>The whole outcome of one action, computed before anything of it is shown.</summary>
public abstract class CombatResultDataBase
{
    public abstract BattleCharacter? Attacker { get; }

    /// <summary>The chosen target. Some actions need none.</summary>
    public abstract BattleCharacter? Defender { get; }
    public abstract EBattleTriggerType BattleType { get; }

    /// <summary>Writes status effects and burst points into the characters. Their HP changes while the action is shown.</summary>
    public virtual void Apply() { }
}
