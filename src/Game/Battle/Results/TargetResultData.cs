namespace Vantrel.Battle;

/// <summary>What the arts of one action do to one target.</summary>
public class TargetResultData(BattleCharacter attacker, BattleCharacter target, EBattleTriggerType type)
{
    private int mRevokeFlags;

    public BattleCharacter Attacker { get; } = attacker;
    public BattleCharacter Target { get; } = target;
    public EBattleTriggerType BattleType { get; } = type;

    /// <summary>Negative when the target is healed.</summary>
    public int Damage { get; private set; }
    public int SkillCount { get; private set; }
    public float BurstGaugeUpRate { get; private set; }
    public int ChangeEnemyId { get; private set; }
    public bool HasDamage { get; private set; }
    public bool HasHeal { get; private set; }
    public bool HasRevive { get; private set; }
    public bool IsEscape { get; private set; }
    public bool IsChange { get; private set; }
    public bool IsNextTurn { get; private set; }
    public bool IsNothing { get; private set; }
    public List<StatusEffectBase> StatusEffectList { get; } = [];
    public List<int> MiniWindowMessageIdList { get; } = [];

    public void AddDamage(int damage)
    {
        Damage += damage;
        (HasDamage, HasHeal) = (Damage >= 0, Damage < 0);
    }

    public void AddHealHp(int healHp)
    {
        if (!Target.GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter.CanNotHeal) AddDamage(-healHp);
    }

    public void AddReviveHp(int reviveHp)
    {
        Damage -= reviveHp;
        HasRevive = true;
    }

    public void AddBurstGaugeUpRate(float rate) => BurstGaugeUpRate += rate;
    public void AddSkillCount(int count) => SkillCount += count;
    public void AddStatusEffect(StatusEffectBase effect) => StatusEffectList.Add(effect);
    public void AddMiniWindowMessageId(int id) => MiniWindowMessageIdList.Add(id);
    public void SetRevoke(EStatusEffectType type) => mRevokeFlags |= 1 << (int)type;
    public bool IsRevoke(EStatusEffectType type) => (mRevokeFlags >> (int)type & 1) != 0;
    public void SetEscape() => IsEscape = true;
    public void SetChange(int enemyId) => (ChangeEnemyId, IsChange) = (enemyId, true);
    public void SetNextTurn() => IsNextTurn = true;
    public void SetNothing() => IsNothing = true;

    /// <summary>Writes everything but the HP into the target.</summary>
    public void Apply()
    {
        var status = Target.GetComponent<StatusComponent>();
        foreach (var effect in StatusEffectList) status.AddStatusEffect(Attacker, effect);
        for (var type = EStatusEffectType.StatusUp; type < EStatusEffectType.Number; type++)
            if (IsRevoke(type)) status.RemoveStatusEffectByEffectType(type);
        if (SkillCount > 0) Target.FindComponent<SkillComponent_Doll>()?.ReduceRecast(SkillCount);
        var gauge = Target.GetComponent<BurstPointComponent>();
        gauge.BurstPoint += BurstGaugeUpRate * gauge.BurstPointMax;
    }
}
