/*
 * Checks what is done first when the threads that Aside uses are all busy. Crowd takes them with
 * jobs that block, so whatever a test queues after that waits until LetOneGo or Dispose frees a
 * thread.
 */
using System.Collections.Concurrent;
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests.Runtime;

public sealed class AsideTests
{
    [Fact]
    public void ArtworkIsPaintedBeforeModelsThatHaveWaitedLonger()
    {
        using var game = new TestGame();
        var atlas = new Atlas();
        atlas.Draw(8, 8, _ => { });
        atlas.Finish(waits: true);
        var made = new BlockingCollection<string>();
        using var crowd = new Crowd();
        _ = Aside.Run(() => made.TryAdd("model"));
        atlas.Draw(8, 8, _ => made.Add("artwork"));
        atlas.Finish(waits: false);
        // A single freed thread runs the queued jobs one after another, so the first entry in made
        // tells which was chosen first.
        crowd.LetOneGo();
        Assert.Equal("artwork", made.Take(TestContext.Current.CancellationToken));
    }

    [Fact]
    public void AModelThatIsNeededNowDoesNotWaitForItsTurn()
    {
        using var game = new TestGame();
        var library = new ContentLibrary();
        library.Add(ContentPack.Parse("test.json", """{"Figure": {"it": {"shapes": [{"t": "Ball", "size": [1, 1, 1]}]}}}"""));
        using var crowd = new Crowd();
        library.BeginModelsOf(["it"]);
        Assert.NotNull(library.Find<Mesh>("it"));
        // No member has left, so the mesh did not have to wait for a thread that became free after
        // five seconds.
        Assert.True(crowd.IsThere);
    }

    /// <summary>Keeps all threads busy, though not for ever.</summary>
    private sealed class Crowd : IDisposable
    {
        private readonly SemaphoreSlim mExit = new(0);
        private readonly Task<bool>[] mMembers;

        public Crowd()
        {
            // Relies on Aside running as many jobs at once as there are processors.
            var entry = new CountdownEvent(Environment.ProcessorCount);
            mMembers =
            [
                .. Enumerable
                    .Range(0, entry.InitialCount)
                    .Select(_ =>
                        Aside.Run(() =>
                        {
                            entry.Signal();
                            return mExit.Wait(TimeSpan.FromSeconds(5));
                        })
                    ),
            ];
            // Goes on only when each member holds a thread; otherwise a test's own job could slip
            // in before them.
            entry.Wait();
        }

        public bool IsThere => !mMembers.Any(member => member.IsCompleted);

        public void LetOneGo() => mExit.Release();

        public void Dispose() => mExit.Release(mMembers.Length);
    }
}
