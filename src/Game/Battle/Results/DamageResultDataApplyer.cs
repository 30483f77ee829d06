namespace Vantrel.Battle;

/// <summary>Writes results into the characters' HP, at the moment when each is shown.</summary>
public static class DamageResultDataApplyer
{
    /// <param name="isLastDamage">False when more of the same result will be shown.</param>
    /// <param name="dividedDamage">The part of the result that is shown now.</param>
    public static void Apply(IDamageResultData result, bool isLastDamage, int dividedDamage)
    {
        List<int> messages = [];
        if (!IsPlayerOfGuildBattle(result.Target))
        {
            if (result.HasDamage)
                Damage(result, isLastDamage, dividedDamage, messages);
            else if (result.HasHeal || result.HasRevive)
                Heal(result, -dividedDamage);
        }
        if (isLastDamage && result.IsBurstGaugeUpWhenWeakForce)
            messages.Add((int)EMiniWindowMessageId.BurstUp);
        if (messages.Count > 0)
            BattleEvents.Post(new MiniWindowMessageEvent(result.Target, messages));
    }

    // The server decides about their HP.
    private static bool IsPlayerOfGuildBattle(BattleCharacter target) =>
        target is BattleCharacter_Player && BattleManager.Instance._BattleType == EBattleType.Gvg;

    // Whoever hears of it still sees the old HP.
    private static void Damage(IDamageResultData result, bool isLastDamage, int damage, List<int> messages)
    {
        var damageable = result.Target.GetComponent<DamageableComponent>();
        if (result.IsGuts)
        {
            damage = Math.Min(Math.Max(damageable.Hp - 1, 0), damage);
            if (isLastDamage && result.IsUsedGuts)
            {
                result.Target.GetComponent<StatusComponent>().UseGutsCount(1);
                messages.Add((int)EMiniWindowMessageId.Guts);
            }
        }
        BattleEvents.Post(new Event_ApplyDamage(result.Attacker, result.Target, result.BattleType));
        damageable.AddDamage(damage);
    }

    private static void Heal(IDamageResultData result, int hp)
    {
        BattleEvents.Post(
            result.HasHeal
                ? new Event_HealHp(result.Attacker, result.Target, hp)
                : new Event_CharacterRevived(result.Attacker, result.Target, hp)
        );
        result.Target.GetComponent<DamageableComponent>().RecoverHp(hp);
    }
}
