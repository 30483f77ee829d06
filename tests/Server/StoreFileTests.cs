/*
 * Checks which state the server goes on with when its store, the store's log or the copy of it is
 * lost, damaged or out of date. The tests write a player's comment, end the server, spoil files in
 * its state folder, start it again and read the comment back. Parts takes the files' bytes keyed
 * by what follows the store's name, and Damage and Lose do the spoiling. The server must be
 * stopped or killed before its files are replaced. Two tests instead write rows straight into the
 * database, to see how unread and renamed kinds fare.
 */
using System.Text.Json.Serialization;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Storage;

namespace Vantrel.Tests.Server;

/// <summary>The file with all accounts, when it is damaged between two starts.</summary>
public class StoreFileTests
{
    /// <summary>
    /// Each word picks a branch in Damage; \"text\" has none of its own and falls to the default.
    /// </summary>
    [Theory]
    [InlineData("half")]
    [InlineData("head")]
    [InlineData("middle")]
    [InlineData("text")]
    [InlineData("empty")]
    public async Task ADamagedStoreIsLaidAsideAndItsCopyGoesOn(string damage)
    {
        await using var server = new TestServer("ready") { CopiesStore = true };
        // The restart comes after CopiesStore is set, so that the run under test starts with it.
        await server.Restart();
        var anna = await server.Join();
        anna.With(account => account.Player.Comment = "Here");
        await server.Stop();
        string store = Path.Combine(server.StateFolder, Realm.FileName);
        byte[] damaged = Damage(File.ReadAllBytes(store), damage);
        File.WriteAllBytes(store, damaged);

        server.Start();

        Assert.Equal("Here", anna.With(account => account.Player.Comment));
        Assert.Contains(server.StateFolder, Assert.Single(server.Log));
        // The damaged file must be kept byte for byte under another name, and there must be
        // exactly one such file.
        Assert.Equal(damaged, File.ReadAllBytes(Assert.Single(Directory.GetFiles(server.StateFolder, "*.damaged*"))));
        // A second start must find the recovered state again, which shows that it was stored and
        // not just held in memory.
        await server.Restart();
        Assert.Equal("Here", anna.With(account => account.Player.Comment));
    }

    /// <summary>
    /// Each loss is a suffix and a fate with a space between them. \" gone\" has an empty suffix
    /// and so means the store itself, while \"-wal gone\" means its log. Losses apply from left to
    /// right, so \" copy\" has to come before \".previous gone\", because it reads that file.
    /// </summary>
    [Theory]
    [InlineData("Two", "")]
    [InlineData("Two", "", ".previous gone")]
    [InlineData("Two", "", ".previous damaged")]
    [InlineData("One", "without its log", "-wal gone")]
    [InlineData("One", "without its log", "-wal damaged")]
    [InlineData("One", "without its log", "-wal old")]
    [InlineData("One", "without its log", "-wal foreign")]
    [InlineData("One", "was gone", " gone")]
    [InlineData("One", "was damaged", " damaged")]
    [InlineData("One", "was damaged", " cut")]
    [InlineData("One", "was older", " old")]
    [InlineData("One", "without its log", " copy", ".previous gone")]
    [InlineData("One", "without its log", "-wal gone", ".previous gone")]
    [InlineData("One", "without its log", "-wal damaged", ".previous damaged")]
    [InlineData("One", "was gone", " gone", "-wal gone")]
    [InlineData("Old", "without its log", " old", ".previous gone")]
    public async Task AfterAKillTheBestOfWhatIsLeftGoesOn(string comment, string report, params string[] losses)
    {
        await using var server = new TestServer("ready") { CopiesStore = true };
        await server.Restart();
        var anna = await server.Join();
        Say("Old");
        server.Realm.CopyStore();
        // Kept for the fate \"old\": these files hold the comment \"Old\" and are put back over
        // newer ones later.
        var old = Parts(server);
        Say("One");
        server.Realm.CopyStore();
        // No copy follows this comment, so it is the one at risk: with the log lost, or with the
        // copy taking over, the expected comment is \"One\".
        Say("Two");
        // A kill instead of a stop leaves the files as they are at this moment, with the log still
        // beside the store.
        server.Kill();
        foreach (string[] loss in losses.Select(loss => loss.Split(' ')))
            await Lose(loss[0], loss[1]);

        server.Start();

        Assert.Equal(comment, anna.With(account => account.Player.Comment));
        // A line that contains the report is reduced to it, so exactly one such line passes. Other
        // lines stay whole and show up in the failure. Where no report is expected, any line at
        // all fails.
        Assert.Equal(report == "" ? [] : [report], server.Log.Select(line => line.Contains(report) ? report : line));
        await server.Stop();
        // With the store deleted after a clean stop, the comment can only come from the copy. For
        // \"Two\" this proves that the copy, which held \"One\" at the kill, has caught up.
        File.Delete(Path.Combine(server.StateFolder, Realm.FileName));
        server.Start();
        Assert.Equal(comment, anna.With(account => account.Player.Comment));

        void Say(string text) => anna.With(account => account.Player.Comment = text);

        // Reads its bytes at the moment of the loss, except for \"old\", which were saved earlier,
        // and \"foreign\", which come from another server. Words without a branch, such as
        // \"damaged\", overwrite the file's head.
        async Task Lose(string part, string how)
        {
            string file = Path.Combine(server.StateFolder, Realm.FileName + part);
            if (how == "gone")
                File.Delete(file);
            else
                File.WriteAllBytes(
                    file,
                    how switch
                    {
                        "old" => old[part],
                        "copy" => File.ReadAllBytes(Path.Combine(server.StateFolder, Realm.FileName + ".previous")),
                        "cut" => File.ReadAllBytes(file)[..^1683],
                        "foreign" => await PartOfAnother(part),
                        _ => Damage(File.ReadAllBytes(file), "head"),
                    }
                );
        }
    }

