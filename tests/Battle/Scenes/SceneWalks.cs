/*
 * Plays battle scenes one after another on a Stagehand, which films them under the names given
 * here. Each test opens one stage for a fight and a team, then hands Plays a name, a number from
 * the constants and an action that sets the scene off. Fight gives the running battle. The scenes
 * of a test share that battle, so what one leaves behind is still there for the next, and Mend is
 * called between scenes in the tests that attack with many dolls.
 */
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest;
using Vantrel.Records;
using static Vantrel.Tests.Battle.Stagehand;

namespace Vantrel.Tests.Battle;

/// <summary>Every family of cut scenes in the real game. ./test pictures SceneWalks shows them as films.</summary>
public class SceneWalks
{
    private const float Chain = 5, Skill = 3, Burst = 7, EnemyAttack = 2;

    [Theory]
    [InlineData(1001, 1002)]
    [InlineData(1003, 1004)]
    [InlineData(1005, 1006)]
    public void Weapons(int first, int second)
    {
        // The pair comes first so that it becomes dolls 0 and 1, which the chains below name.
        // Except keeps either from standing in the team twice, and Take(3) fills it up to five at
        // most.
        using var stage = new Stagehand(Proving.TrainingGround, [first, second, .. Proving.FirstFive.Except([first, second]).Take(3)]);
        foreach (int[] dolls in (int[][])[[0, 1, 0], [0, 0, 0], [1, 1, 1]])
        {
            Mend();
            // The sum of the last two dolls picks the enemy: 010 strikes enemy 1, 000 enemy 0 and
            // 111 enemy 2.
            stage.Plays($"chain {string.Concat(dolls)}", Chain, () => Stagehand.Chain(Fight.Enemies[dolls[1] + dolls[2]], dolls));
        }
    }

    [Fact]
    public void BurstsAndSkills()
    {
        using var stage = new Stagehand(Proving.TrainingGround, Proving.FirstFive);
        var (player, target) = (Fight.LocalPlayer!, Fight.Enemies[0]);
        stage.Plays("synchro", Chain, () => Stagehand.Chain(target, 0, 2, 4));
        foreach (var doll in (BattleCharacter[])[Fight.Dolls[1], Fight.Dolls[4]])
        {
            Mend();
            stage.Plays("burst", Burst, () => doll.GetComponent<BurstComponent>().Trigger(target, Fight.RandomSeed));
        }
        Mend();
        stage.Plays("player's skill", Burst, () => player.GetComponent<SkillComponent>().Trigger(null, 0, Fight.RandomSeed));
    }

    [Fact]
    public void EnemiesStrikeFallAndRise()
    {
        using var stage = new Stagehand(Proving.SampleFight, Proving.FirstFive, showsOpening: true);
        var (dolls, enemies) = (Fight.Dolls, Fight.Enemies);
        stage.Plays("attack", EnemyAttack, () => QuestCommands.NormalAttack(enemies[1], dolls[0]));
        // Given just before the attack on doll 3, so that this attack can be filmed as a dodge.
        Effects.Give(dolls[3], EArtEffectId.Avoid, 1);
        stage.Plays("dodged", EnemyAttack, () => QuestCommands.NormalAttack(enemies[2], dolls[3]));
        stage.Plays("doll's skill", Skill, () => dolls[0].GetComponent<SkillComponent>().Trigger(enemies[0], 0, Fight.RandomSeed));
        stage.Plays("cover", EnemyAttack, () => Queue.GenerateCommand(new Command_Protect.InitialData(dolls[1]), false));
        // One chained assignment brings down a doll and an enemy together, so a single film holds
        // both falls.
        stage.Plays("falls", Skill, () => dolls[0].GetComponent<DamageableComponent>().Hp = enemies[0].GetComponent<DamageableComponent>().Hp = 0);
        stage.Plays("rises", Skill, () => dolls[0].GetComponent<DamageableComponent>().Hp = enemies[0].GetComponent<DamageableComponent>().Hp = 1);
        stage.Plays("flees", Skill, () => QuestCommands.Escape(enemies[2]));
    }

    [Fact]
    public void TheBossEntersAndFalls()
    {
        using var stage = new Stagehand(Proving.SampleFight, Proving.FirstFive);
        Fell();
        stage.Film("next wave", () => Fight.WaveCount == 1 && IsPlayersTurn);
        // Read after the new wave has come, because the enemies of the first wave are replaced.
        var boss = Fight.Enemies[0];
        stage.Plays("attack", EnemyAttack, () => QuestCommands.NormalAttack(boss, Fight.Dolls[2]));
        stage.Plays("skill", Skill, () => boss.GetComponent<SkillComponent>().Trigger(null, 0, Fight.RandomSeed));
        stage.Plays("chain", Chain, () => Stagehand.Chain(boss, 0, 4, 0));
        Fell();
        int frames = 0;
        // The count starts with the cleared state, since && skips it before, and the film ends at
        // the 81st look.
        stage.Film("result", () => Fight.CurrentStateType == BattleManager.EStateType.BattleClear && ++frames > 80);
    }

    private static void Fell() => Fight.Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Hp = 0);
}
