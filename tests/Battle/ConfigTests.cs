/*
 * Checks the battle formulas and the table of force matchups without starting a battle. Fixed
 * cases come from one table, where each row holds a name, the expected number and the number found
 * by calling the formula, and a single theory compares the two. The random damage and the force
 * matchups are tested apart, because they need loops over many draws or pairs instead of single
 * numbers.
 */
using Vantrel.Records;
using static Vantrel.Battle.BattleConfig;
using static Vantrel.Records.BattleFormulas;

namespace Vantrel.Tests.Battle;

public class ConfigTests
{
    /// <summary>
    /// The formulas run while this property builds its rows, so one that throws breaks the whole
    /// table and not just its own row. Several rows come in pairs around a limit: a guild chain of
    /// 100 gives 2 and one of 101 gives 2.005, while 9999 stops at 9.
    /// </summary>
    public static TheoryData<string, double, double> Formulas =>
        new()
        {
            { "a defence above the attack", 0, Planner_Calculate_Damage(100, 300, 1, false) },
            { "each of three hits", 25, Planner_Calculate_Damage(100, 50, 3, false) },
            { "defence ignored", 100, Planner_Calculate_Damage(100, 300, 1, true) },
            { "least damage", 10, Planner_Calculate_CeilDamage(0) },
            { "attack lowered to nothing", 0, Planner_Calculate_AttackBuffRate(-2) },
            { "attack raised too far", 4, Planner_Calculate_AttackBuffRate(5) },
            { "critical", 2, Planner_Calculate_NormalAttack_CriticalDamageRate(0.7f) },
            { "third drive of a chain of two", 1.6, Planner_Calculate_ChainRate(EDriveType.Normal, 2) },
            { "a chain longer than its table", 1.8, Planner_Calculate_ChainRate(EDriveType.Attribute, 20) },
            // 70 x 1.3 x (1.2 + 0.2) x 1.2 x 1.1
            {
                "burst points of a second force drive",
                168,
                Planner_Calculate_AttackerBurstPoint(1.3f, EDriveType.Force, 1, true, 1, 0.1f)
            },
            { "burst points of a long chain", 28, Planner_Calculate_AttackerBurstPoint(1, EDriveType.Normal, 0, false, 7, 0) },
            { "burst points of the defender", 27, Planner_Calculate_DefenderBurstPoint(1.3f, 0.05f) },
            { "healing drive", 528, Planner_Calculate_DriveHealPoint(2400, 0.1f) },
            { "cost cut by a tenth", 3, Planner_Calculate_TpCost(3, 0.1f) },
            { "cost raised too far", 5, Planner_Calculate_BpCost(3, -0.9f) },
            { "guild points below one", 0, Planner_Calculate_TotalGvgPoint(149) },
            { "guild points by skill", 30, Planner_Calculate_GvgPoint_SkillBurst(100, 80, 1, false, 500) },
            { "guild chain of 100", 2, GetGvgPointChainRate(0, 100) },
            { "guild chain of 101", 2.005, GetGvgPointChainRate(0, 101) },
            { "endless guild chain", 9, GetGvgPointChainRate(3, 9999) },
            { "two kills", 250, Planner_Calculate_KillPoint(500, 2, 0.5f) },
        };

    /// <summary>
    /// Factors such as 1.3f or 0.1f aren't exact and are widened to double, so the numbers are
    /// compared within 0.0001 and not for equality.
    /// </summary>
    [Theory]
    [MemberData(nameof(Formulas))]
    public void TheRulesCountAsPlanned(string what, double expected, double found) =>
        Assert.True(Math.Abs(expected - found) < 1e-4, $"{what}: {found}");

    /// <summary>
    /// Both generators start from seed 3. One goes through the formula and the other through a
    /// single Range call, so equal seeds after each round prove that the formula draws exactly
    /// once. A second draw would shift all later random numbers of a battle. Five per cent of 200
    /// is 10, hence 190 to 210.
    /// </summary>
    [Fact]
    public void ARandomDamageStaysWithinFivePerCentAndDrawsOnce()
    {
        var value = RandomValue.Create(3);
        var once = RandomValue.Create(3);
        for (int i = 0; i < 1000; i++)
        {
            Assert.InRange(Planner_Calculate_RandomizeDamage(200, value), 190, 210);
            Assert.Equal(SimpleRandom.Range(190f, 210f, once).Seed, value.Seed);
        }
    }

    [Fact]
    public void ForcesAreStrongAgainstTwoOthersAndWeakAgainstTwo()
    {
        Assert.Equal(DamageType.HighDown, DamageType.GetDamageType(EForceType.Red, EForceType.Blue));
        Assert.Equal(DamageType.Up, DamageType.GetDamageType(EForceType.Purple, EForceType.Red));
        // Indexed by the type of an attack, it gives the type that the reversed attack must have.
        // Red on Blue is HighDown, for example, so Blue on Red must be the entry at HighDown.
        int[] mirrored = [DamageType.Normal, DamageType.Down, DamageType.Up, DamageType.HighDown, DamageType.HighUp];
        EForceType[] forces = [EForceType.Red, EForceType.Blue, EForceType.Green, EForceType.Yellow, EForceType.Purple];
        foreach (var attacker in forces)
        {
            // Sorted, the results against the five forces must be 0 to 4, so each attacker meets
            // every type exactly once.
            Assert.Equal([0, 1, 2, 3, 4], forces.Select(defender => DamageType.GetDamageType(attacker, defender)).Order());
            Assert.All(
                forces,
                defender =>
                    Assert.Equal(
                        mirrored[DamageType.GetDamageType(attacker, defender)],
                        DamageType.GetDamageType(defender, attacker)
                    )
            );
            Assert.Equal(0, DamageType.GetDamageType(EForceType.All, attacker));
        }
        Assert.Equal(1, DamageType.GetRate(StatusBadSuccessRate, DamageType.GetDamageType(EForceType.Orange, EForceType.Red)));
    }
}
