/*
 * Plays a thread's commands in order from mCurrentIndex and keeps those that last in
 * mUpdatingList. UpdateCommandBegin starts them until one blocks, FixedUpdateCommand and
 * UpdateCommand drive the running ones, and UpdateFinishedCommand ends the completed ones and
 * lifts the block, so that the next can begin. StopAll and ClearRunning empty the list early. Call
 * carries out each of these moments and turns a failure into completion.
 */
namespace Vantrel.Cutscene;

public partial class Thread
{
    private enum Moment
    {
        Initialize,
        Execute,
        Begin,
        Step,
        Draw,
        End,
        Stop,
    }

    /// <summary>Begins commands until one blocks or the script ends.</summary>
    private void UpdateCommandBegin(bool isSkipping)
    {
        int reached = 0;
        while (mCurrentIndex < mCommandList.Count && !mIsBlocked)
        {
            int index = mCurrentIndex;
            var command = mCommandList[index];
            // More reaches than there are commands means that one came up twice in this call. With
            // 3 commands, the fourth reach ends the script instead of looping forever.
            if (++reached > mCommandList.Count)
            {
                Report(command, "is reached again and again while no time passes. The script ends here.");
                mCurrentIndex = mCommandList.Count;
                return;
            }
            if (mCommandDataList[index] is { } data && !command.IsCommentOut)
                Reach(command, data, isSkipping);
            // An unchanged index means no jump, so the next command follows; a jump to the command
            // itself counts as none. From index 4, a jump to 2 stands in normal play but ends the
            // script while skipping.
            if (mCurrentIndex == index)
                mCurrentIndex++;
            // What repeats itself has no end that could be skipped to.
            else if (isSkipping && mCurrentIndex < index)
                mCurrentIndex = mCommandList.Count;
        }
    }

    private void Reach(CommandBase command, CommandBase.RuntimeData_CommandBase data, bool isSkipping)
    {
        if (isSkipping && command.IsLeftOutBySkip)
            return;
        if (command.IsInstantCommand)
        {
            Call(Moment.Execute, command, data);
            return;
        }
        Call(Moment.Begin, command, data);
        mUpdatingList.Add(new Command_Data(command, data));
        if (command.IsBlockCommand)
            mIsBlocked = true;
    }

    private void FixedUpdateCommand() => CallRunning(Moment.Step);

    private void UpdateCommand() => CallRunning(Moment.Draw);

    private void UpdateFinishedCommand()
    {
        // The index stays put after Take, because the next entry slides into the gap.
        int i = 0;
        while (i < mUpdatingList.Count)
        {
            if (!mUpdatingList[i].Data.IsCompleted)
            {
                i++;
                continue;
            }
            var (command, data) = Take(i);
            Call(Moment.End, command, data);
            if (command.IsBlockCommand)
                mIsBlocked = false;
        }
    }

    private void StopAll()
    {
        while (mUpdatingList.Count > 0)
        {
            var (command, data) = Take(0);
            Call(Moment.Stop, command, data);
        }
        // Comes after the running commands have been stopped. The index set behind the last
        // command then keeps UpdateCommandBegin from starting more.
        RunFinalizeCommand();
        mCurrentIndex = mCommandList.Count;
    }

    /// <summary>
    /// Unlike StopAll, this calls End and leaves mCurrentIndex alone, so the script can go on from
    /// there.
    /// </summary>
    private void ClearRunning()
    {
        while (mUpdatingList.Count > 0)
        {
            var (command, data) = Take(0);
            Call(Moment.End, command, data);
            data.IsCompleted = true;
        }
        mIsBlocked = false;
    }

    // A command may stop its own scene, which empties the list.
    private void CallRunning(Moment moment)
    {
        for (int i = 0; i < mUpdatingList.Count; i++)
        {
            var (command, data) = mUpdatingList[i];
            if (!data.IsCompleted)
                Call(moment, command, data);
        }
    }

    /// <summary>
    /// Removes the entry before its End or Stop is called, so a command that stops its own scene
    /// there is not met again.
    /// </summary>
    private Command_Data Take(int index)
    {
        var entry = mUpdatingList[index];
        mUpdatingList.RemoveAt(index);
        return entry;
    }

    /// <summary>A command that fails is logged and ends; its script goes on.</summary>
    private void Call(Moment moment, CommandBase command, CommandBase.RuntimeData_CommandBase data)
    {
        try
        {
            switch (moment)
            {
                case Moment.Initialize:
                    command.Initialize(this, data);
                    break;
                case Moment.Execute:
                    command.DoExecute(this, data);
                    break;
                case Moment.Begin:
                    command.Begin(this, data);
                    break;
                case Moment.Step:
                    command.DoFixedUpdate(this, data);
                    break;
                case Moment.Draw:
                    command.DoUpdate(this, data);
                    break;
                case Moment.End:
                    command.End(this, data);
                    break;
                case Moment.Stop:
                    command.Stop(this, data);
                    break;
            }
        }
        catch (Exception error) when (App.Survives(error, $"{Describe(command)} failed"))
        {
            // A command that fails in Begin is still listed, and this mark lets
            // UpdateFinishedCommand end it and lift its block; otherwise the thread could wait
            // forever.
            data.IsCompleted = true;
        }
    }
}
