/*
 * Checks commands that turn, shake or zoom, and the lookup of named points on a model. The scenes
 * last five or ten frames; a test looks at an actor or camera about half way and again after the
 * end, so both the path and the final value are covered. AddBones gives a model the dictionary
 * through which a key such as "#HeadUp" finds the head.
 */
using Vantrel.Cutscene;
using Vantrel.Media;

namespace Vantrel.Tests.Cutscene;

public class ViewTests
{
    /// <summary>The actor stands at the origin and looks along +z; the other one is at (4, 0, 0), its head 4 above.</summary>
    [Theory]
    [InlineData("""{"t": "LookAtTarget", "offset": [-3, 0, 0]""", 270, 270, 0)]
    [InlineData("""{"t": "LookAtTarget", "hasTarget": true, "lookAtTargetIdWithChildKey": ["Defender"]""", 90, 90, 0)]
    [InlineData(
        """{"t": "LookAtTarget", "hasTarget": true, "lookAtTargetIdWithChildKey": ["Defender", "#HeadUp"]""",
        90,
        90,
        315
    )]
    [InlineData(
        """{"t": "LookAtTarget", "hasTarget": true, "lookAtTargetIdWithChildKey": ["Defender|7"], "offset": [0, 0, -1]""",
        180,
        180,
        0
    )]
    [InlineData("""{"t": "AnimationLookAt", "offset": [3, 0, 0]""", 45, 90, 0)]
    [InlineData(
        """{"t": "AnimationLookAt", "offset": [3, 0, 0], "useCurve": true, "curve": [[0, 0], [0.2, 1], [1, 1]]""",
        90,
        90,
        0
    )]
    [InlineData("""{"t": "RotateTo", "cssRotation": {"rotation": [0, 90, 0]}, "reverseDirection": true""", 225, 90, 0)]
    [InlineData("""{"t": "MoveBy", "vector": [4, 0, 0], "durationInFrames": 10}, {"t": "LookAtMovingDirection" """, 90, 90, 0)]
    public void AnActorTurns(string command, float half, float end, float endPitch)
    {
        // Offset (-3, 0, 0) lies to the left, hence 270 degrees. The head is 4 away and 4 up,
        // hence a pitch of 315, which is 45 degrees upwards. Defender|7 is not registered, so the
        // offset counts from the actor itself and (0, 0, -1) gives 180. In reverse the way to 90
        // is 270 degrees long, and half of it leads to -135, that is 225.
        using var game = new CutsceneGame($$"""Controller: {{command}}, "durationInFrames": 10}""");
        var actor = game.Actor(CutSceneScriptId.Type_Attacker).Transform;
        var other = game.Actor(CutSceneScriptId.Type_Defender, new Vector3(4, 0, 0));
        // The head has to exist before AddBones, which looks it up by name.
        new SceneObject("Head", other).Transform.LocalPosition = new Vector3(0, 4, 0);
        AddBones(other);
        // The commands run in the controller's script and name no actor themselves, so their
        // target is set here, before the scene starts.
        foreach (var turning in game.Manager.GetScript(0)!.CommandList)
            turning.TargetGameObjectId = CutSceneScriptId.Type_Attacker;
        game.Run();
        // Half way a steady turn has reached 45 of 90 degrees. The curve that is at 1 after a
        // fifth of the time already shows 90.
        game.Step(6);
        Assert.Equal(half, actor.EulerAngles.Y, 0.1f);
        game.Step(5);
        Assert.Equal(end, actor.EulerAngles.Y, 0.1f);
        Assert.Equal(endPitch, actor.EulerAngles.X, 0.1f);
    }

    [Fact]
    public void AShakenActorIsJoltedByTheSameDistanceAndReturns()
    {
        using var game = new CutsceneGame(
            """
            Controller: {"t": "Shake", "dynamicGameObjectId": "Attacker", "scale": 0.2, "durationInFrames": 5},
              {"t": "MoveBy", "dynamicGameObjectId": "Attacker", "vector": [0, 0, 1], "durationInFrames": 5}
            """
        );
        var parent = new SceneObject("Parent");
        var actor = game.Actor(CutSceneScriptId.Type_Attacker, new Vector3(1, 2, 3), parent).Transform;
        game.Run();
        // Collects the jolts; four different ones show that the direction changes while the
        // distance stays 0.2.
        var places = new HashSet<Vector3>();
        for (int i = 0; i < 4; i++)
        {
            game.Step();
            // The parent stands at the origin, so world and local position would be equal without
            // the shake. The jolt must not enter the local position, which MoveBy is changing
            // meanwhile.
            Assert.Equal(0.2f, Vector3.Distance(actor.Position, actor.LocalPosition), 0.001f);
            places.Add(actor.Position - actor.LocalPosition);
        }
        Assert.Equal(4, places.Count);
        game.Step(2);
        // Only the one unit of MoveBy remains, from z 3 to 4. The actor is back under its parent
        // as the sole child, so nothing the shake may have put between them is left.
        Assert.Equal((new Vector3(1, 2, 4), parent.Transform), (actor.LocalPosition, actor.Parent));
        Assert.Equal([actor], parent.Transform.Children);
    }

    [Fact]
    public void ACameraZoomsAndReturns()
    {
        using var game = new CutsceneGame(
            """
            Controller: {"t": "Camera_FieldOfViewTo", "dynamicGameObjectId": "Camera", "targetFieldOfView": 20,
              "durationInFrames": 10}
            """
        );
        var camera = game.Actor(CutSceneScriptId.Type_Camera).Add<Camera>();
        game.Run(recovers: true);
        game.Step(6);
        // Half way from 60 to 20. Recovery then brings back 60, the value from before the run.
        Assert.Equal(40, camera.FieldOfView, 0.01f);
        game.Step(5);
        Assert.Equal(60, camera.FieldOfView);
    }

    [Fact]
    public void AModelAnswersUnknownPointsWithItsOwnPlace()
    {
        using var game = new TestGame();
        var model = new SceneObject("Model");
        var head = new SceneObject("Head", model);
        var bones = AddBones(model);
        // One of the three pairs counts. Key 0 and the unknown key 5 both answer with the model's
        // own transform instead of null.
        Assert.Equal(
            (head.Transform, model.Transform, model.Transform, 1),
            (bones[NameHash.Key("HeadUp")], bones[0], bones[5], bones.GetCount())
        );
    }

    /// <summary>
    /// Expects a child named Head. Besides the usable pair it adds one without a key and a repeated
    /// key without a value; neither may count, and the latter must not displace the head.
    /// </summary>
    private static SpecialBoneDictionary AddBones(SceneObject model)
    {
        var bones = model.Add<SpecialBoneDictionary>();
        var head = model.Transform.Child("Head");
        var pairs = AuthoredMember.Of(typeof(SpecialBoneDictionary), "pairList")!;
        pairs.Set(
            bones,
            new List<SpecialBoneDictionary.Pair>
            {
                new() { Value = head },
                new() { Key = NameHash.Key("HeadUp"), Value = head },
                new() { Key = NameHash.Key("HeadUp") },
            }
        );
        return bones;
    }
}
