/*
 * Runs the save stores against files held in memory, through the same start a game makes. A test
 * calls Run once for each start; as the runs of one test share the same files, a second run sees
 * what the first one left, like a restart. Registering the stores reads the save, so a damaged or
 * unreadable file shows as an exception from Run. Some tests write or read the save file as text,
 * to pin its format and to damage it.
 */
using GameEngine.SharedData;

namespace Vantrel.Tests.Engine;

public class SaveStoreTests
{
    private const string SaveFile = "/storage/Vantrel.bin";

    private readonly MemoryFiles mFiles = new();

    /// <summary>A run of the game on the same disk, with its four stores.</summary>
    private TestGame Run(out SharedDataManager stores)
    {
        var game = new TestGame(new Platform { Files = mFiles });
        stores = new SharedDataManager();
        // If registering throws, the caller never receives the game and cannot dispose it, so it
        // is done here before the exception goes on.
        try
        {
            ServiceLocator.RegisterService(stores);
        }
        catch
        {
            game.Dispose();
            throw;
        }
        return game;
    }

    /// <summary>
    /// The whole save file as UTF-8 text; setting it replaces the file, so this has to happen
    /// before the run that should read it.
    /// </summary>
    private string Text
    {
        get => System.Text.Encoding.UTF8.GetString(mFiles.Read(SaveFile));
        set => mFiles.Write(SaveFile, System.Text.Encoding.UTF8.GetBytes(value));
    }

    private enum Progress
    {
        None,
        Begun,
    }

    [Fact]
    public void WhatIsSavedIsThereAfterARestart()
    {
        using (Run(out var stores))
            foreach (var store in new[] { stores.SaveData, stores.ConstSaveData })
            {
                store.Set(1, -5);
                store.Set(2, 0.25f);
                // The text holds the separator of the file's own lines, which must not split the
                // entry when it is read back.
                store.Set(3, "ドール , 人形");
                store.Set(4, new byte[] { 0, 255 });
                store.Flush();
            }

        using (Run(out var stores))
            foreach (var store in new[] { stores.SaveData, stores.ConstSaveData })
            {
                Assert.Equal((-5, 0.25f, "ドール , 人形"), (store.Get(1, 0), store.Get(2, 0f), store.Get(3, "")));
                Assert.Equal([0, 255], store.Get<byte[]?>(4, null)!);
                // A key that was never set gives the default passed in, whatever its type.
                Assert.Equal((7, "none"), (store.Get(9, 7), store.Get(9, "none")));
                Assert.Null(store.Get<byte[]?>(9, null));
                Assert.Equal(
                    "cannot save this type to disk!",
                    Assert.Throws<NotSupportedException>(() => store.Set(1, true)).Message
                );
                Assert.Equal(
                    "cannot load this type from disk!",
                    Assert.Throws<NotSupportedException>(() => store.Get(1, true)).Message
                );
            }
    }

    [Fact]
    public void MemoryKeepsAnyObjectAndReadsNumbersAsEnumerations()
    {
        using var game = Run(out var stores);
        var data = stores.RuntimeData;
        data.Set(1, 1);
        data.Set<string?>(2, null);
        Assert.Equal(Progress.Begun, data.Get(1, Progress.None));
        // An enumeration may be read from a stored int, but a float may not: the stored object is
        // not converted.
        Assert.Throws<InvalidCastException>(() => data.Get(1, 0f));
        // A stored null counts as a value, so the default is not used.
        Assert.Null(data.Get(2, "default"));
        data.Set("abc", 5);
        // A text key is turned into a number by its hash, so both forms reach the same entry.
        Assert.Equal(5, data.Get(1099313834, 0));
        data.Clear();
        Assert.Equal(3, data.Get(1, 3));
    }

