/*
 * Defines the life of a command as its thread drives it: public entry points do the shared work
 * and then call the virtual hooks that commands override. A timed command goes through Initialize,
 * Begin, repeated DoFixedUpdate and DoUpdate, and then End, or Stop when cut short; an instant one
 * does its work in DoExecute. What changes during a run is kept in the run data passed to each
 * call, not in the command.
 */
namespace Vantrel.Cutscene;

public abstract partial class CommandBase
{
    public virtual RuntimeData_CommandBase CreateRuntimeData(Thread thread) => new();

    public void Initialize(Thread thread, RuntimeData_CommandBase data)
    {
        FindTarget(thread, data);
        data.IsCompleted = false;
        data.FrameCounter = 0;
        OnInitialize(thread, data);
    }

    public void Begin(Thread thread, RuntimeData_CommandBase data)
    {
        // A command can be reached again, so the counter goes back to 0 and the target is looked
        // up anew at each beginning.
        data.Reset();
        FindTarget(thread, data);
        OnBegin(thread, data);
    }

    public void DoFixedUpdate(Thread thread, RuntimeData_CommandBase data)
    {
        // The hook runs before the completion check, so even a command of duration 0 gets one
        // fixed update.
        OnFixedUpdate(thread, data);
        CheckIsCompleted(thread, data);
    }

    public void DoUpdate(Thread thread, RuntimeData_CommandBase data) => OnUpdate(thread, data);

    public void End(Thread thread, RuntimeData_CommandBase data) => OnEnd(thread, data);

    /// <summary>
    /// Does not call OnEnd itself: an override of OnSkip that still needs the cleanup has to call
    /// it.
    /// </summary>
    public void Stop(Thread thread, RuntimeData_CommandBase data) => OnSkip(thread, data);

    public void DoExecute(Thread thread, RuntimeData_CommandBase data)
    {
        FindTarget(thread, data);
        OnExecute(thread, data);
        data.IsCompleted = true;
    }

    public void EnterState(Thread thread, RuntimeData_CommandBase data, Process.ERunState state) =>
        OnEnterState(thread, data, state);

    public void ExitState(Thread thread, RuntimeData_CommandBase data, Process.ERunState state) =>
        OnExitState(thread, data, state);

    /// <summary>Once, when the thread is built.</summary>
    protected virtual void OnInitialize(Thread thread, RuntimeData_CommandBase data) { }

    protected virtual void OnBegin(Thread thread, RuntimeData_CommandBase data) { }

    protected virtual void OnFixedUpdate(Thread thread, RuntimeData_CommandBase data) { }

    /// <summary>On each drawn frame.</summary>
    protected virtual void OnUpdate(Thread thread, RuntimeData_CommandBase data) { }

    protected virtual void OnEnd(Thread thread, RuntimeData_CommandBase data) { }

    /// <summary>The scene is cut short while the command runs.</summary>
    protected virtual void OnSkip(Thread thread, RuntimeData_CommandBase data) => OnEnd(thread, data);

    /// <summary>The whole work of an instant command.</summary>
    protected virtual void OnExecute(Thread thread, RuntimeData_CommandBase data) { }

    protected virtual void OnEnterState(Thread thread, RuntimeData_CommandBase data, Process.ERunState state) { }

    protected virtual void OnExitState(Thread thread, RuntimeData_CommandBase data, Process.ERunState state) { }

    protected virtual void CheckIsCompleted(Thread thread, RuntimeData_CommandBase data)
    {
        // Counts first and compares after: a duration of 3 completes on the third step, and one of
        // 0 on the first. This check only ever sets the flag, so a command that completes itself
        // in OnBegin stays completed.
        data.FrameCounter++;
        if (data.FrameCounter >= DurationInFrames)
            data.IsCompleted = true;
    }

    private void FindTarget(Thread thread, RuntimeData_CommandBase data) =>
        data.TargetObject = thread.GetDynamicTarget(TargetGameObjectId);

    /// <summary>The state that every command has while it runs.</summary>
    public class RuntimeData_CommandBase : RuntimeData
    {
        private SceneObject? mTargetObject;

        /// <summary>The actor; none once it has been destroyed.</summary>
        public SceneObject? TargetObject
        {
            // Existence is tested on each read, so callers can rely on a plain null check even if
            // the actor vanishes midway.
            get => mTargetObject.Exists() ? mTargetObject : null;
            set => mTargetObject = value;
        }

        /// <summary>The fixed steps since the command began.</summary>
        public Frame FrameCounter;

        public override void Reset()
        {
            base.Reset();
            FrameCounter = 0;
        }
    }
}
