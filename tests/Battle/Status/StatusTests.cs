/*
 * Checks how status effects combine, show as icons, act at the end of a phase, heal and bar
 * actions. Most tests write effects as short text, which Made turns into objects and
 * StatusComponent takes in. GetEffectedParameter then gives the merged sum, and Show lists by
 * reflection whatever in it is not zero or false. The tests of ailments work on StatusBadCreator's
 * objects or on the callbacks of the components instead.
 */
using System.Reflection;
using Vantrel.Battle;
using Id = Vantrel.Records.EArtEffectId;

namespace Vantrel.Tests.Battle;

public class StatusTests
{
    /// <summary>Effects as id, duration and values, then what they add up to.</summary>
    [Theory]
    [InlineData("100 L 0.2, 100 L 0.2, 200 L 0.1", "AttackRate 0.3")]
    [InlineData("300 L 0.3, 300 L 0.5", "IgnoreDefenseSuccessRate 0.5")]
    [InlineData("300 L 0.5, 300 L 0.3, 300 S 0.4", "IgnoreDefenseSuccessRate 0.7")]
    [InlineData("406 L 0.5, 406 L 0.3", "AttackFailRate 0.5")]
    [InlineData("407 L 0.2", "AttackFailRate 0.2, CanNotHeal True")]
    [InlineData("402 L 0.1, 403 L 0.2", "PoisonDamageRate 0.3, CanNotHeal True")]
    [InlineData("306 L 1.9, 306 S 1", "GutsCount 2")]
    [InlineData("400 S 9, 408 L 0", "IsSleep True, CanNotUseSkill True")]
    [InlineData("330 S 0.3 0.2, 330 L 0.1 0.1", "ProtectSuccessRate 0.4, DamageCutRateOnProtect 0.3")]
    public void EffectsAddUp(string effects, string expected)
    {
        using var battle = new BattleGame();
        var status = battle.Dolls[0].GetComponent<StatusComponent>();
        foreach (var effect in Made(effects))
            status.AddStatusEffect(null, effect);
        // Attack rates add up: 0.2 + 0.2 - 0.1 = 0.3. Of limited effects with id 300 the strongest
        // counts, and a static one joins it as a separate chance: 1 - (1 - 0.5) x (1 - 0.4) = 0.7.
        // Protection simply adds, 0.3 + 0.1, and guts lose their fraction, so 1.9 and 1 make 2.
        Assert.Equal(expected, Show(status.GetEffectedParameter()));
        status.ClearStatusEffect();
        // Clearing must leave no trace in the merged values, not even in a flag such as
        // CanNotHeal.
        Assert.Equal("", Show(status.GetEffectedParameter()));
    }

    [Fact]
    public void SpecialAttacksAndEnchantmentsAreKeptByTheirKind()
    {
        using var battle = new BattleGame();
        var status = battle.Dolls[0].GetComponent<StatusComponent>();
        // For 348 the second value is the enemy's id, for 320 it is the force of the poison. 318
        // is given no second value on purpose.
        foreach (var effect in Made("348 S 0.1 7, 320 S 0.3 0.1, 348 L 0.5 1001.0, 348 L 0.2 7, 320 L 0.4 0.2, 318 L 0.5"))
            status.AddStatusEffect(null, effect);
        var merged = status.GetEffectedParameter().GoodBadParameter;
        // Bonuses against the same enemy add up, 0.1 + 0.2 = 0.3 for enemy 7. The pairs are sorted
        // because a dictionary promises no order.
        Assert.Equal([(7, 0.3f), (1001, 0.5f)], merged.AttackUpByEnemyId.Select(pair => (pair.Key, pair.Value)).Order());
        // Enchantments of one kind stay apart instead of adding up, and the stronger 0.4 stands
        // first although it was added later.
        Assert.Equal(
            [(0.4f, 0.2f), (0.3f, 0.1f)],
            merged._EnchantList[EStatusBadType.Poison]!.Select(value => (value[0], value[1]))
        );
        // The missing second value is filled with 0, while a kind without any enchantment has no
        // list at all.
        Assert.Equal(0, merged._EnchantList[EStatusBadType.Sleep]![0][1]);
        Assert.Null(merged._EnchantList[EStatusBadType.Dark]);
    }

