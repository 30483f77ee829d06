/*
 * Carries out attacks on the battle's state. Attack checks the request, takes its cost and links
 * the chain, then either shoots, which is complete at once, or opens a duel that stays on the
 * attacker until Settle receives its tallies. Both ways put points and blows on members through
 * Apply, then tell and report the outcome, use up counted tactics and check the cores.
 */
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Battle.Gvg;

// Duels and shots.
internal sealed partial class Referee
{
    public const int MostDolls = 3;

    private const int Cards = 4;

    /// <summary>Deals every one of the dolls at least once, and the lanes of one of them.</summary>
    public static Hand Deal(World world, Dice dice, IReadOnlyList<Duelist> dolls)
    {
        // The promise to deal every doll holds for up to four, as Take drops the rest. Fewer are
        // filled up by lot: from two dolls come both, and two more cards that repeat either.
        var cards = dolls.Take(Cards).ToList();
        while (cards.Count < Cards)
            cards.Add(dice.OneOf(dolls));
        return new([.. dice.Shuffled(cards).Select(doll => doll.Id)], dice.OneOf(dice.OneOf(dolls).RowIn(world).Lanes));
    }

    public int BpCost(Member member, IEnumerable<Duelist> dolls)
    {
        // Tactics that make attacks cheaper push BpCostRate below zero, and the formula is given
        // the opposite sign: a reduction of 0.2 is stored as -0.2 and passed as 0.2.
        float rate = -Battle.RatesOf(member).BpCostRate;
        return dolls.Sum(doll => BattleFormulas.Planner_Calculate_BpCost(doll.RowIn(World).Bp, rate));
    }

    /// <summary>Whether his next attack goes to the core, whomever he names.</summary>
    public bool WouldShoot(Member member) =>
        Battle.CoreAttack is { } attack ? attack.Team == member.Team : Battle.SideOf(member).Chain.GivesShotTo(member);

    /// <summary>Shoots, or opens a duel, which <see cref="Settle"/> ends.</summary>
    /// <param name="takesForCoreAttack">What his game believes; it would show the wrong thing if it were mistaken.</param>
    /// <returns>The shot, if it was one.</returns>
    public Struck? Attack(Member member, IReadOnlyList<int> dollIds, int defenderId, bool takesForCoreAttack)
    {
        RequireInFront(member);
        Require(takesForCoreAttack == (Battle.CoreAttack != null), "試合の状況が変わりました。");
        // Comparing the two counts refuses fallen, foreign and repeated ids alike: ids 5 and 5
        // find one doll for two ids. All checks come before the first change, so a refused attack
        // costs nothing.
        Duelist[] dolls = [.. member.Living.Where(doll => dollIds.Contains(doll.Id))];
        Require(dolls.Length is > 0 and <= MostDolls && dolls.Length == dollIds.Count, "そのピノでは攻撃できません。");
        int cost = BpCost(member, dolls);
        Require(cost <= member.Bp, "BPが足りません。");
        // Asked before Link below, because the answer depends on the chain as it stood before this
        // attack.
        bool isShot = WouldShoot(member);
        bool isDuel = Battle.CoreAttack == null && Battle.Against(member).Front.Any(other => other.Id == defenderId);
        Require(isShot || isDuel, "その相手は攻撃できません。");

        member.Bp -= cost;
        member.Tp = Math.Min(member.Tp + Kind.TpGain, Kind.MaxTp);
        // A duel of his that is still open is dropped here without being settled.
        member.Duel = null;
        Battle.SideOf(member).Chain.Link(member, Now);
        if (isShot)
            return Shoot(member, dolls);
        var defender = Battle.Get(defenderId);
        var blows = new Blows(this);
        // The limits are fixed now, with the chain already linked and the tactics of this moment.
        // The attacker's covers the dolls he sends, the defender's the best of all his living
        // ones.
        member.Duel = new Duel(
            defenderId,
            [.. dollIds],
            Now + Kind.DuelTime,
            blows.MostPoints(member, dolls),
            blows.MostPoints(defender, defender.Living)
        );
        member.Hand = Deal(World, Battle.Dice, dolls);
        return null;
    }

