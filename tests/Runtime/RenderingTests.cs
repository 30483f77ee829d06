/*
 * Checks what cameras draw and in which order, how meshes and materials behave on renderers, and
 * how model building is spread over frames. Triangle and Show supply small visible objects, and
 * the game runs without a window, so results are read from lists, baked meshes and pixel arrays
 * instead of a picture. The later tests deal with loading under a time limit and with choosing the
 * smoothing from frame times.
 */
namespace Vantrel.Tests.Runtime;

public class RenderingTests
{
    private static Mesh Triangle() => Made(new Mesh { Positions = [new(-1, 0, 0), new(1, 0, 0), new(0, 2, 0)] });

    /// <summary>
    /// Completes a mesh that has its positions. It needs at least three of them, since the one part
    /// it adds uses corners 0, 1 and 2. Apply comes last, after normals and parts are filled in.
    /// </summary>
    private static Mesh Made(Mesh mesh)
    {
        mesh.Normals = Array.ConvertAll(mesh.Positions, _ => -Vector3.UnitZ);
        mesh.Parts.Add([0, 1, 2]);
        mesh.Apply();
        return mesh;
    }

    private static MeshRenderer Show(string name, Vector3 place, int queue = Material.Opaque, int layer = 0)
    {
        var thing = new SceneObject(name) { Layer = layer };
        thing.Transform.Position = place;
        var renderer = thing.Add<MeshRenderer>();
        renderer.Mesh = Triangle();
        // Every object gets a material of its own, so setting the queue for one doesn't move
        // another in the drawing order.
        renderer.SetMaterials(new Material { Queue = queue });
        return renderer;
    }

    [Fact]
    public void ACameraDrawsWhatItSeesInOrder()
    {
        using var game = new TestGame();
        var camera = new SceneObject("camera").Add<Camera>();
        Show("glass near", new(0, 0, 5), Material.Transparent);
        Show("far", new(0, 0, 20));
        Show("glass far", new(0, 0, 9), Material.Transparent);
        Show("near", new(0, 0, 10));
        Show("first of the glasses", new(0, 0, 3), Material.Transparent).SortingOrder = -1;
        Show("behind", new(0, 0, -10));
        Show("aside", new(60, 0, 10));
        Show("at the edge", new(4, 0, 10.5f));
        Show("hidden", new(0, 0, 10), layer: Layers.Invisible);
        Show("off", new(0, 0, 10)).Enabled = false;
        var view = new CameraView();
        view.Look(camera);
        // Opaque things come first, from near to far: 10, 10.5, 20. Transparent ones follow from
        // far to near, 9 before 5, but a sorting order of -1 puts the one at 3 ahead of both. What
        // lies behind or far aside, is on the invisible layer or is disabled is left out.
        Assert.Equal(
            ["near", "at the edge", "far", "first of the glasses", "glass far", "glass near"],
            Enumerable.Range(0, view.Count).Select(i => view[i].Renderer.Object.Name)
        );
    }

    [Fact]
    public void AMeshFollowsItsBones()
    {
        using var game = new TestGame();
        var model = new SceneObject("model");
        var lower = new SceneObject("lower", model);
        var upper = new SceneObject("upper", model);
        upper.Transform.LocalPosition = new Vector3(0, 2, 0);
        var mesh = Triangle();
        mesh.BoneNames = ["lower", "upper"];
        // The bind poses are taken while the bones are at rest, so baking in that pose must give
        // back the mesh unchanged. Taken after a bone had moved, they would hide the movement.
        mesh.BindPoses = [lower.Transform.ToLocal, upper.Transform.ToLocal];
        mesh.Weights = [BoneWeight.Of(0), new BoneWeight(0, 1, 0, 0, new Vector4(0.5f, 0.5f, 0, 0)), BoneWeight.Of(1)];
        var renderer = new SceneObject("mesh", model).Add<SkinnedMeshRenderer>();
        renderer.SharedMesh = mesh;
        var baked = new Mesh();
        renderer.Bake(baked);
        Assert.Equal(mesh.Positions, baked.Positions);

        upper.Transform.LocalPosition = new Vector3(0, 2, 4);
        model.Transform.Position = new Vector3(100, 0, 0);
        renderer.Bake(baked);
        // Upper has moved 4 along Z. The corner bound wholly to it moves 4, the one weighted half
        // and half moves 2, and the one on Lower stays. The model's shift of 100 is absent because
        // baked positions are relative to the renderer; it shows in the bounds instead.
        Assert.Equal([new(-1, 0, 0), new(1, 0, 2), new(0, 2, 4)], baked.Positions);
        Assert.True(renderer.Bounds.Centre.X > 90);
    }

    [Fact]
    public void CamerasCallTheirHooksInOrderEvenWithoutAWindow()
    {
        using var game = new TestGame();
        var calls = new List<string>();
        var thing = new SceneObject("camera");
        var camera = thing.Add<Camera>();
        // Both helpers write into the same list, which is what makes the order between different
        // components visible.
        thing.Add<Watcher>().Calls = calls;
        Show("water", new(0, 0, 5)).Object.Add<Water>().Calls = calls;
        game.Step();
        Assert.Equal(["will draw", "effect", "has drawn"], calls);
        camera.Enabled = false;
        game.Step();
        Assert.Equal(3, calls.Count);
        // A disabled camera is skipped by the frame but still draws when asked directly, adding
        // its three calls once more.
        camera.Render();
        Assert.Equal(6, calls.Count);
    }

