/*
 * Picks the look of a damage number from a result: healing, criticals and fixed damage are settled
 * first, and what remains is decided by the relation of the forces.
 */
using Vantrel.Records;
using Effect = Vantrel.Battle.EGuiDamageEffectType;

namespace Vantrel.Battle;

/// <summary>How a damage number looks.</summary>
public enum EGuiDamageEffectType
{
    Unuse = -1,
    /// <summary>
    /// Critical is 0 because it follows -1, and the values up to SuperHigh at 6 serve as indexes
    /// into the hit particle and sound tables.
    /// </summary>
    Critical,
    Normal,
    High,
    Recovery,
    Low,
    SuperLow,
    SuperHigh,
    Number,
}

/// <summary>Finds the look that belongs to a change of HP.</summary>
public static class GuiDamageEffectUtility
{
    public static Effect GetDamageEffectType(IDamageResultData result) =>
        result.HasHeal || result.HasRevive ? Effect.Recovery
        : result.IsCritical ? Effect.Critical
        : result is DamageResultDataBase { IsFixDamage: true } ? Effect.Normal
        : GetDamageEffectType(result.ForceDamageType);

    public static Effect GetDamageEffectType(int damageType) =>
        damageType switch
        {
            DamageType.Up => Effect.High,
            DamageType.Down => Effect.Low,
            DamageType.HighUp => Effect.SuperHigh,
            DamageType.HighDown => Effect.SuperLow,
            _ => Effect.Normal,
        };
}
