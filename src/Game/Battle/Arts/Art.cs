using System.Runtime.CompilerServices;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>One effect of a skill: what the art does, with the numbers that the skill brings to it.</summary>
public partial class Art
{
    private readonly ArtData? mData;
    private readonly ParameterBase? mParameter;
    private readonly ArtAction? mAction;

    public Art(ArtData data, ParameterBase parameter)
        : this(data.TargetTypeId)
    {
        mData = data;
        mParameter = parameter;
        VerbCode = (EVerbCode)data.VerbCode;
        EffectCode = (EEffectCode)data.EffectCode;
        mAction = ArtAction.Find(VerbCode, EffectCode);
        if (!RoleTypeUtility.IsKnown(TargetTypeId.TargetRoleType))
            GDebug.Log(
                $"Art {data.Id} reaches nobody: there is no target role {(int)TargetTypeId.TargetRoleType}.",
                isForceLog: true
            );
    }

    /// <summary>A placeholder that does nothing, but names its targets.</summary>
    public Art(int targetTypeId) => TargetTypeId = (TargetTypeId)targetTypeId;

    public int ArtId => mData?.Id ?? 0;
    public EVerbCode VerbCode { get; }
    public EEffectCode EffectCode { get; }
    public TargetTypeId TargetTypeId { get; set; }

    public float EnableTime => mParameter?.EnableTime ?? 0;
    public int MessageId => mParameter?.MessageId ?? 0;
    public int EffectValueCount => mParameter?.EffectValueCount ?? 0;

    // What the skill shows comes before what the art shows by itself.
    public EArtParticleEffectId ParticleEffectId
    {
        get
        {
            var ofSkill = mParameter?.GraphicEffect ?? EArtParticleEffectId.None;
            return ofSkill != EArtParticleEffectId.None ? ofSkill : (EArtParticleEffectId)(mData?.GraphicEffect ?? 0);
        }
    }

    public EArtSoundEffectId SoundEffectId
    {
        get
        {
            var ofSkill = mParameter?.SoundEffect ?? EArtSoundEffectId.None;
            return ofSkill != EArtSoundEffectId.None ? ofSkill : (EArtSoundEffectId)(mData?.SoundEffect ?? 0);
        }
    }

    /// <summary>Builds the tables of what arts do, which the first attack would otherwise wait for.</summary>
    public static void Initialize() => RuntimeHelpers.RunClassConstructor(typeof(ArtAction).TypeHandle);

    public float GetEffectValue(int index) => mParameter?.GetEffectValue(index) ?? 0;

    public float[] GetEffectValueList()
    {
        var values = new float[EffectValueCount];
        for (int i = 0; i < values.Length; i++)
            values[i] = GetEffectValue(i);
        return values;
    }

    /// <summary>Whether the art takes hold on the target. Ailments can fail.</summary>
    public bool CheckSuccess(BattleCharacter attacker, BattleCharacter target, float effectRate, RandomValue randomValue) =>
        mAction?.CheckSuccess(this, attacker, target, effectRate, randomValue) ?? false;

    /// <summary>Lets an art that does damage mark a hit.</summary>
    public void ApplyToDamageResultData(
        DamageResultData_SkillBurst resultData,
        BattleCharacter attacker,
        float effectRate,
        RandomValue randomValue
    ) => mAction?.ApplyToDamage(this, resultData, attacker, effectRate, randomValue);

    /// <summary>Lets any other art write what it does to a target; false when it does nothing.</summary>
    public bool ApplyToTargetResultData(TargetResultData resultData, BattleCharacter attacker, float effectRate) =>
        mAction?.ApplyToTarget(this, resultData, attacker, effectRate) ?? false;

    /// <summary>The numbers with which one skill performs an art.</summary>
    public abstract class ParameterBase
    {
        public virtual float EnableTime => 0;
        public abstract int EffectValueCount { get; }
        public virtual int MessageId => 0;
        public virtual EArtParticleEffectId GraphicEffect => EArtParticleEffectId.None;
        public virtual EArtSoundEffectId SoundEffect => EArtSoundEffectId.None;

        /// <summary>0 for a value that the skill does not give.</summary>
        public abstract float GetEffectValue(int index);
    }
}