    [Fact]
    public void TheConstantSaveIsALineAnEntryAndNothingRemovesOne()
    {
        using var game = Run(out var stores);
        // Registering the stores already creates the file, still empty.
        Assert.Equal("", Text);
        stores.ConstSaveData.Set(123456789, 1);
        stores.ConstSaveData.Set(5, "ABC");
        stores.ConstSaveData.Set(123456789, 2);
        stores.ConstSaveData.Clear();
        stores.ConstSaveData.DeleteKey(5);
        stores.ConstSaveData.Flush();
        // Setting a key again keeps its line and replaces the value: 2 is stored as the bytes 02
        // 00 00 00, in Base64 AgAAAA==. "ABC" becomes QUJD and survives both Clear and DeleteKey.
        // The value under key 0 is left open here.
        Assert.Matches("^0 , [^ \n]+\n123456789 , AgAAAA==\n5 , QUJD\n$", Text);
    }

    [Fact]
    public void AFileChangedByHandIsReadAsFarAsItGoes()
    {
        // Covers a line without a value, one with a part too many, and a key that appears twice.
        Text = "42\r\n7 , QUJD , x\n8 , QUJD\n8 , QUI=\n";
        using var game = Run(out var stores);
        var data = stores.ConstSaveData;
        Assert.Empty(data.Get<byte[]?>(42, null)!);
        // The entry exists with no bytes, too few for an int, so reading it throws instead of
        // giving the default.
        Assert.ThrowsAny<ArgumentException>(() => data.Get(42, 0));
        // The third part of a line is ignored, and of two lines with the same key the later wins:
        // QUI= is "AB".
        Assert.Equal(("ABC", "AB"), (data.Get(7, ""), data.Get(8, "")));
    }

    [Fact]
    public void DamageIsNeverTakenForAMissingAccountAndNeverLost()
    {
        Text = "\0\0\0\n7 , QUJD\n";
        Assert.Throws<InvalidDataException>(() => Run(out _));
        // The failed start must leave neither a new file nor a changed one, so that the damaged
        // save can still be examined.
        Assert.Equal([SaveFile], mFiles.List("/storage"));
        Assert.Equal("\0\0\0\n7 , QUJD\n", Text);

        // A whole copy from before is better than a damaged new one.
        mFiles.Write(SaveFile + ".previous", "9 , QUJD\n"u8);
        // The damaged file is still in place, so key 9 can only come from the previous copy.
        using (Run(out var stores))
            Assert.Equal("ABC", stores.ConstSaveData.Get(9, ""));
    }

    [Theory]
    [InlineData("read")]
    [InlineData("write")]
    public void AStorageThatCannotBeUsedStopsTheStartAndIsNotTouched(string broken)
    {
        if (broken == "read")
            Text = "7 , QUJD\n";
        // Set after the save was written, or the test's own write would fail too. The prefix also
        // covers files named after the save, such as its previous copy.
        mFiles.Before = (access, path) =>
        {
            if (access == broken && path.StartsWith(SaveFile))
                throw new IOException("no access");
        };
        Assert.ThrowsAny<Exception>(() => Run(out _));
        // Lifts the block so that the test itself can look at the file.
        mFiles.Before = (_, _) => { };
        // With broken reading the old text must be unchanged; with broken writing there was no
        // file, and none may appear.
        Assert.Equal(broken == "read" ? "7 , QUJD\n" : null, mFiles.Exists(SaveFile) ? Text : null);
    }

    [Fact]
    public void KeysAreMadeOfTheirNames()
    {
        Assert.Equal(34731829, SharedDataKey.SystemInitialized);
        // Two names with one key share one entry, so setting either changes both.
        Assert.Equal(SharedDataKey.QuestReturnEventScene, SharedDataKey.EventQuest);
        // The hashed name may carry a prefix that the member lacks; the next key has none.
        // Renaming the text changes the key.
        Assert.Equal(NameHash.Key("SaveData_GraphicQuality"), SharedDataKey.SaveData.GraphicQuality);
        Assert.Equal(NameHash.Key("QuestResult"), SharedDataKey.SaveData.QuestResult);
    }
}
