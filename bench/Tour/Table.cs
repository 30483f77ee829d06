using System.Diagnostics;
using Vantrel.Bench.Window;
using Vantrel.Download;
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;

namespace Vantrel.Bench.Tour;

/// <summary>
/// The table of the whole game, in Markdown: a veteran comes back and opens each screen for the first time since the start.
/// </summary>
internal static class Table
{
    /// <summary>Plays his first day here, and measures in a new process in which nothing has run yet.</summary>
    public static int Run()
    {
        var folder = Directory.CreateTempSubdirectory("vantrel-bench-");
        try
        {
            PlayFirstDay(folder);
            using var process = Process.Start(
                Environment.ProcessPath!,
                [typeof(Table).Assembly.Location, "table", folder.FullName, $"{Stopwatch.GetTimestamp()}"]
            );
            process.WaitForExit();
            return process.ExitCode;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    public static bool Print(string folder, long started)
    {
        using var game = new ShownGame(new DirectoryInfo(folder), beginning: null);
        var visitor = new Visitor(game);
        Console.WriteLine(Row.Head);
        visitor.Starts(started);
        foreach (var stretch in Route.Stretches)
            visitor.Walks(stretch);
        int misses = visitor.Rows.Count(row => !row.MeetsGoals);
        Console.WriteLine();
        Console.WriteLine(
            $"{misses} of {visitor.Rows.Count} rows miss a goal, on {Environment.ProcessorCount} processors. "
                + $"The program held {Process.GetCurrentProcess().PeakWorkingSet64 >> 20} MB at most."
        );
        return misses == 0;
    }

    private static void PlayFirstDay(DirectoryInfo folder)
    {
        using var game = new ShownGame(folder, "--veteran");
        game.PlayToTitle();
        var downloader = AssetBundleDownloader.Instance!;
        downloader.StartDownloadAllAssetBundles();
        game.PlayUntil(() => !downloader.IsRunning);
        game.Visit("MenuMain");
        game.Serve(account =>
        {
            account.Get<Tidings>().MarkAsTold();
            account.Get<Player>().Seen = Enum.GetValues<Guide>().Aggregate((all, guide) => all | guide);
            account.Club!.Master.Position = ClubPositionType.MEMBER;
            Seat.Of(account).Member.Position = ClubPositionType.MASTER;
            // So no draw brings a doll with her story.
            account.Grant([.. account.World.All<Doll>().Select(doll => Item.Doll(doll.Id))]);
        });
    }
}
