/*
 * Follows LoadingManager from a request until the screen is free again: the cover fades in, the
 * old scene goes, the new one comes and the cover fades out. Start builds an AssetGame from the
 * scenes in Content and goes to the first one; Go requests a scene and runs the game until
 * IsLoading is false. Callbacks registered on Loading write notes, whose order shows the phases.
 * Scenes are managed by PlainScene, which is ready at once unless its data says isStuck.
 */
using System.Collections;
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Tests.Assets;

namespace Vantrel.Tests.Engine;

public class LoadingTests
{
    /// <summary>
    /// SceneEmpty has no scene manager and SceneNewer asks for a part, NewerPart, that cannot be
    /// made, so neither can be shown. Fie_1 has no manager either, but is loaded beside another
    /// scene and not in its place.
    /// </summary>
    private const string Content = """
        {"scenes": {
          "SceneA": {"roots": [{"name": "SceneA", "tag": "SceneManager", "comps": ["SceneConfig", "PlainScene"]}]},
          "SceneB": {"roots": [{"name": "SceneB", "tag": "SceneManager", "comps": [{"t": "SceneConfig",
            "cameraPosition": [1, 2, 3], "cameraFieldOfView": 40}, "PlainScene"]}]},
          "SceneStuck": {"roots": [{"name": "SceneStuck", "tag": "SceneManager", "comps": [{"t": "PlainScene",
            "isStuck": true}]}]},
          "SceneEmpty": {"roots": [{"name": "Nothing"}]},
          "SceneNewer": {"roots": [{"name": "SceneNewer", "tag": "SceneManager", "comps": ["PlainScene", "NewerPart"]}]},
          "SceneLogo": {"roots": [{"name": "SceneLogo", "tag": "SceneManager", "comps": ["PlainScene"]}]},
          "Fie_1": {"roots": [{"name": "Field"}]}}}
        """;

    private static LoadingManager Loading => ServiceLocator.Require<LoadingManager>();

    /// <summary>What is loaded beside the root scene.</summary>
    private static string Scenes =>
        string.Join(
            ' ',
            App.Scenes.All.Select(scene => scene.Name)
                .Except([LoadingManager.SceneGameManagerName, LoadingManager.DontDestroyOnLoadName])
        );

    private static AssetGame Start(string scene)
    {
        var game = new AssetGame(Content);
        Go(game, scene);
        return game;
    }

    private static void Go(AssetGame game, string scene)
    {
        Loading.StartLoading(scene, ELoadingEffectType.Type0);
        Assert.True(game.RunUntil(() => !Loading.IsLoading, 60));
    }

    [Fact]
    public void OneSceneFollowsTheOtherBehindTheCover()
    {
        using var game = Start("SceneA");
        var notes = new List<string>();
        // Covers are indexed by effect type, so this is the one that Type0 uses.
        var fade = ServiceLocator.Require<GuiManager>()._FadeWidget[0];
        int start = App.Clock.Frame;
        // Notes the cover's alpha at that moment: 0 is clear and 1 hides the scene.
        void Note(string what) => notes.Add($"{what} {fade.Color.A}");
        Loading.RegisterOnFadeInStartCallback(() => Note("ends"));
        Loading.RegisterOnFadeInFinishCallback(() => Note("covered"));
        // The old scene must be gone by the time this is called, while the cover is still at 1.
        Loading.OnLoadingStartPermanentCallback += () =>
            Note(App.Scenes.Get("SceneA") == null ? "old one gone" : "old one there");
        Loading.OnLoadingFinishedPermanentCallback += () => Note("new one there");
        Loading.RegisterOnFadeOutStartCallback(() => Note("ready"));
        Loading.RegisterOnFadeOutFinishCallback(() => Note("shown"));
        // Stage data does not outlast its scene: the change to SceneB must clear this value, so
        // the fallback 0 comes back below.
        ServiceLocator.Require<SharedDataManager>().StageData.Set(5, 1);
        Go(game, "SceneB");
        Assert.Equal(["ends 0", "covered 1", "old one gone 1", "new one there 1", "ready 1", "shown 0"], notes);
        Assert.Equal("SceneB", Scenes);
        Assert.Equal(("SceneB", "SceneB"), (App.Scenes.Active.Name, VantrelSceneManager.CurrentScene!.Object.Name));
        Assert.Equal(new Vector3(1, 2, 3), Camera.Main!.Transform.Position);
        Assert.Equal((0, null), (ServiceLocator.Require<SharedDataManager>().StageData.Get(5, 0), fade.Parent));
        Assert.InRange(App.Clock.Frame - start, 16, 30);
        Assert.Contains(((QuietService)App.Services.CrashReports).Calls, call => call.Arguments is ["Scene", "SceneB"]);
    }