    [Fact]
    public async Task ACopyThatCouldNotBeWrittenIsTriedAgain()
    {
        await using var server = new TestServer("ready");
        string copy = Path.Combine(server.StateFolder, Realm.FileName + ".previous");
        var anna = await server.Join();
        server.Realm.CopyStore();
        byte[] first = File.ReadAllBytes(copy);
        anna.With(account => account.Player.Comment = "Here");
        // A directory with the name of the file that the copy is first written to makes the
        // writing fail.
        var obstacle = Directory.CreateDirectory(Path.Combine(server.StateFolder, Realm.FileName + ".new"));
        server.Realm.CopyStore();
        // The failed attempt must neither throw nor touch the earlier copy.
        Assert.Equal(first, File.ReadAllBytes(copy));
        obstacle.Delete();

        server.Realm.CopyStore();

        Assert.NotEqual(first, File.ReadAllBytes(copy));
        Assert.Contains("no fresh copy", Assert.Single(server.Log));
    }

    [Fact]
    public async Task ACopyWaitsForTheEndOfACall()
    {
        await using var server = new TestServer("ready");
        // The copy runs on another thread while this call is inside the realm. Wait gives false
        // when the 500 milliseconds pass without the copy being finished, which is what is wanted.
        Assert.False(server.Realm.Enter(() => Task.Run(server.Realm.CopyStore).Wait(500)));
    }

    [Theory]
    [InlineData("no store", 1)]
    [InlineData("", 0)] // as a first start that was cut off leaves it
    public async Task WithoutACopyTheGameBeginsAnewAndSaysSoIfAnythingWasThere(string content, int reports)
    {
        await using var server = new TestServer("ready");
        await server.Stop();
        File.WriteAllText(Path.Combine(server.StateFolder, Realm.FileName), content);

        server.Start();

        await server.Join();
        Assert.Equal(reports, server.Log.Count);
        // Holds for an empty log too, so it only has an effect in the case that expects a report.
        Assert.All(server.Log, line => Assert.Contains(server.StateFolder, line));
    }

    [Fact]
    public async Task WhatNothingReadsIsNamedAndKept()
    {
        await using var server = new TestServer();
        (string, string, string) old = ("Treasury", "7", """{"Gems":777}""");
        // The row goes past the accounts straight into the database. The next start must name its
        // kind in the log once and leave the row unchanged.
        server.Realm.Database.Write([old!]);

        await server.Restart();

        Assert.Contains("Treasury", Assert.Single(server.Log));
        Assert.Contains(old, server.Realm.Database.Read());
    }

    [Fact]
    public async Task ARenamedClassAndPropertyHaveWhatTheirOldNamesHad()
    {
        await using var server = new TestServer();
        var anna = await server.Join();
        server.Realm.Database.Write([("Treasury", $"{anna.UserId}", """{"Gems":777}""")]);

        await server.Restart();

        // The postfix increment returns the 777 that was stored and leaves 778 behind, so one line
        // checks the reading and prepares the check of the writing.
        Assert.Equal(777, anna.With(account => account.Get<Vault>().Jewels++));
        await server.Restart();
        // The new value must be under the old names, \"Treasury\" and \"Gems\", not under Vault
        // and Jewels.
        Assert.Contains(("Treasury", $"{anna.UserId}", """{"Gems":778}"""), server.Realm.Database.Read());
    }

    /// <summary>
    /// Joins after the copy, so that the files are taken with something written since then. Throws
    /// if the other server has no file with this suffix.
    /// </summary>
    private static async Task<byte[]> PartOfAnother(string part)
    {
        await using var server = new TestServer("ready") { CopiesStore = true };
        await server.Restart();
        server.Realm.CopyStore();
        await server.Join();
        return Parts(server)[part];
    }

    /// <summary>By what their names add to the store's.</summary>
    private static Dictionary<string, byte[]> Parts(TestServer server) =>
        Directory
            .GetFiles(server.StateFolder, Realm.FileName + "*")
            .ToDictionary(file => Path.GetFileName(file)[Realm.FileName.Length..], File.ReadAllBytes);

    /// <summary>
    /// Changes the given array in place for \"head\", \"middle\" and the default, and returns a new
    /// one for the other two.
    /// </summary>
    private static byte[] Damage(byte[] store, string damage)
    {
        int middle = store.Length / 2;
        switch (damage)
        {
            case "half":
                return store[..middle];
            case "empty":
                return [];
            case "head":
                store.AsSpan(0, 100).Fill(7);
                break;
            case "middle":
                // Needs at least 8192 bytes after the middle; a smaller store makes AsSpan throw.
                store.AsSpan(middle, 8192).Fill(7);
                break;
            default:
                // Turns the quote that opens each \"Comment\" key into a brace, which spoils the
                // JSON but leaves the file's length and structure alone. A changed key no longer
                // matches, so the search moves on and ends at -1.
                while (store.AsSpan().IndexOf("\"Comment\":"u8) is >= 0 and var at)
                    store[at] = (byte)'{';
                break;
        }
        return store;
    }

    [StoredAs("Treasury")]
    private sealed class Vault : ISubject
    {
        [JsonPropertyName("Gems")]
        public int Jewels { get; set; }
    }
}
