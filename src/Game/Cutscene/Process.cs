namespace Vantrel.Cutscene;

/// <summary>
/// One run of a cut scene: its main thread with all sub-threads, the values that they share, and what has to be put back
/// when the run is over.
/// </summary>
public partial class Process
{
    public enum ERunState
    {
        Null = 0,
        Normal = 1,
        Skip = 2,
        Number = 3,
    }

    private readonly OrderedDictionary<CutSceneScriptId, Script?> mScriptPrefabDictionary;
    private readonly OrderedDictionary<CutSceneScriptId, SceneObject> mDynamicTargetDictionary;
    private readonly Dictionary<int, Thread> mThreadDictionary = [];
    private readonly List<SceneObject> mNotExitObjectList = [];
    private readonly Thread mMainThread;
    private ERunState mNewRunState = ERunState.Normal;
    private ERunState mCurrentRunState;
    private bool mHasFinished;

    /// <summary>Called with the main thread when the run is over, however it ended.</summary>
    public Action<Thread>? OnFinished;

    /// <summary>Keeps its own copies of the scripts and actors, so that the next scene can be prepared meanwhile.</summary>
    public Process(
        Script? script,
        CutSceneScriptId selfId,
        bool isRecoverState,
        OrderedDictionary<CutSceneScriptId, Script?> scripts,
        OrderedDictionary<CutSceneScriptId, SceneObject> dynamicTargets,
        ISceneLedger? ledger = null
    )
    {
        Ledger = ledger;
        mRecoverState = isRecoverState;
        mScriptPrefabDictionary = new(scripts);
        mDynamicTargetDictionary = new(dynamicTargets);
        mMainThread = new Thread(script, selfId, this, null);
    }

    /// <summary>The state of the run; a new one comes into force with the next fixed step.</summary>
    public ERunState CurrentRunState
    {
        get => mCurrentRunState;
        set => mNewRunState = value;
    }

    /// <summary>What the scene owes to those who play it, such as a battle.</summary>
    public ISceneLedger? Ledger { get; }

    public virtual bool IsFinished => mMainThread.IsFinished;

    public void ChangeRunState(ERunState state) => CurrentRunState = state;

    /// <summary>Makes a run and rewinds it, so that a manager can take it up.</summary>
    public static Process Run(
        Script? script,
        CutSceneScriptId selfId,
        bool isRecoverState,
        OrderedDictionary<CutSceneScriptId, Script?> scripts,
        OrderedDictionary<CutSceneScriptId, SceneObject> dynamicTargets
    ) => new Process(script, selfId, isRecoverState, scripts, dynamicTargets).Run();

    public Process Run()
    {
        mHasFinished = false;
        mMainThread.Run();
        return this;
    }

    public virtual void FixedUpdate()
    {
        if (mNewRunState != ERunState.Null)
        {
            mMainThread.OnExitState(mCurrentRunState);
            mCurrentRunState = mNewRunState;
            mNewRunState = ERunState.Null;
            if (mCurrentRunState == ERunState.Skip)
                Ledger?.IsQuiet = true;
            mMainThread.OnEnterState(mCurrentRunState);
        }
        mMainThread.FixedUpdate();
    }

    public virtual void Update() => mMainThread.Update();

    /// <summary>Cuts the scene short. Its finish is reported with the next fixed step.</summary>
    public virtual void Stop()
    {
        mMainThread.Stop();
        foreach (var thing in mNotExitObjectList)
            ResourceManager.Instance.DestroyObject(thing);
        mNotExitObjectList.Clear();
    }

    /// <summary>Cuts the scene short and reports its end at once; what it owed a battle is forgiven.</summary>
    public void Cancel()
    {
        Ledger?.IsCancelled = true;
        Stop();
        TickOnFinished();
    }

    /// <summary>Reports the end of the run, once, and then puts back what the scene has changed.</summary>
    public void TickOnFinished()
    {
        // A listener may clear all scenes, this one included.
        if (mHasFinished)
            return;
        mHasFinished = true;
        Ledger?.Settle();
        mMainThread.ProcessOnFinished();
        Multicast.Raise(OnFinished, mMainThread);
        Recover();
    }

    public void RegistThread(CutSceneScriptId selfId, Thread thread) => mThreadDictionary.TryAdd(selfId, thread);

    public Thread? FindThread(CutSceneScriptId selfId) => mThreadDictionary.GetValueOrDefault(selfId);

    public Script? GetScript(CutSceneScriptId id) => mScriptPrefabDictionary.GetValueOrDefault(id);

    /// <summary>
    /// Whether a battle's scene plays without the actor of an id, as its controller names all that there can be.
    /// </summary>
    public bool IsAbsent(CutSceneScriptId id) => Ledger != null && !mScriptPrefabDictionary.ContainsKey(id);

    /// <summary>An actor, or an object that a script has made and shared.</summary>
    public SceneObject? GetDynamicTarget(CutSceneScriptId id) =>
        id.IsHashObjectId ? GetSharedData<SceneObject?>(id.GetHashId(), null) : mDynamicTargetDictionary.GetValueOrDefault(id);

    /// <summary>Whether the actor of an id is destroyed; for an id without one, whether all actors are.</summary>
    public bool HasLostActor(CutSceneScriptId id)
    {
        if (mDynamicTargetDictionary.TryGetValue(id, out var own))
            return !own.Exists();
        for (int i = 0; i < mDynamicTargetDictionary.Count; i++)
            if (mDynamicTargetDictionary.GetAt(i).Value.Exists())
                return false;
        return mDynamicTargetDictionary.Count > 0;
    }

    /// <summary>Has the object destroyed when the scene is cut short.</summary>
    public void RegisterNotExitObject(SceneObject thing) => mNotExitObjectList.Add(thing);
}
