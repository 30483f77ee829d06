/*
 * Checks bursts, active skills and the player's skill, in quests and in duels. Battle adds arts to
 * the game's tables together with a burst and a player's skill that use them, Skill and
 * PlayerSkill fetch these by id, and each test executes them in the matching sequence. Scripted
 * rolls fix the spread of damage and points and the chance of ailments. Results count as computed
 * until Chains.Show and Apply write them into the characters.
 */
using Vantrel.Battle;
using Vantrel.Battle.Gvg;
using Vantrel.Records;
using static Vantrel.Records.ETargetRoleType;

namespace Vantrel.Tests.Battle;

public class SkillAttackTests
{
    /// <summary>
    /// The burst and the player's skill share this id, as they lie in separate tables.
    /// </summary>
    private const int Made = 77;

    /// <summary>A red doll of 820 attack hits a green enemy of 300 defence with 1.5 times its strength.</summary>
    [Theory]
    [InlineData(EEffectCode.None, new[] { .51f }, 1621)] // (820 * 1.5 - 150) * 1.5 * 1.001
    [InlineData(EEffectCode.IgnoreDefense, new[] { .3f, .51f }, 1846)] // 820 * 1.5 * 1.5 * 1.001
    [InlineData(EEffectCode.Alignment, new[] { .51f }, 2237)] // (820 * 2 - 150) * 1.5 * 1.001
    [InlineData(EEffectCode.LinkedLife, new[] { .51f }, 2837)] // three quarters of the HP are gone: * 1.75
    [InlineData(EEffectCode.Fix, new float[0], 1)]
    [InlineData(EEffectCode.Proportion, new float[0], 3600)] // 2400 * 1.5
    public void TheKindOfDamageDecidesAboutItsSize(EEffectCode effect, float[] rolls, int damage)
    {
        // The first value is the strength, the second belongs to the effect. Alignment adds it to
        // the advantage of red over green: 1.5 + .5 = 2. For IgnoreDefense it is the chance that
        // the roll of .3 has to stay below. Fix takes 1.5 as the damage itself, cut to 1, and
        // Proportion takes it of the enemy's full HP; neither rolls for a spread.
        using var battle = Battle((EVerbCode.Damage, effect, Common_OpponentTarget, [1.5f, .5f]));
        // A quarter of 2400, which matters to LinkedLife alone.
        battle.Dolls[0].GetComponent<DamageableComponent>().Hp = 600;
        var random = new ScriptedRandom(rolls);
        var result = Execute(
            new CombatProcessSequence_ActiveSkill(new(battle.Dolls[0], battle.Enemies[0], random, Skill(battle)))
        );
        random.AssertUsedUp();
        Assert.Equal([damage], result.DamageResultDataList.Select(hit => hit.Damage));
    }

    [Fact]
    public void ABurstHitsFirstAndItsOtherArtsReachWhoeverStands()
    {
        // The damage is listed last but dealt first: the expected hits start from 820 attack,
        // without the .25 that the first art adds.
        using var battle = Battle(
            (EVerbCode.LimitedBuff, EEffectCode.Attack, Common_AllyAll, [.25f]),
            (EVerbCode.Abnormal, EEffectCode.Poison, Common_OpponentAll, [.5f, .1f]),
            (EVerbCode.Damage, EEffectCode.None, Common_OpponentAll, [1.6f])
        );
        var log = new EventLog();
        battle.Enemies[0].GetComponent<DamageableComponent>().Hp = 2000;
        // The first hit takes 2075 from 2000 HP, so enemy 0 falls and no ailment is rolled for it.
        // The last two rolls are for red and blue: .58 is below .6 and poisons, .43 is above .6 *
        // .7 = .42 and misses.
        var rolls = new ScriptedRandom(
            .51f, // green: (820 * 1.5 - 150) * 1.6 * 1.2 * 1.001 = 2075.7
            .51f, // red: (820 - 150) * 1.92 * 1.001 = 1287.7
            .51f, // blue: (820 * .5 - 170) * 1.92 * 1.001 = 461.3
            .58f,
            .43f
        ); // the burst makes the ailment likelier: .5 * 1.2, but blue resists red: * .7

        var result = Execute(new CombatProcessSequence_Burst(new(battle.Dolls[0], null, rolls, Skill(battle))));

        rolls.AssertUsedUp();
        Assert.Equal([2075, 1287, 461], result.DamageResultDataList.Select(hit => hit.Damage));
        Assert.Equal(
            [
                (EBattleEventType.TriggeredBurst, EBattleTriggerType.Smash),
                (EBattleEventType.CharacterDead, EBattleTriggerType.Smash),
            ],
            log.Events
        );
        // The fallen enemy has no entry at all, while the one whom the ailment missed has one.
        Assert.Equal(
            [(battle.Enemies[1], false), (battle.Enemies[2], true)],
            result.DefenderResultDataList.Select(pair => (pair.Key, pair.Value.IsMiss))
        );

        Chains.Show(result.DamageResultDataList);
        result.Apply();
        // HP stop at 0 instead of going to -75.
        Assert.Equal([0, 2400 - 1287, 2600 - 461], battle.Enemies.Select(enemy => enemy.GetComponent<DamageableComponent>().Hp));
        Assert.Equal([false, true, false], battle.Enemies.Select(enemy => enemy.GetComponent<StatusComponent>().InBadStatus));
        Assert.All(
            battle.Dolls,
            doll =>
                Assert.Equal(.25f * 1.2f, doll.GetComponent<StatusComponent>().GetEffectedParameter().UpDownParameter.AttackRate)
        );
    }

