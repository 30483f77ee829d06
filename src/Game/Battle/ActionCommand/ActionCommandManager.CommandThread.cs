/*
 * Takes queued commands one at a time through enter, update, exit and destroy, and reports to the
 * manager's callbacks on the way. Each Update either advances the running command or puts the next
 * in its place. Command.Null fills that place when nothing runs, so no step has to check for null.
 * Skip and ForceStop both empty the queue at once, but only Skip still enters and leaves what
 * waits.
 */
namespace Vantrel.Battle.ActionCommand;

public partial class ActionCommandManager
{
    /// <summary>Runs the commands of one list, first come first served.</summary>
    private sealed class CommandThread(ActionCommandManager manager)
    {
        private readonly LinkedList<Command> mCommandList = [];
        private bool mIsCurrentCommandFinished;
        private bool mIsCurrentCommandNeedSkip;

        public Command ExecutingCommand { get; private set; } = Command.Null;
        /// <summary>
        /// A finished command still counts here until the next Update ends it.
        /// </summary>
        public bool IsCommandListEmpty => mCommandList.Count == 0 && ExecutingCommand == Command.Null;
        public IEnumerable<Command> Commands =>
            ExecutingCommand == Command.Null ? mCommandList : mCommandList.Prepend(ExecutingCommand);

        public Command GenerateCommand(Command.InitialDataBase initialData, bool isCurrentCommandNeedSkip)
        {
            var command = initialData.Create();
            command._LinkedListNode = mCommandList.AddLast(command);
            command.DoEnterCommandList();
            manager.OnEnterCommandListCallback?.Invoke(command);
            // The flag is meant for the command running now, not for the one just added, and each
            // call overwrites it.
            mIsCurrentCommandNeedSkip = isCurrentCommandNeedSkip;
            return command;
        }

        public void Update()
        {
            if (mIsCurrentCommandNeedSkip)
            {
                ExecutingCommand.DoSkip();
                mIsCurrentCommandNeedSkip = false;
            }
            else if (!mIsCurrentCommandFinished)
            {
                // A true result is acted on in the next Update, which ends this command and gives
                // its successor a first update in the same call.
                mIsCurrentCommandFinished = ExecutingCommand.DoUpdateExecute();
                return;
            }
            // Taken before the old command ends, so whatever its exit callbacks append waits for a
            // later turn.
            var next = TakeNext();
            End(ExecutingCommand);
            ExecutingCommand = next;
            DoEnterCommand(next);
            mIsCurrentCommandFinished = next.DoUpdateExecute();
        }

        public void Skip()
        {
            EndExecuting();
            while (mCommandList.Count > 0)
            {
                var command = TakeNext();
                DoEnterCommand(command);
                command.DoSkip();
                End(command);
            }
        }

        public void ForceStop()
        {
            EndExecuting();
            while (mCommandList.Count > 0)
                TakeNext().DoDestroyCommand();
        }

        private Command TakeNext()
        {
            if (mCommandList.First is not { } first)
                return Command.Null;
            mCommandList.RemoveFirst();
            first.Value._LinkedListNode = null;
            return first.Value;
        }

        private void DoEnterCommand(Command command)
        {
            command.DoEnterExecute();
            manager.OnEnterCommandCallback?.Invoke(command);
        }

        private void EndExecuting()
        {
            var ended = ExecutingCommand;
            // Cleared first, so a callback that skips or stops this list finds Command.Null and
            // does not end the same command twice.
            ExecutingCommand = Command.Null;
            End(ended);
        }

        private void End(Command command)
        {
            command.DoExitExecute();
            manager.OnExitCommandCallback?.Invoke(command);
            command.DoDestroyCommand();
        }
    }
}
