/*
 * Supplies the steps from which an attack computes its damage and ailments: rates for attack and
 * defence, a random spread, a damage cut and the ailments inflicted. The steps return values
 * rather than write to the characters, and the virtual methods let a kind of battle replace an
 * input or add consequences. Randomness comes from the RandomValue of the arguments, so adding,
 * dropping or reordering a draw shifts the later ones.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

public abstract partial class CombatProcessSequence_Attack
{
    // Hooks for kinds of battles in which more follows from an attack.
    protected virtual void Process_GainReward(BattleCharacter attacker, BattleCharacter defender) { }

    protected virtual void Process_InvokeEnemyAbility(BattleCharacter attacker, BattleCharacter defender) { }

    protected virtual int GetAttackPoint(BattleCharacter attacker) => attacker.GetComponent<AttackableComponent>().AtkPoint;

    protected virtual float GetAttributeRate(BattleCharacter attacker, BattleCharacter defender) => 0;

    /// <summary>
    /// Taking 1 off turns a factor into a surplus to which other rates can be added: 1.5 becomes
    /// 0.5.
    /// </summary>
    protected virtual float GetForceDamageRate(BattleCharacter attacker, BattleCharacter defender) =>
        DamageType.GetRate(ForceDamageRate, ForceRelation(attacker, defender)) - 1;

    protected float Process_CalculateAttackRate(BattleCharacter attacker) =>
        BattleFormulas.Planner_Calculate_AttackBuffRate(UpDown(attacker).AttackRate);

    protected float Process_CalculateAttackRateForForce(BattleCharacter attacker, BattleCharacter defender)
    {
        float rate = GetForceDamageRate(attacker, defender);
        // The further bonuses count only at an advantage. A surplus of 0.5, an attacker's bonus of
        // 0.2 and a defender with IsWeakDamage make 1.7 for the formula; without the advantage it
        // gets the surplus alone.
        if (IsAdvantaged(attacker, defender))
            rate =
                rate
                + GoodBad(attacker).NormalAttackDamageUpRateToStrongForce
                + (GoodBad(defender).IsWeakDamage ? 1 : 0)
                + GetAttributeRate(attacker, defender);
        return BattleFormulas.Planner_Calculate_AttackRateForForce(rate);
    }

    protected float Process_CalculateAttackRateForStatusBad(BattleCharacter attacker, BattleCharacter defender)
    {
        // Without a function for special targets the rate starts at 0. The bonus against a
        // defender in bad status is added to it, not multiplied.
        float rate = arguments.GetAttackRateForSpecialTarget?.Invoke(attacker, defender) ?? 0;
        if (defender.GetComponent<StatusComponent>().InBadStatus)
            rate += GoodBad(attacker).NormalAttackDamageUpRateToStatusBad;
        return BattleFormulas.Planner_Calculate_AttackRateForStatusBad(rate);
    }

    protected float Process_CalculateBuffAttack(BattleCharacter attacker, params ReadOnlySpan<float> rates)
    {
        // Starts at 1, so a call without rates gives the plain attack points; 1.2 and 1.5 on 100
        // points give 180.
        float product = 1;
        foreach (float rate in rates)
            product *= rate;
        return product * GetAttackPoint(attacker);
    }

    protected float Process_CalculateBuffDefense(BattleCharacter defender) =>
        defender.GetComponent<DamageableComponent>().DefPoint
        * BattleFormulas.Planner_Calculate_DefenseBuffRate(UpDown(defender).DefenseRate);

    /// <summary>What a hit does before rates that concern the defender. Draws once.</summary>
    protected float Process_RandomizeDamage(float damage) =>
        BattleConfig.Planner_Calculate_RandomizeDamage(BattleFormulas.Planner_Calculate_CeilDamage(damage), RandomValue);

    protected float Process_CalculateDamageCut(BattleCharacter attacker, BattleCharacter defender, float otherDamageEffectRate)
    {
        var guard = GoodBad(defender);
        float cut = guard.DamageCutRate;
        // The team's protecting character gets a further cut. Boosts and cuts form one sum: 0.2
        // up, cuts of 0.3 and 0.1, and 0.05 from elsewhere pass -0.15 to the formula.
        if (ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(defender).ProtectCharacter == defender)
            cut += guard.DamageCutRateOnProtect;
        return BattleFormulas.Planner_Calculate_DamageCutDamageRate(GoodBad(attacker).DamageUpRate - cut + otherDamageEffectRate);
    }

    /// <summary>The ailments that a hit inflicts, at most one of each kind. Draws once for every try.</summary>
    protected IReadOnlyList<StatusEffectBadBase> Process_CalculateStatusBad(BattleCharacter attacker, BattleCharacter defender)
    {
        List<StatusEffectBadBase>? inflicted = null;
        var enchants = attacker.GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter._EnchantList;
        for (var type = EStatusBadType.Sleep; type < EStatusBadType.Number; type++)
        {
            // A kind without enchants is skipped without a draw.
            if (enchants[type] is not { } values)
                continue;
            foreach (var value in values)
            {
                if (!StatusBadCreator.TakesHold(type, attacker, defender, value[0], RandomValue))
                    continue;
                if (StatusBadCreator.Create(type, value[1]) is { } ailment)
                    (inflicted ??= []).Add(ailment);
                // The first value that takes hold ends its kind, even if Create gives nothing.
                // When the second of three values holds, two draws are made and the third value is
                // not tried.
                break;
            }
        }
        return inflicted ?? (IReadOnlyList<StatusEffectBadBase>)[];
    }

    protected static int ForceRelation(BattleCharacter attacker, BattleCharacter defender) =>
        DamageType.GetDamageType(attacker.ForceType, defender.ForceType);

    protected static bool IsAdvantaged(BattleCharacter attacker, BattleCharacter defender) =>
        ForceRelation(attacker, defender) is DamageType.Up or DamageType.HighUp;

    /// <summary>
    /// Goes through the overridable GetStatusEffectParameter, so an override there also reaches the
    /// rates that the steps read this way.
    /// </summary>
    protected StatusEffectUpDownParameter UpDown(BattleCharacter character) =>
        GetStatusEffectParameter(character).UpDownParameter;

    protected StatusEffectGoodBadParameter GoodBad(BattleCharacter character) =>
        GetStatusEffectParameter(character).GoodBadParameter;
}
