/*
 * Checks in which order ActionCommandManager starts, skips, ends and destroys its commands. Queue
 * adds a Probe, which writes a note at each of these moments, and Run updates the manager frame by
 * frame and joins the notes, with a bar between frames. One string thus shows both what happened
 * and in which frame.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Tests.Battle;

public class QueueTests
{
    private readonly ActionCommandManager mQueue = new();
    private readonly List<string> mNotes = [];

    [Fact]
    public void AListRunsItsCommandsInTurnAndListsRunSideBySide()
    {
        Queue("a", frames: 2);
        Queue("b", frames: 1);
        Queue("c", frames: 1, list: 7);
        // The first update notes nothing, hence the leading bar. In the fourth, "a" has used up
        // its two frames, and "b" enters in the same update in which "a" is destroyed.
        Assert.Equal("| enter a, enter c | exit c, destroy c | exit a, destroy a, enter b | exit b, destroy b", Run(5));
        Assert.True(mQueue.IsCommandListEmpty);
    }

    /// <summary>
    /// The wish to skip holds only while the command that brought it is the latest. Once "c" is
    /// queued without it, "a" runs on and the update notes nothing.
    /// </summary>
    [Theory]
    [InlineData(false, "skip a, exit a, destroy a, enter b")]
    [InlineData(true, "")]
    public void ACommandMayCutTheRunningOneShortUnlessALaterOneTakesThatBack(bool isTakenBack, string expected)
    {
        Queue("a", frames: 99);
        Run(2);
        Queue("b", frames: 99, skips: true);
        if (isTakenBack)
            Queue("c", frames: 1);
        Assert.Equal(expected, Run(1));
    }

    /// <summary>
    /// The notes are read without another update, so all three ways take effect at once. Clearing
    /// still lets "b" enter and skips it, although it was stopped while waiting. The other two
    /// destroy it without its ever entering.
    /// </summary>
    [Theory]
    [InlineData("clear", "exit a, destroy a, enter b, skip b, exit b, destroy b")]
    [InlineData("force", "exit a, destroy a, destroy b")]
    [InlineData("stop", "exit a, destroy a, destroy b")]
    public void ClearingPassesThroughWhatWaitsAndStoppingDropsIt(string how, string expected)
    {
        using var game = new TestGame();
        var running = Queue("a", frames: 99);
        var waiting = Queue("b", frames: 99);
        Run(2);
        mQueue.StopCommand(waiting);
        if (how == "clear")
            mQueue.ClearCommand();
        else if (how == "force")
            mQueue.ForceClearCommand();
        else
            mQueue.StopCommand(running);
        Assert.Equal(expected, string.Join(", ", mNotes));
        Assert.True(mQueue.IsCommandListEmpty);
    }

    [Fact]
    public void ACommandMayOpenAListWhileTheQueueRuns()
    {
        // List 7 does not exist until "a" ends, in the middle of an update. Its command enters in
        // the fourth update and is done in the fifth, the last one run.
        Queue("a", frames: 1).OnExitExecuteCallback += _ => Queue("b", frames: 1, list: 7);
        Assert.EndsWith("enter b | exit b, destroy b", Run(5));
    }

    private Command Queue(string name, int frames, int list = 0, bool skips = false) =>
        mQueue.GenerateCommand(list, new Noted(new Probe(name, frames, mNotes)), skips);

    /// <summary>
    /// The notes are cleared after each update, so each section holds one frame only. A frame
    /// without notes leaves an empty section, and Trim removes the blanks this causes at the ends.
    /// </summary>
    private string Run(int frames) =>
        string.Join(
                " | ",
                Enumerable
                    .Range(0, frames)
                    .Select(_ =>
                    {
                        mQueue.Update();
                        string notes = string.Join(", ", mNotes);
                        mNotes.Clear();
                        return notes;
                    })
            )
            .Trim();

    /// <summary>
    /// Hands the queue a command that exists already, so that the test decides its name and length.
    /// </summary>
    private sealed class Noted(Command command) : Command.InitialDataBase
    {
        public override Command Create() => command;
    }

    private sealed class Probe(string name, int frames, List<string> notes) : Command
    {
        protected override void OnEnterExecute() => notes.Add($"enter {name}");

        /// <summary>
        /// The constructor's parameter serves as the counter. With 1 the command is done at its
        /// first update, and 99 outlasts every run in these tests.
        /// </summary>
        protected override bool OnUpdateExcute() => --frames <= 0;

        protected override void OnSkip() => notes.Add($"skip {name}");

        protected override void OnExitExecute() => notes.Add($"exit {name}");

        protected override void OnDestroyCommand() => notes.Add($"destroy {name}");
    }
}
