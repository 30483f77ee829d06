/*
 * Turns the burst points that the dolls gain into one gauge from 0 to 1, and lets the skill be
 * used while the gauge is full and uses are left. Once the character is initialized, the component
 * listens to the burst points of each doll. Gains, uses and restored save data all pass through
 * ChangeGauge, which clamps the value and then tells the listeners.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The player's own skill. Its gauge fills while the dolls' burst gauges do.</summary>
public abstract class PlayerSkillComponent : SkillComponent
{
    public const float MaxGaugePoint = 1;
    public const float MinGaugePoint = 0;
    private const int NoSkill = -1;

    private readonly List<SkillBase> mSkillList = [];

    public Action<float>? OnSkillGaugeChangedCallback;

    protected PlayerSkillComponent(BattleCharacter character, StaticBattleComponentData_PlayerSkill staticData)
        : base(character, staticData)
    {
        UsageMaxCount = staticData.PlayerSkillUsageMaxCount;
        if (staticData.SkillId != NoSkill)
            mSkillList.Add(new Skill_Player(BattleManager.Instance.GetSkillData<SkillData_PlayerSkill>(staticData.SkillId)));
        // A character that is already initialized is handled at once, as waiting for an event that
        // has passed would leave the gauge without a source.
        if (character.IsInitialized)
            Initialize(character);
        else
            character.OnInitializedCallback += Initialize;
    }

    public float SkillGauge { get; private set; }

    /// <summary>How often the skill was used in this battle.</summary>
    public int UsageCount { get; private set; }
    public int UsageMaxCount { get; }
    public override RecordableObject<bool>? CanAcceptSkillInput => null;
    public override bool CanUseSkill => SkillGauge >= MaxGaugePoint && UsageCount < UsageMaxCount;

    /// <summary>Past the last skill, the last one.</summary>
    public override SkillBase GetSkill(int index) => mSkillList[Math.Min(index, mSkillList.Count - 1)];

    /// <summary>
    /// Zero if the id was NoSkill. GetSkill needs at least one skill, as its index would otherwise
    /// come out as -1.
    /// </summary>
    public override int GetSkillCount() => mSkillList.Count;

    public void ForceChangeSkillCounter() => ChangeGauge(MaxGaugePoint);

    public void ApplySaveData(int usageCount, float skillGauge)
    {
        // Set before the gauge, so that a listener that asks CanUseSkill during the callback gets
        // the restored count.
        UsageCount = usageCount;
        ChangeGauge(skillGauge);
    }

    protected override void OnTriggered(BattleCharacter? target, int index, RandomValue randomValue)
    {
        UsageCount++;
        ChangeGauge(MinGaugePoint);
    }

    // Only then has the player all of its dolls.
    private void Initialize(BattleCharacter character)
    {
        character.OnInitializedCallback -= Initialize;
        foreach (var doll in character.SlaveList)
            doll.GetComponent<BurstPointComponent>().BurstPointChangedCallback += OnBurstPointChanged;
    }

    private void OnBurstPointChanged(float old, float points)
    {
        // Only gains count: a doll that spends its points leaves the gauge alone. A gain of a
        // quarter of BurstPointMax adds 0.25 times the rate.
        if (points > old)
            ChangeGauge(SkillGauge + (points - old) / BattleConfig.BurstPointMax * ConstBattleConfig.PlayerSkillCalculationRate);
    }

    private void ChangeGauge(float gauge)
    {
        SkillGauge = Math.Clamp(gauge, MinGaugePoint, MaxGaugePoint);
        OnSkillGaugeChangedCallback?.Invoke(SkillGauge);
    }
}
