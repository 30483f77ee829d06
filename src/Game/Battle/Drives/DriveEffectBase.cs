using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Works out what a drive gives its attacker. By itself that is burst points, more of them after a chain.</summary>
public class DriveEffectBase
{
    // By drive type: normal, force, chain, heal, guard, attribute.
    private static readonly DriveEffectBase[] sEffects =
    [
        new(),
        new DriveEffect_Force(),
        new DriveEffect_Chain(),
        new DriveEffect_Heal(),
        new DriveEffect_Guard(),
        new DriveEffect_Attribute(),
    ];

    public static DriveEffectBase Of(EDriveType driveType) => BattleFormulas.ByDrive(sEffects, driveType);

    /// <param name="attackOrder">The place of the drive in its chain.</param>
    /// <param name="chainCount">How long the chain is when the drive begins.</param>
    public virtual void Apply(DriveResultData result, int attackOrder, int chainCount)
    {
        result.TargetList = [result.Defender];
        Process_Chain(result);
        AddSmashPoint(result, attackOrder, chainCount);
    }

    protected virtual void Process_Chain(DriveResultData result) => result.SetIsUseChainCount();

    protected virtual float BurstRate(StatusEffectParameter effects) => effects.GoodBadParameter.BurstGaugeUpRate;

    private void AddSmashPoint(DriveResultData result, int attackOrder, int chainCount)
    {
        var points = BattleFormulas.Planner_Calculate_AttackerBurstPoint(
            result.Attacker.GetComponent<BurstPointComponent>().BurstCorrection,
            result.DriveType,
            attackOrder,
            result.IsFirstForce,
            result.IsUseChainCount ? chainCount : 0,
            BurstRate(result.Attacker.GetComponent<StatusComponent>().GetEffectedParameter())
        );
        result.AddSmashPoint(points);
    }
}

/// <summary>Fills the burst gauge quickly.</summary>
public class DriveEffect_Force : DriveEffectBase
{
    protected override float BurstRate(StatusEffectParameter effects) =>
        base.BurstRate(effects) + effects.UpDownParameter.ForceRate;
}

/// <summary>Makes the chain longer instead of using it up.</summary>
public class DriveEffect_Chain : DriveEffectBase
{
    protected override void Process_Chain(DriveResultData result) => result.AddChainCount(1);
}

/// <summary>Heals the attacker.</summary>
public class DriveEffect_Heal : DriveEffectBase
{
    public override void Apply(DriveResultData result, int attackOrder, int chainCount)
    {
        base.Apply(result, attackOrder, chainCount);
        float healRate = result.Attacker.GetComponent<StatusComponent>().GetEffectedParameter().UpDownParameter.HealRate;
        int maxHp = result.Attacker.GetComponent<DamageableComponent>().MaxHp;
        result.AddHealHp((int)BattleFormulas.Planner_Calculate_DriveHealPoint(maxHp, healRate));
    }
}

/// <summary>Guards the attacker.</summary>
public class DriveEffect_Guard : DriveEffectBase
{
    public override void Apply(DriveResultData result, int attackOrder, int chainCount)
    {
        base.Apply(result, attackOrder, chainCount);
        result.AddGuardLevel(1);
    }
}

/// <summary>Makes the attacker's force count for more.</summary>
public class DriveEffect_Attribute : DriveEffectBase
{
    public override void Apply(DriveResultData result, int attackOrder, int chainCount)
    {
        base.Apply(result, attackOrder, chainCount);
        result.AddAttributeRate(BattleFormulas.AttributeDriveRate);
    }
}
