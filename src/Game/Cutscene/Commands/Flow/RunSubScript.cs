/*
 * Runs other scripts as child threads of the current one. The children are built when the parent
 * thread is initialised, started when the command begins, and driven only through this command,
 * which passes on fixed steps, drawn frames, state changes and the end. The random variant builds
 * a child for each listed id and puts the drawn one in SubThread before the shared code starts it.
 */
namespace Vantrel.Cutscene;

/// <summary>Runs the script registered under an id, beside the commands that follow.</summary>
public class RunSubScript : CommandBase
{
    public static readonly string StaticName = "System/Run Sub Script";

    [Authored]
    private CutSceneScriptId mId;

    /// <summary>The scene may play without it.</summary>
    [Authored]
    private bool mIsOptional;

    public override string Name => StaticName;
    public override bool IsInstantCommand => false;
    public override bool IsEditableSkipFlag => false;
    public override bool DefaultIsSkipInSkipMode => false;

    public override RuntimeData_CommandBase CreateRuntimeData(Thread thread) => new PrivateRuntimeData_RunSubScript();

    protected override void OnInitialize(Thread thread, RuntimeData_CommandBase data) => Sub(data).SubThread = Build(thread, mId);

    /// <summary>
    /// Only a finished child is started, so one thread can serve again each time the command is
    /// reached. With no child, or one that is not finished, the command completes at once.
    /// </summary>
    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data)
    {
        if (Sub(data).SubThread is { IsFinished: true } sub)
            sub.Run();
        else
            data.IsCompleted = true;
    }

    protected override void OnFixedUpdate(Thread thread, RuntimeData_CommandBase data) => Sub(data).SubThread?.FixedUpdate();

    /// <summary>
    /// Duration and frame count play no part: the command lasts as long as its child runs. The
    /// child has already taken its fixed step by now, so its end is noticed in the same step.
    /// </summary>
    protected override void CheckIsCompleted(Thread thread, RuntimeData_CommandBase data) =>
        data.IsCompleted = Sub(data).SubThread is not { IsRunning: true };

    protected override void OnUpdate(Thread thread, RuntimeData_CommandBase data)
    {
        if (Sub(data).SubThread is { IsRunning: true } sub)
            sub.Update();
    }

    protected override void OnEnd(Thread thread, RuntimeData_CommandBase data) => Sub(data).SubThread?.ProcessOnFinished();

    protected override void OnSkip(Thread thread, RuntimeData_CommandBase data)
    {
        // The child is stopped before OnEnd processes it as finished.
        Sub(data).SubThread?.Stop();
        OnEnd(thread, data);
    }

    protected override void OnEnterState(Thread thread, RuntimeData_CommandBase data, Process.ERunState state) =>
        Sub(data).SubThread?.OnEnterState(state);

    protected override void OnExitState(Thread thread, RuntimeData_CommandBase data, Process.ERunState state) =>
        Sub(data).SubThread?.OnExitState(state);

    /// <summary>The thread of a sub-script with all of its own; none if there is no such script.</summary>
    protected Thread? Build(Thread parent, CutSceneScriptId id)
    {
        // An id that the process counts as absent is passed over without a report, as is a missing
        // script marked optional. Running inside itself is reported even for an optional one.
        if (parent.Process.IsAbsent(id))
            return null;
        var script = parent.Process.GetScript(id);
        if (mIsOptional && script == null)
            return null;
        // Building a thread initialises its commands, which build their own children, so a script
        // inside itself would go on without end.
        if (script.Exists() && !IsAbove(parent, id))
            return new Thread(script, id, parent.Process, parent);
        parent.ReportOnce(this, script.Exists() ? $"would run {id} inside itself. It does not run." : $"finds no script {id}.");
        return null;
    }

    private static bool IsAbove(Thread? thread, CutSceneScriptId id)
    {
        // Starts with the parent itself and climbs: if script 5 runs 7 and 7 asks for 5, the walk
        // checks 7, then 5, and refuses.
        for (; thread != null; thread = thread.ParentThread)
            if (thread.SelfId == id)
                return true;
        return false;
    }

    private static PrivateRuntimeData_RunSubScript Sub(RuntimeData_CommandBase data) => (PrivateRuntimeData_RunSubScript)data;

    public class PrivateRuntimeData_RunSubScript : RuntimeData_CommandBase
    {
        public Thread? SubThread;
    }
}

/// <summary>Runs one of several scripts, drawn anew each time.</summary>
public sealed class RandomRunSubScript : RunSubScript
{
    public static new readonly string StaticName = "System/Run Sub Script (Random)";

    [Authored]
    private List<CutSceneScriptId> mIdList = [];

    public override string Name => StaticName;

    /// <summary>
    /// Derives from the base command's run data, because the inherited methods cast to that type.
    /// </summary>
    public override RuntimeData_CommandBase CreateRuntimeData(Thread thread) => new PrivateRuntimeData();

    /// <summary>
    /// SubThread stays null until the first beginning, so state changes before then reach no child.
    /// An id that cannot be built keeps its place as null.
    /// </summary>
    protected override void OnInitialize(Thread thread, RuntimeData_CommandBase data) =>
        ((PrivateRuntimeData)data).RandomSubThreadList = [.. mIdList.Select(id => Build(thread, id))];

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data)
    {
        var choice = (PrivateRuntimeData)data;
        var threads = choice.RandomSubThreadList;
        // Has to be set before the base call, which starts SubThread. An empty list or a drawn
        // null entry makes the command complete at once, and an id listed twice is drawn twice as
        // often.
        choice.SubThread = threads.Length == 0 ? null : threads[ShowRandom.Source.Int(0, threads.Length)];
        base.OnBegin(thread, data);
    }

    private sealed class PrivateRuntimeData : PrivateRuntimeData_RunSubScript
    {
        public Thread?[] RandomSubThreadList = [];
    }
}
