/*
 * Checks how chains of normal attacks are computed: damage, order of random rolls, targets, events
 * and points. Each test starts a BattleGame, lets Chains plan and compute a chain, and compares
 * the hits in the order they were dealt. Computing announces events but leaves HP alone until
 * Chains.Show writes the result, so a test may compute twice from the same state. Where rolls are
 * scripted, AssertUsedUp checks that none is left.
 */
using Vantrel.Battle;
using Vantrel.Records;
using static Vantrel.Battle.EBattleEventType;

namespace Vantrel.Tests.Battle;

public class ChainTests
{
    /// <summary>
    /// Positions in battle.Dolls, which are the doll numbers that Chains expects.
    /// </summary>
    private const int Red = 0;
    private const int Blue = 1;
    private const int Green = 2;

    [Fact]
    public void ThreeDollsStrikeOneAfterAnotherAndThenTogether()
    {
        using var battle = new BattleGame();
        var log = new EventLog();
        var enemy = battle.Enemies[0]; // green, 2400 HP, defence 300
        // A single hit takes four rolls; a doll of three hits takes eight, four for the first and
        // two for each other. The last roll of a hit spreads its damage by .95 + roll / 10, so .26
        // gives .976. The single attacks use 16 rolls, and the joint blow draws 16 anew in the
        // same order of dolls.
        var rolls = new ScriptedRandom(
            0,
            0,
            0,
            .26f, // (820 * 1.5 - 150) * .976 = 1054.08
            0,
            0,
            0,
            .1f,
            0,
            .5f,
            0,
            .9f, // (640 * 1.1 - 150) / 3 = 184.67, * .96, 1 and 1.04
            0,
            0,
            0,
            .5f, // 560 * 1.2 * 1.3 * .75 - 150 = 505.2
            0,
            0,
            0,
            .3f, // (820 * 1.5 - 150) * .98 = 1058.4
            0,
            0,
            0,
            .5f,
            0,
            .5f,
            0,
            .5f, // (640 - 150) / 3 = 163.33, three times
            0,
            0,
            0,
            .33f
        ); // (560 * .75 - 150) * .983 = 265.41

        var result = battle.Chain(rolls, (Red, EDriveType.Force, 0), (Green, EDriveType.Chain, 0), (Blue, EDriveType.Guard, 0));

        rolls.AssertUsedUp();
        // Each hit loses its fraction before the sum is halved: 1058 + 489 + 265 = 1812 gives 906.
        // The joint blow leaves out the factors 1.1, 1.2 and 1.3 that the later links had.
        int joint = (1058 + 3 * 163 + 265) / 2;
        Assert.Equal(
            [1054, 177, 184, 192, 505, joint],
            result.AttackResultDataList.SelectMany(Chains.Hits).Select(hit => hit.Damage)
        );
        // The single hits add up to 2112 of 2400 HP, so it is the joint blow that kills. The death
        // is announced here, before Show changes any HP.
        Assert.Equal([(UseChain, EBattleTriggerType.Normal), (CharacterDead, EBattleTriggerType.Normal)], log.Events);

        Chains.Show(result);
        Assert.True(enemy.GetComponent<DamageableComponent>().IsDead);
        // Each drive's own points, more because a force drive began the chain, and 200 for a chain of three dolls.
        Assert.Equal(
            [84 + 200, 43 + 200, 68 + 200, 0, 0],
            battle.Dolls.Select(doll => doll.GetComponent<BurstPointComponent>().BurstPoint)
        );
        Assert.Equal(
            .25f,
            battle.Dolls[Blue].GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter.DamageCutRate
        );
    }

