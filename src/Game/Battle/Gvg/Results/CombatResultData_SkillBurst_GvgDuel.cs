namespace Vantrel.Battle.Gvg;

/// <summary>The outcome of a skill or burst in a duel, with the points that it earns.</summary>
public class CombatResultData_SkillBurst_GvgDuel(BattleCharacter attacker, BattleCharacter? defender)
    : CombatResultData_SkillBurst(attacker, defender)
{
    public int GvgPoint { get; set; }
}
