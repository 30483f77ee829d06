namespace Vantrel.Battle;

/// <summary>
/// How far a character's values are raised (above 0) or lowered. A derived class may add to what it reads; only the
/// stored sums are merged.
/// </summary>
public class StatusEffectUpDownParameter
{
    private readonly float[] mRates = new float[(int)Rate.Number];

    private enum Rate
    {
        Attack,
        Defense,
        Skill,
        Burst,
        Force,
        Chain,
        Heal,
        Attribute,
        Guard,
        Critical,
        Number,
    }

    // csharpier-ignore-start
    public virtual float AttackRate { get => this[Rate.Attack]; set => this[Rate.Attack] = value; }
    public virtual float DefenseRate { get => this[Rate.Defense]; set => this[Rate.Defense] = value; }
    public float SkillRate { get => this[Rate.Skill]; set => this[Rate.Skill] = value; }
    public virtual float BurstRate { get => this[Rate.Burst]; set => this[Rate.Burst] = value; }
    public virtual float ForceRate { get => this[Rate.Force]; set => this[Rate.Force] = value; }
    public virtual float ChainRate { get => this[Rate.Chain]; set => this[Rate.Chain] = value; }
    public virtual float HealRate { get => this[Rate.Heal]; set => this[Rate.Heal] = value; }
    public virtual float AttributeRate { get => this[Rate.Attribute]; set => this[Rate.Attribute] = value; }
    public virtual float GuardRate { get => this[Rate.Guard]; set => this[Rate.Guard] = value; }
    public float CriticalRate { get => this[Rate.Critical]; set => this[Rate.Critical] = value; }
    // csharpier-ignore-end

    private float this[Rate rate]
    {
        get => mRates[(int)rate];
        set => mRates[(int)rate] = value;
    }

    public void Reset() => Array.Clear(mRates);

    public void Merge(StatusEffectUpDownParameter other)
    {
        for (int i = 0; i < mRates.Length; i++)
            mRates[i] += other.mRates[i];
    }
}
