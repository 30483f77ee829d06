using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What a drive gives its attacker besides the damage it does.</summary>
public class DriveResultData(BattleCharacter attacker) : IDriveResultData, IDamageResultData, IArtEffectResultData
{
    private List<StatusEffectBase>? mStatusEffectList;

    public BattleCharacter Attacker { get; } = attacker;

    /// <summary>The attacker receives the result itself.</summary>
    public BattleCharacter Target => Attacker;

    /// <summary>What a whole chain gives has none.</summary>
    public BattleCharacter Defender
    {
        get => field ?? throw new InvalidOperationException("This drive is aimed at nobody.");
        set;
    }

    /// <summary>Whom the drive's attacks hit.</summary>
    public IReadOnlyList<BattleCharacter> TargetList { get; set; } = [];
    public EDriveType DriveType { get; set; }
    public EBattleTriggerType BattleType => EBattleTriggerType.Force;
    public float AttributeRate { get; private set; }
    public int HealHp { get; private set; }

    /// <summary>Burst points.</summary>
    public int SmashPoint { get; private set; }

    /// <summary>By how much the drive lengthens the chain.</summary>
    public int ChainCount { get; private set; }

    /// <summary>How many guard drives it stands for.</summary>
    public int GuardLevel { get; private set; }

    /// <summary>The drive gains by the chain before it, and ends it.</summary>
    public bool IsUseChainCount { get; private set; }
    public bool IsCritical { get; private set; }

    /// <summary>The chain began with a force drive.</summary>
    public bool IsFirstForce { get; private set; }
    public List<StatusEffectBase> StatusEffectList => mStatusEffectList ??= [];
    public IReadOnlyList<EArtParticleEffectId> ParticleEffectIdList { get; set; } = [];
    public IReadOnlyList<EArtSoundEffectId> SoundEffectIdList { get; set; } = [];
    public List<EArtEffectDisplayId> ArtEffectDisplayIdList => GuardLevel > 0 ? [EArtEffectDisplayId.DamageCut] : [];

    public int Damage => -HealHp;
    public bool HasHeal => HealHp > 0;
    public bool IsExistDisplayDriveEffect => HealHp > 0;

    private StatusEffectParameter Effects => Attacker.GetComponent<StatusComponent>().GetEffectedParameter();

    public void SetIsCritical() => IsCritical = true;

    public void SetIsFirstForce() => IsFirstForce = true;

    public void SetIsUseChainCount() => IsUseChainCount = true;

    public void AddSmashPoint(int point) => SmashPoint += point;

    public void AddChainCount(int count) => ChainCount += count;

    public void AddAttributeRate(float rate) => AttributeRate += rate;

    public void AddGuardLevel(int level) => GuardLevel += level;

    public void AddHealHp(int healHp)
    {
        if (!Effects.GoodBadParameter.CanNotHeal)
            HealHp += healHp;
    }

    /// <summary>Takes over what lasts beyond the chain from another drive of the same attacker.</summary>
    public void Merge(DriveResultData other)
    {
        GuardLevel += other.GuardLevel;
        if (other.mStatusEffectList is { Count: > 0 } effects)
            StatusEffectList.AddRange(effects);
    }

    /// <summary>Turns the guard drives into a guard that lasts a turn.</summary>
    public void FixResult()
    {
        if (GuardLevel <= 0)
            return;
        float[] cut = [BattleFormulas.GuardRateTable[GuardLevel - 1] * (1 + Effects.UpDownParameter.GuardRate)];
        if (ArtEffectInfo.CreateStatusEffect(EArtEffectId.DamageCut, cut, EEnableType.Limited, 1) is { } guard)
            StatusEffectList.Add(guard);
    }

    public void Apply()
    {
        Attacker.GetComponent<BurstPointComponent>().BurstPoint += SmashPoint;
        foreach (var effect in StatusEffectList)
            Attacker.GetComponent<StatusComponent>().AddStatusEffect(Attacker, effect);
    }
}
