/*
 * Holds the points of one attack, starting at zero; the scoring sequences add to it, so one that
 * adds nothing leaves zero.
 */
namespace Vantrel.Battle.Gvg;

/// <summary>The points that one attack of a duel earns.</summary>
public class CombatResultData_GvgPoint(BattleCharacter attacker, BattleCharacter? defender) : CombatResultDataBase
{
    public override BattleCharacter Attacker => attacker;
    public override BattleCharacter? Defender => defender;
    public override EBattleTriggerType BattleType => EBattleTriggerType.Empty;
    public int GvgPoint { get; private set; }

    public void AddGvgPoint(int point) => GvgPoint += point;
}
