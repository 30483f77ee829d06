namespace Vantrel.Cutscene;

/// <summary>
/// Plays cut scenes. Whoever starts one resets the tables, registers its scripts and actors, creates the process, shares
/// its data with the threads and runs it.
/// </summary>
public partial class Manager : Component, IService
{
    private static readonly PerGame<Manager> sInstance = new();

    private readonly List<Process> mRunningProcessList = [];
    private readonly List<Process> mRunningProcessToAddList = [];
    private readonly List<Process> mFinishedProcessList = [];
    private bool mIsLocked;

    /// <summary>The game's own manager; those of cut-scene scenes only bring scripts.</summary>
    public static Manager Instance
    {
        get => sInstance.Value;
        set => sInstance.Value = value;
    }

    /// <summary>A script with the id under which it plays.</summary>
    [Authored]
    public struct IdScriptPair
    {
        [Authored]
        public CutSceneScriptId id;

        [Authored]
        public Script? script;
    }

    /// <summary>The scenes that have begun and are not over.</summary>
    public IEnumerable<Process> Processes => mRunningProcessList.Concat(mRunningProcessToAddList);

    public Process CreateProcess(CutSceneScriptId id, bool isRecoverState, ISceneLedger? ledger = null) =>
        CreateProcess(GetScript(id), id, isRecoverState, ledger);

    /// <summary>Prepares a run with all its threads. Without a script it ends as soon as it is run.</summary>
    public virtual Process CreateProcess(
        Script? script,
        CutSceneScriptId selfId,
        bool isRecoverState,
        ISceneLedger? ledger = null
    )
    {
        if (!script.Exists())
            GDebug.Log($"There is no script for the cut scene {selfId}.", isForceLog: true);
        return new Process(script, selfId, isRecoverState, mScriptPrefabDictionary, mDynamicTargetDictionary, ledger);
    }

    /// <summary>Starts a process with the next fixed step, unless cut scenes are locked.</summary>
    public Process RunProcess(Process process) => mIsLocked ? process : Enqueue(process);

    /// <summary>Starts a process and takes its first step now, so that no picture shows the stage between two scenes.</summary>
    public virtual Process RunAtOnce(Process process)
    {
        if (mIsLocked)
            return process;
        Enqueue(process).FixedUpdate();
        process.Update();
        return process;
    }

    public Process RunScript(CutSceneScriptId id, bool isRecoverState) => RunScript(GetScript(id), id, isRecoverState);

    public Process RunScript(Script? script, CutSceneScriptId selfId, bool isRecoverState) =>
        Enqueue(CreateProcess(script, selfId, isRecoverState));

    /// <summary>Unlocking drops everything that runs or waits, without a word to anyone.</summary>
    public void LockCutScene(bool isLock)
    {
        if (!isLock)
            DropAll();
        mIsLocked = isLock;
    }

    /// <summary>Cuts all running scenes short and reports their end; what has not begun is dropped.</summary>
    public void ForceClear()
    {
        mRunningProcessList.AddRange(mRunningProcessToAddList.Where(process => process.Ledger != null));
        for (int i = 0; i < mRunningProcessList.Count; i++)
            mRunningProcessList[i].Cancel();
        DropAll();
    }

    /// <summary>Moves all scenes on by one step at once, whatever the clock says.</summary>
    public void AsyncUpdate()
    {
        FixedUpdate();
        Update();
    }

    protected override void Wake() => sInstance.Value ??= this;

    protected override void OnDestroy()
    {
        if (sInstance.Value == this)
            sInstance.Reset();
    }

    protected override void FixedUpdate()
    {
        mRunningProcessList.AddRange(mRunningProcessToAddList);
        mRunningProcessToAddList.Clear();
        for (int i = 0; i < mRunningProcessList.Count; i++)
        {
            var process = mRunningProcessList[i];
            process.FixedUpdate();
            if (process.IsFinished)
                mFinishedProcessList.Add(process);
        }
        // A listener may clear all scenes, and with them this list.
        while (mFinishedProcessList.Count > 0)
        {
            var process = mFinishedProcessList[0];
            mFinishedProcessList.RemoveAt(0);
            process.TickOnFinished();
            mRunningProcessList.Remove(process);
        }
    }

    protected override void Update()
    {
        for (int i = 0; i < mRunningProcessList.Count; i++)
            mRunningProcessList[i].Update();
    }

    private Process Enqueue(Process process)
    {
        mRunningProcessToAddList.Add(process.Run());
        return process;
    }

    private void DropAll()
    {
        mRunningProcessToAddList.Clear();
        mRunningProcessList.Clear();
        mFinishedProcessList.Clear();
    }
}
