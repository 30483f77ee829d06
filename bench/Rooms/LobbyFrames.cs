/*
 * Changes rooms twenty times in a shown game, going back and forth between two of them, and
 * returns whether the slowest change and the growth in memory stay within their limits. Measure
 * asks the current lobby's window for a room, waits for another lobby service to take over, and
 * lets Settle wait for the avatar before it counts memory.
 */
using System.Diagnostics;
using Vantrel.Engine;
using Vantrel.Lobby;
using Vantrel.Rooms;

namespace Vantrel.Bench.Window;

/// <summary>How long a change of rooms in the park takes, and what twenty of them leave behind.</summary>
internal static class LobbyFrames
{
    private const int Changes = 20;
    private const int WarmingChanges = 4;
    private const int MostGrowthInMegabytes = 4;

    private static readonly TimeSpan sGoal = TimeSpan.FromSeconds(2);
    private static readonly int[] sRooms = [11, 23];

    private static LobbyService? Lobby => ServiceLocator.Get<LobbyService>();

    public static bool Measure()
    {
        using var game = new ShownGame();
        game.PlayToTitle();
        game.Visit("MenuMain");
        FreeRunUtility.RequestGetLoginInfo(FreeRunInformationData.ConnectionType.Lobby);
        Settle(game);

        var times = new List<(TimeSpan Took, TimeSpan Worked)>();
        var held = new List<(long Megabytes, int Cached)>();
        var worked = TimeSpan.Zero;
        // Adds up the frames' own work; the sum is set back to zero before each change, so what
        // Settle spends does not reach the next figure.
        game.FrameShown += frame => worked += frame.Worked;
        for (int change = 0; change < Changes; change++)
        {
            // Kept to tell the lobbies apart: the old one may still be free right after the
            // request, and without the comparison the wait could end before the change has begun.
            var before = ServiceLocator.Require<LobbyService>();
            var clock = Stopwatch.StartNew();
            worked = TimeSpan.Zero;
            before.GuiManager.RoomWindow.RequestGotoRoom(sRooms[change % sRooms.Length]);
            game.PlayUntil(() =>
                Lobby is { IsFree: true } next && next != before && !ServiceLocator.Require<LoadingManager>().IsLoading
            );
            // Taken before Settle, so the time ends with the new lobby free and loading over, not
            // with the avatar at work.
            times.Add((clock.Elapsed, worked));
            Settle(game);
            held.Add(
                (GC.GetTotalMemory(forceFullCollection: true) >> 20, GameEngine.Resource.ResourceManager.Instance.CachedNumber)
            );
        }

        // Of twenty sorted times this is the eleventh, the upper of the two in the middle.
        var median = times.OrderBy(time => time.Took).ElementAt(Changes / 2);
        var longest = times.Max(time => time.Took);
        Console.WriteLine(
            $"a change takes {Seconds(median.Took)} ({Seconds(median.Worked)} of the game's thread), at most {Seconds(longest)}"
        );
        Console.WriteLine(
            $"megabytes and cached things: {held[WarmingChanges - 1]} after {WarmingChanges} changes, {held[^1]} after {Changes}"
        );
        // Compares the fourth count with the twentieth. The median and the cached things are
        // printed but decide nothing.
        return longest <= sGoal && held[^1].Megabytes - held[WarmingChanges - 1].Megabytes <= MostGrowthInMegabytes;
    }

    private static string Seconds(TimeSpan time) => FormattableString.Invariant($"{time.TotalSeconds:0.00} s");

    /// <summary>
    /// A null anywhere along the pattern just fails to match, so the wait goes on until the
    /// service, the manager and the avatar are all there.
    /// </summary>
    private static void Settle(ShownGame game) =>
        game.PlayUntil(() =>
            Lobby
                is {
                    IsFree: true,
                    FreeRunService.AvatarManager: { IsFinishLoading: true, LocalAvatar.StateManager.IsAtWork: true }
                }
        );
}
