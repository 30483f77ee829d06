using System.Text.Json.Serialization;
using Vantrel.Server;
using Vantrel.Server.Accounts;

namespace Vantrel.Tests.Server;

/// <summary>The file with all accounts, when it is damaged between two starts.</summary>
public class StoreFileTests
{
    [Theory]
    [InlineData("half")]
    [InlineData("head")]
    [InlineData("middle")]
    [InlineData("text")]
    [InlineData("empty")]
    public async Task ADamagedStoreIsLaidAsideAndItsCopyGoesOn(string damage)
    {
        await using var server = new TestServer("ready") { CopiesStore = true };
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
        Assert.Equal(damaged, File.ReadAllBytes(Assert.Single(Directory.GetFiles(server.StateFolder, "*.damaged*"))));
        await server.Restart();
        Assert.Equal("Here", anna.With(account => account.Player.Comment));
    }

    [Fact]
    public async Task WithoutACopyTheGameBeginsAnew()
    {
        await using var server = new TestServer("ready");
        await server.Stop();
        File.WriteAllText(Path.Combine(server.StateFolder, Realm.FileName), "no store");

        server.Start();

        await server.Join();
        Assert.Contains(server.StateFolder, Assert.Single(server.Log));
    }

    [Fact]
    public async Task WhatNothingReadsIsNamedAndKept()
    {
        await using var server = new TestServer();
        (string, string, string) old = ("Treasury", "7", """{"Gems":777}""");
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

        Assert.Equal(777, anna.With(account => account.Get<Vault>().Jewels++));
        await server.Restart();
        Assert.Contains(("Treasury", $"{anna.UserId}", """{"Gems":778}"""), server.Realm.Database.Read());
    }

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
                store.AsSpan(middle, 8192).Fill(7);
                break;
            default:
                for (int at; (at = store.AsSpan().IndexOf("\"Comment\":"u8)) >= 0; )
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
