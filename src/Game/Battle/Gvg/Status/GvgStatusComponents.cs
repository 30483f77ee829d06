/*
 * Keeps the status of guild battle characters in step with the server. UpdateStatusEffect takes in
 * each report: subclasses first read their lists and then their rates, and only after that are the
 * listeners told. Between reports a timer ages the tactics of a player, so they run out without
 * word from the server. The local player's component also publishes his cost rates, raising a
 * callback only when one changes.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>The status of a player or a doll, which follows what the server says of the player.</summary>
public abstract class GvgStatusComponent(BattleCharacter character, StaticBattleComponentData_Status? staticData)
    : StatusComponent(character, staticData)
{
    public Action<bool>? OnCanNotUseTacticsChangedCallback;
    public Action<bool>? OnCanNotUseHealBpChangedCallback;

    /// <summary>
    /// Reading this before the first report has been fully taken in throws.
    /// </summary>
    public DynamicPlayerData CurrentPlayerData
    {
        get => field ?? throw new InvalidOperationException($"The server has told nothing of {_BattleCharacter.Name} yet.");
        private set;
    }

    public bool CanNotUseTactics { get; private set; }
    public bool CanNotUseHealBp { get; private set; }

    public void UpdateStatusEffect(DynamicPlayerData data)
    {
        UpdateStatusEffectInternal(data);
        UpdateStatusEffectParameterData(data._StatusEffectParameterData);
        OnStatusEffectChangedCallback?.Invoke(this);
        // Stored last, so callbacks raised above still find the previous report in
        // CurrentPlayerData; they should use what they are handed.
        CurrentPlayerData = data;
    }

    protected virtual void UpdateStatusEffectInternal(DynamicPlayerData data) { }

    protected abstract void UpdateStatusEffectParameterData(StatusEffectParameterData data);

    /// <summary>
    /// The base goes first, and the flags are then compared with the effects as they stand. Each
    /// callback is raised only on a change and after its flag is set. Both flags start as false, so
    /// a first result of false is not reported.
    /// </summary>
    protected override void OnBadStatusEffectChanged()
    {
        base.OnBadStatusEffectChanged();
        var status = GetEffectedParameter().GoodBadParameter;
        if (CanNotUseTactics != status.CanNotUseTactics)
        {
            CanNotUseTactics = status.CanNotUseTactics;
            OnCanNotUseTacticsChangedCallback?.Invoke(CanNotUseTactics);
        }
        if (CanNotUseHealBp == status.CanNotUseHealBp)
            return;
        CanNotUseHealBp = status.CanNotUseHealBp;
        OnCanNotUseHealBpChangedCallback?.Invoke(CanNotUseHealBp);
    }
}

/// <summary>The status of a player, with the tactics that are at work on him.</summary>
public partial class GvgPlayerStatusComponent : GvgStatusComponent
{
    private readonly ActiveEffects mEffects = new();

    public Action<GvgPlayerStatusComponent>? OnActiveTacticsChangedCallback;

    /// <summary>
    /// The timer holds on to this component until OnDestroy unregisters the same method, so the two
    /// calls must stay a pair.
    /// </summary>
    public GvgPlayerStatusComponent(BattleCharacter character, StaticBattleComponentData_Status? staticData)
        : base(character, staticData) =>
        GvgBattleManager.Timers.RegisterUpdate(UpdateActiveTacticsTime, EUpdateFrequency.Frequency_10);

    public List<EArtEffectDisplayId> ActiveArtEffectDisplayIdList => mEffects.DisplayIds;
    /// <summary>
    /// The list object stays the same, but each report fills it with new entries. Whoever listens
    /// to OnInfoChangedCallback of an entry must attach again after OnActiveTacticsChangedCallback.
    /// </summary>
    public List<ActiveTacticsInfo> ActiveTacticsInfoList => mEffects.Tactics;

    protected override StatusEffectParameter CreateStatusEffectParameter() => new GvgPlayerStatusEffectParameter();

    protected override void UpdateStatusEffectInternal(DynamicPlayerData data)
    {
        mEffects.Read(data._ArtEffectDataList, data._ActiveTacticsDataList);
        // Sorted by kind of limit first, because seconds and attacks cannot be compared, then by
        // what ends soonest. Kinds 0, 0 and 1 with 50, 20 and 3 left come out as 20, 50, 3.
        ActiveTacticsInfoList.Sort(
            (one, other) =>
                (one.SkillData.LimitType, one.LeastLifeTime).CompareTo((other.SkillData.LimitType, other.LeastLifeTime))
        );
        OnActiveTacticsChangedCallback?.Invoke(this);
    }

    /// <summary>
    /// The cast holds only while CreateStatusEffectParameter returns this type or one derived from
    /// it, which overrides must respect.
    /// </summary>
    protected override void UpdateStatusEffectParameterData(StatusEffectParameterData data) =>
        ((GvgPlayerStatusEffectParameter)GetEffectedParameter()).SetDynamicData(data);

    protected override void OnDestroy() => GvgBattleManager.Timers.UnregisterUpdate(UpdateActiveTacticsTime);

    private void UpdateActiveTacticsTime()
    {
        // When the last tactic runs out, Age still returns true, so listeners see the empty list
        // once; after that the timer stays silent.
        if (mEffects.Age())
            OnActiveTacticsChangedCallback?.Invoke(this);
    }
}

/// <summary>The status of the local player, which also says how much he saves on his costs.</summary>
public class GvgLocalPlayerStatusComponent(BattleCharacter character, StaticBattleComponentData_Status? staticData)
    : GvgPlayerStatusComponent(character, staticData)
{
    public Action<GvgLocalPlayerStatusComponent>? OnTpCostRateChangedCallback;
    public Action<GvgLocalPlayerStatusComponent>? OnBpCostRateChangedCallback;

    public float TpCostRate
    {
        get;
        private set
        {
            // An equal value raises nothing, and the new one is stored before the callback, so a
            // listener reads it here. The rate starts at 0.
            if (value == field)
                return;
            field = value;
            OnTpCostRateChangedCallback?.Invoke(this);
        }
    }

    public float BpCostRate
    {
        get;
        private set
        {
            if (value == field)
                return;
            field = value;
            OnBpCostRateChangedCallback?.Invoke(this);
        }
    }

    protected override StatusEffectParameter CreateStatusEffectParameter() => new GvgLocalPlayerStatusEffectParameter();

    protected override void UpdateStatusEffectParameterData(StatusEffectParameterData data)
    {
        // The base must run first, since it hands over the data from which both rates are worked
        // out. They tell what is saved: with 0.1 from his own effects and a server change of -0.2,
        // the rate is 0.3.
        base.UpdateStatusEffectParameterData(data);
        TpCostRate = GetEffectedParameter().GoodBadParameter.TpCostRate;
        BpCostRate = GetEffectedParameter().GoodBadParameter.BpCostRate;
    }
}
