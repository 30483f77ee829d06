namespace Vantrel.Battle.ActionCommand;

/// <summary>Lets commands follow one another.</summary>
public class ActionCommandManager : IService
{
    public Action<Command>? OnEnterCommandCallback;

    // Commands show nothing yet, so each is over as soon as it has begun.
    public bool IsCommandListEmpty => true;

    public Command GenerateCommand(Command.InitialDataBase initialData, bool isCurrentCommandNeedSkip)
    {
        var command = initialData.Create();
        OnEnterCommandCallback?.Invoke(command);
        return command;
    }
}
