/*
 * Checks that a character's side, formation and wave lead to the right entry in the lists of spawn
 * points. Every place gets its own X, so a position can be read as the number of the place that
 * was chosen.
 */
using Vantrel.Battle.Quest;
using Vantrel.Records;

namespace Vantrel.Tests.Battle;

public class SpawnPointTests
{
    [Fact]
    public void EveryoneHasAPlace()
    {
        TRS At(float x, float turn = 0) => new() { Position = new(x, 0, 0), Rotation = new(0, turn, 0) };
        var places = new QuestSpawnPointList
        {
            _PlayerSpawnPoint =
            [
                new()
                {
                    PlayerTrs = At(1),
                    DollForwardTrs = [At(2)],
                    DollBackwardTrs = [At(3), At(4)],
                },
            ],
            _EnemySpawnPoint = [new(), new() { EnemyForwardTrs = [At(5)], EnemyBackwardTrs = [At(6), At(7), At(8, 180)] }],
        };
        var ally = new CharacterId(0, 0, 1, 0);
        // The first number of the id tells the sides apart: 0 for allies, 1 for enemies.
        var enemy = new CharacterId(1, 0, 1, 0);
        FormationId front = new(FormationId.Forward, 0);
        FormationId back = new(FormationId.Backward, 1);
        FormationId last = new(FormationId.Backward, 2);
        // Without a formation the player's own place is taken. The enemies ask for wave 1, as the
        // entry for wave 0 is empty.
        Assert.Equal(
            [1, 2, 4, 5, 8],
            new[]
            {
                places.GetSpawnPosition(ally, FormationId.None, 0),
                places.GetSpawnPosition(ally, front, 0),
                places.GetSpawnPosition(ally, back, 0),
                places.GetSpawnPosition(enemy, front, 1),
                places.GetSpawnPosition(enemy, last, 1),
            }.Select(position => position.X)
        );
        // Half a turn about Y points forward to -Z; rounding to 5 places absorbs the error of the
        // sine and cosine.
        Assert.Equal(-1, Vector3.Transform(Vector3.UnitZ, places.GetSpawnRotation(enemy, last, 1)).Z, 5);
    }
}
