/*
 * Pins down in which step commands begin and end, and how a scene gets out of loops, errors, skips
 * and lost actors. Most scripts use the Probe command, which leaves entries in game.Notes when it
 * begins, ends or, as an instant command, is done. The entries carry the step number and are
 * compared in order, so a shift by one step or a swap within a step makes a test fail. Scripts
 * that cannot go on are judged by game.Log instead.
 */
using Vantrel.Cutscene;

namespace Vantrel.Tests.Cutscene;

public class TimingTests
{
    /// <summary>
    /// Ends right after the colon, so that a test adds the number of frames, any further members
    /// and the closing brace.
    /// </summary>
    private const string A = """{"t": "Probe", "text": "a", "durationInFrames": """;
    private const string B = """{"t": "Probe", "text": "b", "durationInFrames": """;
    private const string Now = """{"t": "Probe", "text": "now", "isInstant": true}""";

    /// <summary>
    /// A probe of 3 frames begins in step 1 and ends in step 3; one of 0 frames ends in the step it
    /// begins in, but after the commands behind it have started. A blocking command holds back the
    /// next until the step after its end. After WaitForFinish it takes longer: a ends in step 2 and
    /// the next command runs in step 4.
    /// </summary>
    [Theory]
    [InlineData("Controller: " + A + "3}, " + B + "0}, " + Now, "begin a 1, begin b 1, do now 1, end b 1, end a 3, finish 3")]
    [InlineData(
        "Controller: " + A + """2, "isBlocking": true}, """ + B + "1}",
        "begin a 1, end a 2, begin b 3, end b 3, finish 3"
    )]
    [InlineData("""Controller: {"t": "WaitForFrames", "durationInFrames": 5}, """ + Now, "do now 6, finish 6")]
    [InlineData("Controller: " + A + """2}, {"t": "WaitForFinish"}, """ + Now, "begin a 1, end a 2, do now 4, finish 4")]
    [InlineData("""Controller: {"t": "Goto", "commandIndex": 2}, """ + A + "1}, " + Now, "do now 1, finish 1")]
    [InlineData("""Controller: {"t": "Goto", "commandIndex": 0}, """ + Now, "do now 1, finish 1")]
    [InlineData("Controller: " + A + """1, "isCommentOut": true}, """ + Now, "do now 1, finish 1")]
    [InlineData(
        """
            Controller: {"t": "RunSubScript", "id": "Attacker"}, {"t": "RunSubScript", "id": "Camera"}, {"t": "WaitForFinish"},
              {"t": "Probe", "text": "now", "isInstant": true}
            Attacker: {"t": "Probe", "text": "a", "durationInFrames": 3}
            Camera: {"t": "Probe", "text": "b", "durationInFrames": 1}
            """,
        "begin a 1, begin b 1, end b 1, end a 3, do now 5, finish 5"
    )]
    public void CommandsBeginAndEndInTheirSteps(string scripts, string notes)
    {
        using var game = new CutsceneGame(scripts);
        game.Run();
        game.Step(10);
        Assert.Equal(notes, string.Join(", ", game.Notes));
    }

    [Fact]
    public void ALoopWithAWaitRepeatsUntilItIsStopped()
    {
        // Goto without an index returns to the first command, and the wait of two frames puts the
        // repeats at steps 1, 3 and 5.
        using var game = new CutsceneGame(
            $$"""Controller: {{Now}}, {"t": "WaitForFrames", "durationInFrames": 2}, {"t": "Goto"}"""
        );
        var scene = game.Run();
        game.Step(5);
        scene.Stop();
        // Steps on well beyond the stop, so a loop that lived on would leave more entries.
        game.Step(5);
        Assert.Equal(["do now 1", "do now 3", "do now 5", "finish 6"], game.Notes);
    }

    [Theory]
    [InlineData(
        """Controller: {"t": "RunSubScript", "id": "Attacker|3"}, {"t": "WaitForFinish"}""",
        "Cut scene Controller: command 0 (System/Run Sub Script) finds no script 0x03000003."
    )]
    [InlineData(
        """Controller: {"t": "RunSubScript", "id": "Controller"}, {"t": "WaitForFinish"}""",
        "Cut scene Controller: command 0 (System/Run Sub Script) would run 0x00000000 inside itself."
    )]
    [InlineData(
        """Controller: {"t": "Null"}, {"t": "Goto", "commandIndex": 0}""",
        "Cut scene Controller: command 0 (System/Null) is reached again and again"
    )]
    [InlineData(
        """Controller: {"t": "SetTimeScale", "durationInFrames": 9}""",
        "Cut scene Controller: command 0 (System/Set Time Scale) would stop the time"
    )]
    [InlineData("""Controller: {"t": "RandomRunSubScript"}, {"t": "WaitForFinish"}""", null)]
    [InlineData("""Attacker: {"t": "WaitForFinish"}""", "There is no script for the cut scene 0x00000000.")]
    public void AScriptThatWaitsForTheImpossibleEnds(string script, string? line)
    {
        // Attacker|3 is reported as 0x03000003, the type in the top byte and the number below it.
        // The last case has no Controller block, so the scene that Play asks for, 0x00000000, is
        // missing.
        using var game = new CutsceneGame(script);
        // Each case has to be over within three steps, even where a command asks for nine frames
        // or waits for a script that never ran.
        Assert.InRange(game.Play(), 1, 3);
        // A second run has to give the same message, so no state of the first may get in its way.
        game.Play();
        if (line == null)
            Assert.Empty(game.Log);
        else
            Assert.All(game.Log, said => Assert.StartsWith(line, said));
    }

