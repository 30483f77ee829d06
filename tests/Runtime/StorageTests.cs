/*
 * Checks that saved data outlives restarts, slow or failing disks and damaged files. The first
 * tests go through App.Preferences, which belongs to the running TestGame: one game is disposed,
 * which saves, and the next one on the same Platform reads. The later ones use SafeFile directly
 * on MemoryFiles. Its Before hook runs ahead of a file access with the kind of access and the
 * path, so a test can delay or refuse a chosen step.
 */
namespace Vantrel.Tests.Runtime;

public class StorageTests
{
    [Fact]
    public void PreferencesSurviveARestart()
    {
        var platform = new Platform();
        using (new TestGame(platform))
        {
            App.Preferences.SetInt("a", 3);
            // JSON has no number for infinity, so this value needs a form of its own in the file.
            App.Preferences.SetFloat("b", float.PositiveInfinity);
            App.Preferences.SetString("c", "ドール");
        }
        using (new TestGame(platform))
        {
            Assert.Equal(3, App.Preferences.GetInt("a"));
            Assert.Equal(float.PositiveInfinity, App.Preferences.GetFloat("b"));
            Assert.Equal("ドール", App.Preferences.GetString("c"));
            // The name exists but holds a text, so asking for a number gives the fallback.
            Assert.Equal(9, App.Preferences.GetInt("c", 9));
        }
    }

    private sealed class BadLoser : Component
    {
        protected override void OnQuit() => throw new InvalidOperationException();
    }

    [Fact]
    public void PreferencesAreSavedEvenWhenTheGameEndsBadly()
    {
        var platform = new Platform();
        var game = new TestGame(platform);
        new SceneObject().Add<BadLoser>();
        App.Preferences.SetInt("a", 3);
        // The exception still reaches the caller, but only after the preferences have been
        // written.
        Assert.Throws<InvalidOperationException>(game.Dispose);
        using (new TestGame(platform))
            Assert.Equal(3, App.Preferences.GetInt("a"));
    }

    [Fact]
    public void ASlowDiskHoldsUpNoFrameAndLosesNoSave()
    {
        var files = new MemoryFiles();
        var platform = new Platform { Files = files };
        using var disk = new ManualResetEventSlim();
        using (new TestGame(platform))
        {
            // The time limit lets a flush that waits for the disk fail the check below instead of
            // hanging the test.
            files.Before = (_, _) => disk.Wait(TimeSpan.FromSeconds(10));
            foreach (int i in (int[])[1, 2])
            {
                App.Preferences.SetInt("a", i);
                App.Preferences.FlushAside();
            }
            // Both flushes have returned while the disk still waits, so nothing is written yet.
            // Disposing the game must then wait for the writes and leave the newer value, 2.
            Assert.Empty(files.List("/data"));
            disk.Set();
        }
        using (new TestGame(platform))
            Assert.Equal(2, App.Preferences.GetInt("a"));
    }

    [Fact]
    public void WhatADiskRefusedWhileTheGameWentOnIsSavedAtItsEnd()
    {
        var files = new MemoryFiles();
        var platform = new Platform { Files = files };
        using var disk = new ManualResetEventSlim();
        var game = new TestGame(platform);
        // The hook replaces itself before it throws, so just one access fails and the save made by
        // Dispose can succeed.
        files.Before = (_, _) =>
        {
            disk.Wait(TimeSpan.FromSeconds(10));
            files.Before = (_, _) => { };
            throw new IOException("The disk is full.");
        };
        App.Preferences.SetInt("a", 1);
        App.Preferences.FlushAside();
        disk.Set();
        game.Dispose();
        using (new TestGame(platform))
            Assert.Equal(1, App.Preferences.GetInt("a"));
    }

