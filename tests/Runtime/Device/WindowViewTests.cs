/*
 * Tries window sizes from 300 to 4999, since a rounding error may show at a few of them: wide
 * windows must be filled in height, high ones in width.
 */
using Vantrel.Runtime.Device;

namespace Vantrel.Tests;

public class WindowViewTests
{
    [Fact]
    public void TheGameReachesFromEdgeToEdgeOfAWindowOfAnySize()
    {
        using var game = new TestGame();
        for (int size = 300; size < 5000; size++)
        {
            Assert.Equal(size, WindowView.Of(App.Screen, (size * 2, size)).Height);
            Assert.Equal(size, WindowView.Of(App.Screen, (size, size * 3)).Width);
        }
    }
}
