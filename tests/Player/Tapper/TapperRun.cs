using System.Reflection;
using Vantrel.Records;
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>Lets a tapper loose on every core, and tells what they found and what they never reached.</summary>
internal sealed class TapperRun(TextWriter output)
{
    private readonly Lock mLock = new();
    private readonly HashSet<string> mSymbols = [];
    private readonly HashSet<string> mCalls = [];
    private int mTaps;
    private int mFaults;
    private TimeSpan mPlayed;

    /// <summary>Returns the number of faults.</summary>
    public int Play(TapperOptions options)
    {
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(options.Rounds.ToList(), cores, PlayRound);
        var spent = Environment.CpuUsage.TotalTime;
        output.WriteLine($"{mPlayed.TotalSeconds:F0} seconds of game time in {spent.TotalSeconds:F1} of processor time");
        string symbols = Tally("shown", AllSymbols(), mSymbols),
            calls = Tally("made", AllCalls(), mCalls);
        output.WriteLine($"{mTaps} taps, {mFaults} faults, {symbols} symbols shown, {calls} calls made");
        return mFaults;
    }

    /// <summary>Those that the game asks for by name begin with mc. Movies are never on the stage, only their pictures.</summary>
    private static IEnumerable<string> AllSymbols()
    {
        var library = new ClipLibrary(Platform.ReadClipFile, new Log(_ => { }));
        return from name in ClipFiles.Installed.Names
            where !name.Contains("Gallery") && name != "Movies"
            from line in library.Load(name)!.Symbols
            where line.Words[1].StartsWith("mc", StringComparison.Ordinal)
            select $"{name}.swf:{line.Words[1]}";
    }

    private static IEnumerable<string> AllCalls() =>
        typeof(Calls).GetFields().Select(field => field.GetValue(null)).OfType<ApiCall>().Select(call => call.Path);

    private static void Walk(MethodInfo walk, Action<Player> afterwards)
    {
        object? owner = Activator.CreateInstance(walk.DeclaringType!);
        Player.AfterWalk = afterwards;
        try
        {
            using (owner as IDisposable)
                walk.CreateDelegate<Action>(owner)();
        }
        finally
        {
            Player.AfterWalk = null;
        }
    }

    private void PlayRound(TapperOptions round)
    {
        try
        {
            if (round.After != null)
            {
                Walk(round.After, player => Tap(player, round));
                return;
            }
            using var player = Player.AtFirstSplash(round.Beginning, round.Seed);
            Tap(player, round);
        }
        catch (Exception error)
        {
            Interlocked.Increment(ref mFaults);
            string report = error is WalkFailure ? $"{error.Message}\n{error.InnerException}".TrimEnd() : $"{error}";
            lock (mLock)
                output.WriteLine($"Seed {round.Seed}: {report}\nAgain with: {round.Command}\n");
        }
    }

    private void Tap(Player player, TapperOptions round)
    {
        var before = player.Played;
        var tapper = new Tapper(player, round.Seed);
        try
        {
            tapper.Play(round.Taps);
        }
        finally
        {
            lock (mLock)
            {
                mTaps += tapper.Taps;
                mPlayed += player.Played - before;
                mSymbols.UnionWith(tapper.Symbols);
                mCalls.UnionWith(player.Calls);
            }
        }
    }

    private string Tally(string verb, IEnumerable<string> wanted, HashSet<string> reached)
    {
        string[] all = [.. wanted.Distinct().Order(StringComparer.Ordinal)],
            never = [.. all.Except(reached)];
        if (never.Length > 0)
            output.WriteLine($"Never {verb}: {string.Join(' ', never)}");
        return $"{all.Length - never.Length} of {all.Length}";
    }
}