    /// <summary>
    /// Only the first text is broken JSON. The others parse, but have null where a table or a text
    /// belongs, and must count as damaged too.
    /// </summary>
    [Theory]
    [InlineData("{")]
    [InlineData("null")]
    [InlineData("""{"Ints":null}""")]
    [InlineData("""{"Texts":{"b":null}}""")]
    public void DamagedPreferencesFallBackToTheOnesBeforeOrAreLaidAside(string damage)
    {
        var files = new MemoryFiles();
        var log = new List<string>();
        var platform = new Platform { Files = files, LogOutput = log.Add };
        // Two saves leave 2 in the file and 1 in its predecessor, so reading 1 below proves the
        // fallback.
        for (int i = 1; i <= 2; i++)
            using (new TestGame(platform))
                App.Preferences.SetInt("a", i);

        byte[] damaged = System.Text.Encoding.UTF8.GetBytes(damage);
        files.Write("/data/preferences.json", damaged);
        using (new TestGame(platform))
            Assert.Equal(1, App.Preferences.GetInt("a"));

        // Now neither copy can be read. The game must start empty, put the damaged contents aside
        // under another name and save normally again.
        files.Write("/data/preferences.json.previous", damaged);
        using (new TestGame(platform))
            App.Preferences.SetInt("a", 5);
        using (new TestGame(platform))
            Assert.Equal(5, App.Preferences.GetInt("a"));
        Assert.Equal(damaged, files.Read("/data/preferences.json.damaged"));
        Assert.Collection(log, line => Assert.Contains("is damaged", line), line => Assert.Contains("cannot be read", line));
    }

    /// <summary>
    /// The countdown is the number of accesses of that kind let through before the failure. With
    /// "move" and 1, the first move succeeds and the second throws, between the two renames of a
    /// save.
    /// </summary>
    [Theory]
    [InlineData("write", 0)]
    [InlineData("move", 0)]
    [InlineData("move", 1)]
    public void ACrashAtAnyPointOfASaveLeavesAWholeFile(string step, int countdown)
    {
        var files = new MemoryFiles();
        var file = new SafeFile(files, "/save");
        file.Save([1]);
        file.Save([2]);
        files.Before = (access, _) =>
        {
            // The countdown falls only when the kind matches, because && skips its right side
            // otherwise.
            if (access == step && countdown-- == 0)
                throw new IOException("the power went");
        };
        Assert.Throws<IOException>(() => file.Save([3]));
        files.Before = (_, _) => { };
        // Whichever step failed, a fresh SafeFile must find the last complete save, never a part
        // of the third.
        Assert.Equal(2, Assert.Single(new SafeFile(files, "/save").Load(data => data)!));
    }

    [Fact]
    public void ADamagedFileNeverTakesThePlaceOfTheGoodOneBefore()
    {
        var files = new MemoryFiles();
        new SafeFile(files, "/save").Save([1]);
        new SafeFile(files, "/save").Save([2]);
        files.Write("/save", []);
        var file = new SafeFile(files, "/save");
        // Indexing the empty array throws inside the reader, which Load takes as a sign of damage,
        // so it goes on to the older copy.
        Assert.Equal(1, file.Load(data => data[0]));
        // This stops the save just before the new file takes its place. Had the damaged file been
        // moved over the older copy by then, the last good data would be gone.
        files.Before = (access, path) =>
        {
            if (access == "move" && path == "/save.new")
                throw new IOException("the power went");
        };
        Assert.Throws<IOException>(() => file.Save([3]));
        Assert.Equal(1, new SafeFile(files, "/save").Load(data => data[0]));
    }

    [Fact]
    public void AFileThatCannotBeReadTodayIsNotTakenForDamaged()
    {
        var files = new MemoryFiles();
        new SafeFile(files, "/save").Save([1]);
        new SafeFile(files, "/save").Save([2]);
        files.Before = (_, path) =>
        {
            if (path == "/save")
                throw new UnauthorizedAccessException("locked");
        };
        // Falling back to the older copy here would silently return 1, although the newer 2 is
        // intact and merely locked.
        Assert.Throws<InvalidDataException>(() => new SafeFile(files, "/save").Load(data => data));
    }
}
