/*
 * Checks that a fight as computed agrees with the battle after Chains.Show has written it. Random
 * rounds compare announced deaths with real ones, and fixed cases cover ailments, the loss of
 * exactly the last HP and the numbers of one seed. HP and effects have to be set before a chain is
 * computed, and shown results carry over into the next chain of the same battle.
 */
using Vantrel.Battle;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

/// <summary>What is computed has to come true when it is shown.</summary>
public class FateTests
{
    /// <summary>
    /// One doll alone, two dolls, and twice three different dolls, who add a joint blow.
    /// </summary>
    private static readonly int[][] sDolls =
    [
        [0, 0, 0],
        [2, 2, 0],
        [0, 1, 2],
        [2, 4, 3],
    ];

    [Fact]
    public void ExactlyThoseFallWhoseDeathIsAnnounced()
    {
        using var battle = new BattleGame();
        var log = new EventLog();
        var random = new Random(1);
        for (int round = 0; round < 300; round++)
        {
            log.Fallen.Clear();
            battle.Manager.InitializeWave();
            foreach (var enemy in battle.Enemies)
                Prepare(enemy, random);
            Blind(battle.Dolls[random.Next(5)]);
            // The query is lazy: its random numbers are drawn when the next line spreads it, and
            // spreading it again would give other drives.
            var drives = sDolls[random.Next(4)].Select(doll => (doll, (EDriveType)random.Next(6), random.Next(3)));
            Chains.Show(battle.Chain(RandomValue.Create(round), [.. drives]));
            // Comparing sorted sequences also catches an enemy that is announced twice, which a
            // comparison of sets would let pass.
            Assert.Equal(battle.Enemies.Where(IsDead), log.Fallen.OrderBy(battle.Enemies.IndexOf));
            // The dolls are not prepared anew, so without this the blindness of earlier rounds
            // would stay on them.
            foreach (var doll in battle.Dolls)
                doll.GetComponent<StatusComponent>().ClearStatusEffect();
        }
    }

    /// <summary>Each hit poisons: five of the three dolls' attacks, and as many of their joint blow.</summary>
    [Theory]
    [InlineData(5000, 10)]
    [InlineData(1, 0)] // nobody is revived with what felled him
    public void EveryHitLeavesItsAilmentOnWhoeverStands(int hp, int ailments)
    {
        using var battle = new BattleGame(BattleGame.TrainingGround);
        var enemy = battle.Enemies[1];
        enemy.GetComponent<DamageableComponent>().Hp = hp;
        // A chance of 2 lies above every roll, so no poisoning depends on luck.
        foreach (var doll in battle.Dolls)
            Effects.Give(doll, EArtEffectId.EnchantPoison, 2, .1f);
        Strike(battle);
        Assert.Equal(ailments, enemy.GetComponent<StatusComponent>().GetBadStatusCount());
    }

    [Fact]
    public void WhoeverLosesExactlyHisLastHpFalls()
    {
        using var battle = new BattleGame(BattleGame.TrainingGround);
        var log = new EventLog();
        var enemy = battle.Enemies[1].GetComponent<DamageableComponent>();
        int before = enemy.Hp;
        Strike(battle);
        Assert.Empty(log.Fallen);
        // Leaves the enemy just the HP that the first strike cost: had it gone from 5000 to 3000,
        // it would now have 2000. The same seed repeats that damage, so the second strike has to
        // end at exactly 0.
        enemy.Hp = before - enemy.Hp;
        Strike(battle);
        Assert.Equal((0, 1), (enemy.Hp, log.Fallen.Count));
    }

    /// <summary>The numbers come from a second implementation of the rules.</summary>
    [Fact]
    public void ASeedGivesTheSameFightEverywhere()
    {
        using var battle = new BattleGame();
        // One stream serves the chain, the skill and the burst in turn, so a single roll more or
        // less in the chain changes the numbers of the other two. Nothing is shown in between, so
        // all three meet enemies with full HP.
        var random = RandomValue.Create(12345);
        var chain = battle.Chain(random, (0, EDriveType.Force, 0), (1, EDriveType.Chain, 0), (2, EDriveType.Normal, 1));
        Assert.Equal(
            [1119, 321, 116, 118, 111, 766],
            chain.AttackResultDataList.SelectMany(Chains.Hits).Select(hit => hit.Damage)
        );
        var skill = battle.Dolls[0].GetComponent<SkillComponent>().GetSkill(0)!;
        Assert.Equal(
            [424],
            Damage(new CombatProcessSequence_ActiveSkill(new(battle.Dolls[0], battle.Enemies[2], random, skill)))
        );
        var burst = battle.Dolls[4].GetComponent<BurstComponent>().BurstSkill!;
        Assert.Equal([459, 1507, 756], Damage(new CombatProcessSequence_Burst(new(battle.Dolls[4], null, random, burst))));

        static IEnumerable<int> Damage(CombatProcessSequence sequence) =>
            ((CombatResultData_SkillBurst)sequence.Execute()).DamageResultDataList.Select(hit => hit.Damage);
    }

    private static bool IsDead(BattleCharacter character) => character.GetComponent<DamageableComponent>().IsDead;

    private static void Strike(BattleGame battle) =>
        Chains.Show(
            battle.Chain(RandomValue.Create(1), (0, EDriveType.Normal, 1), (1, EDriveType.Normal, 1), (2, EDriveType.Normal, 1))
        );

    // Some survive a killing hit, most have little HP left.
    private static void Prepare(BattleCharacter enemy, Random random)
    {
        // The upper bound is excluded, here and for the guts below: HP runs from 1 to 2399 and
        // guts from 1 to 3.
        enemy.GetComponent<DamageableComponent>().Hp = random.Next(1, 2400);
        if (random.Next(2) == 0)
            Effects.Give(enemy, EArtEffectId.Guts, random.Next(1, 4));
        if (random.Next(2) == 0)
            Effects.Give(enemy, EArtEffectId.Avoid, .5f);
        Effects.Give(enemy, EArtEffectId.DamageCut, random.NextSingle());
    }

    /// <summary>
    /// Darkness of .5 makes an attack miss when its first roll is below .5.
    /// </summary>
    private static void Blind(BattleCharacter doll) =>
        doll.GetComponent<StatusComponent>().AddStatusEffect(null, StatusBadCreator.Create(EStatusBadType.Dark, .5f)!);
}
