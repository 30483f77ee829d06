/*
 * Computes the outcome of attacks from the battle's formulas, dice and the tactics in force. Shot
 * returns plain points, while Duel lets both corners strike, gathers damage, burst and points in
 * two tallies and scores them at the end. HP and scores stay as they are until the referee applies
 * those tallies. MostPoints uses the same bonuses to set an upper limit for a duel that a person's
 * game plays.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;
using static Vantrel.Records.BattleFormulas;

namespace Vantrel.Server.Battle.Gvg;

/// <summary>Works out what nobody's game plays: shots, and the computer's duels. It changes nothing but the dice.</summary>
internal sealed class Blows(Referee referee)
{
    private const int NormalAttacks = 3;
    private const int ShotFactor = 3;

    /// <summary>What the drives of one turn, with their joint blow, come to for one doll, in plain attacks.</summary>
    private const float MostByDrives = 5;

    private readonly GuildBattle mBattle = referee.Battle;

    /// <summary>
    /// Needs at least one doll, since the attacks go round by remainder: two dolls strike as first,
    /// second, first. A shot meets no defence and cannot miss, as AttackFailRate is not asked here.
    /// </summary>
    public int Shot(Member member, Duelist[] dolls)
    {
        var rates = mBattle.RatesOf(member);
        int points = 0;
        for (int order = 0; order < NormalAttacks; order++)
        {
            var doll = dolls[order % dolls.Length];
            points += Points(AttackOf(doll, rates, order), defence: 0, doll.RowIn(referee.World).Hits, rates);
        }
        // In bonus time the whole shot is raised, whereas in a duel only the points for kills are.
        float bonus = referee.IsBonusTime(mBattle.SideOf(member)) ? 1 + referee.Kind.BonusCoreRate : 1;
        return (int)(WithBonuses(ShotFactor * points, dolls.Length, member, rates) * bonus);
    }

    /// <summary>Three normal attacks, then an answer from each of the defender's dolls that still stands.</summary>
    public (Tally Own, Tally Other) Duel(Member attacker, IReadOnlyList<Duelist> dolls, Member defender)
    {
        var own = CornerOf(attacker, dolls);
        // Who defends is drawn by lot from the dolls still standing, so a defender with more than
        // MostDolls of them does not expose the same ones each time.
        var other = CornerOf(defender, mBattle.Dice.Shuffled(defender.Living).Take(Referee.MostDolls));
        for (int order = 0; order < NormalAttacks; order++)
            Strike(own, own.Tally.Dolls[order % dolls.Count], order, other);
        foreach (var doll in other.Tally.Dolls.Where(doll => doll.HpLeft > 0))
            Strike(other, doll, order: 0, own);
        // Kills are counted from the finished tallies, so both scores must wait until the last
        // answer has been struck. Each changes only its own points, which is why their order does
        // not matter.
        Score(own, other);
        Score(other, own);
        return (own.Tally, other.Tally);
    }

    /// <summary>No game can earn more in a duel that begins now, whatever its dolls and the tactics in force do for it.</summary>
    public int MostPoints(Member member, IEnumerable<Duelist> dolls)
    {
        var rates = mBattle.RatesOf(member);
        float[] worths = [.. dolls.Select(MostByOne).OrderDescending().Take(Referee.MostDolls)];
        // The attack buff is taken at its highest, but the rates for points are those in force at
        // this moment.
        float raised = Planner_Calculate_GvgPointUpRate(AttackMaxBuffRate * worths.Sum(), rates.GvgPointUpRate);
        int points = WithBonuses(Planner_Calculate_TotalGvgPoint(raised), worths.Length, member, rates);
        // Counts on MostDolls kills and on bonus time even if it is not bonus time yet, because
        // the duel may still run into it.
        float forKills = KillBonusRate * (1 + referee.Kind.BonusKillRate);
        return points + (int)(Planner_Calculate_KillPoint(points, Referee.MostDolls, rates.KillPointRate) * forKills);
    }

    /// <summary>Her drives, and each of her skills once.</summary>
    private float MostByOne(Duelist doll)
    {
        var world = referee.World;
        var fighter = doll.Fighter;
        float skills =
            MostBy(doll.RowIn(world).Burst, Values.BurstLevel(fighter.Doll))
            + fighter.Films.Sum(film => MostBy(world.Get<Film>(film.FilmId).Skill, Values.SkillLevel(film)));
        // Attack below CeilGvgPoint is lifted to it, so that weak dolls do not get too low a
        // limit. Only the skills get the upper end of the spread added: with skills worth 4 and a
        // spread of 0.1, the sum is 5 + 4.4 = 9.4 plain attacks.
        return Math.Max(fighter.Status.Atk, CeilGvgPoint) * (MostByDrives + skills * (1 + RandomizeDamageRange));
    }

    /// <summary>
    /// Only arts that deal damage count. One that hits all opponents counts once for each possible
    /// doll: a value of 1.5 becomes 4.5 with three of them.
    /// </summary>
    private static float MostBy(Skill skill, int level) =>
        skill
            .Arts.Where(use => use.Art.Verb == EVerbCode.Damage)
            .Sum(use => use.ValueAt(level) * (use.Art.Target == ETargetRoleType.Common_OpponentAll ? Referee.MostDolls : 1));

    private static float AttackOf(Duelist doll, StatusEffectParameterDataGenerator rates, int order) =>
        doll.Fighter.Status.Atk
        * Planner_Calculate_AttackBuffRate(rates.AttackRate)
        * Planner_Calculate_AttackRateForDriveBase(EDriveType.Normal, order);

    private Corner CornerOf(Member member, IEnumerable<Duelist> dolls) =>
        new(member, mBattle.RatesOf(member), new Tally([.. dolls.Select(doll => new DollTally(doll))]));

    private void Strike(Corner own, DollTally doll, int order, Corner other)
    {
        // The weakest doll still standing is struck, and chosen once for all hits of the strike.
        // Without a target no dice are thrown, and a miss gives neither points nor burst.
        var target = other.Tally.Dolls.Where(one => one.HpLeft > 0).MinBy(one => one.HpLeft);
        if (target == null || mBattle.Dice.Comes(own.Rates.AttackFailRate))
            return;

        var row = doll.Doll.RowIn(referee.World);
        var targetRow = target.Doll.RowIn(referee.World);
        float byForce = DamageType.GetRate(NormalAttackForceRate, DamageType.GetDamageType(row.Force, targetRow.Force));
        float attack = AttackOf(doll.Doll, own.Rates, order) * byForce;
        float defence = target.Doll.Fighter.Status.Def * Planner_Calculate_DefenseBuffRate(other.Rates.DefenseRate);
        for (int hit = 0; hit < row.Hits; hit++)
        {
            // Each hit is spread by its own throw and cut to a whole number before it is added, so
            // the tally holds the sum of whole hits.
            float plain = Spread(Planner_Calculate_CeilDamage(Planner_Calculate_Damage(attack, defence, row.Hits, false)));
            int damage = (int)(plain * Planner_Calculate_DamageCutDamageRate(own.Rates.DamageRate));
            target.Damage += damage;
            own.Tally.Dealt += damage;
        }
        // Points come from attack and defence with throws of their own, not from the damage above,
        // so a hit on a doll that has already fallen still earns them.
        own.Tally.Points += Points(attack, defence, row.Hits, own.Rates);
        doll.Burst += Planner_Calculate_AttackerBurstPoint(row.Gauge, EDriveType.Normal, order, false, 0, 0);
        target.Burst += (int)Planner_Calculate_DefenderBurstPoint(targetRow.Gauge, 0);
    }

    private int Points(float attack, float defence, int hits, StatusEffectParameterDataGenerator rates)
    {
        float ofHit = Planner_Calculate_CeilGvgPoint(Planner_Calculate_GvgPoint_NormalAttack(attack, defence, hits, false));
        int sum = 0;
        for (int hit = 0; hit < hits; hit++)
            sum += (int)Planner_Calculate_GvgPointUpRate(Spread(ofHit), rates.GvgPointUpRate);
        return Planner_Calculate_TotalGvgPoint(sum);
    }

    private void Score(Corner own, Corner other)
    {
        int points = WithBonuses(own.Tally.Points, own.Tally.Dolls.Length, own.Member, own.Rates);
        int kills = other.Tally.Dolls.Count(doll => doll.HpLeft <= 0);
        // All means all who took part: felling the only doll of a defender who had one left earns
        // KillBonusRate, two out of three do not. It multiplies the kill points alone.
        float forAll = kills == other.Tally.Dolls.Length ? KillBonusRate : 1;
        float forTime = referee.IsBonusTime(mBattle.SideOf(own.Member)) ? 1 + referee.Kind.BonusKillRate : 1;
        own.Tally.Points = points + (int)(Planner_Calculate_KillPoint(points, kills, own.Rates.KillPointRate) * forAll * forTime);
    }

    /// <summary>
    /// The product is cut to a whole number before the chain rate is applied, and the chain is read
    /// at the time of the call. Shot, Score and MostPoints all come through here, which keeps the
    /// limit in step with the real scoring.
    /// </summary>
    private int WithBonuses(int points, int dolls, Member member, StatusEffectParameterDataGenerator rates) =>
        (int)Planner_Calculate_GvgPointChainRate(
            (int)(points * Planner_Calculate_AttackerBonus(dolls)),
            rates.ChainPowerRate,
            mBattle.SideOf(member).Chain.Count
        );

    /// <summary>
    /// A share of 0 gives the lowest value, a half leaves it unchanged and 1 gives the highest: 100
    /// with a range of 0.1 lies between 90 and 110.
    /// </summary>
    private float Spread(float value) => value * (1 + RandomizeDamageRange * (2 * mBattle.Dice.Share() - 1));

    private sealed record Corner(Member Member, StatusEffectParameterDataGenerator Rates, Tally Tally);
}
