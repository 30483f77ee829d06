namespace Vantrel.Battle;

/// <summary>The blow that all dolls of a chain strike together; only its total counts.</summary>
public class CombatResultData_Attack_Synchro : CombatResultData_Attack_Drive
{
    public CombatResultData_Attack_Synchro(List<CombatResultData_Attack_Drive> dollResults)
        : base(dollResults[0]._DriveResultData)
    {
        DollResults = dollResults;
        ResultDataList.AddRange(dollResults.SelectMany(doll => doll.ResultDataList));
        TotalDamageResultData = new(Attacker, Defender, dollResults[0].BattleType);
        CalculateTotalDamageResultData();
        PostCalculateTotalDamageResultData();
    }

    public override EBattleTriggerType BattleType => EBattleTriggerType.Normal;

    public List<CombatResultData_Attack_Drive> DollResults { get; }
    public DamageResultData_NormalAttack TotalDamageResultData { get; }

    /// <summary>Only ailments: the chain's bonus stands for the burst points.</summary>
    public override void Apply() => TotalDamageResultData.ApplyStatusEffects();

    public override DamageResultData_NormalAttack CalculateTotalNormalAttackResultData() => TotalDamageResultData;

    protected virtual void CalculateTotalDamageResultData()
    {
        foreach (var attack in ResultDataList)
        foreach (var hit in attack.DamageResultDataList)
            TotalDamageResultData.Add(hit);
        if (TotalDamageResultData.HasDamage)
            TotalDamageResultData.SetDamage(TotalDamageResultData.Damage / 2);
    }

    /// <summary>The single hits show no damage of their own.</summary>
    protected virtual void PostCalculateTotalDamageResultData()
    {
        foreach (var attack in ResultDataList)
        foreach (var hit in attack.DamageResultDataList)
            if (hit.HasDamage)
                hit.SetDamage(0);
    }
}
