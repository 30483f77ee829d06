using System.Diagnostics;
using Vantrel.Bench.Window;
using Vantrel.Download;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Bench.Tour;

/// <summary>
/// The table of the whole game, in Markdown: a new player finds his way in, and a veteran comes back and opens each screen
/// for the first time since the start.
/// </summary>
internal static class Table
{
    private const string Newcomer = "Newcomer";

    /// <param name="stretches">The only ones to measure, by name; all if there are none.</param>
    public static int Run(string[] stretches)
    {
        string[] all = [Newcomer, .. Route.Stretches.Select(stretch => stretch.Method.Name)];
        if (stretches.Except(all).Any())
        {
            Console.Error.WriteLine($"The table has these stretches: {string.Join(' ', all)}");
            return 1;
        }
        if (stretches is [])
            stretches = all;
        // What the games log would stand between the rows.
        var errors = Console.Error;
        var log = new StringWriter();
        Console.SetError(log);
        Console.WriteLine(Row.Head);
        int misses = stretches.Contains(Newcomer) ? Measure(Newcomer, _ => { }) : 0;
        string[] ofVeteran = [.. stretches.Except([Newcomer])];
        if (ofVeteran.Length > 0)
            misses += Measure("veteran", PlayFirstDay, ofVeteran);
        Console.WriteLine($"\n{misses} rows miss a goal, on {Environment.ProcessorCount} processors.");
        errors.Write(log);
        return misses == 0 ? 0 : 1;
    }

    /// <summary>Prints the rows of one of them, and returns how many miss a goal.</summary>
    public static int Print(string who, string folder, long started, string[] stretches)
    {
        using var game = new ShownGame(new DirectoryInfo(folder), beginning: null);
        var visitor = new Visitor(game);
        if (who == Newcomer)
            visitor.Walks(Tour.Newcomer.Walks);
        else
        {
            visitor.Starts(started);
            // The first stretch is the way home.
            if (!stretches.Contains(Route.Stretches[0].Method.Name))
                game.Visit("MenuMain");
            foreach (var stretch in Route.Stretches.Where(stretch => stretches.Contains(stretch.Method.Name)))
                visitor.Walks(stretch);
        }
        return visitor.Rows.Count(row => !row.MeetsGoals);
    }

    /// <summary>In a new process, in which nothing has run yet.</summary>
    private static int Measure(string who, Action<DirectoryInfo> prepare, params string[] stretches)
    {
        var folder = Directory.CreateTempSubdirectory("vantrel-bench-");
        try
        {
            prepare(folder);
            string[] arguments =
            [
                typeof(Table).Assembly.Location,
                "table-of",
                who,
                folder.FullName,
                $"{Stopwatch.GetTimestamp()}",
                .. stretches,
            ];
            using var process = Process.Start(
                new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardError = true }
            )!;
            Console.Error.Write(process.StandardError.ReadToEnd());
            process.WaitForExit();
            return process.ExitCode;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static void PlayFirstDay(DirectoryInfo folder)
    {
        using var game = new ShownGame(folder, "--veteran");
        game.PlayToTitle();
        var downloader = AssetBundleDownloader.Instance;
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
