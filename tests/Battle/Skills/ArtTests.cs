/*
 * Checks what single arts do, each made by Made from a verb, an effect and values. An art writes
 * into a result object, either a TargetResultData for healing and status or a DamageResultData for
 * a hit, and the tests read that object instead of applying it. Ailments are tried through
 * CheckSuccess, with a seeded RandomValue whose seed also tells whether a draw was made. Show puts
 * a result into words for the table of cases.
 */
using Vantrel.Battle;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class ArtTests
{
    /// <summary>What an art of these codes and values writes into the result of a target with 2400 HP.</summary>
    [Theory]
    [InlineData(EVerbCode.Heal, EEffectCode.Hp, 0.35f, 0, "heal 840")]
    [InlineData(EVerbCode.Heal, EEffectCode.SameHp, 0.1f, 0, "heal 240")]
    [InlineData(EVerbCode.Heal, EEffectCode.Life, 0.5f, 0, "revive 1200")]
    [InlineData(EVerbCode.LimitedBuff, EEffectCode.Attack, 0.25f, 0, "100 0.25 for 2")]
    [InlineData(EVerbCode.LimitedDebuff, EEffectCode.Burst, 0.25f, 0, "203 0.25 for 2")]
    [InlineData(EVerbCode.LimitedDebuff, EEffectCode.Chain, 0.25f, 0, "nothing")]
    [InlineData(EVerbCode.LimitedEnchant, EEffectCode.Poison, 0.25f, 0.1f, "320 0.25 0.1 for 2")]
    [InlineData(EVerbCode.Abnormal, EEffectCode.HighPoison, 0.25f, 0.1f, "403 0.1 for 3")]
    [InlineData(EVerbCode.Revoke, EEffectCode.Debuff, 0, 0, "nothing, revokes StatusDown")]
    [InlineData(EVerbCode.EnemyAction, EEffectCode.NextTurn, 203.5f, 7, "next turn, 503 203.5 0 for 2")]
    [InlineData(EVerbCode.EnemyAction, EEffectCode.Change, 12, 0, "change 12")]
    [InlineData(EVerbCode.LimitedIgnore, EEffectCode.Poison, 1, 0, "nothing")]
    [InlineData(EVerbCode.Heal, EEffectCode.LinkedLife, 1, 0, "nothing")]
    public void AnArtWritesItsEffect(EVerbCode verb, EEffectCode effect, float value0, float value1, string expected)
    {
        using var battle = new BattleGame();
        // Doll 3 acts on doll 0. Doll 0 has 2400 HP, so a heal of 0.35 gives 840; doll 3 with its
        // 2600 would give 910, so a mix-up of the two would show.
        var result = new TargetResultData(battle.Dolls[3], battle.Dolls[0], EBattleTriggerType.Buff);
        // The answer is false for codes that have no effect here, but also for the revoking art,
        // which still marks its result. Both are therefore shown.
        bool did = Made(verb, effect, value0, value1).ApplyToTargetResultData(result, battle.Dolls[3], 1);
        Assert.Equal(expected, Show(did, result));
    }

    [Theory]
    [InlineData(EEffectCode.IgnoreDefense, 0, 1, "ignores defence")]
    [InlineData(EEffectCode.IgnoreDefense, 0, 0, "")]
    [InlineData(EEffectCode.Alignment, 0, 0, "aligned")]
    [InlineData(EEffectCode.LinkedLife, 0, 0, "rate 0.75")]
    [InlineData(EEffectCode.Fix, 99.9f, 0, "fixed 99")]
    [InlineData(EEffectCode.Proportion, 0.5f, 0, "fixed 1200")]
    public void ADamagingArtMarksItsHit(EEffectCode effect, float value0, float value1, string expected)
    {
        using var battle = new BattleGame();
        var attacker = battle.Dolls[0];
        // A quarter of the 2400 HP is left, so the linked rate is 1 - 600 / 2400 = 0.75. The
        // proportional hit stays at 0.5 x 2400 = 1200 and does not follow these 600, which would
        // give 300.
        attacker.GetComponent<DamageableComponent>().Hp = 600;
        var hit = new DamageResultData_SkillBurst(attacker, battle.Enemies[0]);
        Made(EVerbCode.Damage, effect, value0, value1).ApplyToDamageResultData(hit, attacker, 1, RandomValue.Create(5));
        // Marks are joined without a gap, so one that is set by mistake spoils the expected text.
        // A fixed damage loses its fraction: 99.9 becomes 99.
        Assert.Equal(
            expected,
            (hit.IsIgnoreDefense ? "ignores defence" : "")
                + (hit.IsAlignment ? "aligned" : "")
                + (hit.DamageEffectRate != 0 ? $"rate {hit.DamageEffectRate}" : "")
                + (hit.IsFixDamage ? $"fixed {hit.FixDamage}" : "")
        );
        // Colours do not count for a fixed damage, so its number does not speak of them.
        Assert.Equal(hit.IsFixDamage, GuiDamageEffectUtility.GetDamageEffectType(hit) == EGuiDamageEffectType.Normal);
    }

    /// <summary>The first draw from seed 5 is 0.569.</summary>
    [Theory]
    [InlineData(2, 0.57f, "", true)] // neutral: blue doll and blue enemy
    [InlineData(2, 0.56f, "", false)]
    [InlineData(1, 0.44f, "", true)] // green is weak to blue: 0.44 x 1.3
    [InlineData(0, 0.8f, "", false)] // red against blue: 0.8 x 0.7
    [InlineData(2, 0.29f, "404 L", true)] // the draw counts half
    public void AnAilmentTakesHoldByChanceAndForce(int enemy, float chance, string weak, bool takesHold)
    {
        using var battle = new BattleGame();
        var attacker = battle.Dolls[1];
        var target = battle.Enemies[enemy];
        // Any text in this column adds the same weakness; its wording is not read. The draw then
        // counts as 0.569 / 2 = 0.2845, which is just below the chance of 0.29.
        if (weak != "")
            target
                .GetComponent<StatusComponent>()
                .AddStatusEffect(null, StatusBadCreator.Create(EStatusBadType.WeakAbnormal, 0)!);
        var drawn = RandomValue.Create(5);
        Assert.Equal(
            takesHold,
            Made(EVerbCode.Abnormal, EEffectCode.Dark, chance, 0.5f).CheckSuccess(attacker, target, 1, drawn)
        );
        // The seed has moved on, which proves that the chance was really drawn and not decided
        // beforehand.
        Assert.NotEqual(5, drawn.Seed);
    }

    [Fact]
    public void AnAilmentThatTheTargetResistsDrawsNothing()
    {
        using var battle = new BattleGame(BattleGame.TrainingGround);
        var drawn = RandomValue.Create(5);
        // A chance of 9 beats any draw, even after a loss for colour, so nothing but the
        // resistance can make this fail.
        Assert.False(
            Made(EVerbCode.Abnormal, EEffectCode.Sleep, 9, 0).CheckSuccess(battle.Dolls[0], battle.Enemies[0], 1, drawn)
        );
        // An untouched seed means no draw. A draw wasted here would shift the later rolls that
        // share this random value.
        Assert.Equal(5, drawn.Seed);
        // The resistance covers Sleep but not HighSleep, though the chance and the characters are
        // the same.
        Assert.True(
            Made(EVerbCode.Abnormal, EEffectCode.HighSleep, 9, 0).CheckSuccess(battle.Dolls[0], battle.Enemies[0], 1, drawn)
        );
    }

    [Fact]
    public void ValuesGrowWithTheLevelAndMissingOnesAreNothing()
    {
        var raw = new ArtParameterRawData_ActiveGenerator
        {
            Effect = [10, 1],
            Grow = [2.5f],
            GraphicEffect = 7,
        }.ToView<ArtParameterRawData_Active>();
        var art = new Art_ActiveSkill(new ArtDataGenerator { GraphicEffect = 3, SoundEffect = 4 }.ToView<ArtData>(), new(raw, 3));
        // At level 3 the first value is 10 + 2.5 x 3 = 17.5. The second has no growth listed, so
        // it stays 1.
        Assert.Equal([17.5f, 1], art.GetEffectValueList());
        // An index past the end of the values reads as 0 instead of throwing.
        Assert.Equal(0, art.GetEffectValue(2));
        // The parameter's own graphic effect 7 goes before the art's 3. It names no sound, so the
        // art's 4 is used.
        Assert.Equal((7, 4), ((int)art.ParticleEffectId, (int)art.SoundEffectId));
    }

    /// <summary>
    /// Growth of 0 keeps the values as the cases give them, whatever the level. Enable 2 is the
    /// "for 2" of buffs, debuffs and enchantments; the ailment in the table lasts 3, so its time
    /// does not come from here unchanged.
    /// </summary>
    private static Art_ActiveSkill Made(EVerbCode verb, EEffectCode effect, params List<float> values) =>
        new(
            new ArtDataGenerator { VerbCode = (int)verb, EffectCode = (int)effect }.ToView<ArtData>(),
            new(
                new ArtParameterRawData_ActiveGenerator
                {
                    Effect = values,
                    Grow = [0, 0],
                    Enable = 2,
                }.ToView<ArtParameterRawData_Active>(),
                1
            )
        );

    /// <summary>
    /// Healing and revival are stored as negative damage, hence the minus signs. Parts that do not
    /// apply are empty strings and are dropped at the end, so a case names just what the art has
    /// written.
    /// </summary>
    private static string Show(bool did, TargetResultData result)
    {
        List<string> parts =
        [
            did ? "" : "nothing",
            result.HasHeal ? $"heal {-result.Damage}" : "",
            result.HasRevive ? $"revive {-result.Damage}" : "",
            result.IsNextTurn ? "next turn" : "",
            result.IsChange ? $"change {result.ChangeEnemyId}" : "",
            .. Enumerable
                .Range(0, 4)
                .Select(type => (EStatusEffectType)type)
                .Where(result.IsRevoke)
                .Select(type => $"revokes {type}"),
            .. result.StatusEffectList.Select(effect =>
                $"{(int)effect.ArtEffectId} {string.Join(" ", effect.GetEffectValueList())} for {effect.EnableTime}"
            ),
        ];
        return string.Join(", ", parts.Where(part => part != ""));
    }
}
