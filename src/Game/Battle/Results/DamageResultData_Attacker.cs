/*
 * Collects only what the attacker gains: damage added to it is dropped, the forces count as
 * normal, and Add sums the healing of several hits.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>How an attack heals the attacker itself.</summary>
public class DamageResultData_Attacker(BattleCharacter attacker, BattleCharacter target, EBattleTriggerType battleType)
    : DamageResultDataBase(attacker, target)
{
    public override EBattleTriggerType BattleType => battleType;
    public override int ForceDamageType => DamageType.Normal;
    public EDriveType DriveType { get; set; }

    public override void AddDamage(int damage) { }

    public void Add(DamageResultData_Attacker other) => AddChange(other);
}
