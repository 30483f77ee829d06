/*
 * Plays the rounds of a tapper run in parallel and writes a report that ends with the totals. Play
 * hands the rounds to PlayRound, which starts a player directly or has Walk bring him to the end
 * of a walk; Tap then plays and adds up. Taps and time change under mLock, which also keeps each
 * report in one piece, and faults through Interlocked. Play reads the totals without a lock
 * because Parallel.ForEach returns only when the rounds are over.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Vantrel.Tests;

/// <summary>Lets a tapper loose on every core, and tells what they found.</summary>
internal sealed class TapperRun(TextWriter output)
{
    private readonly Lock mLock = new();
    private int mTaps;
    private int mFaults;
    private TimeSpan mPlayed;

    /// <summary>Returns the number of faults.</summary>
    public int Play(TapperOptions options)
    {
        // Without buffering the rounds are handed out one at a time, so no worker holds some back
        // while another is idle.
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(options.Rounds, EnumerablePartitionerOptions.NoBuffering), cores, PlayRound);
        var spent = Environment.CpuUsage.TotalTime;
        output.WriteLine($"{mPlayed.TotalSeconds:F0} seconds of game time in {spent.TotalSeconds:F1} of processor time");
        output.WriteLine($"{mTaps} taps, {mFaults} faults");
        return mFaults;
    }

    private static void Walk(MethodInfo walk, Action<Player> afterwards)
    {
        object? owner = Activator.CreateInstance(walk.DeclaringType!);
        Player.AfterWalk = afterwards;
        try
        {
            // A delegate lets the walk's exception through as it is. MethodInfo.Invoke would wrap
            // it, and PlayRound would not recognise a WalkFailure.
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
            // The first exception ends the round, so a round adds at most one fault.
            Interlocked.Increment(ref mFaults);
            string report = error is WalkFailure ? $"{error.Message}\n{error.InnerException}".TrimEnd() : $"{error}";
            lock (mLock)
                output.WriteLine($"Seed {round.Seed}: {report}\nAgain with: {round.Command}\n");
        }
    }

    private void Tap(Player player, TapperOptions round)
    {
        // After a walk the player has already played for a while, and only what the tapper adds is
        // to count.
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
                var scenes = tapper
                    .Curiosity.TapsByScene.OrderByDescending(scene => scene.Value)
                    .Select(scene => $"{scene.Key} {scene.Value}");
                output.WriteLine(
                    $"Seed {round.Seed} as {player.Server.Beginning}, {tapper.Taps} taps: {string.Join(", ", scenes)}"
                );
            }
        }
    }
}
