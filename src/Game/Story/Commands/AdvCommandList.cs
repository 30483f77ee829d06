using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Runs the commands of a turn one after the other; those that take no time pass in one frame.</summary>
public partial class AdvCommandList(AdvTurnData turnData)
{
    private readonly List<AdvCommand> mActiveCommandList = [];
    private AdvCommand? mCurrentCommand;
    private bool mAreMade;

    public bool IsFinished => mActiveCommandList.Count == 0;

    public bool IsEndable => mActiveCommandList.TrueForAll(command => command.IsEndable);

    /// <summary>The command of a record; none, and a line in the log, where the record makes no sense.</summary>
    public static AdvCommand? InitializeCommand(AdvCommandData commandData) =>
        Make(() =>
            CommandExecList.ElementAtOrDefault(commandData.Id)?.Command(commandData)
            ?? throw new FormatException($"There is no command {commandData.Id}.")
        );

    /// <summary>The same for the words of a message.</summary>
    public static AdvCommand? InitializeCommand(AdvCommandExecInfo row, IEnumerable<string> arguments) =>
        Make(() =>
            row.Command(new AdvCommandData(AdventureScript.BytesOf(row.Read(new AdvArguments(arguments), isInline: true)), 0))
        );

    public void TurnUpdate()
    {
        if (!mAreMade)
            mActiveCommandList.AddRange(MakeAll());
        mAreMade = true;
        while (!IsFinished)
        {
            if (mCurrentCommand == null)
            {
                mCurrentCommand = mActiveCommandList[0];
                mCurrentCommand.OnBegin();
            }
            mCurrentCommand.Update();
            if (!TryEndCurrent())
                return;
        }
    }

    public void OnTurnEnding()
    {
        foreach (var command in mActiveCommandList)
            command.OnTurnEnding();
        TryEndCurrent();
    }

    /// <summary>Brings everything that runs to its end at once.</summary>
    public void GotoTurnEnd()
    {
        foreach (var command in mActiveCommandList)
            command.GotoTurnEnd();
        mCurrentCommand = null;
        mActiveCommandList.Clear();
    }

    /// <summary>Commands are made with the turn's first update, so there is nothing to do yet.</summary>
    public void OnTurnBegin() { }

    /// <summary>Ends what runs without bringing it to its end.</summary>
    public void OnTurnEnd()
    {
        mCurrentCommand?.OnEnd();
        mCurrentCommand = null;
        mActiveCommandList.Clear();
    }

    public void SkipTurn()
    {
        foreach (var command in MakeAll())
            command.Skip();
    }

    private static AdvCommand? Make(Func<AdvCommand> make)
    {
        try
        {
            return make();
        }
        catch (FormatException error)
        {
            App.Log.Write($"A command of the story is left out: {error.Message}");
            return null;
        }
    }

    private IEnumerable<AdvCommand> MakeAll() => turnData.CommandList.Select(InitializeCommand).OfType<AdvCommand>();

    private bool TryEndCurrent()
    {
        if (mCurrentCommand is not { IsFinished: true })
            return false;
        mCurrentCommand.OnEnd();
        mActiveCommandList.RemoveAt(0);
        mCurrentCommand = null;
        return true;
    }
}
