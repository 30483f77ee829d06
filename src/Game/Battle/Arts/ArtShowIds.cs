namespace Vantrel.Battle;

/// <summary>The particle effects of arts and hits. Most have only a number.</summary>
public enum EArtParticleEffectId
{
    None = 0,
    NormalAttackHit_Normal = 1003,
    NormalAttackHit_Critical = 1004,
    NormalAttackHit_High = 1005,
    NormalAttackHit_Low = 1006,
}

/// <summary>The sounds of arts and hits. Most have only a number.</summary>
public enum EArtSoundEffectId
{
    None = 0,
    NormalAttackHit_Normal = 201,
    NormalAttackHit_Critical = 202,
    NormalAttackHit_High = 203,
    NormalAttackHit_Low = 204,
}
