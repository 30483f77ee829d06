namespace Vantrel.Battle;

/// <summary>
/// How far a character's values are raised (above 0) or lowered. Effects add to the sums; what is read may have more in it,
/// such as a doll's own rates.
/// </summary>
public class StatusEffectUpDownParameter
{
    private readonly float[] mRates = new float[(int)Rate.Number];

    public enum Rate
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

    public virtual float AttackRate => mRates[(int)Rate.Attack];
    public virtual float DefenseRate => mRates[(int)Rate.Defense];
    public float SkillRate => mRates[(int)Rate.Skill];
    public virtual float BurstRate => mRates[(int)Rate.Burst];
    public virtual float ForceRate => mRates[(int)Rate.Force];
    public virtual float ChainRate => mRates[(int)Rate.Chain];
    public virtual float HealRate => mRates[(int)Rate.Heal];
    public virtual float AttributeRate => mRates[(int)Rate.Attribute];
    public virtual float GuardRate => mRates[(int)Rate.Guard];
    public float CriticalRate => mRates[(int)Rate.Critical];

    public void Add(Rate rate, float value) => mRates[(int)rate] += value;

    public void Reset() => Array.Clear(mRates);

    public void Merge(StatusEffectUpDownParameter other)
    {
        for (int i = 0; i < mRates.Length; i++)
            mRates[i] += other.mRates[i];
    }
}
