/*
 * Lets the run state of the process decide what a thread does when it is ticked, stopped or moved
 * to another state. The states hold no data, so one instance of each serves all threads, and the
 * thread passes itself in. In the normal state a fixed tick begins commands, drives them and then
 * ends the finished ones. Entering the skip state works through the remaining commands within that
 * one call.
 */
namespace Vantrel.Cutscene;

public partial class Thread
{
    /// <summary>
    /// Indexed by the number of Process.ERunState, so the order here must match that enum.
    /// </summary>
    private static readonly StateBase[] sStateArray = [new Null_State(), new Normal_State(), new Skip_State()];

    /// <summary>How a thread treats its commands; all threads share the states.</summary>
    public abstract class StateBase
    {
        public virtual void OnEnter(Thread thread, Process.ERunState state)
        {
            // A command must not add to or remove from mUpdatingList in here, or the loop throws.
            foreach (var (command, data) in thread.mUpdatingList)
                command.EnterState(thread, data, state);
        }

        public virtual void OnExit(Thread thread, Process.ERunState state)
        {
            foreach (var (command, data) in thread.mUpdatingList)
                command.ExitState(thread, data, state);
        }

        public virtual void Stop(Thread thread) { }

        public virtual void FixedUpdate(Thread thread) { }

        public virtual void Update(Thread thread) { }
    }

    /// <summary>Before its first step a thread does nothing.</summary>
    public sealed class Null_State : StateBase;

    public sealed class Normal_State : StateBase
    {
        public override void Stop(Thread thread) => thread.StopAll();

        public override void FixedUpdate(Thread thread)
        {
            thread.UpdateCommandBegin(isSkipping: false);
            thread.FixedUpdateCommand();
            thread.UpdateFinishedCommand();
        }

        public override void Update(Thread thread) => thread.UpdateCommand();
    }

    /// <summary>Runs the rest of the script to its end at once.</summary>
    public sealed class Skip_State : StateBase
    {
        public override void OnEnter(Thread thread, Process.ERunState state)
        {
            base.OnEnter(thread, state);
            thread.ClearRunning();
            // Ends only when UpdateCommandBegin has carried mCurrentIndex to the count.
            while (thread.mCurrentIndex < thread.mCommandList.Count)
            {
                thread.UpdateCommandBegin(isSkipping: true);
                thread.ClearRunning();
            }
        }
    }
}