    /// <summary>A saved battle stores effects as these values.</summary>
    [Fact]
    public void EveryEffectCanBeMadeAgainFromItsValues()
    {
        using var battle = new BattleGame();
        // Runs over a range of numbers, not the enum's names. Ids for which no effect can be made
        // give null and are skipped.
        for (int id = 0; id < 600; id++)
        {
            if (ArtEffectInfo.CreateStatusEffect((Id)id, [0.25f, 3], EEnableType.Limited, 2) is not { } effect)
                continue;
            // These values alone, with type and time, must be enough to build the effect again. An
            // effect without values gets a single 0.
            var values = effect.GetEffectValueList();
            var again = ArtEffectInfo.CreateStatusEffect(
                (Id)id,
                values.Length > 0 ? values : [0],
                effect.EnableType,
                effect.EnableTime
            )!;
            // Effects are compared by what they do to a fresh parameter, as two separate objects
            // would not be equal.
            Assert.Equal(
                (effect.Quantity, effect.EnableTime, Applied(effect)),
                (again.Quantity, again.EnableTime, Applied(again))
            );
        }

        static string Applied(StatusEffectBase effect)
        {
            var parameter = new StatusEffectParameter();
            effect.Apply(parameter);
            return Show(parameter);
        }
    }

    [Theory]
    [InlineData("100 L 0.2, 200 L 0.2", "")]
    [InlineData("200 L 0.1, 303 L 0.1, 303 S 0.1, 306 L 1", "303, 200")]
    [InlineData("100 L 0.1, 100 L 0.2, 200 L 0.3", "")]
    [InlineData("349 L 0.1 2, 411 L 0, 101 S 0.1", "101, 302, 412")]
    public void EqualIconsAreSetOffAgainstEachOther(string effects, string icons)
    {
        using var battle = new BattleGame();
        var status = battle.Dolls[0].GetComponent<StatusComponent>();
        foreach (var effect in Made(effects))
            status.AddStatusEffect(null, effect);
        // Equal amounts up and down cancel: 0.1 + 0.2 against 0.3 leaves no icon. The two 303
        // share one icon, 306 has none, and 349 and 411 appear under the ids 302 and 412.
        Assert.Equal(icons, string.Join(", ", status.GetArtEffectDisplayIdList().Select(icon => (int)icon)));
    }

    [Theory]
    [InlineData("402 L 0.1", 1000, -240)]
    [InlineData("402 L 0.1", 50, -49)]
    [InlineData("402 L 0.1", 1, 0)]
    [InlineData("307 S 0.05", 50, 120)]
    [InlineData("307 S 0.05, 402 L 0.1", 1000, -120)]
    [InlineData("307 S 0.05, 403 L 0.1", 1000, -240)]
    [InlineData("402 L 0.1", 0, null)]
    [InlineData("100 L 0.1", 1000, null)]
    public void PoisonAndHealingActAtTheEndOfThePhase(string effects, int hp, int? change)
    {
        using var battle = new BattleGame();
        var status = battle.Dolls[0].GetComponent<StatusComponent>();
        // HP is set before the effects are added, because a fall to 0 clears what a character
        // carries.
        battle.Dolls[0].GetComponent<DamageableComponent>().Hp = hp;
        foreach (var effect in Made(effects))
            status.AddStatusEffect(null, effect);
        // Damage counts losses as positive, so the sign is turned. Poison of 0.1 takes 240 of 2400
        // but leaves 1 HP: at 50 it takes 49, at 1 nothing. Healing of 0.05 gives 120 back, unless
        // 403 forbids it. The fallen and those without such an effect get no result, and null
        // stays null through the minus.
        Assert.Equal(change, -status.GetTargetResultDataOnPhaseEnd()?.Damage);
    }

