using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>
/// One buff, debuff or condition on a character. It changes nothing itself; it adds its share to a parameter set.
/// </summary>
public abstract class StatusEffectBase(EArtEffectId artEffectId, EEnableType enableType, float enableTime)
{
    private readonly ArtEffectInfo? mInfo = ArtEffectInfo.GetInfo(artEffectId);

    public EArtEffectId ArtEffectId { get; } = artEffectId;
    public EEnableType EnableType { get; } = enableType;

    /// <summary>The turns it was made for.</summary>
    public float EnableTime { get; } = enableTime;

    public EArtEffectDisplayId ArtEffectDisplayId => mInfo?.DisplayId ?? EArtEffectDisplayId.None;
    public virtual EStatusEffectType EffectType => mInfo?._StatusEffectType ?? EStatusEffectType.None;

    /// <summary>Its size, negative when it lowers something; equal icons show their sum.</summary>
    public virtual float Quantity => 1;

    public abstract void Apply(StatusEffectParameter parameter);

    /// <summary>For effects that leave something behind when they end; none do so far.</summary>
    public virtual void Revoke() { }

    /// <summary>Once a turn; ailments may heal here.</summary>
    public virtual void UpdateOnTurn() { }

    /// <summary>True once the effect has ended before its time.</summary>
    public virtual bool CheckRevoke() => false;

    /// <summary>The values from which <see cref="ArtEffectInfo.CreateStatusEffect"/> makes an equal effect.</summary>
    public abstract float[] GetEffectValueList();
}
