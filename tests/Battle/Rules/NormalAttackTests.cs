/*
 * Checks single normal attacks outside a chain: how effects on both sides change each hit, when an
 * attack misses or is avoided, and which effect ids a hit carries. Each test builds a
 * CombatProcessSequence_NormalAttack_Quest from doll, enemy and random source and reads the result
 * of Execute. HP and ailments are looked at only after Chains.Show and Apply.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class NormalAttackTests
{
    [Fact]
    public void StatusEffectsShapeEveryHit()
    {
        using var battle = new BattleGame();
        var log = new EventLog();
        BattleCharacter doll = battle.Dolls[2];
        BattleCharacter enemy = battle.Enemies[0]; // both green: 640 attack in 3 hits, 300 defence
        Effects.Give(doll, EArtEffectId.AttackRateUp, .5f);
        Effects.Give(doll, EArtEffectId.IgnoreDefense, .5f);
        Effects.Give(doll, EArtEffectId.Drain, .5f);
        Effects.Give(doll, EArtEffectId.EnchantSleep, .5f, 0);
        Effects.Give(doll, EArtEffectId.EnchantPoison, .5f, .1f);
        Effects.Give(doll, EArtEffectId.EnchantDark, 1, 1);
        Effects.Give(enemy, EArtEffectId.DefenseRateUp, .5f);
        Effects.Give(enemy, EArtEffectId.DamageCut, .2f);
        Effects.Give(enemy, EArtEffectId.IgnoreDark);
        // Two rolls decide whether the attack lands; then each hit rolls for ignored defence,
        // spread, draining, sleep and poison. A roll has to be below the chance: against .5, .4
        // succeeds and .5 fails. Dark takes no roll, as the enemy ignores it. Half of the raised
        // defence, 300 * 1.5 / 2 = 225, comes off the 960 attack.
        var rolls = new ScriptedRandom(
            0,
            0,
            .4f,
            .52f,
            .4f,
            .4f,
            .6f, // defence ignored: 960 / 3 * 1.002 * .8 = 256.5; heals 25.6; sleep
            .5f,
            .1f,
            .5f,
            .5f,
            .1f, // (960 - 225) / 3 * .96 * .8 = 188.2; poison
            .9f,
            .9f,
            .4f,
            .9f,
            .9f
        ); // (960 - 225) / 3 * 1.04 * .8 = 203.8; heals 20.3

        var result = (CombatResultData_NormalAttack)
            new CombatProcessSequence_NormalAttack_Quest(new(doll, enemy, rolls)).Execute();

        rolls.AssertUsedUp();
        Assert.Equal([256, 188, 203], result.DamageResultDataList.Select(hit => hit.Damage));
        // Draining is negative damage to the attacker, a tenth of the hit without its fraction. A
        // hit that drains nothing still has its entry of 0.
        Assert.Equal([-25, 0, -20], result.AttackerDamageResultDataList.Select(hit => hit.Damage));
        Assert.Equal([EBattleEventType.StatusAdded, EBattleEventType.StatusAdded], log.Events.Select(happened => happened.Type));

        var hp = doll.GetComponent<DamageableComponent>();
        // Below the full 2400, so that the drained HP have room: 1000 + 25 + 20 = 1045.
        hp.Hp = 1000;
        Chains.Show([.. result.DamageResultDataList, .. result.AttackerDamageResultDataList]);
        result.Apply();
        Assert.Equal((1045, 2400 - 647), (hp.Hp, enemy.GetComponent<DamageableComponent>().Hp));
        Assert.True(enemy.GetComponent<StatusComponent>().CheckStatus([EArtEffectId.Sleep]));
        Assert.True(enemy.GetComponent<StatusComponent>().CheckStatus([EArtEffectId.Poison]));
    }

    /// <summary>
    /// Darkness and avoidance both have a chance of .5. A first roll of .3 misses; one of .5 lands,
    /// and a second roll of .3 is then avoided unless the doll ignores avoidance.
    /// </summary>
    [Theory]
    [InlineData(.3f, .9f, false, EAttackResultType.Fail)]
    [InlineData(.5f, .3f, false, EAttackResultType.Avoid)]
    [InlineData(.5f, .3f, true, EAttackResultType.Success)]
    public void AttacksCanMissAndCanBeAvoided(float hit, float avoid, bool ignoresAvoid, EAttackResultType expected)
    {
        using var battle = new BattleGame();
        BattleCharacter doll = battle.Dolls[0];
        BattleCharacter enemy = battle.Enemies[0];
        doll.GetComponent<StatusComponent>().AddStatusEffect(null, StatusBadCreator.Create(EStatusBadType.Dark, .5f)!);
        Effects.Give(enemy, EArtEffectId.Avoid, .5f);
        if (ignoresAvoid)
            Effects.Give(doll, EArtEffectId.IgnoreAvoid);
        // A miss stops after one roll and an avoided attack after two. Avoidance is rolled for
        // even when it is ignored, and the red doll's one hit then takes two more.
        float[] rolls = expected switch
        {
            EAttackResultType.Fail => [hit],
            EAttackResultType.Avoid => [hit, avoid],
            _ => [hit, avoid, 0, 0],
        };
        var random = new ScriptedRandom(rolls);
        var result = (CombatResultData_NormalAttack)
            new CombatProcessSequence_NormalAttack_Quest(new(doll, enemy, random)).Execute();
        random.AssertUsedUp();
        Assert.Equal(expected, result.ResultType);
    }

    /// <summary>A red doll against a green, a red and a blue enemy.</summary>
    [Fact]
    public void HitsLookAndSoundAsStrongAsTheyAre()
    {
        using var battle = new BattleGame();
        Assert.Equal(
            [(1005, 203), (1003, 201), (1006, 204)],
            battle.Enemies.Select(enemy =>
            {
                // Every enemy gets the same seed, so the rolls cannot explain a difference between
                // the ids.
                var attack = new CombatProcessSequence_NormalAttack_Quest(new(battle.Dolls[0], enemy, RandomValue.Create(1)));
                var hit = ((CombatResultData_NormalAttack)attack.Execute()).DamageResultDataList[0];
                return ((int)hit.ParticleEffectIdList[0], (int)hit.SoundEffectIdList[0]);
            })
        );
    }
}
