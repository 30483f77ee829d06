using Vantrel.Cutscene;
using Vantrel.Engine;
using Vantrel.Runtime;

namespace Vantrel.Desktop;

/// <summary>Shows one scene of the content alone. If it brings a cut scene, that plays again and again.</summary>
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

    protected override void Start()
    {
        if (App.Scenes.LoadAsync(name) is not { } load) throw new FatalException($"The content has no scene '{name}'.");
        load.WhenDone(() =>
        {
            App.Scenes.SetActive(load.Scene);
            Play(load.Scene);
        });
    }

    /// <summary>Plays the cut scene of a loaded scene with the game's main camera, and puts everything back.</summary>
    public static Process? Prepare(Scene scene)
    {
        var manager = Manager.Instance;
        manager.Reset();
        foreach (var root in scene.Roots)
        {
            foreach (var (id, script) in root.GetAllInChildren<ScriptList>().SelectMany(list => list.List).Select(pair => (pair.id, pair.script)))
                manager.RegistScript(id, script);
            foreach (var actor in root.GetAllInChildren<DynamicTarget>()) manager.RegistDynamicTarget(actor.ID, actor.Object);
        }
        if (manager.GetScript(CutSceneScriptId.Type_Controller) == null) return null;
        manager.RegistDynamicTarget(CutSceneScriptId.Type_Camera, Camera.Main!.Object);
        return manager.RunScript(CutSceneScriptId.Type_Controller, isRecoverState: true);
    }

    private void Play(Scene scene)
    {
        if (Prepare(scene) is { } process) process.OnFinished += _ => After(() => Play(scene), Pause);
    }
}