    [Fact]
    public void AnAilmentHealsByItselfFromItsSecondTurnOn()
    {
        using var battle = new BattleGame();
        // The first turn heals nothing and draws nothing. After it 0.1 heals, 0.5 does not and
        // 0.39 does, so the limit lies between 0.39 and 0.5. The 0 is left over for the second
        // ailment.
        battle.Manager.RulesRandom = new ScriptedRng(0.1f, 0.5f, 0.39f, 0);
        var sleep = StatusBadCreator.Create(EStatusBadType.Sleep, 0)!;
        var barred = StatusBadCreator.Create(EStatusBadType.CanNotUseTactics, 0)!;
        Assert.Equal(
            [false, true, false, true],
            new[] { 0, 1, 1, 1 }.Select(_ =>
            {
                sleep.UpdateOnTurn();
                return sleep.CheckRevoke();
            })
        );
        barred.UpdateOnTurn();
        barred.UpdateOnTurn();
        // Two turns have passed and the lowest possible draw is waiting, yet this ailment does not
        // heal by itself.
        Assert.False(barred.CheckRevoke());
        // Not every type has an ailment behind it; for this one the creator answers null.
        Assert.Null(StatusBadCreator.Create(EStatusBadType.StopCombo, 1));
    }

    [Fact]
    public void SleepIsToldOnceAndBarsSkillsAndBursts()
    {
        using var battle = new BattleGame();
        var doll = battle.Dolls[0];
        var told = new List<string>();
        var status = doll.GetComponent<StatusComponent>();
        var skill = doll.GetComponent<ActiveSkillComponent>();
        var burst = doll.GetComponent<BurstComponent>();
        // Enough points make the burst usable beforehand, so that sleep is what changes the
        // answer.
        doll.GetComponent<BurstPointComponent>().BurstPoint = 5000;
        status.OnIsSleepChangedCallback += asleep => told.Add($"sleep {asleep}");
        skill.OnCanUseSkillChangedCallback += can => told.Add($"skill {can}");
        burst.OnCanUseBurstChangedCallback += can => told.Add($"burst {can}");
        status.AddStatusEffect(null, Made("400 L 0")[0]);
        // A second kind of sleep on top of the first must tell nothing new, so the list below
        // holds six entries and not nine.
        status.AddStatusEffect(null, Made("401 L 0")[0]);
        Assert.True(status.CheckStatus(BattleConfig.Instance.UnActiveCharacterStatus));
        Assert.True(status.RemoveStatusEffectByEffectType(EStatusEffectType.StatusBad));
        // Both sleeps went with the first call, so there is nothing left to remove and the answer
        // is false.
        Assert.False(status.RemoveStatusEffectByEffectType(EStatusEffectType.StatusBad));
        Assert.Equal(
            ["burst False", "skill False", "sleep True", "burst True", "skill True", "sleep False"],
            told.Chunk(3).SelectMany(group => group.Order())
        );
    }

    /// <summary>
    /// Reads "id L values" or "id S values", parted by a comma and a space: "330 L 0.1 0.1" is
    /// effect 330, limited, with two values. L lasts one turn; any other letter makes the effect
    /// static, and the 1 is passed all the same.
    /// </summary>
    private static List<StatusEffectBase> Made(string effects) =>
        [
            .. effects
                .Split(", ")
                .Select(text =>
                {
                    var parts = text.Split(' ');
                    var lasts = parts[1] == "L" ? EEnableType.Limited : EEnableType.Static;
                    return ArtEffectInfo.CreateStatusEffect(
                        (Id)int.Parse(parts[0]),
                        [.. parts[2..].Select(float.Parse)],
                        lasts,
                        1
                    )!;
                }),
        ];

    /// <summary>Everything that differs from nothing.</summary>
    private static string Show(StatusEffectParameter parameter)
    {
        // GetMembers also returns methods and constructors; the overload below gives them an empty
        // text, and the filter drops it.
        object[] parts = [parameter.UpDownParameter, parameter.GoodBadParameter];
        return string.Join(
            ", ",
            parts.SelectMany(part => part.GetType().GetMembers().Select(member => Show(member, part))).Where(text => text != "")
        );
    }

    private static string Show(MemberInfo member, object part)
    {
        object? value = member switch
        {
            PropertyInfo property => property.GetValue(part),
            FieldInfo field => field.GetValue(part),
            _ => null,
        };
        // The second pattern reads as "an int other than 0, or true". Lists and false fall through
        // to the empty text. Rounding to 4 places hides the float error of sums such as 0.2 + 0.2
        // - 0.1.
        return value switch
        {
            float number and not 0 => $"{member.Name} {Math.Round(number, 4)}",
            int and not 0 or true => $"{member.Name} {value}",
            _ => "",
        };
    }
}