    [Fact]
    public void ATextureTakesOverOnlyWhatFits()
    {
        using var game = new TestGame();
        var picture = new Texture(4, 4);
        // Filling with 9 lets the copied clear pixels, which are 0, stand out from the untouched
        // ones.
        picture.Pixels.AsSpan().Fill(9);
        picture.CopyFrom(new Texture(3, 8, isRenderTarget: true), 1, 0, 8, 8, 1, 2);
        // A game without a window reads clear pixels: two columns and two rows of them fit.
        Assert.Equal(16, picture.Pixels.Count(part => part == 0));
        // This is the first byte of column 1, row 2, the corner where the copy begins, at four
        // bytes a pixel and four pixels a row.
        Assert.Equal(0, picture.Pixels[(2 * 4 + 1) * 4]);
    }

    [Fact]
    public void OwnMaterialsLeaveTheSharedOnesAlone()
    {
        using var game = new TestGame();
        var renderer = Show("thing", default);
        renderer.SharedMaterial!.Set("_Color", Colour.White);
        // Reading Material gives the renderer its own copy, and Materials then shows that copy.
        // The shared one must keep the white set before.
        renderer.Material!.Set("_Color", Colour.Black);
        Assert.Equal(Vector4.One, renderer.SharedMaterial.Vector("_Color"));
        Assert.Equal(0, renderer.Materials[0]!.Vector("_Color").X);
    }

    [Fact]
    public void TheModelsOfASceneAreMadeOverSeveralFramesAndLaterLoadsWaitTheirTurn()
    {
        var content = new ContentLibrary();
        content.Add(
            ContentPack.Parse(
                "test.json",
                """
                {"Figure": {"Near": {"shapes": [{"t": "Ball"}]}, "Far": {"shapes": [{"t": "Ball"}]}},
                 "templates": {"Rock": {"comps": [{"t": "MeshRenderer", "mesh": "res:Far"}]}},
                 "scenes": {"Field": {"roots": [{"comps": [{"t": "MeshRenderer", "mesh": "res:Near"}]},
                   {"use": "Rock"}]}, "Empty": {}}}
                """
            )
        );
        // With no loading time allowed per frame, the models can't all be made in one go, so the
        // load has to stretch over several steps.
        using var game = new TestGame(new Platform { Content = content, LoadingPerFrame = TimeSpan.Zero });
        App.Screen.IsCovered = true;
        var field = App.Scenes.LoadAsync("Field")!;
        var empty = App.Scenes.LoadAsync("Empty")!;
        game.Step(4);
        // Empty has no models to wait for. It is still unfinished only because Field was asked for
        // first.
        Assert.False(field.IsDone || empty.IsDone);
        // A busy machine may not make a model within one frame's patience.
        for (int i = 0; i < 100 && !field.IsDone; i++)
            game.Step();
        // The loop stops in the step that finishes Field, so Empty must have finished in that very
        // step too.
        Assert.True(field.IsDone && empty.IsDone);
    }

    [Fact]
    public void AModelWithAMistakeStopsNobodyWhoOnlyPreparesIt()
    {
        var content = new ContentLibrary();
        content.Add(ContentPack.Parse("test.json", """{"Figure": {"Odd": {"shapes": [{"t": "NoSuchShape"}]}}}"""));
        // Preparing ahead swallows the mistake, so the task completes normally. The error appears
        // only for the caller who actually asks for the mesh.
        Assert.True(content.BeginModelsOf(["Odd"]).IsCompletedSuccessfully);
        Assert.Throws<ContentException>(() => content.Find<Mesh>("Odd"));
    }

    [Fact]
    public void ASlowCardIsSparedAndAFastOneIsNot()
    {
        // One pace object carries its history through the whole test, so the order and length of
        // the runs matter.
        var pace = new Vantrel.Runtime.Device.FramePace();
        void Frames(int count, double seconds)
        {
            for (int i = 0; i < count; i++)
                pace.Note(seconds);
        }
        Frames(15, 0.1);
        Frames(60, 0.015);
        Assert.Equal(Vantrel.Runtime.Device.Smoothing.Samples, pace.Smoothing);
        Frames(20, 0.1);
        Frames(400, 0.015);
        // The earlier 15 slow frames, 1.5 seconds, changed nothing, while 20 of them, 2 seconds,
        // lower the smoothing. Six seconds at 0.015 don't bring it back to the top; 1.2 seconds at
        // 0.004 do.
        Assert.Equal(Vantrel.Runtime.Device.Smoothing.Softened, pace.Smoothing);
        Frames(300, 0.004);
        Assert.Equal(Vantrel.Runtime.Device.Smoothing.Samples, pace.Smoothing);
        Frames(100, 0.1);
        Assert.Equal(Vantrel.Runtime.Device.Smoothing.None, pace.Smoothing);
    }

    private sealed class Watcher : Component, IImageEffect, IAfterRender
    {
        public List<string> Calls = [];

        public void OnRenderImage(Texture source, Texture? target) => Calls.Add("effect");

        public void OnPostRender(Camera camera) => Calls.Add("has drawn");
    }

    private sealed class Water : DrawnComponent
    {
        public List<string> Calls = [];

        protected override void OnWillRender(Camera camera) => Calls.Add("will draw");
    }
}
