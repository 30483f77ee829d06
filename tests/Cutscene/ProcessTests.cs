/*
 * Runs small cut scenes written as text and checks what holds around their commands: how a scene
 * ends, what it puts back, who is told and which state survives a run. A test builds a
 * CutsceneGame from blocks of a script id and its commands, and registers actors where the
 * commands need them. It starts a scene with Run and moves time on with Step, or does both with
 * Play. The outcome is read from the actors, from App or from game.Notes, where an entry such as
 * "finish 3" carries the step it was made in.
 */
using Vantrel.Cutscene;
using Vantrel.Net;

namespace Vantrel.Tests.Cutscene;

public class ProcessTests
{
    private static readonly CutSceneScriptId sActor = CutSceneScriptId.Type_Attacker;

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 3)]
    public void OnlyARecoveringSceneLeavesEverythingAsItWas(bool recovers, float x)
    {
        // Without recovery x ends at 3, the start 1 plus the 2 of MoveBy, and not at 5 or 7:
        // MoveBy counts from where the actor stood before MoveTo took effect. With recovery the
        // position, parent and angle from before the run return.
        using var game = new CutsceneGame(
            """
            Controller: {"t": "RunSubScript", "id": "Attacker"}
            Attacker: {"t": "SetParent"}, {"t": "MoveTo", "cssEndLocalPosition": {"position": [5, 0, 0]}},
              {"t": "Command.SetRotation", "cssRotation": {"rotation": [0, 40, 0]}}, {"t": "MoveBy", "vector": [2, 0, 0]}
            """
        );
        var parent = new SceneObject("Parent");
        var actor = game.Actor(sActor, new Vector3(1, 0, 0), parent).Transform;
        game.Play(recovers);
        Assert.Equal(x, actor.LocalPosition.X);
        Assert.Equal(recovers ? (parent.Transform, 0) : (null, 40), (actor.Parent, MathF.Round(actor.LocalEulerAngles.Y)));
    }

    [Fact]
    public void AStoppedSceneEndsItsCommandsAndPutsActorsWhereTheAuthorWantsThem()
    {
        // Both commands last 99 frames, so within these three steps nothing but Stop can end them.
        using var game = new CutsceneGame(
            """
            Controller: {"t": "RunSubScript", "id": "Attacker"}
            Attacker: {"t": "Probe", "text": "a", "durationInFrames": 99},
              {"t": "MoveBy", "vector": [2, 0, 0], "durationInFrames": 99}
            """
        );
        var actor = game.Actor(sActor).Transform;
        // The finalizing commands sit on the same object as the script itself and have to be there
        // before the scene is stopped.
        var end = game.Manager.GetScript(sActor)!.Object.Add<FinalizeScript>();
        Fill(end, """{"t": "SetPosition", "cssPosition": {"position": [3, 0, 0]}}""");
        var scene = game.Run();
        game.Step(2);
        // Stop ends the running probe and applies the final position at once, hence "end a 2" and
        // x at 3 before another step. The scene reports its own finish one step later, as "finish
        // 3".
        scene.Stop();
        Assert.Equal(3, actor.LocalPosition.X);
        game.Step();
        Assert.Equal(["begin a 1", "end a 2", "finish 3"], game.Notes);
    }

    [Fact]
    public void AListenerMayClearAllScenesAndStartOthers()
    {
        using var game = new CutsceneGame("""Controller: {"t": "WaitForFrames", "durationInFrames": 2}""");
        // The listener clears the scenes while the manager is still busy finishing this one. The
        // second scene must neither be lost nor finish twice, so exactly two entries are expected.
        game.Run().OnFinished += _ => game.Manager.ForceClear();
        game.Run();
        game.Step(2);
        Assert.Equal(["finish 2", "finish 2"], game.Notes);
        // This scene starts after step 2 and finishes in step 4. Its listener then starts a scene
        // that finishes in step 6 and has no such listener, so the chain stops there.
        game.Run().OnFinished += _ => game.Run();
        game.Step(10);
        Assert.Equal(["finish 4", "finish 6"], game.Notes[2..]);
    }

    [Fact]
    public void LockedScenesWaitForNobody()
    {
        using var game = new CutsceneGame("""Controller: {"t": "WaitForFrames", "durationInFrames": 2}""");
        game.Run();
        game.Step();
        game.Manager.LockCutScene(true);
        // RunProcess is used directly, so this process gets a listener of its own. After
        // unlocking, five steps would be plenty for both waits of two frames, yet neither scene
        // may report a finish.
        game.Manager.RunProcess(game.Manager.CreateProcess(0, false)).OnFinished += _ => game.Notes.Add("locked");
        game.Manager.LockCutScene(false);
        game.Step(5);
        Assert.Empty(game.Notes);
    }

    [Fact]
    public void ASceneKeepsItsScriptsAndActorsWhenTheNextIsPrepared()
    {
        using var game = new CutsceneGame(
            """
            Controller: {"t": "WaitForFrames", "durationInFrames": 1}, {"t": "RunSubScript", "id": "Attacker"}
            Attacker: {"t": "MoveBy", "vector": [2, 0, 0]}
            """
        );
        var actor = game.Actor(sActor);
        game.Run();
        // Reset comes before the sub script has moved the actor. The running scene must still find
        // script and actor, which x at 2 and the single finish entry show.
        game.Manager.Reset();
        game.Step(3);
        Assert.Equal((2, 1), (actor.Transform.LocalPosition.X, game.Notes.Count));
    }

    /// <summary>The script runs on the thread of the first id; the callback waits under the key.</summary>
    [Theory]
    [InlineData("Defender|2", "5", 0x04000005)]
    [InlineData("Defender|2", "AttackerOwner|3", 0x02000003)]
    [InlineData("Camera", "20", 0x01000014)]
    [InlineData("Camera", "#Hit", 0)]
    public void AScriptCallsBackIntoTheGame(string self, string callback, int key)
    {
        using var game = new CutsceneGame(
            $$"""
            Controller: {"t": "RunSubScript", "id": "{{self}}"}
            {{self}}: {"t": "ExecuteCallback", "hashCode": "{{callback}}"}
            """
        );
        var id = CutSceneScriptId.Parse(self);
        var actor = game.Actor(id);
        // An attribute takes constants only, so 0 marks the case whose key has to be computed from
        // the name. In the other cases the top byte holds the type of an id and the low part a
        // number: "5" on Defender|2 gives 0x04000005, without the 2, while a full id such as
        // AttackerOwner|3 brings its own type along.
        if (key == 0)
            key = NameHash.Key("Hit");
        int calls = 0;
        var thread = game.Run().FindThread(id)!;
        // A call with the wrong actor adds 100, so a total of 2 proves that both listeners under
        // the key ran once and that the first was given the right actor.
        thread.RegistCallback(key, called => calls += called == actor ? 1 : 100);
        thread.RegistCallback(key, called => calls++);
        game.Step(2);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void TheSpeedOfTheGameReturnsHoweverTheSceneEnds()
    {
        using var game = new CutsceneGame("""Controller: {"t": "SetTimeScale", "scale": 0.5, "durationInFrames": 3}""");
        Action? update = null;
        Action? lateUpdate = null;
        ServiceLocator.RegisterService(new TimerManager(ref update, ref lateUpdate));
        ServiceLocator.RegisterService(new TimeManager());
        // The first run is stopped early and the second plays to its end; the time scale has to be
        // back at 1 after either.
        var scene = game.Run();
        game.Step();
        Assert.Equal(0.5f, App.Clock.TimeScale);
        scene.Stop();
        Assert.Equal(1, App.Clock.TimeScale);
        game.Play();
        Assert.Equal(1, App.Clock.TimeScale);
    }

    [Fact]
    public void WhatIsOnlyShownDrawsFromItsOwnSourceOfChance()
    {
        // Select is lazy, so the first game is disposed before the second is built. The comparison
        // relies on App.Random starting alike in each new game: had Shake or RandomRunSubScript
        // drawn from it, the next number would differ between the two.
        int[] draws =
        [
            .. new[] { false, true }.Select(plays =>
            {
                using var game = new CutsceneGame(
                    """
                    Controller: {"t": "Shake", "scale": 1, "durationInFrames": 9},
                      {"t": "RandomRunSubScript", "idList": ["Attacker", "Attacker|1", "Attacker|2"]}
                    Attacker: {"t": "WaitForFrames"}
                    Attacker|1: {"t": "WaitForFrames"}
                    Attacker|2: {"t": "WaitForFrames"}
                    """
                );
                if (plays)
                    game.Play();
                return App.Random.Int(0, int.MaxValue);
            }),
        ];
        Assert.Equal(draws[0], draws[1]);
    }

    [Fact]
    public void AParameterCountsOnFromRunToRun()
    {
        using var game = new CutsceneGame(
            """
            Controller: {"t": "Parameter", "parameter": {"FloatValue": 2.7, "mType": "Float"}},
              {"t": "Math_Increase", "parameter": "@:Parameter"},
              {"t": "Math_MathOperation", "result": "@:Parameter", "parameterA": "@:Parameter", "parameterB": "@:Parameter",
              "parameterType": "Int", "operatorIndex": 2}
            """
        );
        game.Play();
        // The value lives in the command of the loaded script and not in the process, so the same
        // object shows the result of both runs. The fraction of 2.7 is lost on the way: one more
        // gives 3, and 3 times 3 is 9. The second run goes on from there with 10 times 10.
        var parameter = (Parameter)game.Manager.GetScript(0)!.CommandList[0];
        Assert.Equal(new Parameter.ParamInternal(9), parameter.Value);
        game.Play();
        Assert.Equal(new Parameter.ParamInternal(100), parameter.Value);
    }

    /// <summary>
    /// Parses the command as part of a throwaway template and appends the result to the list of an
    /// existing component. The cast holds only as long as that list really is a List; another
    /// collection type would throw here.
    /// </summary>
    private static void Fill(FinalizeScript end, string command)
    {
        var content = new ContentLibrary(typeof(Manager).Assembly);
        content.Add(
            ContentPack.Parse(
                "end.json",
                $"{{\"templates\": {{\"End\": {{\"comps\": [{{\"t\": \"FinalizeScript\", \"commands\": [{command}]}}]}}}}}}"
            )
        );
        ((List<ScriptFinalizeCommandBase>)end.FinalizeCommandList).AddRange(
            content.Find<FinalizeScript>("End")!.FinalizeCommandList
        );
    }
}
