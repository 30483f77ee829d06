namespace Vantrel.Battle;

/// <summary>How an attack heals the attacker itself.</summary>
public class DamageResultData_Attacker(BattleCharacter attacker, BattleCharacter target, EBattleTriggerType battleType)
    : DamageResultDataBase(attacker, target)
{
    public override EBattleTriggerType BattleType => battleType;
    public override int ForceDamageType => DamageType.Normal;

    public override void AddDamage(int damage) { }

    public static DamageResultData_Attacker operator +(DamageResultData_Attacker one, DamageResultData_Attacker other) =>
        new(one.Attacker, one.Target, one.BattleType)
        {
            Damage = one.Damage + other.Damage,
            HasHeal = one.HasHeal || other.HasHeal,
            HasRevive = one.HasRevive || other.HasRevive,
        };
}
