/*
 * Closes the scoring of a duel. Each side is scored alike with the roles of the doll lists
 * swapped: first the attacker bonus, then the chain bonus, then points and rates for fallen
 * enemies. Each step reads totals that the steps before it have written, so their order matters.
 * The result returned reads the same totals from the context.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

/// <summary>Adds the bonuses to what both sides of a duel have earned. It writes into their totals, so it runs once.</summary>
public class CombatProcessSequence_GvgDuel(DuelContext context) : CombatProcessSequence
{
    protected internal override CombatResultDataBase ExecuteInternal()
    {
        var duel = context.BeginInfo;
        Score(duel.Attacker, context.CoreInfo.AttackerResultData, duel.AttackerDollList, duel.DefenderDollList);
        Score(duel.Defender, context.CoreInfo.DefenderResultData, duel.DefenderDollList, duel.AttackerDollList);
        return new CombatResultData_GvgDuel(context);
    }

    private void Score(BattleCharacter player, DuelResultData side, List<BattleCharacter> own, List<BattleCharacter> enemies)
    {
        var battle = GvgBattleManager.Instance;
        var club = battle.TeamOf(player.TeamId);
        var status = GetStatusEffectParameter(player).GoodBadParameter;

        side.SetAttackDollCost(own.ConvertAll(doll => ((BattleCharacter_Doll_Gvg)doll).BpCost));
        // Only the surplus is added: 1001 points at a rate of 1.5 give 1501 after truncation, so
        // 500 are added.
        side.AddAttackerBonusPoint((int)(side.BasePoint * side.AttackerBonusRate) - side.BasePoint);

        side.AddChainBonusRate(
            BattleFormulas.GetGvgPointChainRate(((IGvgStatusEffectGoodBadParameter)status).ChainPowerRate, club.ComboCount)
        );
        side.AddChainBonusPoint((int)(side.TotalBasePoint * side.ChainBonusRate) - side.TotalBasePoint);

        // With no fallen enemy the kill points and both kill rates stay untouched.
        int fallen = enemies.Count(Staging.IsDead);
        if (fallen == 0)
            return;
        side.AddBaseKillPoint(BattleFormulas.Planner_Calculate_KillPoint(side.TotalBasePoint, fallen, status.KillPointRate));
        // One enemy still enabled is enough to keep the rate at 1, which changes nothing in a
        // product.
        side.AddAllBreakBonusRate(enemies.Exists(LocalSide.IsEnabled) ? 1 : BattleFormulas.KillBonusRate);
        side.AddFantasisTimeBonusRate(club.IsBonusTime ? 1 + battle.ConstantData.BonusKillRate : 1);
    }
}
