using System.Diagnostics;

namespace Vantrel.Runtime;

/// <summary>All loaded scenes, their loading and unloading, and the search for objects in them.</summary>
public sealed class SceneSet
{
    /// <summary>
    /// What a frame waits for a model behind a loading screen: nobody sees it, and another one would only take time from the
    /// models. No longer, as the screen may be about to go while a scene is only loaded ahead.
    /// </summary>
    private static readonly TimeSpan sCoveredPatience = TimeSpan.FromMilliseconds(50);

    private readonly ISceneSource mSource;
    private readonly GameRuntime mGame;
    private readonly List<Scene> mScenes = [];
    private readonly List<(SceneOperation Operation, Action? Build, Queue<Func<TimeSpan, bool>>? Models)> mPending = [];
    private readonly Dictionary<Scene, SceneOperation> mUnloading = [];
    private readonly Scene mPersistent = new("DontDestroyOnLoad") { IsLoaded = true, IsPermanent = true };
    private Scene? mBuilding;

    internal SceneSet(GameRuntime game, ISceneSource source)
    {
        mGame = game;
        mSource = source;
        Lifecycle = new Lifecycle(game);
        Active = new Scene("") { IsLoaded = true };
        mScenes.Add(Active);
        mScenes.Add(mPersistent);
    }

    /// <summary>The scene that new objects join.</summary>
    public Scene Active { get; private set; }

    /// <summary>Every loaded scene in the order of loading.</summary>
    public IReadOnlyList<Scene> All => mScenes;

    internal Lifecycle Lifecycle { get; }

    public Scene? Get(string name) => mScenes.Find(scene => scene.Name == name && scene.IsLoaded && !scene.IsUnloading);

    public void SetActive(Scene scene)
    {
        if (!mScenes.Contains(scene))
            throw new InvalidOperationException($"The scene {scene.Name} is not loaded.");
        Active = scene;
    }

    public void SetActive(string name) =>
        SetActive(Get(name) ?? throw new InvalidOperationException($"The scene {name} is not loaded."));

    /// <summary>Replaces all scenes by one; what was made to persist stays.</summary>
    public SceneOperation? Load(string name)
    {
        var load = LoadAsync(name);
        if (load == null)
            return null;
        foreach (var scene in mScenes.ToArray())
            if (scene != mPersistent)
                Unload(scene);
        load.WhenDone(() => Active = load.Scene);
        return load;
    }

    /// <summary>Adds a scene in the next frame, or once its models are made; none for an unknown name.</summary>
    public SceneOperation? LoadAsync(string name)
    {
        var build = mSource.Find(name) ?? mGame.Platform.Content.Scene(name);
        if (build == null)
            return null;
        var operation = new SceneOperation(new Scene(name));
        mPending.Add((operation, build, mGame.Platform.LoadingPerFrame == null ? null : mGame.Platform.Content.ModelsOf(name)));
        return operation;
    }

    /// <summary>
    /// Destroys a scene at the end of this frame and reports it in the next. A permanent scene refuses: none.
    /// </summary>
    public SceneOperation? UnloadAsync(Scene scene)
    {
        if (mUnloading.TryGetValue(scene, out var running))
            return running;
        return scene.IsPermanent || !mScenes.Contains(scene) ? null : Unload(scene);
    }

    /// <summary>Lets an object outlive its scene.</summary>
    public void Persist(SceneObject root) => MoveRoot(root, mPersistent);

    public void MoveRoot(SceneObject root, Scene scene)
    {
        if (root.Transform.Parent != null)
            throw new InvalidOperationException($"{root} is not a root.");
        root.Scene?.RemoveRoot(root);
        scene.AddRoot(root);
        root.MoveTo(scene);
        root.RefreshTree();
    }

