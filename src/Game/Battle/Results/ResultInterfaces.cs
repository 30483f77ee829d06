using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What an action does to one character.</summary>
public interface IResultData
{
    BattleCharacter Target { get; }
}

/// <summary>A result with particles and sounds to show.</summary>
public interface IParticleEffectAndSoundEffectResultData : IResultData
{
    IReadOnlyList<EArtParticleEffectId> ParticleEffectIdList { get; set; }
    IReadOnlyList<EArtSoundEffectId> SoundEffectIdList { get; set; }
}

/// <summary>A result that leaves status effects on its target.</summary>
public interface IStatusEffectResultData : IResultData
{
    List<StatusEffectBase> StatusEffectList { get; }
    void AddStatusEffect(StatusEffectBase statusEffect);
}

/// <summary>A result with icons to show over its target.</summary>
public interface IArtEffectResultData : IParticleEffectAndSoundEffectResultData
{
    List<EArtEffectDisplayId> ArtEffectDisplayIdList { get; }

    /// <summary>A whole crowd gets the same at once, so its icons come without their words.</summary>
    bool IsOneOfCrowd => false;
}

/// <summary>All that arts do to one target.</summary>
public interface ITargetResultData : IDamageResultData, IArtEffectResultData;

/// <summary>What a drive gives its attacker.</summary>
public interface IDriveResultData
{
    EDriveType DriveType { get; }
    int HealHp { get; }
    int SmashPoint { get; }
    int ChainCount { get; }
    bool IsUseChainCount { get; }
    bool IsCritical { get; }
}

/// <summary>What the dolls of a chain gain together.</summary>
public interface ILinkResultData
{
    DriveEffectCutinId _DriveEffectCutinId { get; }
    List<BattleCharacter> DollList { get; }
    DriveResultData? GetLinkDriveResultData(BattleCharacter target);
}
