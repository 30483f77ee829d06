/*
 * Pins down when components wake, start, update and end, and how scenes and templates take part in
 * that. Most tests attach a Recorder, whose hooks append "object.hook" to a per-game log, then
 * step the game and compare the log read through Calls. Some effects come at once and others only
 * with a later step, so the place of each Step call between the assertions is part of what is
 * tested. The remaining tests cover scene loading, copying, failing components and allocation.
 */
namespace Vantrel.Tests.Runtime;

public class LifecycleTests
{
    private static readonly PerGame<List<string>> sCalls = new(() => []);

    /// <summary>
    /// Reading empties the log, so each assertion covers only the hooks since the previous read. An
    /// additional read, even for a debug print, would change what the next assertion sees.
    /// </summary>
    private static string Calls
    {
        get
        {
            var text = string.Join(" ", sCalls.Value);
            sCalls.Value.Clear();
            return text;
        }
    }

    private sealed class Recorder : Component
    {
        private void Note(string hook) => sCalls.Value.Add($"{Object.Name}.{hook}");

        protected override void Wake() => Note("Wake");

        protected override void OnEnable() => Note("OnEnable");

        protected override void Start() => Note("Start");

        protected override void FixedUpdate() => Note("FixedUpdate");

        protected override void Update() => Note("Update");

        protected override void LateUpdate() => Note("LateUpdate");

        protected override void OnDisable() => Note("OnDisable");

        protected override void OnDestroy() => Note("OnDestroy");
    }

    [Fact]
    public void AGameDoesNotEndOnAForeignThreadWhichWouldLeaveItsOwnTaken()
    {
        using var game = new TestGame();
        Exception? error = null;
        // Record.Exception catches the error inside the foreign thread, where it would otherwise
        // go unhandled and end the test process. Join makes sure that error is set before it is
        // checked. The using then disposes the game on the thread that made it.
        var foreign = new Thread(() => error = Record.Exception(game.Dispose));
        foreign.Start();
        foreign.Join();
        Assert.IsType<InvalidOperationException>(error);
    }

    [Fact]
    public void WhoStillKnowsADestroyedModelKeepsNeitherItsMeshNorItsPictures()
    {
        using var game = new TestGame();
        var model = new SceneObject("Model");
        var still = new SceneObject("Still", model).Add<MeshRenderer>();
        still.Mesh = new Mesh();
        var moving = new SceneObject("Moving", model).Add<SkinnedMeshRenderer>();
        moving.SharedMesh = still.Mesh;
        moving.SetMaterials(new Material());
        model.Destroy();
        // Destroy leaves the renderers untouched until the next step, so the mesh is still there.
        // Only after that step are the references dropped, even though the test itself still holds
        // both renderers.
        Assert.NotNull(still.Mesh);
        game.Step();
        Assert.Null(still.Mesh);
        Assert.Null(moving.SharedMesh);
        Assert.Empty(moving.Materials);
    }

    [Fact]
    public void AComponentLivesThroughItsHooksInOrder()
    {
        using var game = new TestGame();
        var thing = new SceneObject("A");
        thing.Add<Recorder>();
        // Wake and OnEnable run inside Add, before any frame. Start waits for the first step and
        // comes ahead of that frame's updates.
        Assert.Equal("A.Wake A.OnEnable", Calls);
        game.Step();
        Assert.Equal("A.Start A.FixedUpdate A.Update A.LateUpdate", Calls);

        thing.SetActive(false);
        game.Step();
        Assert.Equal("A.OnDisable", Calls);
        thing.SetActive(true);
        game.Step();
        // Switching back on repeats OnEnable but neither Wake nor Start, which run once in a
        // component's life.
        Assert.Equal("A.OnEnable A.FixedUpdate A.Update A.LateUpdate", Calls);

        thing.Destroy();
        // Destroy makes IsAlive false at once but calls no hook. OnDisable and OnDestroy follow in
        // the next step, and nothing comes after them.
        Assert.Equal("", Calls);
        Assert.False(thing.IsAlive);
        game.Step();
        Assert.Equal("A.OnDisable A.OnDestroy", Calls);
        game.Step();
        Assert.Equal("", Calls);
    }

