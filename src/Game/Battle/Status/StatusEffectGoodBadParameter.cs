/*
 * Sums up the effects that are rates, switches or ailment rules. Each group of effects in
 * StatusComponent has such a set, and one more holds the total, which is rebuilt by Reset and then
 * one Merge per group. Effects add their share through the members here, and StatusComponent reads
 * the total for poison, healing, sleep and barred skills. Rates sit in one array and switches in
 * one bit field, so a new entry in either enum is reset and merged without more code; whatever is
 * kept outside them needs its own line in both methods.
 */
using System.Collections;

namespace Vantrel.Battle;

/// <summary>What good and bad status effects do to a character, beyond raising and lowering its values.</summary>
public partial class StatusEffectGoodBadParameter
{
    // All in one place, so that resetting and merging cannot forget any.
    private readonly float[] mRates = new float[(int)Rate.Number];
    /// <summary>
    /// Kept out of mRates because Merge adds up those slots, whereas here the larger value has to
    /// win.
    /// </summary>
    private float mAttackFailRate;
    private Flag mFlags;

    /// <summary>More damage against one enemy, by its id.</summary>
    public readonly Dictionary<int, float> AttackUpByEnemyId = [];

    /// <summary>More damage against one kind of enemy.</summary>
    public readonly Dictionary<int, float> AttackUpByEthnicType = [];
    /// <summary>
    /// Merge appends to it, so the order in which groups are merged becomes the order of the values
    /// within one ailment.
    /// </summary>
    public readonly EnchantList _EnchantList = new();

    /// <summary>The ailments that cannot take hold, by <see cref="EStatusBadType"/>.</summary>
    public readonly BitArray IgnoreStatusBadFlagList = new((int)EStatusBadType.Number);

    /// <summary>How many killing hits the character survives.</summary>
    public int GutsCount;

    /// <summary>
    /// The values index mRates, so they have to run from 0 without gaps.
    /// </summary>
    private enum Rate
    {
        DamageUp,
        DamageCut,
        NormalAttackDamageUpToStrongForce,
        NormalAttackDamageUpToStatusBad,
        AutoHealHp,
        IgnoreDefenseSuccess,
        AvoidSuccess,
        BurstGaugeUp,
        BurstGaugeUpWhenReceiptWeakForce,
        ProtectSuccess,
        DamageCutOnProtect,
        PoisonDamage,
        AttackRecastSpeed,
        GvgPointUp,
        BpCost,
        TpCost,
        KillPoint,
        SneakSuccess,
        ComboBurstDamageUp,
        /// <summary>
        /// Has to stay last: its value, 19, is the length of mRates.
        /// </summary>
        Number,
    }

    /// <summary>
    /// Each needs a bit of its own, so the next one would be 8192; a value that shared a bit would
    /// switch another condition along with it.
    /// </summary>
    [Flags]
    private enum Flag
    {
        IgnoreAvoid = 1,
        SkillQuick = 2,
        Sleep = 4,
        WeakAbnormal = 8,
        WeakDamage = 16,
        CanNotUseSkill = 32,
        CanNotUseTactics = 64,
        CanNotHeal = 128,
        CanNotUseHealBp = 256,
        Decoy = 512,
        CanNotApplyHeal = 1024,
        StopCombo = 2048,
        CanNotSneak = 4096,
    }

    // csharpier-ignore-start
    public virtual float DamageUpRate => this[Rate.DamageUp];

    /// <summary>Of several the largest counts.</summary>
    public virtual float AttackFailRate => mAttackFailRate;

