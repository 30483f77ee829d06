/*
 * Kills a process in the middle of saving and checks that whole and recent data is left. The test
 * starts this same assembly as a second process with a folder in its environment; there
 * SaveWithoutPause saves rising numbers and prints them. The test kills it, opens the folder
 * itself and compares the stores with the last number printed. Six players do this side by side in
 * folders of their own, with five kills each.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using GameEngine.SharedData;

namespace Vantrel.Tests.Engine;

public class KilledSaveTests
{
    private const string SaverFolder = "VANTREL_SAVER_FOLDER";
    private const int Counter = 1;
    private const int Bulk = 2;

    /// <summary>With a folder in its environment, this program does nothing but save until it is killed.</summary>
    [ModuleInitializer]
    internal static void SaveWithoutPause()
    {
        // An ordinary test run has no such variable and goes straight on.
        if (Environment.GetEnvironmentVariable(SaverFolder) is not { } folder)
            return;
        using var game = Open(folder);
        // Counting goes on from the last save, so the numbers keep rising from one kill to the
        // next.
        for (int i = Read(Stores[0]) + 1; ; i++)
        {
            foreach (var store in Stores)
            {
                store.Set(Counter, i);
                // The block repeats the low byte of the number (300 gives 44), so a half-written
                // save shows as mixed bytes or as a block that does not fit the counter.
                store.Set(Bulk, Enumerable.Repeat((byte)i, 50_000).ToArray());
                store.Flush();
            }
            // Printed after both stores are flushed; the check on the reported number relies on
            // this order.
            Console.WriteLine(i);
        }
    }

    [Fact]
    public void AKilledGameLeavesAWholeAndRecentSave() =>
        Parallel.For(
            0,
            6,
            player =>
            {
                var folder = Directory.CreateTempSubdirectory("saves").FullName;
                var random = new Random(player);
                for (int kill = 0; kill < 5; kill++)
                {
                    int reported = SaveUntilKilled(folder, random);
                    using var game = Open(folder);
                    // A store may be one ahead of the report, if the kill fell between its flush
                    // and the printed line, but must not be behind it.
                    foreach (var store in Stores)
                        Assert.InRange(Read(store), reported, reported + 1);
                }
                Directory.Delete(folder, true);
            }
        );

    private static SharedData[] Stores
    {
        get
        {
            var stores = ServiceLocator.Require<SharedDataManager>();
            return [stores.SaveData, stores.ConstSaveData];
        }
    }

    private static TestGame Open(string folder)
    {
        // Real files are used, since the data has to outlive the process that wrote it.
        var game = new TestGame(
            new Platform
            {
                Files = new DiskFiles(),
                DataPath = folder,
                ExternalStoragePath = folder,
            }
        );
        ServiceLocator.RegisterService(new SharedDataManager());
        return game;
    }

    private static int Read(SharedData store)
    {
        int count = store.Get(Counter, 0);
        // Here -1 means that no byte differs from the counter. In a new folder the block is null,
        // which makes an empty span and passes with a count of 0.
        Assert.Equal(-1, store.Get<byte[]?>(Bulk, null).AsSpan().IndexOfAnyExcept((byte)count));
        return count;
    }

    /// <summary>The number of the last save that the other process reported.</summary>
    private static int SaveUntilKilled(string folder, Random random)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(KilledSaveTests).Assembly.Location])
        {
            RedirectStandardOutput = true,
            Environment = { [SaverFolder] = folder },
        };
        using var saver = Process.Start(start)!;
        // Waiting for the first line makes sure that a save is complete before the kill.
        int reported = int.Parse(saver.StandardOutput.ReadLine()!);
        Thread.Sleep(random.Next(20));
        saver.Kill();
        // Lines printed before the kill may still be in the pipe, and the last of them is the one
        // that counts.
        while (saver.StandardOutput.ReadLine() is { } line)
            reported = int.Parse(line);
        saver.WaitForExit();
        return reported;
    }
}