    [Fact]
    public void WakingWaitsUntilTheObjectIsActive()
    {
        using var game = new TestGame();
        var parent = new SceneObject("P");
        parent.SetActive(false);
        var child = new SceneObject("C", parent);
        // The component is disabled while its parent is inactive. Activating the parent then gives
        // "C.Wake" alone: waking depends on the object being active, OnEnable on the component
        // being enabled as well.
        child.Add<Recorder>().Enabled = false;
        game.Step();
        Assert.Equal("", Calls);
        parent.SetActive(true);
        Assert.Equal("C.Wake", Calls);
    }

    private sealed class Finder : Component
    {
        public string Found = "";

        /// <summary>
        /// Looks up an object that the scene's builder makes after this component is added. Waking
        /// inside Add would find "nothing"; "Late" shows that waking was held back until the
        /// builder had returned.
        /// </summary>
        protected override void Wake() => Found = App.Scenes.Find("/Root/Late")?.Name ?? "nothing";
    }

    [Fact]
    public void AWholeSceneStandsBeforeItsFirstObjectWakes()
    {
        Finder? finder = null;
        var scenes = new SceneTable
        {
            ["S"] = () =>
            {
                var root = new SceneObject("Root");
                finder = root.Add<Finder>();
                _ = new SceneObject("Late", root);
            },
        };
        using var game = new TestGame(new Platform { Scenes = scenes });
        // An unknown scene name gives null rather than an operation, which is why the loads of
        // known names carry a null-forgiving mark.
        Assert.Null(App.Scenes.LoadAsync("unknown"));
        var load = App.Scenes.LoadAsync("S")!;
        string? seen = null;
        // The callback reads finder only when the load is done. By then the builder has set it and
        // its Wake has run.
        load.WhenDone(() => seen = finder!.Found);
        game.Step();
        Assert.Equal("Late", seen);
        Assert.Same(load.Scene, App.Scenes.Get("S"));
    }

    [Fact]
    public void AnUnloadedSceneIsGoneAtOnceAndTheOldestBecomesActive()
    {
        using var game = new TestGame(
            new Platform { Scenes = new SceneTable { ["S"] = () => new SceneObject("M") { Tag = "T" } } }
        );
        var first = App.Scenes.Active;
        var scene = App.Scenes.LoadAsync("S")!.Scene;
        game.Step();
        App.Scenes.SetActive(scene);
        Assert.NotNull(App.Scenes.FindTagged("T"));

        var unload = App.Scenes.UnloadAsync(scene)!;
        // Asking again for the same unload returns the running operation instead of starting
        // another.
        Assert.Same(unload, App.Scenes.UnloadAsync(scene));
        Assert.Null(App.Scenes.FindTagged("T"));
        Assert.Null(App.Scenes.Get("S"));
        game.Step();
        Assert.Same(first, App.Scenes.Active);
        // The scene can't be found as soon as the unload is requested, and the active scene has
        // fallen back to the first one after one step. The operation itself needs a second step to
        // be done.
        Assert.False(unload.IsDone);
        game.Step();
        Assert.True(unload.IsDone);
    }

    [Fact]
    public void WhatIsMadeInASceneThatIsGoingGoesWithIt()
    {
        using var game = new TestGame(new Platform { Scenes = new SceneTable { ["S"] = () => new SceneObject("M") } });
        var scene = App.Scenes.LoadAsync("S")!.Scene;
        game.Step();
        App.Scenes.SetActive(scene);
        App.Scenes.UnloadAsync(scene);
        // The scene being unloaded was the active one, so the new object lands in it. Only the end
        // of the log is compared, which leaves open what the object did before it was taken down.
        new SceneObject("late").Add<Recorder>();
        game.Step(2);
        Assert.EndsWith("late.OnDisable late.OnDestroy", Calls);
    }

