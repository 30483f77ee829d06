namespace Vantrel.Battle;

/// <summary>
/// Computes the whole outcome of one action before anything of it is shown. It changes no character, and the order in which
/// it draws random numbers is fixed: the same state and seed give the same outcome.
/// </summary>
public abstract class CombatProcessSequence
{
    /// <summary>How a defender comes out of an action.</summary>
    protected enum EFate
    {
        Stands,

        /// <summary>The defender survives a killing hit.</summary>
        Guts,
        Dies,
    }

    public CombatResultDataBase Execute() => ExecuteInternal();

    // Hooks for whoever wants to read how an outcome came about. By themselves they keep no trace.
    public virtual void AppendProcessTitle(string title) { }

    public virtual void AppendProcessMessage(string message) { }

    public virtual void SetCustomProcessLogger(CombatProcessSequence sequence) { }

    public virtual void PushIndent() { }

    public virtual void PopIndent() { }

    protected internal abstract CombatResultDataBase ExecuteInternal();

    protected virtual StatusEffectParameter GetStatusEffectParameter(BattleCharacter character) =>
        character.GetComponent<StatusComponent>().GetEffectedParameter();

    /// <summary>
    /// Decides about a defender after new damage. In the cache it spends the guts that save him, or notes his death, which it
    /// announces once.
    /// </summary>
    protected EFate Process_CheckTargetIsDeath(
        CombatResultCache resultCache,
        BattleCharacter attacker,
        BattleCharacter defender,
        int damage,
        EBattleTriggerType triggerType
    )
    {
        var cache = resultCache.GetDamageResultCache(defender);
        int hp = defender.GetComponent<DamageableComponent>().Hp;
        if (hp == 0 || cache is { IsDead: true })
            return EFate.Dies;
        if (damage + (cache?.Damage ?? 0) < hp)
            return EFate.Stands;
        int usedGutsCount = cache?.UsedGutsCount ?? defender.GetComponent<StatusComponent>().UsedGutsCount;
        if (GetStatusEffectParameter(defender).GoodBadParameter.GutsCount > usedGutsCount)
        {
            cache?.UseGuts();
            return EFate.Guts;
        }
        cache?.SetIsDead();
        BattleEvents.Post(new Event_CharacterDead(attacker, defender, triggerType));
        return EFate.Dies;
    }
}