    [Fact]
    public void ASecondChangeWaitsForTheFirst()
    {
        using var game = Start("SceneA");
        Loading.StartLoading("SceneB", ELoadingEffectType.Type0);
        Loading.StartLoading("SceneA", ELoadingEffectType.Type0);
        // Both requests are in by now. SceneB has to appear first, and IsLoading stays true until
        // SceneA, which waited, is there too.
        Assert.True(game.RunUntil(() => App.Scenes.Active.Name == "SceneB", 60));
        Assert.True(game.RunUntil(() => !Loading.IsLoading, 60));
        Assert.Equal("SceneA", Scenes);
    }

    [Fact]
    public void TheWayToTheLogoIsOpenEvenWhenASceneNeverGetsReady()
    {
        using var game = Start("SceneA");
        Loading.StartLoading("SceneStuck", ELoadingEffectType.Type1);
        game.Step(40);
        // This request waits behind SceneStuck, which never reports that it is ready, so 40 more
        // frames change nothing. The request for SceneLogo below does not wait.
        Loading.StartLoading("SceneB", ELoadingEffectType.Type0);
        game.Step(40);
        Assert.Equal("SceneStuck", Scenes);
        Go(game, "SceneLogo");
        Assert.Equal("SceneLogo", Scenes);
        // SceneStuck was given up before it was ready and must not be told of a fade-out after it
        // is gone; PlainScene would log that.
        Assert.DoesNotContain("A scene is seen that is gone.", game.Log);
        // The cover of Type1, put up for the load that was given up, has to go as well.
        Assert.All(ServiceLocator.Require<GuiManager>()._FadeWidget, fade => Assert.Null(fade.Parent));
    }

    /// <summary>
    /// There are three causes: a name missing from Content, a scene without a scene manager, and a
    /// scene with a part that cannot be made.
    /// </summary>
    [Theory]
    [InlineData("SceneMissing")]
    [InlineData("SceneEmpty")]
    [InlineData("SceneNewer")]
    public void ASceneThatCannotBeShownIsAskedForAgain(string name)
    {
        using var game = Start("SceneA");
        Loading.StartLoading(name, ELoadingEffectType.Type0);
        game.Step(30);
        Assert.Contains(game.Log, line => line.Contains(name));
        // The server now offers a good scene under the same name. The manifest is loaded anew
        // before the retry, so that the retry can find it.
        game.Server.Offer(
            """{"scenes": {"NAME": {"roots": [{"name": "NAME", "tag": "SceneManager", "comps": ["PlainScene"]}]}}}""".Replace(
                "NAME",
                name
            )
        );
        game.Bundles.InitializeManifest(null);
        ErrorWindow.Retry(game);
        Assert.True(game.RunUntil(() => !Loading.IsLoading, 60));
        Assert.Equal(name, App.Scenes.Active.Name);
    }

    [Fact]
    public void ACleanChangeLeavesNothingOfTheOldScenes()
    {
        using var game = Start("SceneA");
        // A scene beside SceneA and a cached object are both left lying about; the clean change
        // has to remove them.
        App.Scenes.LoadAsync("Fie_1");
        game.Resources.CreateGameObject(SceneObject.Template("kept"));
        game.Step(2);
        Loading.CleanUpAndStartLoading("SceneB", ELoadingEffectType.Type0);
        Assert.True(game.RunUntil(() => !Loading.IsLoading, 60));
        Assert.Equal("SceneB", Scenes);
        Assert.Equal(0, game.Resources.CachedNumber);
    }

    /// <summary>
    /// With None there is no cover, so fade-in-finish and fade-out-start are left out, though
    /// fade-in-start and fade-out-finish still come. In these cases loading-start needs both a
    /// cover and isReal.
    /// </summary>
    [Theory]
    [InlineData(ELoadingEffectType.None, true, "fade-in-start action done fade-out-finish end")]
    [InlineData(ELoadingEffectType.Type0, false, "fade-in-start fade-in-finish action done fade-out-start fade-out-finish end")]
    [InlineData(
        ELoadingEffectType.Type0,
        true,
        "fade-in-start fade-in-finish loading-start action done fade-out-start fade-out-finish end"
    )]
    public void OtherLoadingsRunBehindTheSameCover(ELoadingEffectType type, bool isReal, string expected)
    {
        using var game = Start("SceneA");
        var notes = new List<string>();
        Loading.RegisterOnFadeInStartCallback(() => notes.Add("fade-in-start"));
        Loading.RegisterOnFadeInFinishCallback(() => notes.Add("fade-in-finish"));
        Loading.RegisterOnLoadingStartCallback(() => notes.Add("loading-start"));
        Loading.RegisterOnFadeOutStartCallback(() => notes.Add("fade-out-start"));
        Loading.RegisterOnFadeOutFinishCallback(() => notes.Add("fade-out-finish"));
        IEnumerator Work()
        {
            // Makes the work last beyond its first step, so the notes show that the cover waits
            // for it: done comes before fade-out-start.
            yield return null;
            notes.Add("done");
        }
        Loading.StartLoading(Work(), () => notes.Add("end"), () => notes.Add("action"), type, false, isReal);
        Assert.True(game.RunUntil(() => !Loading.IsLoading, 60));
        Assert.Equal(expected, string.Join(' ', notes));
    }