    [Fact]
    public void NothingWakesInASceneThatCouldNotBeBuilt()
    {
        var scenes = new SceneTable
        {
            ["S"] = () =>
            {
                // The Recorder is added before the builder throws, so it is waiting to wake when
                // the scene fails. SurvivesErrors lets the game go on after that.
                new SceneObject("half").Add<Recorder>();
                throw new InvalidDataException();
            },
        };
        using var game = new TestGame(new Platform { Scenes = scenes, SurvivesErrors = true });
        App.Scenes.LoadAsync("S");
        game.Step();
        // The clone carries no Recorder and adds nothing to the log itself. It checks that
        // bringing something else to life later doesn't wake what the failed scene left behind.
        SceneObject.Template("other").Clone();
        game.Step();
        Assert.Equal("", Calls);
    }

    [Fact]
    public void ATemplateComesToLifeInAScene()
    {
        using var game = new TestGame();
        var template = SceneObject.Template("T");
        template.Add<Recorder>();
        Assert.Equal("", Calls);
        // Components on a template stay asleep until it is parented to an object in a scene. The
        // comparison uses only the start of the log because the same step also runs the updates.
        template.Transform.SetParent(new SceneObject("P").Transform);
        game.Step();
        Assert.StartsWith("T.Wake T.OnEnable T.Start", Calls);
    }

    private sealed class Links : Component
    {
        [Authored]
        public SceneObject? Inside;

        [Authored]
        public SceneObject? Outside;

        [Authored]
        private List<Transform> mPlaces = [];
        /// <summary>
        /// Has no Authored mark, so a clone gets the field's default: the template's 7 becomes 0 in
        /// the copy. The marked fields are carried over, the private list among them.
        /// </summary>
        public int Counter;
        public List<Transform> Places => mPlaces;
    }

    [Fact]
    public void ACopyKeepsItsOuterLinksAndTurnsTheInnerOnesToItself()
    {
        using var game = new TestGame();
        var outside = new SceneObject("Out");
        var template = SceneObject.Template("T");
        var child = new SceneObject("Child", template);
        var links = template.Add<Links>();
        links.Inside = child;
        links.Outside = outside;
        links.Counter = 7;
        links.Places.Add(child.Transform);
        child.Transform.LocalPosition = new Vector3(1, 2, 3);
        template.SetActive(false);
        // The search reaches components on an inactive object too. The template is switched on
        // again before it is cloned.
        Assert.Same(links, template.GetInChildren<Links>());

        template.SetActive(true);
        var copy = template.Clone();
        var copied = copy.Get<Links>()!;
        Assert.Equal("T(Clone)", copy.Name);
        // Links to objects within the template must point to their counterparts in the copy, in
        // single fields and inside lists alike, while a link to an outside object stays the same.
        Assert.Same(copy.Transform.Child("Child")!.Object, copied.Inside);
        Assert.Same(copied.Inside!.Transform, Assert.Single(copied.Places));
        Assert.Same(outside, copied.Outside);
        Assert.Equal(0, copied.Counter);
        Assert.Equal(new Vector3(1, 2, 3), copied.Inside.Transform.Position);
    }

    private sealed class Thrower : Component
    {
        protected override void Update() => throw new InvalidOperationException("boom");
    }

    [Fact]
    public void AFailingComponentIsLoggedAndTheFrameGoesOn()
    {
        var log = new List<string>();
        using var game = new TestGame(new Platform { SurvivesErrors = true, LogOutput = log.Add });
        var thing = new SceneObject("A");
        thing.Add<Thrower>();
        // Added after the Thrower, so its Update shows that one component's exception doesn't stop
        // the others on the same object. One step must give exactly one log entry.
        thing.Add<Recorder>();
        game.Step();
        Assert.Contains("A.Update", sCalls.Value);
        Assert.Contains("Thrower on /A failed: InvalidOperationException: boom", Assert.Single(log));
    }

    [Fact]
    public void IdleFramesAllocateNothing()
    {
        using var game = new TestGame();
        for (int i = 0; i < 1000; i++)
            new SceneObject("x").Add<Idler>();
        new SceneObject("camera") { Tag = "MainCamera" }.Add<Camera>();
        // The first hundred frames let one-time work such as Start and growing buffers happen
        // before measuring. Only the second hundred must allocate nothing.
        game.Step(100);
        Assert.Equal(0, Allocated.By(() => game.Step(100)));
    }

    private sealed class Idler : Component
    {
        protected override void Update() { }

        protected override void LateUpdate() { }
    }
}