    /// <summary>Applies an open duel as differences, since others may have struck meanwhile.</summary>
    public void Settle(Member attacker, Member defender, Tally own, Tally other)
    {
        // Counted before any damage is applied, so that a member whom somebody else has broken
        // meanwhile is not broken a second time below.
        int ownStanding = attacker.Living.Count();
        int otherStanding = defender.Living.Count();
        attacker.Duel = null;
        attacker.Attacks++;
        Battle.SideOf(attacker).Chain.LatestDamage = own.Dealt;
        // The arguments run from left to right and change both members, so only after this line
        // can the fallen be counted and breaks be decided. Each side's damage taken is what the
        // other dealt.
        var result = Result(attacker.Id, Apply(attacker, own, other.Dealt), defender.Id, Apply(defender, other, own.Dealt));
        Tell(new Struck(attacker, defender, result, Felled: otherStanding - defender.Living.Count()));
        Report(attacker, EGvgChatActionId.GetPoint, $"{defender.Name}を攻撃して{own.Points}pt獲得");
        if (otherStanding > 0 && defender.IsBroken)
            Break(defender, attacker, own.Points);
        if (ownStanding > 0 && attacker.IsBroken)
            Break(attacker, defender, other.Points);
        // Comes after the points are booked, so tactics that last for a number of attacks still
        // count for this one.
        UseUpCountedTactics(attacker);
        CheckCores();
    }

    private static AttackResultDataGenerator Result(
        int attackerId,
        AttackTeamResultDataGenerator attacker,
        int defenderId,
        AttackTeamResultDataGenerator defender
    ) =>
        new()
        {
            AttackerId = attackerId,
            AttackerTeamResultData = attacker,
            DefenderId = defenderId,
            DefenderTeamResultData = defender,
            DebugData = [],
        };

    /// <summary>
    /// The damage taken only goes into the result; HP is lost doll by doll through the tally.
    /// </summary>
    private static AttackTeamResultDataGenerator Apply(Member member, Tally tally, int damageTaken)
    {
        member.Score += tally.Points;
        return new()
        {
            TargetResultData = [.. tally.Dolls.Select(Apply)],
            TotalGvgPoint = tally.Points,
            TotalDamage = damageTaken,
            ResultType = 1,
        };
    }

    private static AttackTargetResultDataGenerator Apply(DollTally tally)
    {
        var doll = tally.Doll;
        // Kept so that the result shows the HP really lost, which may differ from the damage in
        // the tally.
        int before = doll.Hp;
        doll.AddHp(-tally.Damage);
        doll.AddBurst(tally.Burst);
        return new()
        {
            _CharacterId = doll.Id,
            Hp = doll.Hp,
            Damage = before - doll.Hp,
            BurstPoint = doll.Burst,
            BurstDiffPoint = tally.Burst,
        };
    }

    private Struck Shoot(Member member, Duelist[] dolls)
    {
        int points = new Blows(this).Shot(member, dolls);
        member.Shots++;
        Battle.SideOf(member).Chain.LatestDamage = points;
        if (Battle.CoreAttack is { } attack)
            attack.ShotsLeft--;

        // Fresh doll tallies hold no blows, so this books the points and lists the dolls without
        // hurting them.
        var own = Apply(member, new Tally([.. dolls.Select(doll => new DollTally(doll))]) { Points = points }, damageTaken: 0);
        own.RobbedGvgPoint = points;
        var core = new AttackTeamResultDataGenerator
        {
            TargetResultData = [],
            TotalDamage = points,
            ResultType = 1,
        };
        var shot = new Struck(member, null, Result(member.Id, own, Battle.Against(member).CoreId, core));
        Tell(shot);
        Report(member, EGvgChatActionId.GetPoint, $"シュートを決めて{points}pt獲得");
        UseUpCountedTactics(member);
        CheckCores();
        return shot;
    }

    /// <summary>
    /// The points are only passed on as news, since Apply has already added them to the score. A
    /// rest that was running is replaced by the wait after a break, which Recover completes later.
    /// </summary>
    private void Break(Member broken, Member victor, int points)
    {
        victor.Breaks++;
        broken.IsInFront = false;
        broken.WaitsUntil = Now + Kind.Break.Time;
        Tell(new Broke(victor, broken, points));
        Report(broken, EGvgChatActionId.Retire, $"{victor.Name}にブレイクされた");
    }
}
