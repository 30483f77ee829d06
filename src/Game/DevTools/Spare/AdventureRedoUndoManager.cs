namespace Vantrel.DevTools;

/// <summary>A change to a story that can be taken back and made again.</summary>
public sealed record AdventureRedoUndoCommand(Action redoAction, Action undoAction);

/// <summary>The history of changes for a tool that edits stories.</summary>
public sealed class AdventureRedoUndoManager
{
    private readonly Stack<AdventureRedoUndoCommand> mUndoStack = [];
    private readonly Stack<AdventureRedoUndoCommand> mRedoStack = [];

    /// <summary>After every change of the history but <see cref="Clear"/>.</summary>
    public Action? OnChanged { get; set; }

    public bool CanUndo => mUndoStack.Count > 0;
    public bool CanRedo => mRedoStack.Count > 0;

    /// <summary>Notes a change that the caller has made already.</summary>
    public void StackCommand(AdventureRedoUndoCommand command)
    {
        mUndoStack.Push(command);
        mRedoStack.Clear();
        OnChanged?.Invoke();
    }

    public void Undo() => Move(mUndoStack, mRedoStack, command => command.undoAction());

    public void Redo() => Move(mRedoStack, mUndoStack, command => command.redoAction());

    public void Clear()
    {
        mUndoStack.Clear();
        mRedoStack.Clear();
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
