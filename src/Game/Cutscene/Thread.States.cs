namespace Vantrel.Cutscene;

public partial class Thread
{
    private static readonly StateBase[] mStateArray = [new Null_State(), new Normal_State(), new Skip_State()];

    /// <summary>How a thread treats its commands; all threads share the states.</summary>
    public abstract class StateBase
    {
        public virtual void OnEnter(Thread thread, Process.ERunState state)
        {
            foreach (var (command, data) in thread.mUpdatingList) command.EnterState(thread, data, state);
        }

        public virtual void OnExit(Thread thread, Process.ERunState state)
        {
            foreach (var (command, data) in thread.mUpdatingList) command.ExitState(thread, data, state);
        }

        public virtual void Stop(Thread thread) => thread.StopAll();

        public virtual void FixedUpdate(Thread thread)
        {
            UpdateCommandBegin(thread);
            FixedUpdateCommand(thread);
            UpdateFinishedCommand(thread);
        }

        public virtual void Update(Thread thread) => UpdateCommand(thread);

        public abstract void UpdateCommandBegin(Thread thread);
        public abstract void FixedUpdateCommand(Thread thread);
        public abstract void UpdateFinishedCommand(Thread thread);
        public abstract void UpdateCommand(Thread thread);
    }

    /// <summary>Before its first step a thread does nothing.</summary>
    public sealed class Null_State : StateBase
    {
        public override void OnEnter(Thread thread, Process.ERunState state) { }
        public override void OnExit(Thread thread, Process.ERunState state) { }
        public override void Stop(Thread thread) { }
        public override void FixedUpdate(Thread thread) { }
        public override void Update(Thread thread) { }
        public override void UpdateCommandBegin(Thread thread) { }
        public override void FixedUpdateCommand(Thread thread) { }
        public override void UpdateFinishedCommand(Thread thread) { }
        public override void UpdateCommand(Thread thread) { }
    }

    public sealed class Normal_State : StateBase
    {
        public override void UpdateCommandBegin(Thread thread) => thread.BeginCommands(isSkipping: false);
        public override void FixedUpdateCommand(Thread thread) => thread.StepCommands();
        public override void UpdateFinishedCommand(Thread thread) => thread.EndCommands();
        public override void UpdateCommand(Thread thread) => thread.DrawCommands();
    }

    /// <summary>Runs the rest of the script to its end at once.</summary>
    public sealed class Skip_State : StateBase
    {
        public override void OnEnter(Thread thread, Process.ERunState state)
        {
            base.OnEnter(thread, state);
            thread.ClearRunning();
            while (thread.mCurrentIndex < thread.mCommandList.Count)
            {
                UpdateCommandBegin(thread);
                thread.ClearRunning();
            }
        }

        public override void Stop(Thread thread) { }
        public override void FixedUpdate(Thread thread) { }
        public override void Update(Thread thread) { }
        public override void UpdateCommandBegin(Thread thread) => thread.BeginCommands(isSkipping: true);
        public override void FixedUpdateCommand(Thread thread) { }
        public override void UpdateFinishedCommand(Thread thread) { }
        public override void UpdateCommand(Thread thread) { }
    }
}
