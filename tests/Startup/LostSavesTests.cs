/*
 * Checks that Saves.DemandWhole throws when part of a player's files is gone or empty, and stays
 * quiet for a folder with no player or a complete one.
 */
using Vantrel.Desktop;

namespace Vantrel.Tests.Startup;

public sealed class LostSavesTests : IDisposable
{
    private readonly string mFolder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(mFolder, recursive: true);

    [Theory]
    [InlineData("")]
    [InlineData("", "server/store.db")]
    [InlineData("", "Vantrel.bin.previous", "Vantrel.key", "server/store.db")]
    [InlineData("", "Vantrel.bin", "Vantrel.key", "server/store.db.previous")]
    [InlineData("Vantrel.bin", "Vantrel.key.previous", "server/store.db")]
    [InlineData("server", "Vantrel.bin", "Vantrel.key")]
    [InlineData("server", "Vantrel.bin", "Vantrel.key", "server/store.db emptied")]
    public void HalfAPlayerIsToldSoAndNoneOrAWholeOneGoesOn(string lost, params string[] files)
    {
        string server = Path.Combine(mFolder, "server");
        Directory.CreateDirectory(server);
        // "server/store.db emptied" is cut at the blank: the path is created, but with no content.
        foreach (string file in files)
            File.WriteAllText(Path.Combine(mFolder, file.Split(' ')[0]), file.EndsWith(" emptied") ? "" : "kept");

        string? told = Record.Exception(() => Saves.DemandWhole(mFolder, server))?.Message;

        Assert.Equal(lost != "", told != null);
        // Every text contains the empty one, so this and the next check bind only in the cases
        // that expect a complaint.
        Assert.Contains(lost, told ?? "");
        Assert.Contains(lost == "" ? "" : "--new-player", told ?? "");
    }
}
