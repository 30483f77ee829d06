using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>All status effects on a character, and what they add up to.</summary>
public partial class StatusComponent : BattleCharacterComponent, INullComponent
{
    private readonly StatusInfo mStatic;
    private readonly StatusInfo mInstant;
    private readonly StatusInfo mLimited;
    private readonly StatusInfo[] mStatusInfos;
    private readonly StatusEffectParameter mEffectedParameter;

    public Action<StatusComponent>? OnStatusEffectChangedCallback;
    public Action<bool>? OnCanNotUseSkillChangedCallback;
    public Action<bool>? OnIsSleepChangedCallback;

    public StatusComponent(BattleCharacter character, StaticBattleComponentData_Status? staticData)
        : base(character)
    {
        StaticStatusData = staticData;
        mStatic = new StatusInfo(CreateStatusEffectParameter());
        mInstant = new StatusInfo(CreateStatusEffectParameter());
        mLimited = new StatusInfo(CreateStatusEffectParameter());
        mStatusInfos = [mStatic, mInstant, mLimited];
        mLimited.OnBadStatusEffectChangedCallback += OnBadStatusEffectChanged;
        mEffectedParameter = CreateStatusEffectParameter();
        if (IsNull)
            return;
        character.OnInitializedCallback += OnCharacterInitializedInternal;
        if (character.IsInitialized)
            OnCharacterInitializedInternal(character);
    }

    /// <summary>What the character brings along; none for the stand-in of a character without status.</summary>
    public StaticBattleComponentData_Status? StaticStatusData { get; }
    public int UsedGutsCount { get; private set; }
    public bool IsSleep { get; private set; }
    public bool CanNotUseSkill { get; private set; }
    public bool InBadStatus => GetBadStatusCount() > 0;
    public bool IsDirty => mStatic.IsDirty || mInstant.IsDirty || mLimited.IsDirty;

    public Action? OnBadStatusEffectChangedCallback
    {
        get => mLimited.OnBadStatusEffectChangedCallback;
        set => mLimited.OnBadStatusEffectChangedCallback = value;
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new PrivateNull(character);

    /// <summary>What all effects add up to. Every rule of combat reads this.</summary>
    public StatusEffectParameter GetEffectedParameter()
    {
        if (IsDirty)
            UpdateEffectedParameter();
        return mEffectedParameter;
    }

    public void AddStatusEffect(BattleCharacter? attacker, StatusEffectBase effect) => AddStatusEffectInternal(attacker, effect);

    /// <param name="enableTime">The turns that are left of the effect.</param>
    public void AddStatusEffect(BattleCharacter? attacker, StatusEffectBase effect, float enableTime) =>
        AddStatusEffectInternal(attacker, effect, enableTime);

    public virtual void RemoveStatusEffect(StatusEffectBase effect)
    {
        OnRemoveStatusEffectForConditional(effect);
        InfoOf(effect.EnableType).Remove(effect);
    }

    /// <summary>Removes the effects of one kind that last for some turns; false when there are none.</summary>
    public virtual bool RemoveStatusEffectByEffectType(EStatusEffectType type) => mLimited.RemoveByEffectType(type);

    public virtual void ClearStatusEffect()
    {
        mInstant.Clear();
        mLimited.Clear();
        mStatic.Clear();
        mEffectedParameter.Reset();
    }

    public virtual void ClearStatusEffect(EEnableType type)
    {
        InfoOf(type).Clear();
        UpdateEffectedParameter();
    }

    /// <summary>For effects that change by themselves; there are none so far.</summary>
    public virtual void Update() { }

    /// <summary>Counts killing hits that the character has survived.</summary>
    public void UseGutsCount(int count) => UsedGutsCount += count;

    protected virtual void OnCharacterInitializedInternal(BattleCharacter character) { }

    /// <summary>Each group of effects, and their total, gets a set of its own.</summary>
    protected virtual StatusEffectParameter CreateStatusEffectParameter() => new();

    // Who caused an effect, and its time, only matter where effects end by themselves.
    protected virtual void AddStatusEffectInternal(BattleCharacter? attacker, StatusEffectBase effect) =>
        AddStatusEffectInternal(effect);

    protected virtual void AddStatusEffectInternal(BattleCharacter? attacker, StatusEffectBase effect, float enableTime) =>
        AddStatusEffectInternal(effect);

    protected virtual void AddStatusEffectInternal(StatusEffectBase effect)
    {
        OnAddStatusEffectForConditional(effect);
        InfoOf(effect.EnableType).Add(effect);
    }

    protected virtual void OnBadStatusEffectChanged()
    {
        var status = GetEffectedParameter().GoodBadParameter;
        bool slept = IsSleep;
        bool wasBarred = CanNotUseSkill;
        IsSleep = status.IsSleep;
        if (IsSleep != slept)
            OnIsSleepChangedCallback?.Invoke(IsSleep);
        CanNotUseSkill = status.CanNotUseSkill;
        if (CanNotUseSkill != wasBarred)
            OnCanNotUseSkillChangedCallback?.Invoke(CanNotUseSkill);
    }

    // The order decides which of several enchantments is tried first.
    private void UpdateEffectedParameter()
    {
        mEffectedParameter.Reset();
        mEffectedParameter.Merge(mInstant.EffectedParameter);
        mEffectedParameter.Merge(mLimited.EffectedParameter);
        mEffectedParameter.Merge(mStatic.EffectedParameter);
    }

    private StatusInfo InfoOf(EEnableType type) =>
        type switch
        {
            EEnableType.Static => mStatic,
            EEnableType.Instant => mInstant,
            _ => mLimited,
        };

    private sealed class PrivateNull(BattleCharacter character) : StatusComponent(character, null)
    {
        public override bool IsNull => true;
    }
}
