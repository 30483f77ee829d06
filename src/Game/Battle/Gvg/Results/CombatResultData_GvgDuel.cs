/*
 * Gathers what the server is told when a duel ends. It joins the duel's opening snapshot of HP and
 * burst points, the dolls' present state and the running totals kept for each side. Generate
 * reports each doll through DollOf, as its present value plus the change, and SideOf packs the
 * dolls with their side's totals. Those totals must be final before Generate runs.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>The outcome of a whole duel.</summary>
public class CombatResultData_GvgDuel(DuelContext context) : CombatResultDataBase
{
    private readonly DuelBeginInfo mDuel = context.BeginInfo;

    public override BattleCharacter Attacker => mDuel.Attacker;
    public override BattleCharacter Defender => mDuel.Defender;
    public override EBattleTriggerType BattleType => EBattleTriggerType.Empty;
    public DuelResultData AttackerResultData => context.CoreInfo.AttackerResultData;
    public DuelResultData DefenderResultData => context.CoreInfo.DefenderResultData;

    /// <summary>What the server is told.</summary>
    public AttackResultDataGenerator Generate()
    {
        // Doll and HP lists are matched by position, so their order must stay the same. An
        // attacker's burst change is present minus opening: 300 now and 500 before gives -200.
        var attackers = mDuel.AttackerDollList.Select(
            (doll, i) => DollOf(doll, mDuel.AttackerHpList[i], DuelBeginInfo.BurstPointOf(doll) - mDuel.AttackerBurstPointList[i])
        );
        // Defenders take their burst change from the dictionary, by doll, so each needs an entry
        // or the lookup throws.
        var defenders = mDuel.DefenderDollList.Select(
            (doll, i) => DollOf(doll, mDuel.DefenderHpList[i], context.UnclampedChangeBurstPointDictionary[doll])
        );
        return new()
        {
            AttackerId = Attacker._CharacterId.Id,
            DefenderId = Defender._CharacterId.Id,
            AttackerTeamResultData = SideOf(AttackerResultData, attackers),
            DefenderTeamResultData = SideOf(DefenderResultData, defenders),
            DebugData = [""],
        };
    }

    private static AttackTeamResultDataGenerator SideOf(
        DuelResultData side,
        IEnumerable<AttackTargetResultDataGenerator> dolls
    ) =>
        new()
        {
            ResultType = (int)EAttackResultType.Success,
            TargetResultData = [.. dolls],
            TotalDamage = side.Damage,
            TotalGvgPoint = side.TotalGvgPoint,
            TotalKillPoint = side.BaseKillPoint,
        };

    /// <summary>
    /// Damage is net HP loss: 1000 before and 400 now gives 600. Burst values lose their fraction.
    /// </summary>
    private static AttackTargetResultDataGenerator DollOf(BattleCharacter doll, int hpBefore, float burstChange) =>
        new()
        {
            _CharacterId = doll._CharacterId.Id,
            Hp = DuelBeginInfo.HpOf(doll),
            Damage = hpBefore - DuelBeginInfo.HpOf(doll),
            BurstPoint = (int)DuelBeginInfo.BurstPointOf(doll),
            BurstDiffPoint = (int)burstChange,
        };
}
