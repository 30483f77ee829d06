/*
 * Checks that Downloads.DropChangedSounds keeps a downloaded sound only while the built-in file of
 * the same relative path holds the same bytes.
 */
using Vantrel.Desktop;

namespace Vantrel.Tests.Startup;

public sealed class DownloadedSoundTests : IDisposable
{
    private readonly string mFolder = Directory.CreateTempSubdirectory("vantrel-sounds-").FullName;

    public void Dispose() => Directory.Delete(mFolder, recursive: true);

    [Theory]
    [InlineData("c d e", true)]
    [InlineData("c d f", false)] // an edit that keeps the length
    [InlineData(null, false)]
    public void ADownloadOutlivesAStartOnlyWhileItsSourceIsTheSame(string? source, bool isKept)
    {
        var files = new DiskFiles();
        // The download lies under cri/, its source under the sounds folder without that prefix;
        // the rest of the path must match for the two to be compared.
        string downloaded = Path.Combine(mFolder, "cri/Music/001.awb");
        string builtIn = Path.Combine(mFolder, "sounds");
        files.Write(downloaded, "c d e"u8);
        if (source != null)
            files.Write(Path.Combine(builtIn, "Music/001.awb"), System.Text.Encoding.UTF8.GetBytes(source));
        Downloads.DropChangedSounds(mFolder, builtIn);
        Assert.Equal(isKept, files.Exists(downloaded));
    }
}
