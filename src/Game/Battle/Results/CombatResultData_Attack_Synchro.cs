namespace Vantrel.Battle;

/// <summary>The blow that all dolls of a chain strike together; only its total counts.</summary>
public class CombatResultData_Attack_Synchro : CombatResultData_Attack_Drive
{
    public CombatResultData_Attack_Synchro(List<CombatResultData_Attack_Drive> resultDataList)
        : base(resultDataList[0]._DriveResultData)
    {
        ResultDataList = resultDataList;
        TotalDamageResultData = new(Attacker, Defender, resultDataList[0].BattleType);
        CalculateTotalDamageResultData();
        PostCalculateTotalDamageResultData();
    }

    public override EBattleTriggerType BattleType => EBattleTriggerType.Normal;

    /// <summary>What each doll did. It hides the list of single drives, which stays empty here.</summary>
    public new List<CombatResultData_Attack_Drive> ResultDataList { get; }
    public DamageResultData_NormalAttack TotalDamageResultData { get; }

    /// <summary>Only ailments: the chain's bonus stands for the burst points.</summary>
    public override void Apply() => TotalDamageResultData.ApplyStatusEffects();

    protected virtual void CalculateTotalDamageResultData()
    {
        foreach (var attack in ResultDataList.SelectMany(doll => doll.ResultDataList))
        foreach (var hit in attack.DamageResultDataList)
            TotalDamageResultData.Add(hit);
        if (TotalDamageResultData.HasDamage)
            TotalDamageResultData.SetDamage(TotalDamageResultData.Damage / 2);
    }

    /// <summary>The single hits show no damage of their own.</summary>
    protected virtual void PostCalculateTotalDamageResultData()
    {
        foreach (var attack in ResultDataList.SelectMany(doll => doll.ResultDataList))
        foreach (var hit in attack.DamageResultDataList)
            if (hit.HasDamage)
                hit.SetDamage(0);
    }
}
