namespace Vantrel.Cutscene;

/// <summary>
/// Runs one script of a cut scene: begins its commands in order up to one that blocks, drives those that run, and ends
/// those that are complete.
/// </summary>
public partial class Thread
{
    private readonly Script? mRuntimeScript;
    private readonly CutSceneScriptId mSelfId;
    private readonly Process mProcess;
    private readonly Thread? mParentThread;
    private readonly IReadOnlyList<CommandBase> mCommandList;
    private readonly CommandBase.RuntimeData_CommandBase?[] mCommandDataList;
    private readonly IReadOnlyList<ScriptFinalizeCommandBase> mFinalizeScriptList;
    private readonly List<Command_Data> mUpdatingList = [];
    private int mCurrentIndex;
    private bool mIsBlocked;

    public Action<Thread>? OnFinished;

    /// <summary>Builds the thread with all its sub-threads. It is finished until it is run.</summary>
    public Thread(Script? script, CutSceneScriptId selfId, Process process, Thread? parentThread)
    {
        mRuntimeScript = script.Exists() ? script : null;
        mSelfId = selfId;
        mProcess = process;
        mParentThread = parentThread;
        mCommandList = mRuntimeScript?.CommandList ?? [];
        mCurrentIndex = mCommandList.Count;
        mCommandDataList = new CommandBase.RuntimeData_CommandBase?[mCommandList.Count];
        mFinalizeScriptList = GetFinalizeCommandList();
        for (int i = 0; i < mCommandDataList.Length; i++)
        {
            var command = mCommandList[i];
            if (command.IsCommentOut)
                continue;
            var data = command.CreateRuntimeData(this);
            mCommandDataList[i] = data;
            Call(Moment.Initialize, command, data);
        }
        process.RegistThread(selfId, this);
    }

    public Process Process => mProcess;
    public Thread? ParentThread => mParentThread;
    public CutSceneScriptId SelfId => mSelfId;
    public bool IsFinished => mCurrentIndex == mCommandList.Count && mUpdatingList.Count == 0;
    public bool IsRunning => !IsFinished;

    /// <summary>The position of the next command to begin.</summary>
    public int CurrentIndex
    {
        get => mCurrentIndex;
        set => mCurrentIndex = value;
    }

    private StateBase State => sStateArray[(int)mProcess.CurrentRunState];

    public void Run()
    {
        mCurrentIndex = 0;
        mIsBlocked = false;
    }

    public void Stop() => State.Stop(this);

    public void FixedUpdate() => State.FixedUpdate(this);

    public void Update() => State.Update(this);

    public void OnEnterState(Process.ERunState state) => sStateArray[(int)state].OnEnter(this, state);

    public void OnExitState(Process.ERunState state) => sStateArray[(int)state].OnExit(this, state);

    public void SetNextCommand(int index) => mCurrentIndex = Math.Clamp(index, 0, Math.Max(mCommandList.Count - 1, 0));

    public int GetRunningCommandNumber() => mUpdatingList.Count;

    /// <summary>The actor of an id, or the thread's own one for "self"; none if it is missing or destroyed.</summary>
    public SceneObject? GetDynamicTarget(CutSceneScriptId id) =>
        mProcess.GetDynamicTarget(id.IsSelf ? mSelfId : id) is { IsAlive: true } actor ? actor : null;

    public void ProcessOnFinished() => Multicast.Raise(OnFinished, this);

    public void RunFinalizeCommand()
    {
        foreach (var command in mFinalizeScriptList)
            if (!command.IsSkipped)
                command.DoExecute(this);
    }

    public IReadOnlyList<ScriptFinalizeCommandBase> GetFinalizeCommandList() =>
        mRuntimeScript?.Get<FinalizeScript>()?.FinalizeCommandList ?? [];

    /// <summary>Writes a line about a command that cannot do what its script asks.</summary>
    public void Report(CommandBase command, string problem) => GDebug.Log($"{Describe(command)} {problem}", isForceLog: true);

    /// <summary>The same, but for each script only the first time.</summary>
    public void ReportOnce(CommandBase command, string problem)
    {
        if (mRuntimeScript is null or { IsReported: true })
            return;
        mRuntimeScript.IsReported = true;
        Report(command, problem);
    }

    private string Describe(CommandBase command)
    {
        int position = 0;
        while (position < mCommandList.Count && mCommandList[position] != command)
            position++;
        return $"Cut scene {mRuntimeScript?.Object.Name}: command {position} ({command.Name})";
    }

    /// <summary>A running command with its data.</summary>
    private readonly record struct Command_Data(CommandBase Command, CommandBase.RuntimeData_CommandBase Data);
}
