/*
 * Damages the saved login or its key and checks that the game recovers it from the remaining copy,
 * or stops without writing if no copy is whole. MemoryFiles carries the storage from one game to
 * the next.
 */
using GameEngine.SharedData;
using Vantrel.Account;

namespace Vantrel.Tests.Startup;

public class DamagedLoginTests
{
    private const string Login = "0123456789abcdef";
    private const string SaveFile = "/storage/Vantrel.bin";
    private const string KeyFile = "/storage/Vantrel.key";

    private readonly MemoryFiles mFiles = new();

    /// <summary>
    /// Runs before each case, so each one starts with undamaged files.
    /// </summary>
    public DamagedLoginTests()
    {
        using var game = Start();
        AccountManager_Vantrel.SetLastAppVersion("2.0.0");
        AccountManager_Vantrel.SetServerId(Login);
    }

    [Theory]
    [InlineData(SaveFile)]
    [InlineData(KeyFile)]
    public void EveryFlippedBitAndEveryCutEndLeavesTheLogin(string path)
    {
        // Tries each shorter length from 0 up and each single flipped bit. Only this file is
        // damaged; its .previous copy is left alone, and the login has to come from there.
        byte[] whole = mFiles.Read(path);
        var cut = Enumerable.Range(0, whole.Length).Select(length => whole[..length]);
        var flipped = Enumerable.Range(0, whole.Length * 8).Select(bit => Flipped(whole, bit));
        foreach (byte[] damaged in cut.Concat(flipped))
        {
            mFiles.Write(path, damaged);
            using var game = Start();
            Assert.Equal(Login, AccountManager_Vantrel.GetServerId());
        }
    }

    [Theory]
    [InlineData(SaveFile, 0)]
    [InlineData(SaveFile, 70)]
    [InlineData(KeyFile, 31)]
    [InlineData(KeyFile, null)]
    public void WithoutAWholeCopyTheGameSaysSoAndWritesNothing(string path, int? length)
    {
        foreach (string copy in (string[])[path, path + ".previous"])
        {
            if (length == null)
                mFiles.Delete(copy);
            else
                mFiles.Write(copy, mFiles.Read(copy).AsSpan(0, length.Value));
        }
        // Set after the damage, which itself writes. From here on any access but reading fails the
        // test.
        mFiles.Before = (access, _) => Assert.Equal("read", access);

        using var game = new TestGame(new Platform { Files = mFiles });
        // The failure may come while the stores open or at the first read, so both are inside;
        // Start would open them too early.
        var error = Record.Exception(() =>
        {
            OpenStores();
            AccountManager_Vantrel.GetServerId();
        });

        Assert.True(error is InvalidDataException or FatalException, $"{error}");
        Assert.Contains("/storage", error.Message);
        // Only a FatalException already carries the advice for the player; the other kind gets it
        // from Unreadable.
        Assert.Contains("--new-player", (error is FatalException ? error : SharedDataManager.Unreadable(error)).Message);
    }

    private TestGame Start()
    {
        var game = new TestGame(new Platform { Files = mFiles });
        OpenStores();
        return game;
    }

    private static void OpenStores()
    {
        new SceneObject().Add<HostConfig>();
        ServiceLocator.RegisterService(new SharedDataManager());
    }

    private static byte[] Flipped(byte[] whole, int bit)
    {
        // Works on a copy, since whole is used for each round. Bit 10, for example, is in byte 1
        // under the mask 4.
        byte[] damaged = [.. whole];
        damaged[bit / 8] ^= (byte)(1 << (bit % 8));
        return damaged;
    }
}
