using Vantrel.Engine;
using Vantrel.Runtime.Device;

namespace Vantrel.Bench.Window;

/// <summary>What the game still holds after a round of play, to be compared with that of other rounds.</summary>
internal readonly record struct Leftovers(long Megabytes, int Textures, int Listeners)
{
    public static Leftovers After(string round)
    {
        var left = new Leftovers(
            GC.GetTotalMemory(forceFullCollection: true) >> 20,
            ((WindowGraphics)App.Graphics).TextureCount,
            GameManager.Instance._EventSystem.ListenerCount
        );
        Console.WriteLine(
            $"after {round}: {left.Megabytes} MB of objects, {left.Textures} textures, {left.Listeners} listeners, "
                + $"{Environment.WorkingSet >> 20} MB in all"
        );
        return left;
    }
}
