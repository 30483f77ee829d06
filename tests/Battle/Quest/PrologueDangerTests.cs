/*
 * Plays two turns of two prologue battles for four seeds and checks that every doll still stands,
 * with between 35 and 80 percent of its HP left.
 */
using Vantrel.Battle;
using Vantrel.Battle.Quest;

namespace Vantrel.Tests.Battle;

public class PrologueDangerTests
{
    /// <summary>As their stories say when they go on in the third turn.</summary>
    [Theory]
    [InlineData(700010200)]
    [InlineData(700010300)]
    public void TheDragonsWearEverybodyOutAndFellNobody(int battle)
    {
        for (int seed = 1; seed <= 4; seed++)
        {
            using var game = new QuestGame();
            var setUp = Proving.PrologueSetUp(battle);
            game.Begin(battle == 700010200 ? PrologueDataCreator.FlushQuestBattleInitializeData(setUp) : setUp, seed);
            // Even seeds let the dolls pass and odd ones let them act, so the range must hold
            // either way.
            game.PlayTurn(passes: seed % 2 == 0);
            game.PlayTurn(passes: seed % 2 == 0);
            Assert.All(
                game.Battle.Dolls.Select(doll => doll.GetComponent<DamageableComponent>()),
                doll => Assert.InRange((float)doll.Hp / doll.MaxHp, 0.35f, 0.8f)
            );
        }
    }
}
