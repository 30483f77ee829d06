/*
 * Tests what the player's side does in a battle: turning chosen drives into attacks, counting the
 * chain, charging the player's skill, passing the normal attack around, and letting one character
 * protect another. The tests mostly act on components of a BattleGame and watch their callbacks or
 * results. The two nested classes at the end derive from the game's components so that a test can
 * construct them itself.
 */
using Vantrel.Battle;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class PlayerTests
{
    /// <summary>
    /// The numbers are the dolls chosen for the lanes Normal, Force and Heal. One doll in all three
    /// makes its last attack critical, three different dolls earn an extra attack, and a doll used
    /// twice changes nothing in the list.
    /// </summary>
    [Theory]
    [InlineData(new[] { 3, 3, 3 }, "3 Normal, 3 Force, 3 Heal Critical", "OverDrive")]
    [InlineData(new[] { 3, 1, 0 }, "3 Normal, 1 Force, 0 Heal, 3 Normal Synchro", "SynchroDrive")]
    [InlineData(new[] { 3, 1, 3 }, "3 Normal, 1 Force, 3 Heal", "TandemDrive")]
    public void TheChosenDrivesBecomeAttacks(int[] dolls, string attacks, string together)
    {
        using var battle = new BattleGame();
        var lanes = new[] { EDriveType.Normal, EDriveType.Force, EDriveType.Heal };
        var plan = battle.Plan([.. dolls.Zip(lanes, (doll, lane) => (doll, lane, 1))]);
        Assert.Equal(
            attacks,
            string.Join(
                ", ",
                plan.Select(attack =>
                {
                    int attacker = battle.Dolls.FindIndex(doll => doll._CharacterId == attack.AttackerCharacterId);
                    // Writes an attack as doll index, drive and any extra information, such as "3
                    // Heal Critical". An attacker who is not among the dolls would appear as -1
                    // and fail the comparison.
                    return string.Join(' ', [attacker, attack._DriveType, .. attack.ExtraInformationList.Cast<object>()]);
                })
            )
        );
        Assert.All(plan, attack => Assert.Equal(battle.Enemies[1]._CharacterId, attack.DefenderCharacterId));
        Assert.Equal(together, DriveEffectCutinIdUtility.CreateId(plan).ToString());
    }

    [Fact]
    public void TheChainStaysWithinItsBoundsAndTellsOnlyChanges()
    {
        using var battle = new BattleGame();
        var chain = battle.Manager.OwnPlayer.GetComponent<ChainComponent>();
        var told = new List<int>();
        chain.OnChainChangedCallback += told.Add;
        chain.UseChain();
        chain.AddChain(25);
        chain.AddChain(1);
        chain.ResetChain();
        // UseChain on an empty chain tells nothing. Adding 25 stops at 20 and is told; adding 1
        // more leaves 20 and is not; the reset tells 0.
        Assert.Equal([20, 0], told);
    }

    [Fact]
    public void ThePlayersSkillGrowsWithTheDollsBurstsAndWearsOut()
    {
        using var battle = new BattleGame();
        // Made before the burst points change, so that its gauge has to follow from those changes.
        // One use is allowed in the battle.
        var skill = new PlayerSkill(
            battle.Manager.OwnPlayer,
            new StaticBattleComponentData_PlayerSkillGenerator
            {
                SkillId = -1,
                PlayerSkillUsageMaxCount = 1,
            }.ToView<StaticBattleComponentData_PlayerSkill>()
        );
        var burst = battle.Dolls[0].GetComponent<BurstPointComponent>();
        burst.BurstPoint = 500;
        burst.BurstPoint = 100;
        Assert.Equal(.1f, skill.SkillGauge);
        skill.ForceChangeSkillCounter();
        Assert.True(skill.CanUseSkill);
        skill.Trigger(null, 0, RandomValue.Create(1));
        Assert.Equal(0, skill.SkillGauge);
        // A saved gauge of 1.3 is cut to 1. It is full, yet the skill stays unusable because its
        // single use is already spent.
        skill.ApplySaveData(usageCount: 1, skillGauge: 1.3f);
        Assert.Equal((1, false), (skill.SkillGauge, skill.CanUseSkill));
    }

    [Fact]
    public void TheDollsTakeTurnsWithTheNormalAttack()
    {
        using var battle = new BattleGame();
        BattleCharacter player = battle.Manager.OwnPlayer;
        // The replacement does nothing when triggered, so the five triggers below show the change
        // of turn alone.
        player.AddOrReplaceComponent(new Attack(player));
        var turns = new LocalPlayerComponent(player);
        var told = new List<BattleCharacter>();
        turns.OnAttackerChangedCallback += next => told.Add(next._BattleCharacter);
        for (int i = 0; i < 5; i++)
            player.GetComponent<NormalAttackTriggerComponent>().Trigger(new());
        // Doll 0 has the first turn and the callback names the one who comes next, so five
        // triggers give 1, 2, 3, 4 and 0 again.
        Assert.Equal([.. battle.Dolls.Skip(1), battle.Dolls[0]], told);
        // The count wraps round the five dolls: 7 steps from doll 0 end at doll 2.
        Assert.Same(battle.Dolls[2], turns.GetNextAttacker(7)._BattleCharacter);

        // A doll has nobody who could take turns.
        battle.Dolls[0].AddOrReplaceComponent(new Attack(battle.Dolls[0]));
        Assert.True(battle.Dolls[0].GetComponent<LocalPlayerComponent>().IsNull);
        // Has no assertion: without anyone to take turns, the trigger only has to return without
        // throwing.
        battle.Dolls[0].GetComponent<NormalAttackTriggerComponent>().Trigger(new());
    }

    /// <summary>
    /// Enemy 1 is willing at .3 and enemy 2 at .8. A draw of .5 is too high for the first but not
    /// for the second, .2 already satisfies the first, and .9 satisfies neither.
    /// </summary>
    [Theory]
    [InlineData(.5f, 2)]
    [InlineData(.2f, 1)] // the first who is willing, not the most willing
    [InlineData(.9f, null)]
    public void OneMayStepInFrontOfTheOthers(float draw, int? protector)
    {
        using var battle = new BattleGame();
        var team = ServiceLocator.Require<DuelTeamProviderBase>().GetTeam(battle.Enemies[0]);
        // The most willing of them is put to sleep, so it must never be chosen, whatever the draw.
        Effects.Give(battle.Enemies[0], EArtEffectId.Protect, 1, 0);
        battle
            .Enemies[0]
            .GetComponent<StatusComponent>()
            .AddStatusEffect(null, StatusBadCreator.Create(EStatusBadType.Sleep, 0)!);
        Effects.Give(battle.Enemies[1], EArtEffectId.Protect, .3f, .5f);
        Effects.Give(battle.Enemies[2], EArtEffectId.Protect, .8f, .5f);
        battle.Manager.RulesRandom = new ScriptedRng(draw);
        team.BeingAttacked();
        // Asked twice before the check, so a repeated call must still leave the expected protector
        // in place.
        team.BeingAttacked();
        Assert.Equal(protector is { } index ? battle.Enemies[index] : null, team.ProtectCharacter);
        if (protector == null)
            return;

        // With 50 HP the protector takes only the first of the three hits aimed at enemy 0. The
        // other two must reach enemy 0 itself, hence the order protector, 0, 0.
        battle.Enemies[protector.Value].GetComponent<DamageableComponent>().Hp = 50;
        var chain = battle.Chain(
            RandomValue.Create(1),
            (0, EDriveType.Normal, 0),
            (0, EDriveType.Normal, 0),
            (1, EDriveType.Normal, 0)
        );
        Assert.Equal(
            [protector.Value, 0, 0],
            chain.AttackResultDataList.Select(attack => battle.Enemies.IndexOf(attack.Defender))
        );
        team.ResetProtectCharacter();
        Assert.False(team.CanProtect);
    }

    private sealed class PlayerSkill(BattleCharacter player, StaticBattleComponentData_PlayerSkill data)
        : PlayerSkillComponent(player, data);

    /// <summary>
    /// Fills in the handler the base class calls on a trigger and leaves it empty, so no attack is
    /// carried out.
    /// </summary>
    private sealed class Attack(BattleCharacter player) : NormalAttackTriggerComponent(player)
    {
        protected override void OnTriggered(TriggerParameter parameter) { }
    }
}