    // No effect changes these so far; to some the server of a guild battle adds.
    public virtual float AttackRecastSpeedRate
        { get => this[Rate.AttackRecastSpeed]; set => this[Rate.AttackRecastSpeed] = value; }
    /// <summary>
    /// An override changes only what readers of the property see. Merge works on mRates directly,
    /// so what an override adds in its getter does not pass from a group into the total.
    /// </summary>
    public virtual float GvgPointUpRate { get => this[Rate.GvgPointUp]; set => this[Rate.GvgPointUp] = value; }
    public virtual float BpCostRate { get => this[Rate.BpCost]; set => this[Rate.BpCost] = value; }
    public virtual float TpCostRate { get => this[Rate.TpCost]; set => this[Rate.TpCost] = value; }
    public virtual float KillPointRate { get => this[Rate.KillPoint]; set => this[Rate.KillPoint] = value; }
    public float SneakSuccessRate { get => this[Rate.SneakSuccess]; set => this[Rate.SneakSuccess] = value; }
    public float ComboBurstDamageUpRate
        { get => this[Rate.ComboBurstDamageUp]; set => this[Rate.ComboBurstDamageUp] = value; }

    /// <summary>
    /// Rates are summed without a limit here: cuts of 0.5 in one group and 0.75 in another merge to
    /// 1.25, so a reader must not take 1 for the highest value.
    /// </summary>
    public float DamageCutRate { get => this[Rate.DamageCut]; set => this[Rate.DamageCut] = value; }
    public float NormalAttackDamageUpRateToStrongForce
        { get => this[Rate.NormalAttackDamageUpToStrongForce]; set => this[Rate.NormalAttackDamageUpToStrongForce] = value; }
    public float NormalAttackDamageUpRateToStatusBad
        { get => this[Rate.NormalAttackDamageUpToStatusBad]; set => this[Rate.NormalAttackDamageUpToStatusBad] = value; }
    /// <summary>
    /// A share of MaxHp, not of the HP that is left; GetTargetResultDataOnPhaseEnd acts on it only
    /// above 0.
    /// </summary>
    public float AutoHealHpRate { get => this[Rate.AutoHealHp]; set => this[Rate.AutoHealHp] = value; }
    public float IgnoreDefenseSuccessRate
        { get => this[Rate.IgnoreDefenseSuccess]; set => this[Rate.IgnoreDefenseSuccess] = value; }
    public float AvoidSuccessRate { get => this[Rate.AvoidSuccess]; set => this[Rate.AvoidSuccess] = value; }
    public float BurstGaugeUpRate { get => this[Rate.BurstGaugeUp]; set => this[Rate.BurstGaugeUp] = value; }
    public float BurstGaugeUpRateWhenReceiptWeakForce
        { get => this[Rate.BurstGaugeUpWhenReceiptWeakForce]; set => this[Rate.BurstGaugeUpWhenReceiptWeakForce] = value; }
    public float ProtectSuccessRate { get => this[Rate.ProtectSuccess]; set => this[Rate.ProtectSuccess] = value; }
    public float DamageCutRateOnProtect { get => this[Rate.DamageCutOnProtect]; set => this[Rate.DamageCutOnProtect] = value; }
    /// <summary>
    /// Several poisons add up before any cap: 0.25 in each of two groups makes 0.5 of MaxHp, and
    /// only that sum is limited in GetTargetResultDataOnPhaseEnd.
    /// </summary>
    public float PoisonDamageRate { get => this[Rate.PoisonDamage]; set => this[Rate.PoisonDamage] = value; }
    // csharpier-ignore-end

    // csharpier-ignore-start
    public bool IsIgnoreAvoid
    {
        get => this[Flag.IgnoreAvoid];
        set => this[Flag.IgnoreAvoid] = value;
    }
    public bool IsSkillQuick
    {
        get => this[Flag.SkillQuick];
        set => this[Flag.SkillQuick] = value;
    }
    /// <summary>
    /// StatusComponent compares this with its own last known state, so its listeners hear of a
    /// change and not of every rebuild.
    /// </summary>
    public bool IsSleep
    {
        get => this[Flag.Sleep];
        set => this[Flag.Sleep] = value;
    }
    public bool IsWeakAbnormal
    {
        get => this[Flag.WeakAbnormal];
        set => this[Flag.WeakAbnormal] = value;
    }
    public bool IsWeakDamage
    {
        get => this[Flag.WeakDamage];
        set => this[Flag.WeakDamage] = value;
    }
    public bool CanNotUseSkill
    {
        get => this[Flag.CanNotUseSkill];
        set => this[Flag.CanNotUseSkill] = value;
    }
    public bool CanNotUseTactics
    {
        get => this[Flag.CanNotUseTactics];
        set => this[Flag.CanNotUseTactics] = value;
    }
    /// <summary>
    /// Effects should set this with |=, as StatusEffectBadHighBase does; a plain false from an
    /// ailment's low form would wipe out what a high form has set in the same group.
    /// </summary>
    public bool CanNotHeal
    {
        get => this[Flag.CanNotHeal];
        set => this[Flag.CanNotHeal] = value;
    }
    public bool CanNotUseHealBp
    {
        get => this[Flag.CanNotUseHealBp];
        set => this[Flag.CanNotUseHealBp] = value;
    }