    /// <summary>
    /// Neither the doubled attack, nor the cut of .9, nor guts may count. With 1600 HP against 1606
    /// damage the enemy falls only just, so anything that weakened the skill would show in IsDead
    /// as well.
    /// </summary>
    [Fact]
    public void ThePlayersSkillHasTheStrengthOfAllDollsWhateverLiesOnAnyone()
    {
        using var battle = Battle((EVerbCode.Damage, EEffectCode.None, Common_OpponentTarget, [.5f]));
        var enemy = battle.Enemies[0];
        Effects.Give(battle.Dolls[0], EArtEffectId.AttackRateUp, 1);
        Effects.Give(enemy, EArtEffectId.DamageCut, .9f);
        Effects.Give(enemy, EArtEffectId.Guts, 1);
        enemy.GetComponent<DamageableComponent>().Hp = 1600;
        var result = Execute(
            new CombatProcessSequence_PlayerSkill(
                new(battle.Manager.OwnPlayer, enemy, new ScriptedRandom(.51f), PlayerSkill(battle))
            )
        );
        var hit = Assert.Single(result.DamageResultDataList);
        // (820 + 560 + 640 + 580 + 760 - 150) * .5 * 1.001
        Assert.Equal((1606, true, false), (hit.Damage, hit.IsDead, hit.IsGuts));
    }

    [Fact]
    public void ABurstEarnsPointsInADuel()
    {
        using var battle = Battle((EVerbCode.Damage, EEffectCode.None, Common_OpponentAll, [.5f]));
        var doll = battle.Dolls[0];
        // The status has to be replaced before Execute, which takes the rates for the points from
        // it.
        doll.AddOrReplaceComponent(new DuelStatus(doll));
        // After the damage: (820 - 150) / 2 * .95, 335 and (820 - 170) / 2, each times 2.5 (at most) and 1.2; then all of it / 150.
        var rolls = new ScriptedRandom(.1f, .2f, .3f, 0, .5f, .5f);
        var result = Execute(new CombatProcessSequence_Burst_GvgDuel(new(doll, null, rolls, Skill(battle))));
        rolls.AssertUsedUp();
        // The first three rolls spread the damage, the others the points: 0 gives .95 and .5 gives
        // 1. The advantage of red over green does not count here. (318.25 + 335 + 325) * 2.5 * 1.2
        // = 2934.75, and divided by 150 that is 19.565, cut to 19.
        Assert.Equal(19, ((CombatResultData_SkillBurst_GvgDuel)result).GvgPoint);
    }

