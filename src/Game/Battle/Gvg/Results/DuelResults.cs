namespace Vantrel.Battle.Gvg;

// Each attack of a duel counts for its side when it has been shown.

/// <summary>The outcome of a normal attack in a duel.</summary>
public class CombatResultData_NormalAttack_GvgDuel(
    BattleCharacter attacker,
    BattleCharacter defender,
    EBattleTriggerType battleType
) : CombatResultData_NormalAttack(attacker, defender, battleType)
{
    public int GvgPoint { get; set; }

    public override void Apply()
    {
        base.Apply();
        DuelResultData.Count(Attacker, GvgPoint, DamageResultDataList.Sum(hit => hit.Damage));
    }
}

/// <summary>The outcome of a skill or burst in a duel.</summary>
public class CombatResultData_SkillBurst_GvgDuel(BattleCharacter attacker, BattleCharacter? defender)
    : CombatResultData_SkillBurst(attacker, defender)
{
    public int GvgPoint { get; set; }

    public override void Apply()
    {
        base.Apply();
        DuelResultData.Count(Attacker, GvgPoint, DamageResultDataList.Sum(hit => hit.Damage));
    }
}

/// <summary>A joint blow in a duel earns half the points of its dolls, and does a quarter of their damage.</summary>
public class CombatResultData_Attack_Synchro_GvgDuel(List<CombatResultData_Attack_Drive> dollResults)
    : CombatResultData_Attack_Synchro(dollResults)
{
    public int TotalGvgPoint { get; private set; }

    private IEnumerable<CombatResultData_NormalAttack_GvgDuel> Attacks =>
        ResultDataList.Cast<CombatResultData_NormalAttack_GvgDuel>();

    public override void Apply()
    {
        base.Apply();
        DuelResultData.Count(Attacker, TotalGvgPoint, TotalDamageResultData.Damage);
    }

    protected override void CalculateTotalDamageResultData()
    {
        base.CalculateTotalDamageResultData();
        if (TotalDamageResultData.HasDamage)
            TotalDamageResultData.SetDamage(TotalDamageResultData.Damage / 2);
        TotalGvgPoint = Attacks.Sum(attack => attack.GvgPoint) / 2;
    }

    protected override void PostCalculateTotalDamageResultData()
    {
        base.PostCalculateTotalDamageResultData();
        foreach (var attack in Attacks)
            attack.GvgPoint = 0;
    }
}

/// <summary>The outcome of a chain in a duel.</summary>
public class CombatResultData_Attack_List_GvgDuel(List<NormalAttackInformation2> attacks) : CombatResultData_Attack_List(attacks)
{
    /// <summary>The points of this chain alone. The duel counts those of its attacks.</summary>
    public DuelResultData _DuelResultData { get; } = new();
}
