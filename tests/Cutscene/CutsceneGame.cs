/*
 * Turns script text into content templates, starts a test game with a cutscene Manager and
 * registers each script there under its id. Tests then add actors, start the controller's script
 * with Run or Play, and move time on with Step. Step counts the steps and makes this game the one
 * that Probe commands write to, so their notes and the finish note share one list and one count.
 */
using GameEngine.Resource;
using Vantrel.Cutscene;

namespace Vantrel.Tests.Cutscene;

/// <summary>A game that plays scripts given as text, step by step, and notes when their commands begin and end.</summary>
public sealed class CutsceneGame : IDisposable
{
    private readonly TestGame mGame;

    /// <summary>
    /// One script a line: its id, a colon, and its commands without the outer brackets, which may go on in indented lines. Beside
    /// them other content.
    /// </summary>
    public CutsceneGame(string scripts, string more = "{}", bool survivesErrors = false, bool isInstant = false)
    {
        var content = new ContentLibrary(typeof(Manager).Assembly, typeof(CutsceneGame).Assembly);
        // A line break followed by a space becomes a space, so indented lines join the script
        // above: "Controller: A," and an indented "B" end up as one line.
        var lines = scripts
            .ReplaceLineEndings("\n")
            .Replace("\n ", " ")
            .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        // Splits at the first ": " and no further, as the JSON behind it holds more of them. A
        // line without one has no second part and fails below.
        var named = lines.Select(line => line.Split(": ", 2)).ToArray();
        var templates = named.Select(script =>
            $"\"CutSceneScript/{script[0]}\": {{\"comps\": [{{\"t\": \"Script\", \"commands\": [{script[1]}]}}]}}"
        );
        content.Add(ContentPack.Parse("test.json", $"{{\"templates\": {{{string.Join(",\n", templates)}}}}}"));
        content.Add(ContentPack.Parse("more.json", more));
        mGame = new TestGame(
            new Platform
            {
                Content = content,
                LogOutput = Log.Add,
                SurvivesErrors = survivesErrors,
            }
        );
        ServiceLocator.RegisterService(new ResourceManager());
        var root = new SceneObject("Root");
        Manager = isInstant ? root.Add<InstantManager>() : root.Add<Manager>();
        foreach (var script in named)
            Register(script[0]);
        // Goes past Step on purpose of the count: Steps is still 0 afterwards, so a test's first
        // step is number 1.
        mGame.Step();
    }

    public Manager Manager { get; }
    public List<string> Log { get; } = [];
    public List<string> Notes { get; } = [];
    public int Steps { get; private set; }

    public void Dispose() => mGame.Dispose();

    /// <summary>
    /// The position is local, so with a parent it counts from there.
    /// </summary>
    public SceneObject Actor(CutSceneScriptId id, Vector3 position = default, SceneObject? parent = null)
    {
        var actor = new SceneObject($"Actor {id}", parent);
        actor.Transform.LocalPosition = position;
        Manager.RegistDynamicTarget(id, actor);
        return actor;
    }

    /// <summary>
    /// Starts the scene without stepping the game. The finish note is attached after RunScript
    /// returns, so it relies on the scene not ending within that call.
    /// </summary>
    public Process Run(bool recovers = false)
    {
        var process = Manager.RunScript(CutSceneScriptId.Type_Controller, recovers);
        process.OnFinished += _ => Notes.Add($"finish {Steps}");
        return process;
    }

    /// <summary>Runs the controller's script to its end and tells how many steps it took.</summary>
    public int Play(bool recovers = false, int most = 200)
    {
        // Set by the callback during a step, so the result counts from 1: a scene that ends in its
        // third step gives 3. After the given number of steps without an end it throws, which
        // keeps a stuck scene from hanging the tests.
        bool isOver = false;
        Run(recovers).OnFinished += _ => isOver = true;
        for (int step = 1; step <= most; step++)
        {
            Step();
            if (isOver)
                return step;
        }
        throw new TimeoutException("The scene does not end.");
    }

    public void Step(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            // Raised before the game moves, so that notes made during a step carry that step's
            // number.
            Steps++;
            Probe.Current.Value = this;
            mGame.Step();
        }
    }

    /// <summary>
    /// The same name serves as id and as script name, so it must be one that CutSceneScriptId.Parse
    /// accepts.
    /// </summary>
    private void Register(string name) => Manager.RegistScript(CutSceneScriptId.Parse(name), name);
}

/// <summary>A command that notes when it begins and ends.</summary>
public sealed class Probe : CommandBase
{
    /// <summary>
    /// Set by CutsceneGame.Step before each step and read in Note; a probe has no other link to its
    /// game.
    /// </summary>
    public static readonly PerGame<CutsceneGame> Current = new();

    [Authored]
    private string mText = "";

    [Authored]
    private bool mIsInstant;

    [Authored]
    private bool mIsBlocking;

    [Authored]
    private bool mFails;

    public override string Name => "Test/Probe";
    public override bool IsInstantCommand => mIsInstant;
    public override bool IsBlockCommand => mIsBlocking;

    protected override void OnExecute(Vantrel.Cutscene.Thread thread, RuntimeData_CommandBase data) => Note("do");

    protected override void OnBegin(Vantrel.Cutscene.Thread thread, RuntimeData_CommandBase data) => Note("begin");

    protected override void OnEnd(Vantrel.Cutscene.Thread thread, RuntimeData_CommandBase data) => Note("end");

    private void Note(string what)
    {
        // Thrown before the note is added, so a failing probe leaves none.
        if (mFails)
            throw new InvalidOperationException("broken");
        // With the text "a" at step 3 this gives, for example, "begin a 3".
        Current.Value.Notes.Add($"{what} {mText} {Current.Value.Steps}");
    }
}
