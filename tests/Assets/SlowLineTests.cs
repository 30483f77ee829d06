/*
 * Runs a BundleTransfer and a FileTransfer against a server in memory and decides between them by
 * the length of a silence. The body of each answer is a Trickle, which calls a wait action before
 * every read, and this action is where a test lets time go by. For the bundle it drains the
 * Sandglass, for the file it reports the pause to WatchForStall. No real time passes, so the
 * limits can be tested to the second.
 */
using System.Net;
using Vantrel.Download;

namespace Vantrel.Tests.Assets;

/// <summary>A download may take as long as it likes. Only silence ends it.</summary>
public sealed class SlowLineTests
{
    private const string Address = "https://test/file";

    private static readonly byte[] sFile = BundlePacker.Archive("file", [1, 2, 3]);

    /// <summary>
    /// A pause of 29 leaves one second on the timer, while 30 brings it to exactly zero, which
    /// already counts as run out.
    /// </summary>
    [Theory]
    [InlineData(29, false)]
    [InlineData(30, true)]
    public void ABundleIsGivenUpAfterHalfAMinuteWithoutAByte(int pause, bool isGivenUp)
    {
        var time = new Sandglass();
        using var game = new TestGame(new Platform { Time = time, Network = Line(() => time.Pass(pause)) });
        var transfer = new BundleTransfer("file", Address);
        // The server's tasks are complete when they are returned, so the transfer is through by
        // the time its constructor ends and no step is needed.
        Assert.Equal((true, isGivenUp), (transfer.IsDone, transfer.IsNetworkError));
        Assert.Equal(isGivenUp, transfer.Bundle == null);
    }

    [Theory]
    [InlineData(59, FileTransfer.Outcome.Done)]
    [InlineData(60, FileTransfer.Outcome.NotReceived)]
    public async Task AFileIsGivenUpAfterAsLongASilenceAsIsAllowed(int pause, FileTransfer.Outcome outcome)
    {
        // The wait action needs the transfer, which is made only after the line. That works
        // because nothing is read before Run.
        FileTransfer? transfer = null;
        using var line = Line(() => transfer!.WatchForStall(pause, 60));
        transfer = new FileTransfer(Address, OpenFile);
        Assert.Equal(outcome, await transfer.Run(line.Http));
    }

    private static FileStreamDownloadHandler OpenFile()
    {
        var handler = new FileStreamDownloadHandler(new MemoryFiles(), "/file");
        handler.ReceiveContentLength(sFile.Length);
        return handler;
    }

    private static Network Line(Action wait) => new(new Uri(Address), () => new Server(wait));

    private sealed class Server(Action wait) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            Task.FromResult(new HttpResponseMessage { Content = new StreamContent(new Trickle(wait)) });
    }

    /// <summary>Lets the reader wait for every few bytes.</summary>
    private sealed class Trickle(Action wait) : MemoryStream(sFile)
    {
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancel = default)
        {
            // The wait comes before the look at the token, so a timer that runs out during this
            // pause ends this very read.
            wait();
            cancel.ThrowIfCancellationRequested();
            // At most 50 bytes go out at a time, so a longer body has a pause before each piece.
            return base.ReadAsync(buffer[..Math.Min(buffer.Length, 50)], cancel);
        }
    }

    /// <summary>Has one timer, which runs out only as a test says so.</summary>
    private sealed class Sandglass : TimeProvider, ITimer
    {
        private Action mRunOut = () => { };
        private TimeSpan mLeft;

        /// <summary>
        /// Only the latest timer is kept, and its period is ignored. A second call would replace
        /// the first timer's callback and time.
        /// </summary>
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            mRunOut = () => callback(state);
            mLeft = dueTime;
            return this;
        }

        /// <summary>
        /// Setting the time anew is what makes a pause count from the last change and not from the
        /// start.
        /// </summary>
        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            mLeft = dueTime;
            return true;
        }

        public void Pass(int seconds)
        {
            mLeft -= TimeSpan.FromSeconds(seconds);
            if (mLeft <= TimeSpan.Zero)
                mRunOut();
        }

        public void Dispose() { }

        public ValueTask DisposeAsync() => default;
    }
}
