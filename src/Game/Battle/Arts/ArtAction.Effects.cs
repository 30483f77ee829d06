/*
 * Holds the handlers that are too long to stand as lambdas in the table of ArtAction, and the
 * helpers they share. They change nothing on the characters themselves: each reads the numbers of
 * the art and writes the outcome into the result object it is given. GiveStatusEffect is the
 * default for arts that act on a target, while Give is also used for ailments.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

internal sealed partial class ArtAction
{
    private static bool GiveStatusEffect(Art art, TargetResultData result, BattleCharacter attacker, float effectRate)
    {
        var id = ArtEffectIdCreator.Create(art.VerbCode, art.EffectCode);
        // Only the first value is scaled by the effect rate; the second goes on as the art gives
        // it.
        float[] values = [art.GetEffectValue(0) * effectRate, art.GetEffectValue(1)];
        return Give(result, ArtEffectInfo.CreateStatusEffect(id, values, EEnableType.Limited, art.EnableTime));
    }

    private static bool Give(TargetResultData result, StatusEffectBase? effect)
    {
        // No effect means that nothing was done, and the false travels back to whoever applied the
        // art.
        if (effect == null)
            return false;
        result.AddStatusEffect(effect);
        return true;
    }

    private static void Damage_IgnoreDefense(
        Art art,
        DamageResultData_SkillBurst result,
        BattleCharacter attacker,
        float effectRate,
        RandomValue randomValue
    )
    {
        // The chance is the second value of the art, scaled by the effect rate; on a failed roll
        // the hit stays as it was.
        if (Chance.Succeeds(art.GetEffectValue(1) * effectRate, randomValue))
            result.SetIsIgnoreDefense();
    }

    private static void Damage_LinkedLife(
        Art art,
        DamageResultData_SkillBurst result,
        BattleCharacter attacker,
        float effectRate,
        RandomValue randomValue
    )
    {
        var damageable = attacker.GetComponent<DamageableComponent>();
        // The rate is the share of life the attacker has lost: 300 of 1000 left gives 0.7, full
        // life gives 0. Without the cast the division would be between integers and drop the
        // fraction.
        result.SetDamageEffectRate(1 - (float)damageable.Hp / damageable.MaxHp);
    }

    /// <summary>
    /// Heals a share of the target's own maximum, not the attacker's, and cuts off the fraction:
    /// 0.25 at rate 1, doubled, of 1001 gives 500.
    /// </summary>
    private static void Healed(Art art, TargetResultData result, float effectRate, float healEffectRate) =>
        result.AddHealHp((int)(art.GetEffectValue(0) * effectRate * healEffectRate * MaxHp(result.Target)));

    private static void EnemyAction_NextTurn(Art art, TargetResultData result, BattleCharacter attacker, float effectRate)
    {
        float[] values = [art.GetEffectValue(0), 0];
        // The answer of Give is dropped on purpose of the flow: the next turn is set below whether
        // or not an effect came about.
        Give(
            result,
            ArtEffectInfo.CreateStatusEffect(EArtEffectId.EnemyAction_NextTurn, values, EEnableType.Static, art.EnableTime)
        );
        result.SetNextTurn();
    }

    private static int MaxHp(BattleCharacter character) => character.GetComponent<DamageableComponent>().MaxHp;
}
