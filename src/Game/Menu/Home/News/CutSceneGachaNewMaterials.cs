/*
 * Loads and holds the objects for the news show. Load looks for the camera on the stage and
 * requests scripts and objects; Keep hangs an arrival under the camera, inactive, and a shared
 * counter calls onDone once the last request has answered. Failures count too, so IsAllLoaded has
 * to tell whether the objects are complete. Unregistering destroys what has come, and objects that
 * arrive afterwards are cleared at once.
 */
using Vantrel.Cutscene;

namespace Menu;

/// <summary>What stands before the camera of the news show.</summary>
public class CutSceneGachaNewMaterials : IService
{
    private const string Tag = "NewsGachaObjects";
    private const string Presenter = "Characters/Gacha/Gacha_0000_Doll";

    private static readonly string[] sPaths =
    [
        Presenter,
        "Effects/ef_Gacha_Card",
        "Effects/ef_Gacha_Film",
        "Effects/ef_cosmonews_BG",
        "Effects/ef_cosmonews_loop",
        "Effects/ef_cosmonews02",
    ];

    /// <summary>
    /// Holds what has arrived, keyed by path. The properties that index it throw for a path that is
    /// missing.
    /// </summary>
    private readonly Dictionary<string, SceneObject> mObjects = [];

    private SceneObject? mCamera;
    private bool mIsReleased;

    public SceneObject CutSceneCameraObject => mCamera ?? throw new InvalidOperationException("The news show has no camera.");
    public SceneObject CosmoModel => mObjects[Presenter];
    public SceneObject ef_Gacha_Card => Effect("ef_Gacha_Card");
    public SceneObject ef_Gacha_Film => Effect("ef_Gacha_Film");
    public SceneObject ef_cosmonewsBG => Effect("ef_cosmonews_BG");
    public SceneObject ef_cosmonews_loop => Effect("ef_cosmonews_loop");
    public SceneObject ef_cosmonews02 => Effect("ef_cosmonews02");
    /// <summary>
    /// Asks for the camera and the six objects of sPaths; the scripts are not part of this check.
    /// </summary>
    public bool IsAllLoaded => mCamera != null && mObjects.Count == sPaths.Length;

    /// <summary>Fetches the objects and the scripts, and tells when all have come or failed.</summary>
    public void Load(Scene stage, Action onDone)
    {
        var resources = ResourceManager.Instance;
        mCamera = stage.Roots.SelectMany(root => root.Subtree()).FirstOrDefault(thing => thing.Name == "CutSceneCamera");
        // Counted before the first request, so an answer that comes at once finds the full number.
        // With three scripts it would be 6 + 3 = 9.
        int left = sPaths.Length + GachaNewsSegment.Scripts.Length;
        using var _ = resources.For(Tag);
        foreach (string script in GachaNewsSegment.Scripts)
            resources.LoadPrototypeAsync<SceneObject>(Manager.GetScriptPath(script), _ => Count());
        foreach (string path in sPaths)
            resources.CreateGameObjectAsync(
                path,
                thing =>
                {
                    Keep(path, thing);
                    Count();
                }
            );

        void Count()
        {
            // A failed object counts down as well, or onDone would never come. After the release
            // it is withheld.
            if (--left == 0 && !mIsReleased)
                onDone();
        }
    }

    /// <summary>The presenter is hidden either way.</summary>
    public void SetActiveAll(bool isActive)
    {
        foreach (var (path, thing) in mObjects)
            thing.SetActive(isActive && path != Presenter);
    }

    public void OnUnregisteredByServiceLocator()
    {
        mIsReleased = true;
        foreach (var thing in mObjects.Values)
            ResourceManager.Instance.DestroyGameObject(thing);
        mObjects.Clear();
        ResourceManager.Instance.RemoveAllResourcesCacheByTag(Tag, true);
    }

    private SceneObject Effect(string name) => mObjects["Effects/" + name];

    private void Keep(string path, SceneObject? thing)
    {
        if (thing == null)
            return;
        mObjects[path] = thing;
        // The latecomer is stored first, so that the release called here finds it and destroys it.
        if (mIsReleased)
        {
            OnUnregisteredByServiceLocator();
            return;
        }
        thing.Transform.SetParent(mCamera?.Transform, keepWorld: false);
        thing.SetActive(false);
    }
}
