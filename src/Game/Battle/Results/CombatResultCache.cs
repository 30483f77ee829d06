namespace Vantrel.Battle;

/// <summary>What a chain of attacks has done so far, while the characters still know nothing of it.</summary>
public class CombatResultCache(int chainCount)
{
    /// <summary>
    /// For single actions, which judge everybody by what they are now. It remembers nothing, so all battles share it.
    /// </summary>
    public static readonly CombatResultCache Dummy = new CombatResultCache_Dummy();

    private readonly List<DamageResultCache> mDamageResultCacheList = [];

    /// <summary>Starts with the chain that the local player has built up.</summary>
    public CombatResultCache()
        : this(BattleManager.Instance.OwnPlayer.GetComponent<ChainComponent>().ChainCount) { }

    public int ChainCount { get; private set; } = chainCount;

    public virtual void AddChainCount(int count) =>
        ChainCount = Math.Clamp(ChainCount + count, 0, ConstBattleConfig.MaxChainCount);

    public virtual void UseChainCount() => ChainCount = 0;

    public virtual DamageResultCache? GetDamageResultCache(BattleCharacter target) => FindOrAdd(target);

    /// <summary>Whether the chain has felled a character.</summary>
    public bool IsDead(BattleCharacter target) => GetDamageResultCache(target) is { IsDead: true };

    public virtual void ApplyDamageResultData(IDamageResultData damageResultData)
    {
        var known = FindOrAdd(damageResultData.Target);
        int hp = known.Target.GetComponent<DamageableComponent>().Hp;
        int damage = known.Damage + damageResultData.Damage;
        // Whoever survives by guts keeps one hit point.
        known.Damage = damageResultData.IsGuts ? Math.Min(damage, hp - 1) : damage;
        // Surviving costs a chain's victim his guts twice: here, and when his fate was decided.
        if (damageResultData.IsUsedGuts)
            known.UseGuts();
        else if (known.Damage >= hp)
            known.SetIsDead();
    }

    private DamageResultCache FindOrAdd(BattleCharacter target)
    {
        foreach (var known in mDamageResultCacheList)
            if (known.Target == target)
                return known;
        var made = new DamageResultCache(target);
        mDamageResultCacheList.Add(made);
        return made;
    }

    private sealed class CombatResultCache_Dummy() : CombatResultCache(0)
    {
        public override void AddChainCount(int count) { }

        public override void UseChainCount() { }

        public override DamageResultCache? GetDamageResultCache(BattleCharacter target) => null;

        public override void ApplyDamageResultData(IDamageResultData damageResultData) { }
    }
}

/// <summary>What a chain of attacks has done so far to one character.</summary>
public class DamageResultCache(BattleCharacter target)
{
    public BattleCharacter Target => target;
    public int Damage { get; set; }
    public int UsedGutsCount { get; private set; } = target.GetComponent<StatusComponent>().UsedGutsCount;
    public bool IsDead { get; private set; }

    public void UseGuts() => UsedGutsCount++;

    public void SetIsDead() => IsDead = true;
}
