using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>The status of a doll or an enemy in a quest battle, where effects last for a number of turns.</summary>
public class QuestStatusComponent : StatusComponent
{
    private readonly List<LimitedStatusEffectInfo> mLimitedInfoList = [];
    private readonly PhaseProviderBase mPhases = ServiceLocator.Require<PhaseProviderBase>();

    public QuestStatusComponent(BattleCharacter character, StaticBattleComponentData_Status? staticData)
        : base(character, staticData)
    {
        mPhases.OnEnterPhaseCallback += OnPhaseEntered;
        mPhases.OnExitPhaseCallback += OnPhaseExit;
    }

    /// <summary>When an effect counts down: as a phase of its owner's side begins, or as it ends.</summary>
    public enum EUpdateMode
    {
        PhaseStart,
        PhaseEnd,
    }

    /// <summary>The effects that end by themselves, the longest-lasting first.</summary>
    public IReadOnlyList<LimitedStatusEffectInfo> LimitedInfoList => mLimitedInfoList;

    public bool IsSkillQuick => GetEffectedParameter().GoodBadParameter.IsSkillQuick;

    public void AddStatusEffect(StatusEffectBase effect, EUpdateMode mode)
    {
        AddLimitedInfo(effect, effect.EnableTime, mode);
        AddStatusEffectInternal(effect);
    }

    /// <summary>Adds an effect of which only some turns are left, past the changes that subclasses make to new ones.</summary>
    public void AddStatusEffect(StatusEffectBase effect, float enableTime, EUpdateMode mode)
    {
        AddLimitedInfo(effect, enableTime, mode);
        base.AddStatusEffectInternal(effect);
    }

    public override void RemoveStatusEffect(StatusEffectBase effect)
    {
        mLimitedInfoList.RemoveAll(info => info.StatusEffect == effect);
        base.RemoveStatusEffect(effect);
    }

    public override bool RemoveStatusEffectByEffectType(EStatusEffectType type)
    {
        int removed = mLimitedInfoList.RemoveAll(info => info.StatusEffect.EffectType == type);
        base.RemoveStatusEffectByEffectType(type);
        return removed > 0;
    }

    public override void ClearStatusEffect()
    {
        mLimitedInfoList.Clear();
        base.ClearStatusEffect();
    }

    public virtual void Update(EUpdateMode mode)
    {
        foreach (var info in mLimitedInfoList)
            if (info.UpdateMode == mode)
                info.StatusEffect.UpdateOnTurn();
        End(mLimitedInfoList.FindAll(info => info.StatusEffect.CheckRevoke()));
        foreach (var info in mLimitedInfoList)
            if (info.UpdateMode == mode)
                info.EnableTime--;
        // An effect whose time is up still waits for those behind it in the list that have turns left.
        int firstEnded = mLimitedInfoList.FindLastIndex(info => info.EnableTime > 0) + 1;
        End(mLimitedInfoList[firstEnded..]);
    }

    public virtual BattleSaveData.StatusBase[] GenerateSaveData() =>
        [.. mLimitedInfoList.Select(info => info.GenerateSaveData())];

    /// <summary>Brings back what <see cref="GenerateSaveData"/> wrote.</summary>
    public void ApplySaveData(BattleSaveData.StatusBase[] saved)
    {
        foreach (var status in saved)
            ApplySaveData(status);
    }

    // The order of the effects decides when they end, so they are not sorted again.
    protected virtual void ApplySaveData(BattleSaveData.StatusBase saved)
    {
        if (saved.CreateStatusEffect() is not { EnableType: EEnableType.Limited } effect)
            return;
        mLimitedInfoList.Add(new LimitedStatusEffectInfo(effect, saved.LimiteTime, (EUpdateMode)saved.UpdateMode));
        AddStatusEffectInternal(effect);
    }

    protected override void OnCharacterInitializedInternal(BattleCharacter character)
    {
        base.OnCharacterInitializedInternal(character);
        GetComponent<NormalAttackTriggerComponent>().OnTriggeredCallback += _ => OnNormalAttackTriggerd();
        GetComponent<DamageableComponent>().OnCharacterDeadCallback += _ =>
        {
            for (var type = EStatusEffectType.StatusUp; type < EStatusEffectType.Number; type++)
                RemoveStatusEffectByEffectType(type);
        };
    }

    // An effect that comes out of turn gets a turn more, as the next count would come too soon.
    protected override void AddStatusEffectInternal(BattleCharacter? attacker, StatusEffectBase effect) =>
        AddStatusEffectInternal(attacker, effect, effect.EnableTime + (IsTurnOf(mPhases.CurrentPhase, attacker) ? 0 : 1));

    protected override void AddStatusEffectInternal(BattleCharacter? attacker, StatusEffectBase effect, float enableTime)
    {
        AddLimitedInfo(
            effect,
            enableTime,
            attacker?.TeamId == _BattleCharacter.TeamId ? EUpdateMode.PhaseStart : EUpdateMode.PhaseEnd
        );
        AddStatusEffectInternal(effect);
    }

    protected override void OnDestroy()
    {
        mPhases.OnEnterPhaseCallback -= OnPhaseEntered;
        mPhases.OnExitPhaseCallback -= OnPhaseExit;
    }

    private void AddLimitedInfo(StatusEffectBase effect, float enableTime, EUpdateMode mode)
    {
        if (effect.EnableType != EEnableType.Limited)
            return;
        int place = mLimitedInfoList.FindLastIndex(info => info.EnableTime > enableTime) + 1;
        mLimitedInfoList.Insert(place, new LimitedStatusEffectInfo(effect, enableTime, mode));
    }

    private static bool IsTurnOf(BattleManager.Phase? phase, BattleCharacter? character) =>
        phase?.CurrentTeam is { } team && team.TeamId == character?.TeamId;

    private void OnPhaseEntered(BattleManager.Phase phase)
    {
        if (IsTurnOf(phase, _BattleCharacter))
            Update(EUpdateMode.PhaseStart);
    }

    private void OnPhaseExit(BattleManager.Phase phase)
    {
        if (IsTurnOf(phase, _BattleCharacter))
            Update(EUpdateMode.PhaseEnd);
    }

    private void End(List<LimitedStatusEffectInfo> ended)
    {
        foreach (var info in ended)
            RemoveStatusEffect(info.StatusEffect);
    }

    /// <summary>An effect with the turns that are left of it.</summary>
    public class LimitedStatusEffectInfo(StatusEffectBase effect, float enableTime, EUpdateMode mode)
    {
        public StatusEffectBase StatusEffect => effect;
        public float EnableTime { get; set; } = enableTime;
        public EUpdateMode UpdateMode => mode;

        public BattleSaveData.StatusBase GenerateSaveData() =>
            new()
            {
                Id = (int)effect.ArtEffectId,
                Type = (int)effect.EnableType,
                UpdateMode = (int)mode,
                Time = effect.EnableTime,
                LimiteTime = EnableTime,
                EffectValueList = effect.GetEffectValueList(),
                IsPastFirstTurn = effect is StatusEffectBadBase { IsPastFirstTurn: true },
            };
    }
}
