using Vantrel.Records;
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
        var known = user.Tactics.ElementAtOrDefault(index);
        Require(known != null && CanAfford(user, known), "そのタクティクスは使えません。");
        var row = RowOf(known);
        var (own, other) = (Battle.SideOf(user), Battle.Against(user));
        var (reached, inForce) = row.Reach switch
        {
            Common_Self => ([user], user.InForce),
            Common_AllyAll => (own.Members, own.InForce),
            Common_OpponentAll => (other.Members, other.InForce),
            _ => Array.Find(other.Members, member => member.Id == targetId) is { } target
                ? (new[] { target }, target.InForce)
                : throw new Refused("その相手には使えません。"),
        };

        user.Tp -= TpCost(user, known);
        user.Support++;
        known.UsesLeft--;
        foreach (var healing in row.Arts.Where(use => use.Art.Verb == EVerbCode.Heal))
        foreach (var doll in reached.SelectMany(member => member.Dolls))
            doll.AddHp(BattleFormulas.Planner_SkillAttack_RecoverHp(doll.MaxHp, healing.ValueAt(known.Level)));
        Effect[] effects =
        [
            .. row
                .Arts.Where(use => use.Art.Verb != EVerbCode.Heal)
                .Select(use => new Effect(use.Art.InGuild, use.ValueAt(known.Level))),
        ];
        if (effects.Length > 0)
        {
            int rest = row.Arts[0].Turns + (row.Limit == ELimitType.Time ? Now : 0);
            inForce.Add(
                new()
                {
                    Id = known.Id,
                    Level = known.Level,
                    Limit = row.Limit,
                    Effects = effects,
                    Rest = rest,
                }
            );
        }

        var used = new TacticsUsed(user, reached is [var one] ? one : user, index, reached, effects);
        Tell(used);
        Report(user, EGvgChatActionId.Tactics, $"「{row.Name}」を発動");
        foreach (var member in WorthALine(reached).Where(member => member != user))
            Report(member, EGvgChatActionId.ReceiveEffect, $"「{row.Name}」の効果を受けた");
        return used;
    }

    // Ten lines for each tactics of a club would drown the log, so of a whole club only people get theirs.
    private static IEnumerable<Member> WorthALine(Member[] reached) =>
        reached.Where(member => reached.Length == 1 || member.WasPresent);

    private int TpCost(Member member, KnownTactics known) =>
        BattleFormulas.Planner_Calculate_TpCost(RowOf(known).Tp, -Battle.RatesOf(member).TpCostRate);

    private void EndTimedTactics()
    {
        bool IsOver(TacticsInForce tactics) => tactics.Limit == ELimitType.Time && tactics.Rest <= Now;

        foreach (var side in Battle.Sides)
        {
            Lift(side.InForce, IsOver, side.Members);
            foreach (var member in side.Members)
                Lift(member.InForce, IsOver, [member]);
        }
    }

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