    [Fact]
    public void ASceneStaysCoveredThatBeginsWhileTheScreenIsUncovered()
    {
        using var game = Start("SceneA");
        var fade = ServiceLocator.Require<GuiManager>()._FadeWidget[(int)ELoadingEffectType.Type1];
        var covers = new List<float>();
        bool isUncovering = false;
        Loading.RegisterOnFadeOutStartCallback(() => isUncovering = true);
        // An empty routine is over at once, so the cover is soon being lifted again.
        Loading.StartLoading(Array.Empty<int>().GetEnumerator(), null, null, ELoadingEffectType.Type1, false, false);
        Assert.True(game.RunUntil(() => isUncovering, 60));
        // Registered once the first loading is uncovering, so both notes belong to the change to
        // SceneB.
        Loading.RegisterOnLoadingStartCallback(() => covers.Add(fade.Color.A));
        Loading.RegisterOnLoadingFinishedCallback(() => covers.Add(fade.Color.A));
        // SceneB asks for Type0 while the cover of Type1 is being lifted. That cover must be back
        // at 1 when loading starts and when it finishes, and be gone at the end.
        Go(game, "SceneB");
        Assert.Equal([1, 1], covers);
        Assert.Null(fade.Parent);
    }

    [Fact]
    public void ALoadingThatFailsUncoversTheScreenAgain()
    {
        using var game = Start("SceneA");
        bool isFinished = false;
        static IEnumerator Fail()
        {
            yield return null;
            // Thrown on the second step, when the loading is under way. The end callback must run
            // all the same, or whoever waits for it would wait for ever, and the covers must go.
            throw new InvalidOperationException();
        }
        Loading.StartLoading(Fail(), () => isFinished = true, null, ELoadingEffectType.Type0, false, false);
        Assert.True(game.RunUntil(() => isFinished && !Loading.IsLoading, 60));
        Assert.All(ServiceLocator.Require<GuiManager>()._FadeWidget, fade => Assert.Null(fade.Parent));
    }

    [Fact]
    public void AThousandChangesLeaveNothingBehind()
    {
        using var game = Start("SceneA");
        // A round ends in SceneA, where it began, so counts taken between rounds can be compared.
        void Round()
        {
            Go(game, "SceneB");
            Go(game, "SceneA");
        }
        (int, int, int, int, int) Count() =>
            (
                App.Scenes.All.Sum(scene => scene.Roots.Sum(root => root.Subtree().Count())),
                game.Bundles.LoadedCount,
                game.Resources.CachedNumber,
                App.Routines.Count,
                App.Content.Paths.Count()
            );
        // Twenty rounds run first, so that what is made once and then kept is already in the
        // counts of before.
        for (int i = 0; i < 20; i++)
            Round();
        var before = Count();
        var scenes = new List<WeakReference>();
        for (int i = 0; i < 500; i++)
        {
            Round();
            // The reference is weak, so the list itself keeps no scene alive.
            scenes.Add(new WeakReference(VantrelSceneManager.CurrentScene!.Object));
        }
        Assert.Equal(before, Count());
        GC.Collect();
        // The current scene is alive and one earlier scene may still be held; more than that out
        // of 500 would mean that scenes pile up.
        Assert.InRange(scenes.Count(scene => scene.IsAlive), 1, 2);
    }

    public sealed class PlainScene : VantrelSceneManager
    {
        /// <summary>
        /// Set from "isStuck" in Content and false where that is left out.
        /// </summary>
        [Authored]
        private bool mIsStuck;

        public override void OnLoaded() { }

        /// <summary>
        /// A stuck scene is never finished, which keeps its loading open and later requests
        /// waiting.
        /// </summary>
        public override bool IsLoadingFinished() => !mIsStuck;

        public override bool IsUnloadingFinished() => true;

        protected override void OnLoadingFadeOutStartedInternal()
        {
            // Leaves a trace when a scene is called after its end; the test with SceneStuck looks
            // for this text in the log.
            if (!IsAlive)
                App.Log.Write("A scene is seen that is gone.");
        }
    }
}
