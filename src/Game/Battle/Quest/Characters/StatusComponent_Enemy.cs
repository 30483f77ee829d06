using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>An enemy's status, with the effects that make it use a skill when something has happened.</summary>
public partial class StatusComponent_Enemy(BattleCharacter enemy, StaticBattleComponentData_Status data)
    : QuestStatusComponent(enemy, data)
{
    private readonly List<EnemyActionInfo> mActionInfoList = [];

    /// <summary>One for each such effect, in the order in which they came.</summary>
    public IReadOnlyList<EnemyActionInfo> ActionInfoList => mActionInfoList;

    public IReadOnlyList<EnemyActionRevengeInfo> EnemyActionRevengeInfoList => InfosOf<EnemyActionRevengeInfo>();
    public IReadOnlyList<EnemyActionTurnInfo> EnemyActionTurnInfoList => InfosOf<EnemyActionTurnInfo>();
    public IReadOnlyList<EnemyActionMirrorInfo> EnemyActionMirrorInfoList => InfosOf<EnemyActionMirrorInfo>();

    /// <summary>What the enemy has prepared for its next turn.</summary>
    public EnemyActionNextTurnInfo? _EnemyActionNextTurnInfo =>
        mActionInfoList.OfType<EnemyActionNextTurnInfo>().FirstOrDefault();

    /// <summary>Watches for the moment of an effect's special action; other effects have none.</summary>
    public void AddEnemySpecialStatusEffect(StatusEffectBase effect)
    {
        if (effect is StatusEffect_EnemyActionNextTurn && _EnemyActionNextTurnInfo is { } former)
            RemoveStatusEffect(former.StatusEffect);
        if (CreateInfo(effect) is { } info)
            mActionInfoList.Add(info);
    }

    public override void RemoveStatusEffect(StatusEffectBase effect)
    {
        if (mActionInfoList.Find(info => info.StatusEffect == effect) is { } info)
        {
            info.RemoveCallback();
            mActionInfoList.Remove(info);
        }
        base.RemoveStatusEffect(effect);
    }

    public override void Update(EUpdateMode mode)
    {
        base.Update(mode);
        if (mActionInfoList.Count == 0)
            return;
        if (_EnemyActionNextTurnInfo is { IsTriggered: true } done)
            RemoveStatusEffect(done.StatusEffect);
        if (mode != EUpdateMode.PhaseStart || !QuestBattleManager.IsStanding(_BattleCharacter))
            return;
        foreach (var info in mActionInfoList)
            info.OnEnemyPhaseEntered();
    }

    public override BattleSaveData.StatusBase[] GenerateSaveData() =>
        [.. base.GenerateSaveData(), .. mActionInfoList.Select(info => info.GenerateSaveData())];

    // The passive skills have brought their actions back already; only what was prepared in play has to be made.
    protected override void ApplySaveData(BattleSaveData.StatusBase saved)
    {
        if (saved.ExtraDataList == null)
        {
            base.ApplySaveData(saved);
            return;
        }
        if (saved.Id == (int)EArtEffectId.EnemyAction_NextTurn && saved.CreateStatusEffect() is { } prepared)
            AddStatusEffectInternal(prepared);
        mActionInfoList
            .Find(info => !info.IsRestored && (int)info.StatusEffect.ArtEffectId == saved.Id)
            ?.Restore(saved.ExtraDataList);
    }

    // Every way to add an effect ends here.
    protected override void AddStatusEffectInternal(StatusEffectBase effect)
    {
        AddEnemySpecialStatusEffect(effect);
        base.AddStatusEffectInternal(effect);
    }

    protected override void OnDestroy()
    {
        foreach (var info in mActionInfoList)
            info.RemoveCallback();
        base.OnDestroy();
    }

    private List<TInfo> InfosOf<TInfo>()
        where TInfo : EnemyActionInfo => [.. mActionInfoList.OfType<TInfo>()];

    private EnemyActionInfo? CreateInfo(StatusEffectBase effect) =>
        effect switch
        {
            StatusEffect_EnemyActionRevenge revenge => new EnemyActionRevengeInfo(revenge, _BattleCharacter),
            StatusEffect_EnemyActionTurn turn => new EnemyActionTurnInfo(turn, _BattleCharacter),
            StatusEffect_EnemyActionMirror mirror => new EnemyActionMirrorInfo(mirror, _BattleCharacter),
            StatusEffect_EnemyActionNextTurn next => new EnemyActionNextTurnInfo(next, _BattleCharacter),
            _ => null,
        };
}
