/*
 * Runs the player's skill as usual, then computes points from its finished damage results and
 * stores them in that same result. The cast to the duel's result type relies on
 * CreateCombatResultData_Skillburst, which must keep returning that type.
 */
namespace Vantrel.Battle.Gvg;

/// <summary>The player's own skill in a duel, where it earns points as well.</summary>
public class CombatProcessSequence_PlayerSkill_GvgDuel(CombatProcessSequence_SkillBurst.Arguments arguments)
    : CombatProcessSequence_PlayerSkill(arguments)
{
    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var result = (CombatResultData_SkillBurst_GvgDuel)base.ExecuteInternal();
        var points = new CombatProcessSequence_GvgPoint_SkillBurst(this, result, RandomValue).Execute();
        result.GvgPoint = ((CombatResultData_GvgPoint)points).GvgPoint;
        return result;
    }

    protected override CombatResultData_SkillBurst CreateCombatResultData_Skillburst(BattleCharacter attacker, BattleCharacter? defender) =>
        new CombatResultData_SkillBurst_GvgDuel(attacker, defender);
}
