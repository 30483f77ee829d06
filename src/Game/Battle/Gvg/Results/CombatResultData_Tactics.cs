/*
 * Turns the server's record of a tactic into results that can be shown. Parse looks up the user,
 * the defender and each target in the running battle, and wraps each known target in a
 * GvgTargetResultData that works out its icons from the record. The user must be known, while the
 * defender may be null.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>What the server says that a tactic has done.</summary>
public class CombatResultData_Tactics(
    BattleCharacter attacker,
    BattleCharacter? defender,
    List<GvgTargetResultData> targetResults
) : CombatResultDataBase
{
    public override BattleCharacter Attacker => attacker;
    public override BattleCharacter? Defender => defender;
    public override EBattleTriggerType BattleType => EBattleTriggerType.Empty;
    public List<GvgTargetResultData> TargetResultDataList => targetResults;

    /// <summary>Unknown targets are left out.</summary>
    public static CombatResultData_Tactics Parse(Downlink_Battle_PlayTacticsSkillData data)
    {
        var battle = GvgBattleManager.Instance;
        var user = battle.RequireBattleCharacter((CharacterId)data.AttackerId);
        var results =
            from record in data.TargetResultDataList
            let target = battle.Known(record.TargetId)
            where target != null
            select new GvgTargetResultData(user, target, record);
        // Runs the query once. Without the list, each pass would build new targets and the crowd
        // mark set below would be lost.
        var targets = results.ToList();
        // Counts only the known targets, and marks all or none: with a limit of 5, six are all
        // marked and five are not.
        targets.ForEach(target => target.IsOneOfCrowd = targets.Count > GvgConfig.DuelDollMaxCount);
        return new(user, battle.FindBattleCharacter((CharacterId)data.DefenderId), targets);
    }
}

/// <summary>What a tactic has done to one player. It shows icons, and never a number.</summary>
public class GvgTargetResultData(BattleCharacter attacker, BattleCharacter target, ServerTargetResultData record)
    : ITargetResultData
{
    public BattleCharacter Attacker => attacker;
    public BattleCharacter Target => target;
    public EBattleTriggerType BattleType => EBattleTriggerType.Empty;

    // Nobody sets these.
    public bool IsCritical { get; set; }
    public int Damage { get; set; }
    public bool HasDamage { get; set; }

    public IReadOnlyList<EArtParticleEffectId> ParticleEffectIdList { get; set; } = [];
    public IReadOnlyList<EArtSoundEffectId> SoundEffectIdList { get; set; } = [];
    public bool IsOneOfCrowd { get; set; }
    public List<EArtEffectDisplayId> ArtEffectDisplayIdList { get; } =
    [.. record.ArtEffectIdList.Select(id => DisplayIdOf((EArtEffectId)id))];

    /// <summary>
    /// An effect that lowers a status uses the display id of its raising twin plus a fixed offset;
    /// others keep theirs.
    /// </summary>
    private static EArtEffectDisplayId DisplayIdOf(EArtEffectId id) =>
        ArtEffectInfo.GetDisplayId(id)
        + (ArtEffectInfo.GetStatusEffectType(id) == EStatusEffectType.StatusDown ? (int)EArtEffectId.Offset_UpToDown : 0);
}