    [Fact]
    public void ARunningSceneLeavesNothingToCollect()
    {
        using var game = new CutsceneGame(
            """
            Controller: {"t": "RunSubScript", "id": "Attacker"}, {"t": "WaitForFinish"}
            Attacker: {"t": "MoveBy", "vector": [1, 0, 0], "durationInFrames": 999}, {"t": "RotateTo", "durationInFrames": 999},
              {"t": "LookAtTarget", "durationInFrames": 999}
            """
        );
        game.Actor(CutSceneScriptId.Type_Attacker);
        game.Run();
        // The first steps may allocate while the commands start. The 50 updates that are measured
        // stay far below 999 frames, so no command ends among them either.
        game.Step(3);
        Assert.Equal(
            0,
            Allocated.By(() =>
            {
                for (int i = 0; i < 50; i++)
                    game.Manager.AsyncUpdate();
            })
        );
    }

    [Fact]
    public void ALoopEndsWithItsActor()
    {
        using var game = new CutsceneGame(
            """
            Controller: {"t": "RunSubScript", "id": "Camera"}, {"t": "WaitForFinish"}
            Camera: {"t": "MoveBy", "vector": [0, 1, 0], "durationInFrames": 4}, {"t": "WaitForFrames", "durationInFrames": 4},
              {"t": "Goto"}
            """
        );
        var camera = game.Actor(CutSceneScriptId.Type_Camera);
        game.Run();
        // Long enough for several rounds of four frames; an empty list shows that the loop is
        // still running.
        game.Step(20);
        Assert.Empty(game.Notes);
        camera.Destroy();
        // Without its actor the loop is given up. The scene finishes once, and the single message
        // names the Goto at index 2.
        game.Step(10);
        Assert.Single(game.Notes);
        Assert.Contains("Camera: command 2 (Control/Goto)", Assert.Single(game.Log));
    }

    [Fact]
    public void AFailingCommandStopsNeitherItsSceneNorOthers()
    {
        // The probe would block for nine frames. As it fails, the next command runs in step 2
        // already, in both scenes alike.
        using var game = new CutsceneGame(
            $$"""Controller: {"t": "Probe", "fails": true, "isBlocking": true, "durationInFrames": 9}, {{Now}}""",
            survivesErrors: true
        );
        game.Run();
        game.Run();
        game.Step(3);
        Assert.Equal(["do now 2", "do now 2", "finish 2", "finish 2"], game.Notes);
        Assert.StartsWith("Cut scene Controller: command 0 (Test/Probe) failed", game.Log[0]);
    }

    /// <summary>Nobody loads it as an asset, which is when other scripts learn what a skip leaves out.</summary>
    [Fact]
    public void SkippingAlsoEndsAScriptThatCameWithItsScene()
    {
        using var game = new CutsceneGame($$"""Controller: {"t": "WaitForFrames", "durationInFrames": 9}, {{A}}9}""");
        var script = App.Content.Template("CutSceneScript/Controller")!.Clone().Get<Script>();
        // Started through the manager and not with game.Run, which is why no finish entry is
        // expected below. The probe behind the wait still begins and ends in the step after the
        // skip.
        var scene = game.Manager.RunScript(script, CutSceneScriptId.Type_Controller, isRecoverState: false);
        game.Step();
        scene.ChangeRunState(Process.ERunState.Skip);
        game.Step();
        Assert.Equal(["begin a 2", "end a 2"], game.Notes);
    }

    [Fact]
    public void SkippingRunsTheRestAtOnceButLeavesOutWhatIsMarked()
    {
        using var game = new CutsceneGame(
            $$"""
            Controller: {{A}}9}, {"t": "WaitForFrames", "durationInFrames": 9},
              {"t": "Probe", "text": "b", "isFlaginitialized": true}, {{Now}}, {"t": "Goto"}
            """
        );
        // Has to come before the skip, as it settles which commands a skip leaves out. Afterwards
        // b, which carries isFlaginitialized, still runs, whereas the instant probe without it is
        // left out and the Goto does not loop back.
        game.Manager.GetScript(0)!.OnPrefabLoaded();
        var scene = game.Run();
        game.Step();
        scene.ChangeRunState(Process.ERunState.Skip);
        game.Step(2);
        Assert.Equal(["begin a 1", "end a 2", "begin b 2", "end b 2", "finish 2"], game.Notes);
    }
}
