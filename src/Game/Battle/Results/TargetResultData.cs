/*
 * Gathers what the arts of one action do to a target, then writes it into that target. Adders and
 * setters only record in this object, and MergeWithTarget folds in a further result for the same
 * target. Apply finally hands status effects, removals, recast and burst gauge to the target's
 * components, but leaves the HP alone. Nothing marks a result as applied, so Apply must run only
 * once.
 */
namespace Vantrel.Battle;

/// <summary>What the arts of one action do to one target.</summary>
public class TargetResultData(BattleCharacter attacker, BattleCharacter target, EBattleTriggerType type)
    : DamageResultDataBase(attacker, target),
        IStatusEffectResultData,
        ITargetResultData
{
    // By status effect type: up, down, good, bad.
    private static readonly EArtEffectDisplayId[] sRevokeDisplayIds =
    [
        EArtEffectDisplayId.RevokeStatusUp,
        EArtEffectDisplayId.RevokeStatusDown,
        EArtEffectDisplayId.RevokeStatusGood,
        EArtEffectDisplayId.RevokeStatusBad,
    ];

    private readonly List<bool> mArtSuccessedList = [];
    /// <summary>
    /// One bit for each status effect type, at the position of its number, so merging two results
    /// is a plain OR.
    /// </summary>
    private int mRevokeFlags;

    public override EBattleTriggerType BattleType { get; } = type;
    public int SkillCount { get; private set; }

    /// <summary>A part of the target's full burst gauge.</summary>
    public float BurstGaugeUpRate { get; private set; }
    public int ChangeEnemyId { get; private set; }
    public bool IsEscape { get; private set; }
    public bool IsChange { get; private set; }
    public bool IsNextTurn { get; private set; }
    public bool IsNothing { get; private set; }
    public bool IsOneOfCrowd { get; set; }
    public List<StatusEffectBase> StatusEffectList { get; } = [];
    public List<int> MiniWindowMessageIdList { get; } = [];

    /// <summary>True when arts were tried and all of them failed.</summary>
    public override bool IsMiss =>
        !HasDamage && !HasHeal && !HasRevive && mArtSuccessedList.Count > 0 && !mArtSuccessedList.Contains(true);

    public List<EArtEffectDisplayId> ArtEffectDisplayIdList
    {
        // Computed at each read from the target's present status: a type marked for removal shows
        // its icon only while the target has a limited effect of that type. Reading after Apply
        // can therefore give fewer icons.
        get
        {
            var icons = ArtEffectIdListCreator.CreateWithoutCalculateQuantity(StatusEffectList);
            foreach (var type in RevokedTypes())
                if (CanRevoke(Target, type))
                    icons.Add(sRevokeDisplayIds[(int)type]);
            return icons;
        }
    }

    /// <summary>Only effects that last for some turns can be taken away.</summary>
    public static bool CanRevoke(BattleCharacter target, EStatusEffectType type) =>
        target.GetComponent<StatusComponent>().HasStatusEffect(type, EEnableType.Limited);

    public override void AddDamage(int damage)
    {
        // Damage and healing share one signed sum, and its sign alone sets the flags: 30 damage
        // and then 50 healing leave -20, so HasHeal is true and HasDamage false. A sum of 0 counts
        // as damage.
        Damage += damage;
        HasDamage = Damage >= 0;
        HasHeal = Damage < 0;
    }

    public void AddBurstGaugeUpRate(float rate) => BurstGaugeUpRate += rate;

    public void AddSkillCount(int count) => SkillCount += count;

    public void AddStatusEffect(StatusEffectBase effect) => StatusEffectList.Add(effect);

    public void AddMiniWindowMessageId(int id) => MiniWindowMessageIdList.Add(id);

    public void UseGuts()
    {
        IsGuts = true;
        IsUsedGuts = true;
    }

    public void SetFixDamage() => IsFixDamage = true;

    public void SetRevoke(EStatusEffectType type) => mRevokeFlags |= 1 << (int)type;

    /// <summary>
    /// With flags 5, binary 101, type number 2 shifts them to 1 and gives true, while number 1
    /// shifts them to 2, whose lowest bit is 0, and gives false.
    /// </summary>
    public bool IsRevoke(EStatusEffectType type) => (mRevokeFlags >> (int)type & 1) != 0;

    public void SetEscape() => IsEscape = true;

    public void SetChange(int enemyId)
    {
        ChangeEnemyId = enemyId;
        IsChange = true;
    }

    public void SetNextTurn() => IsNextTurn = true;

    public void SetNothing() => IsNothing = true;

    public void PushArtSuccessedFlag(bool flag) => mArtSuccessedList.Add(flag);

    /// <summary>Takes over another result; one for another target changes nothing.</summary>
    public TargetResultData MergeWithTarget(TargetResultData other)
    {
        if (other.Target != Target)
            return this;
        StatusEffectList.AddRange(other.StatusEffectList);
        MiniWindowMessageIdList.AddRange(other.MiniWindowMessageIdList);
        // IsMiss then judges the tries of both results together, so one success in either rules
        // out a miss.
        mArtSuccessedList.AddRange(other.mArtSuccessedList);
        this.AddParticleEffectAndSoundEffect(other);
        SkillCount += other.SkillCount;
        AddChange(other);
        mRevokeFlags |= other.mRevokeFlags;
        IsChange |= other.IsChange;
        IsEscape |= other.IsEscape;
        IsNextTurn |= other.IsNextTurn;
        IsNothing |= other.IsNothing;
        return this;
    }

    /// <summary>Writes everything but the HP into the target.</summary>
    public void Apply()
    {
        var status = Target.GetComponent<StatusComponent>();
        foreach (var effect in StatusEffectList)
            status.AddStatusEffect(Attacker, effect);
        // Runs after the additions, so it acts on a status that has already been given the new
        // effects.
        foreach (var type in RevokedTypes())
            status.RemoveStatusEffectByEffectType(type);
        if (SkillCount > 0)
            Target.FindComponent<SkillComponent_Doll>()?.ReduceRecast(SkillCount);
        var gauge = Target.GetComponent<BurstPointComponent>();
        // The rate is a share of the full gauge: 0.25 with a maximum of 200 adds 50.
        gauge.BurstPoint += BurstGaugeUpRate * gauge.BurstPointMax;
    }

    protected override void Heal(int healHp) => AddDamage(-healHp);

    private IEnumerable<EStatusEffectType> RevokedTypes()
    {
        for (var type = EStatusEffectType.StatusUp; type < EStatusEffectType.Number; type++)
            if (IsRevoke(type))
                yield return type;
    }
}
