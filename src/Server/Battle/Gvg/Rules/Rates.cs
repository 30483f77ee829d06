using Vantrel.Records;
using static Vantrel.Records.EArtEffectId;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Adds up the tactics that lie on a member and his club. The rules read the same record that his game gets.</summary>
internal static class Rates
{
    public static StatusEffectParameterDataGenerator RatesOf(this GuildBattle battle, Member member)
    {
        var rates = new StatusEffectParameterDataGenerator();
        foreach (var tactics in member.InForce.Concat(battle.SideOf(member).InForce))
        foreach (var effect in tactics.Effects)
            Add(rates, effect);
        return rates;
    }

    // The game turns the sign of both cost rates, so cheaper is below zero here.
    private static float Add(StatusEffectParameterDataGenerator rates, Effect effect) =>
        effect.Id switch
        {
            AttackRateUp => rates.AttackRate += effect.Value,
            AttackRateDown => rates.AttackRate -= effect.Value,
            DefenseRateUp => rates.DefenseRate += effect.Value,
            DefenseRateDown => rates.DefenseRate -= effect.Value,
            BurstRateUp => rates.BurstRate += effect.Value,
            DamageUp => rates.DamageRate += effect.Value,
            Dark => rates.AttackFailRate += effect.Value,
            ChainPower => rates.ChainPowerRate += effect.Value,
            GvgPointUp => rates.GvgPointUpRate += effect.Value,
            KillPointUp => rates.KillPointRate += effect.Value,
            ReduceBpCost => rates.BpCostRate -= effect.Value,
            ReduceTpCost => rates.TpCostRate -= effect.Value,
            _ => throw new InvalidDataException($"Tactics cannot have the effect {effect.Id}."),
        };
}
