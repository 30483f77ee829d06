/*
 * Checks the commands that move and turn an actor, by its local position halfway, at the end of
 * the scene and after recovery. The rows give a command without its closing brace; the test adds
 * the duration, aims it at the actor and supplies the places that some commands look up. Two
 * further tests cover script fields that have no effect on a move, and the angle arithmetic of
 * Turn.
 */
using Vantrel.Cutscene;

namespace Vantrel.Tests.Cutscene;

public class MoveTests
{
    /// <summary>
    /// The curve climbs to 0.5 and not to 1, so a move from x 0 to 4 is at 1 halfway and ends at 2.
    /// </summary>
    private const string Halfway = """, "useCurve": true, "curve": [[0, 0, 0.5, 0.5], [1, 0.5, 0.5, 0.5]]""";

    /// <summary>The actor stands at (0, 2, 5), turned a quarter to the right, below a parent at (10, 0, 0).</summary>
    [Theory]
    [InlineData("""{"t": "MoveTo", "cssEndLocalPosition": {"position": [4, 2, 5]}""", "2 2 5", "4 2 5")]
    [InlineData("""{"t": "MoveTo", "cssEndLocalPosition": {"position": [4, 2, 5]}""" + Halfway, "1 2 5", "2 2 5")]
    [InlineData("""{"t": "MoveTo", "cssEndLocalPosition": {"hash": "#Place", "position": [9, 9, 9]}""", "1 3 5", "2 4 5")]
    [InlineData("""{"t": "MoveBy", "vector": [0, 0, 4]""", "0 2 7", "0 2 9")]
    [InlineData("""{"t": "MoveBy", "vector": [0, 0, 4], "isApplyRotation": true""", "2 2 5", "4 2 5")]
    [InlineData("""{"t": "MoveTo_SpecificPosition", "index": 3, "endLocalPosition": [9, 9, 9]""", "1 1 2.5", "2 0 0")]
    [InlineData("""{"t": "MoveTo_SpecificPosition", "index": 4, "endLocalPosition": [2, 2, 5]""", "1 2 5", "2 2 5")]
    [InlineData("""{"t": "MoveAlongCurve" """, "-9.5 0.5 0.5", "-9 1 1")]
    [InlineData("""{"t": "MoveAlongCurveLocalPosition", "useCurveTime": true, "curveTime": [[0, 1], [1, 1]]""", "1 1 1", "1 1 1")]
    [InlineData(
        """{"t": "RotateAround", "targetLocalPosition": [5, 2, 0], "localRotationCenter": [0, 2, 0]""",
        "3.54 2 3.54",
        "5 2 0"
    )]
    [InlineData(
        """{"t": "RotateAround", "targetLocalPosition": [5, 2, 0], "localRotationCenter": [0, 2, 0], "reverseDirection": true""",
        "-3.54 2 -3.54",
        "5 2 0"
    )]
    [InlineData(
        """{"t": "RotateAround", "targetLocalPosition": [3, 2, 0], "localRotationCenter": [0, 2, 0]""",
        "2.83 2 2.83",
        "3 2 0"
    )]
    [InlineData("""{"t": "RotateAroundYAxis", "targetLocalPosition": [5, 0, 0]""", "3.54 1 3.54", "5 0 0")]
    [InlineData("""{"t": "RotateAroundYAxis", "targetLocalPosition": [0, 2, 5], "circleTimes": 1""", "0 2 -5", "0 2 5")]
    public void AnActorMoves(string command, string half, string end)
    {
        using var game = new CutsceneGame($$"""Controller: {{command}}, "durationInFrames": 20}""");
        var parent = new SceneObject("Parent").Transform;
        // The offset tells local from world places: a curve that ends at (1, 1, 1) in the world is
        // at (-9, 1, 1) below this parent.
        parent.Position = new Vector3(10, 0, 0);
        var actor = game.Actor(CutSceneScriptId.Type_Attacker, new Vector3(0, 2, 5), parent.Object).Transform;
        // With the quarter turn applied, the vector (0, 0, 4) becomes 4 along x, so the actor ends
        // at (4, 2, 5).
        actor.LocalEulerAngles = new Vector3(0, 90, 0);
        var script = game.Manager.GetScript(0)!;
        // Set on the commands before the scene starts, so the rows need not name the actor.
        foreach (var moving in script.CommandList)
            moving.TargetGameObjectId = CutSceneScriptId.Type_Attacker;
        var scene = game.Run(recovers: true);
        scene.RegistSharedData(NameHash.Key("Place"), new TRS { Position = new Vector3(2, 4, 5) });
        // The key is the command's name with its index. Index 3 finds this place; index 4 finds
        // none and falls back to the command's endLocalPosition.
        scene.RegistSharedData(NameHash.Key("MoveTo_SpecificPosition3"), new Vector3(2, 0, 0));
        // The end place has to be read here, because recovery has put the actor back by the time
        // the steps below return.
        scene.OnFinished += _ => Assert.Equal(end, Written(actor.LocalPosition));
        game.Step(11);
        // Circling moves also blend the radius: from 5 to 3 it is 4 halfway, and at 45 degrees
        // that gives 2.83 for x and z.
        Assert.Equal(half, Written(actor.LocalPosition));
        game.Step(9);
        Assert.Single(game.Notes);
        Assert.Equal("0 2 5", Written(actor.LocalPosition));
        Assert.Equal(90, actor.LocalEulerAngles.Y, 0.01f);
    }

