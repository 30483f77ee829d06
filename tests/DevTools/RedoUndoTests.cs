/*
 * Checks that an undo history runs its commands backwards and forwards in order, and drops the
 * undone ones when a new one is stacked.
 */
using Vantrel.DevTools;

namespace Vantrel.Tests.DevTools;

public sealed class RedoUndoTests
{
    [Fact]
    public void ChangesGoBackAndForthUntilANewOneIsMade()
    {
        string done = "";
        var history = new AdventureRedoUndoManager { OnChanged = () => done += "." };
        history.Undo();
        history.StackCommand(new(() => done += "A", () => done += "a"));
        history.StackCommand(new(() => done += "B", () => done += "b"));
        history.Undo();
        history.Undo();
        history.Redo();
        history.StackCommand(new(() => done += "C", () => done += "c"));
        history.Redo();
        // Stacking adds only a dot, as it does not run the command. The undos add "b." and "a.",
        // the redo "A.". Stacking C drops the undone B, so the last Redo does nothing.
        Assert.Equal(("..b.a.A..", true, false), (done, history.CanUndo, history.CanRedo));
        history.Clear();
        Assert.False(history.CanUndo);
    }
}
