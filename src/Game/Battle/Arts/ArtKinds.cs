using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>An art of a doll's or an enemy's active skill.</summary>
public class Art_ActiveSkill(ArtData data, Art_ActiveSkill.Parameter parameter) : Art(data, parameter)
{
    public class Parameter(ArtParameterRawData_Active raw, int level) : GrowingParameter(raw.EffectList, raw.GrowList, level)
    {
        public override float EnableTime { get; } = raw.Enable;
        public override EArtParticleEffectId GraphicEffect { get; } = (EArtParticleEffectId)raw.GraphicEffect;
        public override EArtSoundEffectId SoundEffect { get; } = (EArtSoundEffectId)raw.SoundEffect;
    }
}

/// <summary>An art of a doll's burst.</summary>
public class Art_BurstSkill(ArtData data, Art_BurstSkill.Parameter parameter) : Art(data, parameter)
{
    public class Parameter(ArtParameterRawData_Burst raw, int level) : GrowingParameter(raw.EffectList, raw.GrowList, level)
    {
        public override float EnableTime { get; } = raw.Enable;
        public override EArtParticleEffectId GraphicEffect { get; } = (EArtParticleEffectId)raw.GraphicEffect;
        public override EArtSoundEffectId SoundEffect { get; } = (EArtSoundEffectId)raw.SoundEffect;
    }
}

/// <summary>An art of a passive skill.</summary>
public class Art_Passive(ArtData data, Art_Passive.Parameter parameter) : Art(data, parameter)
{
    public class Parameter(ArtParameterRawData_Passive raw) : GrowingParameter(raw.EffectList, [], 0);
}

/// <summary>An art of the player's own skill.</summary>
public class Art_PlayerSkill(ArtData data, Art_PlayerSkill.Parameter parameter) : Art(data, parameter)
{
    /// <summary>One value, which answers for every index.</summary>
    public class Parameter(ArtParameterRawData_PlayerSkill raw) : ParameterBase
    {
        private readonly float mEffect = raw.Effect;

        public override int EffectValueCount => 1;

        public override float GetEffectValue(int index) => mEffect;
    }
}
