using System.Runtime.CompilerServices;

namespace Vantrel.Tests.Engine;

/// <summary>Whoever still knows a scene that was left keeps all of its figures and pictures in memory.</summary>
public class LeftSceneWalks
{
    private const int Taps = 600;

    [Fact]
    public void NobodyRemembersAScene()
    {
        using var player = Player.Start("veteran");
        var tapper = new Tapper(player, seed: 1, restarts: false);
        List<(string Name, WeakReference Manager)> scenes = [];
        while (tapper.Taps < Taps)
        {
            tapper.Play(tapper.Taps + 1);
            Note(scenes);
        }
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.Equal([scenes[^1].Name], scenes.Where(scene => scene.Manager.IsAlive).Select(scene => scene.Name));
    }

    // In a method of its own, since the caller's frame would keep what it has touched.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void Note(List<(string, WeakReference Manager)> scenes)
    {
        if (VantrelSceneManager.CurrentScene is { } now && (scenes.Count == 0 || scenes[^1].Manager.Target != now))
            scenes.Add((now.GetType().Name, new WeakReference(now)));
    }
}
