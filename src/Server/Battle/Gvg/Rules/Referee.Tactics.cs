/*
 * Carries out the use of a tactics and later ends its effects. UseTactics checks the move, finds
 * who is reached, takes the cost, heals at once and puts what lasts into the InForce list of one
 * member or of a whole side. EndTimedTactics, called for each second played, takes out those whose
 * time is up, and UseUpCountedTactics those whose uses are spent. Both go through Lift, which also
 * reports the end.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;
using static Vantrel.Records.ETargetRoleType;

namespace Vantrel.Server.Battle.Gvg;

// Tactics, from their use to their end.
internal sealed partial class Referee
{
    public Tactics RowOf(KnownTactics known) => World.Get<Tactics>(known.Id);

    public bool CanAfford(Member member, KnownTactics known) => known.UsesLeft > 0 && TpCost(member, known) <= member.Tp;

    /// <param name="targetId">Only tactics against one opponent need it.</param>
    public TacticsUsed UseTactics(Member user, int index, int targetId)
    {
        RequireInFront(user);
        // An index outside the array gives null here, and so a refusal below.
        var known = user.Tactics.ElementAtOrDefault(index);
        Require(known != null && CanAfford(user, known), "そのタクティクスは使えません。");
        var row = RowOf(known);
        // This may refuse too, so it must stay above the first change: a refused move costs
        // neither TP nor a use.
        var (reached, inForce) = ReachOf(row, user, targetId);

        user.Tp -= TpCost(user, known);
        user.Support++;
        known.UsesLeft--;
        Heal(reached, row, known.Level);
        var effects = EffectsOf(row, known.Level);
        // Pure healing leaves nothing in force. Under a time limit Rest is the second at which the
        // effects end: 20 turns, used at second 100, give 120. Otherwise it is the bare number,
        // 20. The turns of the first art hold for all effects.
        if (effects.Length > 0)
            inForce.Add(
                new()
                {
                    Id = known.Id,
                    Level = known.Level,
                    Limit = row.Limit,
                    Effects = effects,
                    Rest = row.Arts[0].Turns + (row.Limit == ELimitType.Time ? Now : 0),
                }
            );

        var used = new TacticsUsed(user, reached is [var one] ? one : user, index, reached, effects);
        Tell(used);
        Report(user, EGvgChatActionId.Tactics, $"「{row.Name}」を発動");
        foreach (var member in WorthALine(reached).Where(member => member != user))
            Report(member, EGvgChatActionId.ReceiveEffect, $"「{row.Name}」の効果を受けた");
        return used;
    }

    /// <summary>
    /// Effects on a whole club are kept once, in the side's list, and not with each member. Any
    /// reach not named here counts as one against a single opponent, who must be found on the other
    /// side.
    /// </summary>
    private (Member[] Reached, List<TacticsInForce> InForce) ReachOf(Tactics row, Member user, int targetId)
    {
        var own = Battle.SideOf(user);
        var other = Battle.Against(user);
        switch (row.Reach)
        {
            case Common_Self:
                return ([user], user.InForce);
            case Common_AllyAll:
                return (own.Members, own.InForce);
            case Common_OpponentAll:
                return (other.Members, other.InForce);
            default:
                var target = Array.Find(other.Members, member => member.Id == targetId);
                return target == null ? throw new Refused("その相手には使えません。") : ([target], target.InForce);
        }
    }

    private static void Heal(Member[] members, Tactics row, int level)
    {
        foreach (var healing in row.Arts.Where(use => use.Art.Verb == EVerbCode.Heal))
        foreach (var doll in members.SelectMany(member => member.Dolls))
            doll.AddHp(BattleFormulas.Planner_SkillAttack_RecoverHp(doll.MaxHp, healing.ValueAt(level)));
    }

    private static Effect[] EffectsOf(Tactics row, int level) =>
        [.. row.Arts.Where(use => use.Art.Verb != EVerbCode.Heal).Select(use => new Effect(use.Art.InGuild, use.ValueAt(level)))];

    // Ten lines for each tactics of a club would drown the log, so of a whole club only people get theirs.
    private static IEnumerable<Member> WorthALine(Member[] reached) =>
        reached.Where(member => reached.Length == 1 || member.WasPresent);

    private int TpCost(Member member, KnownTactics known) =>
        BattleFormulas.Planner_Calculate_TpCost(RowOf(known).Tp, -Battle.RatesOf(member).TpCostRate);

    private void EndTimedTactics()
    {
        // Rest is compared with the clock, so a tactics with 120 is lifted while second 120 is
        // played, before the computer moves in it.
        bool IsOver(TacticsInForce tactics) => tactics.Limit == ELimitType.Time && tactics.Rest <= Now;

        foreach (var side in Battle.Sides)
        {
            Lift(side.InForce, IsOver, side.Members);
            foreach (var member in side.Members)
                Lift(member.InForce, IsOver, [member]);
        }
    }

    /// <summary>
    /// One call takes one use off the attacker's own tactics and off his club's. The club's count
    /// is shared: with a Rest of 3 it is gone after three calls, whichever members attacked.
    /// </summary>
    private void UseUpCountedTactics(Member attacker)
    {
        var side = Battle.SideOf(attacker);
        foreach (var tactics in attacker.InForce.Concat(side.InForce).Where(tactics => tactics.Limit == ELimitType.UseCount))
            tactics.Rest--;
        Lift(attacker.InForce, tactics => tactics.Rest == 0, [attacker]);
        Lift(side.InForce, tactics => tactics.Rest == 0, side.Members);
    }

    private void Lift(List<TacticsInForce> inForce, Predicate<TacticsInForce> isOver, Member[] bearers)
    {
        // FindAll makes a new list, so the loop may remove from inForce as it goes.
        foreach (var tactics in inForce.FindAll(isOver))
        {
            inForce.Remove(tactics);
            var action = tactics.IsHarmful ? EGvgChatActionId.EndDebuff : EGvgChatActionId.EndBuff;
            string name = World.Get<Tactics>(tactics.Id).Name;
            foreach (var member in WorthALine(bearers))
                Report(member, action, $"「{name}」の効果が切れた");
        }
    }
}
