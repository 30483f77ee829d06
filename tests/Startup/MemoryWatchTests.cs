/*
 * Checks that MemoryWatch reports a shortage at the first look that finds it, and again only after
 * a look that found room.
 */
using Vantrel.Desktop;

namespace Vantrel.Tests.Startup;

public class MemoryWatchTests
{
    [Fact]
    public void AShortageIsToldOnceUntilThereWasRoomAgain()
    {
        bool isShort = false;
        int told = 0;
        using var watch = new MemoryWatch(() => isShort, () => told++, Timeout.InfiniteTimeSpan);
        foreach (var (now, times) in new[] { (false, 0), (true, 1), (true, 1), (false, 1), (true, 2) })
        {
            isShort = now;
            watch.Look();
            Assert.Equal(times, told);
        }
    }
}
