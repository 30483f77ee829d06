/*
 * Times the cut-scene manager while it drives many scripts at once. Setup parses one script
 * template from JSON, runs it for each scene on a single manager and takes one game step before
 * anything is timed. Step then calls AsyncUpdate alone, without a whole game step around it.
 */
using Vantrel.Cutscene;

namespace Vantrel.Bench.Cutscene;

/// <summary>One step and one frame of 500 cut scenes, each with twenty commands that move, turn and wait.</summary>
[MemoryDiagnoser]
public class RunningScenes
{
    private const int Scenes = 500;
    private const int Actors = 6;

    private GameRuntime mGame = null!;
    private Manager mManager = null!;

    [GlobalSetup]
    public void Setup()
    {
        var content = new ContentLibrary(typeof(Manager).Assembly);
        // Three commands for each of the six actors fill the indices 0 to 17, which puts the wait
        // at 18 and the Goto at 19. The Goto names index 18, so a change to Actors or to the
        // commands here must change that number too.
        var moves = Enumerable
            .Range(0, Actors)
            .SelectMany(actor =>
                new[]
                {
                    $$"""{"t": "MoveBy", "vector": [1, 2, 3], "durationInFrames": 1000000000, "dynamicGameObjectId": "Attacker|{{actor}}"}""",
                    $$"""{"t": "RotateTo", "cssRotation": {"rotation": [0, 90, 0]}, "durationInFrames": 1000000000, "dynamicGameObjectId": "Attacker|{{actor}}"}""",
                    $$"""{"t": "LookAtMovingDirection", "durationInFrames": 1000000000, "dynamicGameObjectId": "Attacker|{{actor}}"}""",
                }
            );
        // The last two are a loop that begins anew with every step.
        var loop = """{"t": "WaitForFrames", "durationInFrames": 1}, {"t": "Goto", "commandIndex": 18}""";
        content.Add(
            ContentPack.Parse(
                "bench.json",
                $"{{\"templates\": {{\"Bench\": {{\"comps\": [{{\"t\": \"Script\", \"commands\": [{string.Join(", ", moves)}, {loop}]}}]}}}}}}"
            )
        );
        mGame = new GameRuntime(new Platform { Content = content });
        mManager = new SceneObject("Root").Add<Manager>();
        for (int scene = 0; scene < Scenes; scene++)
        {
            mManager.Reset();
            // The ids registered here must match the "Attacker|0" to "Attacker|5" that the
            // commands name.
            for (int actor = 0; actor < Actors; actor++)
                mManager.RegistDynamicTarget(CutSceneScriptId.Type_Attacker | actor, new SceneObject("Actor"));
            mManager.RunScript(content.Find<Script>("Bench"), CutSceneScriptId.Type_Controller, false);
        }
        mGame.Step();
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark]
    public void Step() => mManager.AsyncUpdate();
}
