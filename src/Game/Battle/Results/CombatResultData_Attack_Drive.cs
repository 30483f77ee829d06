namespace Vantrel.Battle;

/// <summary>The outcome of one drive of a chain.</summary>
public class CombatResultData_Attack_Drive(DriveResultData driveResultData) : CombatResultDataBase
{
    public override BattleCharacter Attacker => _DriveResultData.Attacker;
    public override BattleCharacter Defender => _DriveResultData.Defender;
    public override EBattleTriggerType BattleType => _DriveResultData.DriveType.ToTriggerType();
    public DriveResultData _DriveResultData { get; } = driveResultData;

    /// <summary>One attack for each target.</summary>
    public List<CombatResultData_NormalAttack> ResultDataList { get; } = new(1);

    public IEnumerable<BattleCharacter> Targets => ResultDataList.Select(attack => attack.Defender).Prepend(Defender).Distinct();

    /// <summary>How each hit heals the attacker, over all targets.</summary>
    public List<DamageResultData_Attacker> AttackerDamageResultDataList { get; } = [];

    public void SetHitCount(int hitCount)
    {
        for (int i = 0; i < hitCount; i++)
            AttackerDamageResultDataList.Add(new(Attacker, Attacker, EBattleTriggerType.Empty));
    }

    /// <summary>Adds what one target's hits heal. An attack that misses has only one.</summary>
    public void MergeAttackerDamageResultDataList(IReadOnlyList<DamageResultData_Attacker> list)
    {
        for (int i = 0; i < Math.Min(list.Count, AttackerDamageResultDataList.Count); i++)
            AttackerDamageResultDataList[i].Add(list[i]);
    }

    public virtual DamageResultData_NormalAttack CalculateTotalNormalAttackResultData()
    {
        var total = new DamageResultData_NormalAttack(Attacker, Defender, BattleType);
        foreach (var attack in ResultDataList)
        foreach (var hit in attack.DamageResultDataList)
            total.Add(hit);
        return total;
    }

    public DamageResultData_Attacker CalculateTotalAttackerResultData()
    {
        var total = new DamageResultData_Attacker(Attacker, Attacker, BattleType);
        foreach (var attack in ResultDataList)
        foreach (var hit in attack.AttackerDamageResultDataList)
            total.Add(hit);
        return total;
    }

    /// <summary>All hits as one, ready to be shown, and all that they heal.</summary>
    public (DamageResultData_NormalAttack Damage, DamageResultData_Attacker Attacker) CalculateTotalResultData()
    {
        var damage = CalculateTotalNormalAttackResultData();
        damage.AddParticleEffectAndSoundEffectForNormalAttack();
        return (damage, CalculateTotalAttackerResultData());
    }

    public override void Apply()
    {
        foreach (var attack in ResultDataList)
            attack.Apply();
    }
}
