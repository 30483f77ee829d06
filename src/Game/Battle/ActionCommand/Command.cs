namespace Vantrel.Battle.ActionCommand;

/// <summary>
/// Shows one action of a battle and applies its outcome. The queue calls the Do… operations; a kind fills the hooks.
/// </summary>
public abstract class Command : ILinkedListNode<Command>
{
    /// <summary>Stands for no command. It does nothing, so all battles share it.</summary>
    public static readonly Command Null = new Command_Null();

    public Action<Command>? OnEnterCommandListCallback;
    public Action<Command>? OnEnterExecuteCallback;
    public Action<Command>? OnUpdateExecuteCallback;
    public Action<Command>? OnExitExecuteCallback;
    public Action<Command>? OnDestroyCommandCallback;
    public Action<Command>? OnEnterDelayCommandCallback;
    public Action<Command>? OnExitDelayCommandCallback;
    public Action<Command, int>? OnIndexChangedCallback;

    public LinkedListNode<Command>? _LinkedListNode { get; set; }

    protected static BattleManager Battle => BattleManager.Instance;

    public void DoEnterCommandList()
    {
        OnEnterCommandList();
        OnEnterCommandListCallback?.Invoke(this);
    }

    public void DoEnterExecute()
    {
        OnEnterExecute();
        OnEnterExecuteCallback?.Invoke(this);
    }

    /// <summary>True when the command has finished.</summary>
    public bool DoUpdateExecute()
    {
        bool isFinished = OnUpdateExcute();
        OnUpdateExecuteCallback?.Invoke(this);
        return isFinished;
    }

    public void DoExitExecute()
    {
        OnExitExecute();
        OnExitExecuteCallback?.Invoke(this);
    }

    public void DoDestroyCommand()
    {
        OnDestroyCommand();
        OnDestroyCommandCallback?.Invoke(this);
    }

    public void DoEnterDelayCommand()
    {
        OnEnterDelayCommand();
        OnEnterDelayCommandCallback?.Invoke(this);
    }

    public void DoExitDelayCommand()
    {
        OnExitDelayCommand();
        OnExitDelayCommandCallback?.Invoke(this);
    }

    public void DoSkip() => OnSkip();

    public void DoIndexChanged(int index) => OnIndexChangedCallback?.Invoke(this, index);

    /// <summary>When the command is queued, before earlier ones have been shown.</summary>
    protected virtual void OnEnterCommandList() { }

    protected virtual void OnEnterExecute() { }

    protected virtual bool OnUpdateExcute() => true;

    protected virtual void OnExitExecute() { }

    protected virtual void OnSkip() { }

    protected virtual void OnDestroyCommand() { }

    protected virtual void OnEnterDelayCommand() { }

    protected virtual void OnExitDelayCommand() { }

    /// <summary>What a command needs to know, and which command that is.</summary>
    public abstract class InitialDataBase
    {
        public abstract Command Create();
    }

    private sealed class Command_Null : Command;
}

/// <summary>A command with what it needs to know.</summary>
public abstract class Command<TInitialData>(TInitialData initialData) : Command
    where TInitialData : Command.InitialDataBase
{
    public TInitialData _InitialData { get; } = initialData;
}

/// <summary>A command that lasts until its cut scenes say that it is complete.</summary>
public abstract class SceneCommand<TInitialData>(TInitialData initialData) : Command<TInitialData>(initialData)
    where TInitialData : Command.InitialDataBase
{
    private bool mIsCompleted;

    protected void Complete() => mIsCompleted = true;

    protected override bool OnUpdateExcute() => mIsCompleted;
}

/// <summary>A command that computes the outcome of an action first, and then shows and applies it.</summary>
public abstract class ResultCommand<TInitialData, TResult>(TInitialData initialData) : SceneCommand<TInitialData>(initialData)
    where TInitialData : Command.InitialDataBase
    where TResult : CombatResultDataBase
{
    public TResult ResultData
    {
        get => field ?? throw new InvalidOperationException("The command's outcome has not been computed yet.");
        private set;
    }

    protected void Compute(CombatProcessSequence sequence) => ResultData = (TResult)sequence.Execute();
}

/// <summary>Knows its own place in a linked list.</summary>
public interface ILinkedListNode<T>
{
    LinkedListNode<T>? _LinkedListNode { get; set; }
}
