namespace Vantrel.DevTools;

/// <summary>A change to a story that can be taken back and made again.</summary>
public sealed record AdventureRedoUndoCommand(Action redoAction, Action undoAction);

/// <summary>The history of changes for a tool that edits stories.</summary>
public sealed class AdventureRedoUndoManager
{
    private readonly Stack<AdventureRedoUndoCommand> undoStack = [];
    private readonly Stack<AdventureRedoUndoCommand> redoStack = [];

    /// <summary>After every change of the history but <see cref="Clear"/>.</summary>
    public Action? OnChanged { get; set; }

    public bool CanUndo => undoStack.Count > 0;
    public bool CanRedo => redoStack.Count > 0;

    /// <summary>Notes a change that the caller has made already.</summary>
    public void StackCommand(AdventureRedoUndoCommand command)
    {
        undoStack.Push(command);
        redoStack.Clear();
        OnChanged?.Invoke();
    }

    public void Undo() => Move(undoStack, redoStack, command => command.undoAction());

    public void Redo() => Move(redoStack, undoStack, command => command.redoAction());

    public void Clear()
    {
        undoStack.Clear();
        redoStack.Clear();
    }

    private void Move(
        Stack<AdventureRedoUndoCommand> from,
        Stack<AdventureRedoUndoCommand> to,
        Action<AdventureRedoUndoCommand> run
    )
    {
        if (!from.TryPop(out var command))
            return;
        run(command);
        to.Push(command);
        OnChanged?.Invoke();
    }
}
