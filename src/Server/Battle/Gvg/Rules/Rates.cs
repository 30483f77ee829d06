using Vantrel.Records;
using static Vantrel.Records.EArtEffectId;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Adds up the tactics that lie on a member and his club. The rules read the same record that his game gets.</summary>
internal static class Rates
{
    // The game turns the sign of both cost rates, so cheaper is below zero here.
    private static readonly Dictionary<EArtEffectId, Action<StatusEffectParameterDataGenerator, float>> sEffects = new()
    {
        [AttackRateUp] = (rates, value) => rates.AttackRate += value,
        [AttackRateDown] = (rates, value) => rates.AttackRate -= value,
        [DefenseRateUp] = (rates, value) => rates.DefenseRate += value,
        [DefenseRateDown] = (rates, value) => rates.DefenseRate -= value,
        [BurstRateUp] = (rates, value) => rates.BurstRate += value,
        [DamageUp] = (rates, value) => rates.DamageRate += value,
        [Dark] = (rates, value) => rates.AttackFailRate += value,
        [ChainPower] = (rates, value) => rates.ChainPowerRate += value,
        [GvgPointUp] = (rates, value) => rates.GvgPointUpRate += value,
        [KillPointUp] = (rates, value) => rates.KillPointRate += value,
        [ReduceBpCost] = (rates, value) => rates.BpCostRate -= value,
        [ReduceTpCost] = (rates, value) => rates.TpCostRate -= value,
    };

    public static StatusEffectParameterDataGenerator RatesOf(this GuildBattle battle, Member member)
    {
        var rates = new StatusEffectParameterDataGenerator();
        foreach (var tactics in member.InForce.Concat(battle.SideOf(member).InForce))
        foreach (var effect in tactics.Effects)
            Add(rates, effect);
        return rates;
    }

    private static void Add(StatusEffectParameterDataGenerator rates, Effect effect)
    {
        if (!sEffects.TryGetValue(effect.Id, out var add))
            throw new InvalidDataException($"Tactics cannot have the effect {effect.Id}.");
        add(rates, effect.Value);
    }
}
