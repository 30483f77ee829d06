/*
 * Plays battle commands in a game that has no battle. One test follows looping particles below an
 * actor through the end of their command and the stop of their scene. The other runs commands that
 * a battle would serve and expects a clean log.
 */
using Vantrel.Cutscene;

namespace Vantrel.Tests.Cutscene;

public class BattleCommandTests
{
    private const string Sparks = """{"templates": {"Sparks": {"comps": [{"t": "Particles", "loops": true, "rate": 10}]}}}""";
    /// <summary>
    /// Fields without braces, to be set inside a command.
    /// </summary>
    private const string OnActor =
        """ "particlePrefab": "res:Sparks", "hasParent": true, "parentIdWithChildKey": ["Attacker"] """;

    [Theory]
    [InlineData("PlayOnomatopoeia", false)]
    [InlineData("PlayParticleEffect_Loop", true)]
    public void ASoundWordEndsWithItsCommandAndALoopOnlyWhenItsSceneIsStopped(string command, bool outlives)
    {
        using var game = new CutsceneGame($$"""Controller: {"t": "{{command}}", {{OnActor}}, "durationInFrames": 5}""", Sparks);
        var actor = game.Actor(CutSceneScriptId.Type_Attacker);
        var scene = game.Run();
        game.Step(2);
        Assert.NotNull(actor.GetInChildren<Particles>());
        // Ten steps in all outlast the 5 frames, so what is left now lives on without its command,
        // until the scene is stopped.
        game.Step(8);
        Assert.Equal(outlives, actor.GetInChildren<Particles>() != null);
        scene.Stop();
        game.Step();
        Assert.Null(actor.GetInChildren<Particles>());
    }

    [Fact]
    public void OutsideOfABattleItsPlacesAreTheOriginAndItsSwitchesDoNoHarm()
    {
        using var game = new CutsceneGame(
            """
            Controller: {"t": "RunSubScript", "id": "Attacker"}
            Attacker: {"t": "GetDefaultTransform", "objectHash": "#Home"},
              {"t": "Command.SetPosition", "cssPosition": {"hash": "#Home", "position": [5, 5, 5]}}, {"t": "ChangeField"},
              {"t": "EnableAnimatorParameter"}, {"t": "Sound_PlayVoice"}, {"t": "Sound_PlayBattleSoundEffect"},
              {"t": "SetRenderSetting", "fogIndex": 1}
            """
        );
        // The actor starts away from the origin and the command also names (5, 5, 5), so ending at
        // zero shows that the place stored under #Home was used.
        var actor = game.Actor(CutSceneScriptId.Type_Attacker, new Vector3(1, 2, 3));
        game.Play();
        Assert.Equal((Vector3.Zero, false), (actor.Transform.Position, Surroundings.HasFog));
        Assert.Empty(game.Log);
    }
}