    // No effect sets these so far.
    public bool HasDecoy
    {
        get => this[Flag.Decoy];
        set => this[Flag.Decoy] = value;
    }
    public bool CanNotApplyHeal
    {
        get => this[Flag.CanNotApplyHeal];
        set => this[Flag.CanNotApplyHeal] = value;
    }
    public bool IsStopCombo
    {
        get => this[Flag.StopCombo];
        set => this[Flag.StopCombo] = value;
    }
    public bool CanNotSneak
    {
        get => this[Flag.CanNotSneak];
        set => this[Flag.CanNotSneak] = value;
    }
    // csharpier-ignore-end

    private float this[Rate rate]
    {
        get => mRates[(int)rate];
        set => mRates[(int)rate] = value;
    }

    private bool this[Flag flag]
    {
        get => (mFlags & flag) != 0;
        // Touches one bit and leaves the rest: with Sleep and CanNotUseSkill set, which is 36,
        // clearing Sleep leaves 32.
        set => mFlags = value ? mFlags | flag : mFlags & ~flag;
    }

    /// <summary>
    /// DamageUpRate has no setter, so shares come in here; they go to the slot itself and not
    /// through the virtual getter.
    /// </summary>
    public void AddDamageUp(float rate) => this[Rate.DamageUp] += rate;

    /// <summary>
    /// The order of calls does not matter: 0.3 and 0.5 give 0.5 either way. As the start is 0, a
    /// negative rate has no effect.
    /// </summary>
    public void RaiseAttackFail(float rate) => mAttackFailRate = Math.Max(mAttackFailRate, rate);

    /// <summary>
    /// Empties the set in place, because StatusComponent hands out the same object after each
    /// rebuild. Without this before the merges, the old shares would count again.
    /// </summary>
    public void Reset()
    {
        AttackUpByEnemyId.Clear();
        AttackUpByEthnicType.Clear();
        _EnchantList.Clear();
        IgnoreStatusBadFlagList.SetAll(false);
        // Hits already survived are counted apart, in StatusComponent.UsedGutsCount, so a rebuild
        // does not forget them.
        GutsCount = 0;
        Array.Clear(mRates);
        mAttackFailRate = 0;
        mFlags = 0;
    }

    /// <summary>Adds another group of effects: numbers add up, but of two failure rates the larger one counts.</summary>
    public void Merge(StatusEffectGoodBadParameter other)
    {
        // Add starts a missing id at 0, so an id that only one of the two sets knows is kept with
        // its full rate.
        foreach (var (id, rate) in other.AttackUpByEnemyId)
            Add(AttackUpByEnemyId, id, rate);
        foreach (var (type, rate) in other.AttackUpByEthnicType)
            Add(AttackUpByEthnicType, type, rate);
        _EnchantList.Add(other._EnchantList);
        // Or changes this array in place and throws when the lengths differ; both are made with
        // EStatusBadType.Number entries.
        IgnoreStatusBadFlagList.Or(other.IgnoreStatusBadFlagList);
        GutsCount += other.GutsCount;
        for (int i = 0; i < mRates.Length; i++)
            mRates[i] += other.mRates[i];
        RaiseAttackFail(other.mAttackFailRate);
        mFlags |= other.mFlags;
    }

    /// <summary>Raises one entry, which need not exist yet.</summary>
    internal static void Add(Dictionary<int, float> rates, int key, float rate) =>
        rates[key] = rates.GetValueOrDefault(key) + rate;
}