    /// <summary>The first active object of a name, or at a path that begins with a slash.</summary>
    public SceneObject? Find(string nameOrPath)
    {
        if (!nameOrPath.StartsWith('/'))
            return First(nameOrPath, null);
        var names = nameOrPath.Split('/', 3);
        foreach (var scene in mScenes)
        foreach (var root in scene.Roots)
        {
            if (root.Name != names[1] || !root.IsAlive)
                continue;
            var found = names.Length == 2 ? root : root.Transform.Child(names[2])?.Object;
            if (found is { ActiveInHierarchy: true })
                return found;
        }
        return null;
    }

    public SceneObject? FindTagged(string tag) => First(null, tag);

    internal Scene? Home(SceneObject? parent) => parent != null ? parent.Scene : mBuilding ?? Active;

    /// <summary>Ends the loads and unloads that were under way, each followed at once by those who wait for it.</summary>
    internal void FinishLoads()
    {
        if (mPending.Count == 0)
            return;
        int done = 0;
        long began = Stopwatch.GetTimestamp();
        for (int count = mPending.Count; done < count && MakeModels(mPending[done].Models, began); done++)
        {
            var (operation, build, _) = mPending[done];
            if (build != null)
                Build(operation.Scene, build);
            operation.Finish();
        }
        mPending.RemoveRange(0, done);
    }

    internal void FinishUnloads()
    {
        if (mUnloading.Count == 0)
            return;
        var leaving = mUnloading.ToArray();
        mUnloading.Clear(); // the last words of what leaves may send away more
        foreach (var (scene, operation) in leaving)
        {
            mScenes.Remove(scene);
            scene.IsLoaded = false;
            mPending.Add((operation, null, null));
            if (Active == scene)
                Active = mScenes.Find(other => other != mPersistent) ?? mPersistent;
            foreach (var late in scene.Roots.ToArray())
                late.DestroyNow(); // made since the scene was told to go
        }
    }

    /// <summary>Makes models until this frame's time for it is up; true when the scene may be built.</summary>
    private bool MakeModels(Queue<Func<TimeSpan, bool>>? models, long began)
    {
        var unseen = mGame.Screen.AwaitsArtwork ? TimeSpan.Zero : sCoveredPatience;
        while (models != null && models.TryPeek(out var make))
        {
            try
            {
                if (!make(mGame.Screen.IsCovered ? unseen : Left()))
                    return false;
            }
            catch (Exception error) when (mGame.Survives(error, "A model could not be made")) { }
            models.Dequeue();
            if (Left() == TimeSpan.Zero)
                return false;
        }
        return true;

        TimeSpan Left()
        {
            var left = mGame.Platform.LoadingPerFrame!.Value - Stopwatch.GetElapsedTime(began);
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
    }

    private void Build(Scene scene, Action build)
    {
        mScenes.Add(scene);
        mBuilding = scene;
        try
        {
            Lifecycle.Assemble(() =>
            {
                build();
                // The first hooks run when this returns, and find the scene loaded.
                scene.IsLoaded = true;
                mBuilding = null;
            });
        }
        catch (Exception error) when (mGame.Survives(error, $"The scene {scene.Name} could not be built"))
        {
            foreach (var part in scene.Roots)
                part.Destroy();
        }
        finally
        {
            mBuilding = null;
            scene.IsLoaded = true;
        }
    }

    private SceneOperation Unload(Scene scene)
    {
        var operation = new SceneOperation(scene);
        mUnloading[scene] = operation;
        scene.IsUnloading = true;
        foreach (var root in scene.Roots)
            root.Destroy();
        return operation;
    }

    private SceneObject? First(string? name, string? tag)
    {
        foreach (var scene in mScenes)
        foreach (var root in scene.Roots)
            if (First(root, name, tag) is { } found)
                return found;
        return null;
    }

    private static SceneObject? First(SceneObject thing, string? name, string? tag)
    {
        if (!thing.ActiveInHierarchy || !thing.IsAlive)
            return null;
        if (name != null ? thing.Name == name : thing.Tag == tag)
            return thing;
        foreach (var child in thing.Transform.Children)
            if (First(child.Object, name, tag) is { } found)
                return found;
        return null;
    }
}