    [Fact]
    public void AScriptMayHoldWhatOnlyItsEditorReads()
    {
        using var game = new CutsceneGame(
            """
            Controller: {"t": "MoveBy", "mStateFlag": 5, "mEndLocalPosition": [9, 9, 9], "mVector": [1, 0, 0],
              "mDynamicGameObjectId": "Attacker"}, {"t": "Command.SetRotation", "mRotation": [0, 9, 0]},
              {"t": "AnimationLookAt", "mLookAtTarget": {"TargetId": 3, "ChildIndexPath": [1], "ChildPath": "a"}},
              {"t": "Animation_SetParameter", "mValue": {"mBuffer": 5}}
            """
        );
        var actor = game.Actor(CutSceneScriptId.Type_Attacker).Transform;
        game.Play();
        // A move of 1 along x is what mVector asks for; the (9, 9, 9) of mEndLocalPosition leaves
        // no trace.
        Assert.Equal(Vector3.UnitX, actor.Position);
    }

    [Theory]
    [InlineData(90, false, 0, 90)]
    [InlineData(90, false, 1, 450)]
    [InlineData(90, true, 0, -270)]
    [InlineData(90, true, 1, -630)]
    [InlineData(270, false, 0, -90)]
    [InlineData(270, true, 0, 270)]
    [InlineData(0, false, 0, 0)]
    [InlineData(0, true, 0, -360)]
    public void ATurnGoesTheWayThatItsAuthorChose(float angle, bool reverse, int circles, float expected)
    {
        // A quaternion holds half the angle, so degrees are multiplied by pi / 360: 90 degrees
        // become pi / 4.
        float half = angle * MathF.PI / 360;
        var turn = new Turn(new Quaternion(0, MathF.Sin(half), 0, MathF.Cos(half)), reverse, circles);
        // The shorter way is the start, so 270 gives -90. Reversing takes the other way round, and
        // each circle adds 360 in the direction taken: 90 reversed is -270, and with one circle
        // -630.
        Assert.Equal(expected, turn.RotateAngle, 0.001f);
        Assert.Equal(Vector3.UnitY, turn.RotateAxis);
    }

    /// <summary>
    /// Adding 0 turns a negative zero into a plain one, which would otherwise be written as "-0".
    /// </summary>
    private static string Written(Vector3 place) =>
        string.Join(' ', new[] { place.X, place.Y, place.Z }.Select(n => $"{MathF.Round(n, 2) + 0:0.##}"));
}
