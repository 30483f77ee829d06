using Vantrel.Cutscene;
using Vantrel.Engine;
using Vantrel.Runtime;

namespace Vantrel.Desktop;

/// <summary>Shows scenes and models of the content alone. If they bring a cut scene, that plays again and again.</summary>
internal sealed class SceneViewer(string name) : Component
{
    private const float Pause = 1;

    public static void Open(string name)
    {
        RootScene.Build();
        new SceneObject("Scene viewer").Add(new SceneViewer(name));
    }

    /// <summary>The content as it is in the folder beside the program.</summary>
    public static ContentLibrary ReadContent()
    {
        var library = new ContentLibrary(typeof(Manager).Assembly);
        library.Add(ContentPack.ReadFolder(Path.Combine(AppContext.BaseDirectory, "content")));
        return library;
    }

    // Several things are named as in Fie_1001+Dol_1001; the last scene is active and may bring a cut scene.
    protected override void Start()
    {
        var camera = Camera.RequireMain();
        camera.ClearMode = ClearMode.Skybox;
        camera.Background = Colour.Parse("#cfe3f5");
        var models = new ModelViewer(camera);
        Object.Add(models);
        SceneOperation? load = null;
        foreach (string part in name.Split('+'))
            if (App.Scenes.LoadAsync(part) is { } scene)
                load = scene;
            else
                models.Add(ModelViewer.Find(part) ?? throw new FatalException($"The content has no scene or model '{part}'."));
        if (load == null)
            DrawGizmos();
        load?.WhenDone(() =>
        {
            App.Scenes.SetActive(load.Scene);
            DrawGizmos();
            if (models.IsEmpty)
                ShowBestSide(models);
            Play(load.Scene);
        });
    }

    // What a camera sees is seen from elsewhere, so it gives up the window.
    private static void DrawGizmos()
    {
        foreach (var root in App.Scenes.All.SelectMany(scene => scene.Roots).ToArray())
        foreach (var gizmo in root.GetAllInChildren<CameraGizmoDrawer>())
        {
            gizmo.OnDrawGizmos();
            gizmo.Get<Camera>()?.Enabled = false;
        }
    }

    private static void ShowBestSide(ModelViewer models)
    {
        var visitor = App.Scenes.Find("Visitor")?.Transform;
        if (visitor != null)
            models.Invite(visitor);
        if ((visitor?.Child("Viewpoint") ?? App.Scenes.Find("Viewpoint")?.Transform) is { } viewpoint)
            models.LookFrom(viewpoint);
    }

    private void Play(Scene scene)
    {
        var manager = Manager.Instance;
        manager.Reset();
        manager.RegistScene(scene);
        manager.RegistDynamicTarget(CutSceneScriptId.Type_Camera, Camera.RequireMain().Object);
        if (manager.GetScript(CutSceneScriptId.Type_Controller) is null)
            return;
        // The cut scene leads the camera now, and puts it back here in its pauses.
        var viewer = Object.Require<ModelViewer>();
        viewer.PlaceCamera();
        viewer.Enabled = false;
        manager.RunScript(CutSceneScriptId.Type_Controller, isRecoverState: true).OnFinished += _ =>
            After(() => Play(scene), Pause);
    }
}
