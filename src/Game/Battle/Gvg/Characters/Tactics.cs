/*
 * Holds the tactics of a player and follows the server's word on them. The component builds one
 * skill for each entry of the static data, and the place in that list links everything: updates
 * are matched to it in order, and a message of a use carries it as an index. A use queues a
 * command on the character, tells listeners and then takes over the server's count; nothing here
 * counts down by itself.
 */
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>An art of a tactic.</summary>
public class Art_Tactics(ArtData data, Art_Tactics.Parameter parameter) : Art(data, parameter)
{
    /// <summary>
    /// The level goes to the base with the effect and growth lists; the three values below come
    /// from the record unchanged at any level.
    /// </summary>
    public class Parameter(ArtParameterRawData_Tactics raw, int level) : GrowingParameter(raw.EffectList, raw.GrowList, level)
    {
        public override float EnableTime { get; } = raw.Enable;
        public override EArtParticleEffectId GraphicEffect { get; } = (EArtParticleEffectId)raw.GraphicEffect;
        public override EArtSoundEffectId SoundEffect { get; } = (EArtSoundEffectId)raw.SoundEffect;
    }
}

/// <summary>One tactic of a player. The server decides what it does, and counts its uses.</summary>
public class Skill_Tactics(SkillData_Tactics data, int level) : SkillBase(data, level)
{
    public Action<Skill_Tactics>? OnUsageCountChangedCallback;

    public SkillData_Tactics TacticsSkillData { get; } = data;
    public int IconId => TacticsSkillData.IconId;
    public int TpCost => TacticsSkillData.TpCost;
    public int VoiceId => TacticsSkillData.VoiceId;
    public int UsageMaxCount => TacticsSkillData.UsageCount;

    /// <summary>The uses that are left.</summary>
    public int UsageCount { get; private set; } = data.UsageCount;

    public void SetUsageCount(int count)
    {
        if (count == UsageCount)
            return;
        UsageCount = count;
        OnUsageCountChangedCallback?.Invoke(this);
    }

    protected override Art CreateArt(ArtData data, ArtParameterRawData parameter) =>
        new Art_Tactics(data, new(parameter.As<ArtParameterRawData_Tactics>(), Level));
}

/// <summary>The tactics of a player.</summary>
public class TacticsComponent(BattleCharacter player, StaticBattleComponentData_Tactics? staticData)
    : BattleCharacterComponent(player),
        INullComponent
{
    /// <summary>Told the index of the tactic.</summary>
    public Action<TacticsComponent, int>? OnTriggeredCallback;

    /// <summary>
    /// Null leaves the skill list empty, as in the null component.
    /// </summary>
    public StaticBattleComponentData_Tactics? StaticTacticsData { get; } = staticData;

    /// <summary>Messages name a tactic by its place here.</summary>
    public List<Skill_Tactics> TacticsSkillList { get; } =
    [
        .. from tactic in staticData?._TacticsSkillDataList.ToList() ?? []
        select new Skill_Tactics(BattleManager.Instance.GetSkillData<SkillData_Tactics>(tactic.SkillId), tactic.Level),
    ];

    public static BattleCharacterComponent Null(BattleCharacter character) => new PrivateNull(character);

    public void UpdateTactics(DynamicTacticsComponentData data)
    {
        // Zip stops at the shorter side, so with three skills and two records the third skill
        // keeps its count.
        foreach (var (skill, record) in TacticsSkillList.Zip(data._DynamicTacticsSkillDataList))
            skill.SetUsageCount(record.UsageCount);
    }

    /// <summary>The server tells of a use.</summary>
    public void Trigger(Downlink_Battle_PlayTacticsSkillData data)
    {
        // An index outside the list, a negative one included, gives null here, so the message is
        // skipped instead of throwing.
        if (TacticsSkillList.ElementAtOrDefault(data.SkillIndex) is not { } skill)
        {
            GvgBattleManager.Skip($"the unknown tactic {data.SkillIndex} of the character {data.AttackerId}");
            return;
        }
        _BattleCharacter.Queue(new Command_Tactics.InitialData(skill, CombatResultData_Tactics.Parse(data)));
        // Listeners run before the count is set, so they still see the old UsageCount; a changed
        // one is told by the skill's own callback.
        OnTriggeredCallback?.Invoke(this, data.SkillIndex);
        skill.SetUsageCount(data.RestUsageCount);
    }

    private sealed class PrivateNull(BattleCharacter character) : TacticsComponent(character, null)
    {
        public override bool IsNull => true;
    }
}
