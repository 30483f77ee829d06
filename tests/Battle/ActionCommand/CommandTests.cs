/*
 * Checks the order in which a battle works through its commands, and that the content gives every
 * doll the scripts and animations that fit her. The first two tests take an unseen battle to the
 * first turn of the player, give some dolls a rule that acts on all allies, and read its effects
 * from the fifth doll, who has no rule herself. The last test plays no battle and compares scripts
 * by their commands.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Cutscene;
using Vantrel.Records;
using Vantrel.Server.Worlds;
using static Vantrel.Tests.Battle.Stagehand;

namespace Vantrel.Tests.Battle;

public class CommandTests
{
    [Fact]
    public void PassiveRulesOfSeveralCharactersActOnceEach()
    {
        using var battles = AtFirstTurn();
        foreach (var doll in Fight.Dolls[..3])
        {
            GiveRule(doll, EArtEffectId.InvokeAttackRateUpOnAttackCount, 0.1f, 1);
            doll.GetComponent<StatusComponent>().OnNormalAttackTriggerd();
        }
        // One effect from each of the three rules should reach this doll, so the count grows by
        // three, while the callback for all of them together comes once.
        var effects = Fight.Dolls[4].GetComponent<QuestStatusComponent>().LimitedInfoList;
        int before = effects.Count;
        int finished = 0;
        QuestCommands.ConditionalArts(() => finished++);
        battles.RunUntil(() => Queue.IsCommandListEmpty);
        Assert.Equal((3, 1, true), (effects.Count - before, finished, Fight.CanAcceptInput));
    }

    /// <summary>
    /// The two dolls fall in either order, but the result is the same: the rule of doll 0 with 0.1
    /// acts first, then that of doll 1 with 0.2.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void WhatTheFallenLeaveComesAfterTheActionAndInTheOrderOfTheirIds(int first, int second)
    {
        using var battles = AtFirstTurn();
        GiveRule(Fight.Dolls[0], EArtEffectId.InvokeDefenseRateUpOnDead, 0.1f, 2);
        GiveRule(Fight.Dolls[1], EArtEffectId.InvokeDefenseRateUpOnDead, 0.2f, 2);
        var effects = Fight.Dolls[4].GetComponent<QuestStatusComponent>().LimitedInfoList;
        // The action is queued before the two lose their last hit points, so there is something
        // for their rules to wait for.
        Chain(Fight.Enemies[0], 2, 3, 2);
        Fight.Dolls[first].GetComponent<DamageableComponent>().Hp = 0;
        Fight.Dolls[second].GetComponent<DamageableComponent>().Hp = 0;
        // At first only list 0 has to run empty, and no effect may exist by then. The rules act
        // while the rest of the queue runs out.
        battles.RunUntil(() => Queue.IsCommandEmpty(0));
        Assert.Empty(effects);
        battles.RunUntil(() => Queue.IsCommandListEmpty);
        // Of effects that last equally long, the later one comes first.
        Assert.Equal([0.2f, 0.1f], effects.Select(info => info.StatusEffect.GetEffectValueList()[0]));
    }

    [Fact]
    public void EveryDollStrikesAndBurstsAsHerWeaponAndHerHitsAsk()
    {
        using var game = new TestGame();
        var content = new ContentLibrary(typeof(Manager).Assembly);
        content.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        foreach (var doll in Proving.World.All<Doll>())
        {
            // The weapon as script names and animation paths spell it. A Power doll whose Hits is
            // 3 is compared with Attack_0000_Power3_First.
            string type =
                doll.Weapon is EWeaponType.Power ? "Power"
                : doll.Weapon is EWeaponType.Speed ? "Speed"
                : $"{doll.Weapon}";
            Assert.Equal(Commands($"Attack_0000_{type}{doll.Hits}_First"), Commands($"NormalAttack_{doll.Id}_Attacker_00"));
            Assert.Equal(Commands($"Burst_0000_{type}"), Commands($"Burst_{doll.Id}_Attacker_00"));
            // The description of a doll's battle model leads to the path of her animator, whose
            // clips must include the OverDrive of her own weapon.
            string moves = content
                .Find<Vantrel.Assets.AnimatorPreloadDescData>($"Characters/Doll/Dol_{doll.Id}_Battle_000000_PreloadDesc")!
                .animatorDataList[0]
                .animatorPath;
            Assert.Contains(
                content.Find<AnimationClip>($"Biped/{type}/OverDrive"),
                content.Find<AnimatorController>(moves)!.Clips
            );
        }

        // Two scripts count as equal if they have the same commands with the same durations in the
        // same order. Other arguments are not compared.
        List<string> Commands(string script) =>
            [
                .. content
                    .Find<Script>($"CutSceneScript/Quest/Quest{script}")!
                    .CommandList.Select(command => $"{command.Name} {command.DurationInFrames}"),
            ];
    }

    /// <summary>
    /// The caller owns the battle and has to dispose of it.
    /// </summary>
    private static UnseenBattles AtFirstTurn()
    {
        var battles = new UnseenBattles();
        UnseenBattles.Begin(Proving.SetUp(Proving.TrainingGround), 1, new QuestSurroundings());
        battles.RunUntil(() => IsPlayersTurn);
        return battles;
    }

    /// <summary>
    /// The target is overwritten so that the effect reaches all allies and can be seen on a doll
    /// without a rule. An id that does not create an effect of the invoke-on-condition kind fails
    /// at the cast.
    /// </summary>
    private static void GiveRule(BattleCharacter character, EArtEffectId id, params float[] values)
    {
        var rule = (StatusEffect_InvokeOnConditionBase)ArtEffectInfo.CreateStatusEffect(id, values, EEnableType.Static, 0)!;
        rule._TargetTypeId = (TargetTypeId)(int)ETargetRoleType.Common_AllyAll;
        character.GetComponent<StatusComponent>().AddStatusEffect(null, rule);
    }
}
