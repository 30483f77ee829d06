using System.Numerics;
using Vantrel.Cutscene;
using Vantrel.Engine;
using Vantrel.Runtime;

namespace Vantrel.Desktop;

/// <summary>Shows scenes of the content alone. If they bring a cut scene, that plays again and again.</summary>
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

    // Several scenes are named as in Fie_1001+CutScene_Sample; the last one is active and may bring a cut scene.
    protected override void Start()
    {
        SceneOperation? load = null;
        foreach (string part in name.Split('+'))
            load = App.Scenes.LoadAsync(part) ?? throw new FatalException($"The content has no scene '{part}'.");
        var camera = Camera.Main!;
        camera.ClearMode = ClearMode.Skybox;
        camera.Transform.Position = new Vector3(0, 1.9f, 7);
        camera.Transform.LookAt(new Vector3(0, 1, 0));
        load!.WhenDone(() =>
        {
            App.Scenes.SetActive(load.Scene);
            Play(load.Scene);
        });
    }

    private void Play(Scene scene)
    {
        var manager = Manager.Instance;
        manager.Reset();
        manager.RegistScene(scene);
        manager.RegistDynamicTarget(CutSceneScriptId.Type_Camera, Camera.Main!.Object);
        if (manager.GetScript(CutSceneScriptId.Type_Controller) is null) return;
        manager.RunScript(CutSceneScriptId.Type_Controller, isRecoverState: true).OnFinished += _ => After(() => Play(scene), Pause);
    }
}