    /// <summary>
    /// One doll alone gets no joint blow. Its last hit is multiplied by 1.5 after the spread: 1326
    /// * 1.01 * 1.5 = 2008.89, cut to 2008. The first two hits already exceed the enemy's 2400 HP,
    /// yet the third still strikes it.
    /// </summary>
    [Fact]
    public void OneDollAloneEndsItsAttacksCriticallyAndGainsByALongChain()
    {
        using var battle = new BattleGame();
        battle.Manager.OwnPlayer.GetComponent<ChainComponent>().ChainCount = 7; // counts like the longest chain of the tables
        var rolls = new ScriptedRandom(
            0,
            0,
            0,
            .51f, // (820 * 1.6 * 1.5 - 150) * 1.001 = 1819.8
            0,
            0,
            0,
            .51f, // (820 * 1.1 * 1.5 - 150) * 1.001 = 1204.2
            0,
            0,
            0,
            .6f
        ); // (820 * 1.2 * 1.5 - 150) * 1.01 * 1.5 = 2008.9
        var result = battle.Chain(rolls, (Red, EDriveType.Normal, 0), (Red, EDriveType.Normal, 0), (Red, EDriveType.Normal, 0));
        rolls.AssertUsedUp();
        Assert.Equal([1819, 1204, 2008], result.AttackResultDataList.SelectMany(Chains.Hits).Select(hit => hit.Damage));
        Assert.Equal([28, 20, 20], result.DriveResultDataList.Select(drive => drive.SmashPoint));
        Assert.Equal(DriveEffectCutinId.OverDrive, result._DriveEffectCutinId);
    }

    /// <summary>
    /// Every attack is aimed at enemy 0. Once that one has fallen, the rest go to enemy 1, and so
    /// does the joint blow, the fourth entry where three dolls strike. One doll alone keeps hitting
    /// the fallen enemy.
    /// </summary>
    [Theory]
    [InlineData("falls", 1, 0, new[] { Red, Red, Blue }, new[] { 0, 1, 1 }, 1)]
    [InlineData("survives one attack, which costs its guts twice", 1, 2, new[] { Green, Green, Red }, new[] { 0, 0, 1 }, 1)]
    [InlineData("is hit on by one doll alone", 1, 0, new[] { Red, Red, Red }, new[] { 0, 0, 0 }, 1)]
    [InlineData("falls when three dolls strike", 1, 0, new[] { Red, Blue, Green }, new[] { 0, 1, 1, 1 }, 1)]
    public void AttacksGoToWhoeverStillStands(string target, int hp, int guts, int[] dolls, int[] hit, int deaths)
    {
        using var battle = new BattleGame();
        var log = new EventLog();
        battle.Enemies[0].GetComponent<DamageableComponent>().Hp = hp;
        if (guts > 0)
            Effects.Give(battle.Enemies[0], EArtEffectId.Guts, guts);
        var result = battle.Chain(RandomValue.Create(1), [.. dolls.Select(doll => (doll, EDriveType.Normal, 0))]);
        Assert.Equal(hit, result.AttackResultDataList.Select(attack => battle.Enemies.IndexOf(attack.Defender)));
        Assert.True(deaths == log.Fallen.Count, target);
    }

    [Fact]
    public void ATributeIsAnnouncedOnceAndHitsLikeNormalDrives()
    {
        using var battle = new BattleGame();
        var log = new EventLog();
        Assert.Equal(Damage(EDriveType.Normal), Damage(EDriveType.Tribute));
        Assert.Equal([(TriggeredTribute, EBattleTriggerType.Tribute)], log.Events);

        // Both runs use seed 1 and neither is shown, so they meet the same rolls and the same HP
        // and can be compared hit by hit.
        IEnumerable<int> Damage(EDriveType drive) =>
            battle
                .Chain(RandomValue.Create(1), (Red, drive, 0), (Blue, drive, 1), (Red, drive, 1))
                .AttackResultDataList.SelectMany(Chains.Hits)
                .Select(hit => hit.Damage)
                .ToArray();
    }

    /// <summary>Whole battles are to run by the thousand.</summary>
    [Fact]
    public void AChainTakesLittleMemory()
    {
        using var battle = new BattleGame();
        // Planning happens before the measurement, so that only what Execute allocates is counted.
        var chains = Enumerable
            .Range(0, 100)
            .Select(seed =>
                battle.Sequence(
                    RandomValue.Create(seed),
                    (Red, EDriveType.Force, 0),
                    (Blue, EDriveType.Chain, 1),
                    (Red, EDriveType.Normal, 0)
                )
            )
            .ToArray();
        // Each measured call takes a fresh sequence; more than 100 calls would run past the array.
        int next = 0;
        Assert.InRange(Allocated.By(() => chains[next++].Execute()), 0, 4096);
    }
}