    [Fact]
    public void ThePlayersSkillEarnsPointsInADuel()
    {
        using var battle = Battle((EVerbCode.Damage, EEffectCode.None, Common_OpponentAll, [.5f]));
        BattleCharacter player = battle.Manager.OwnPlayer;
        player.AddOrReplaceComponent(new DuelStatus(player));
        // As above, but with the strength of all dolls, 3360.
        var rolls = new ScriptedRandom(.1f, .2f, .3f, 0, .5f, .5f);
        var result = Execute(new CombatProcessSequence_PlayerSkill_GvgDuel(new(player, null, rolls, PlayerSkill(battle))));
        rolls.AssertUsedUp();
        // (1524.75 + 1605 + 1595) * 2.5 * 1.2 = 14174.25, and divided by 150 that is 94.495, cut
        // to 94. The dolls give the strength, but the status that raises the points is the
        // player's own.
        Assert.Equal(94, ((CombatResultData_SkillBurst_GvgDuel)result).GvgPoint);
    }

    private static CombatResultData_SkillBurst Execute(CombatProcessSequence sequence) =>
        (CombatResultData_SkillBurst)sequence.Execute();

    private static Skill_Burst Skill(BattleGame battle) => new(battle.Manager.GetSkillData<SkillData_QuestBurst>(Made), 0);

    private static Skill_Player PlayerSkill(BattleGame battle) => new(battle.Manager.GetSkillData<SkillData_PlayerSkill>(Made));

    /// <summary>A battle that knows a skill of these arts.</summary>
    private static BattleGame Battle(
        params (EVerbCode Verb, EEffectCode Effect, ETargetRoleType Role, List<float> Values)[] arts
    ) =>
        new(changes: setUp =>
        {
            // Arts are numbered from here in the order given, so three arts get 50, 51 and 52, and
            // both skills refer to them by these ids.
            int first = 50;
            var burst = new SkillData_QuestBurstGenerator
            {
                Id = Made,
                Name = "",
                Caption = "",
                Description = "",
                ArtParameterRawData = [],
            };
            var skill = new SkillData_PlayerSkillGenerator
            {
                Id = Made,
                Name = "",
                Caption = "",
                Description = "",
                ArtParameterRawData = [],
            };
            foreach (var (index, art) in arts.Index())
            {
                int id = first + index;
                // The shift binds tighter than the |, so the priority is moved to its place first
                // and then joined with the role.
                int target = (int)art.Role | (int)ETargetPriorityType.GreaterHp << TargetTypeId.TargetPriorityTypeOffset;
                setUp._ArtData.Add(
                    new()
                    {
                        Id = id,
                        VerbCode = (int)art.Verb,
                        EffectCode = (int)art.Effect,
                        TargetTypeId = target,
                    }
                );
                // The burst gets all values of the art, so effects that need a second one work
                // here.
                burst.ArtParameterRawData.Add(
                    new ArtParameterRawData_BurstGenerator
                    {
                        ArtId = id,
                        Effect = art.Values,
                        Grow = [],
                        Enable = 2,
                    }
                );
                // The player's skill has room for one value: an art needs at least one, and a
                // second is not passed on.
                skill.ArtParameterRawData.Add(
                    new ArtParameterRawData_PlayerSkillGenerator { ArtId = id, Effect = art.Values[0] }
                );
            }
            setUp._BurstSkillData.Add(burst);
            setUp._PlayerSkillData.Add(skill);
        });

    /// <summary>The status of someone whose attacks earn more.</summary>
    private sealed class DuelStatus(BattleCharacter character) : StatusComponent(character, null)
    {
        /// <summary>
        /// Two factory methods lead to the rates: the status creates Parameter, and that creates
        /// Rates.
        /// </summary>
        protected override StatusEffectParameter CreateStatusEffectParameter() => new Parameter();

        private sealed class Parameter : StatusEffectParameter
        {
            protected override StatusEffectGoodBadParameter CreateGoodBadParameter() => new Rates();
        }

        private sealed class Rates : StatusEffectGoodBadParameter, IGvgStatusEffectGoodBadParameter
        {
            /// <summary>
            /// More than is granted, so that the test meets the upper limit of 2.5.
            /// </summary>
            public override float GvgPointUpRate => 2;
            /// <summary>
            /// Counts as a factor of 1.2 of its own, beyond that limit: 2.5 * 1.2 = 3.
            /// </summary>
            public float DynamicGvgPointUpRate => .2f;
            public float ChainPowerRate => 0;
        }
    }
}
