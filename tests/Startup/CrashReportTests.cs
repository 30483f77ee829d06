/*
 * Checks that a crash report is there from the start of a game and goes away when the game ends
 * properly. CrashReports writes into a crashes folder, and a game that dies is played by leaving
 * out Dispose until the report has been read.
 */
using Vantrel.Desktop;

namespace Vantrel.Tests.Startup;

public sealed class CrashReportTests : IDisposable
{
    private readonly DirectoryInfo mFolder = Directory.CreateTempSubdirectory();

    public void Dispose() => mFolder.Delete(recursive: true);

    [Fact]
    public void OnlyAGameThatDiesLeavesItsReport()
    {
        using (var ended = new CrashReports(mFolder.FullName))
            ended.Call("setExtra", "Scene", "MenuMall");
        // Listing throws if the folder is missing, so this also shows that it was created.
        Assert.Empty(Reports("*"));

        // Nothing tells it that it dies.
        var dead = new CrashReports(mFolder.FullName);
        dead.Call("setExtra", "Scene", "MenuMain");
        dead.Call("setExtra", "Scene", "MenuGacha");
        string report = File.ReadAllText(Assert.Single(Reports("*.txt")));
        // The second scene has replaced the first under the same key.
        Assert.Contains("Scene: MenuGacha\n", report);
        Assert.Contains("without a word", report);
        dead.Dispose();
    }

    [Fact]
    public void TheLastTenStay()
    {
        var folder = mFolder.CreateSubdirectory("crashes");
        for (int day = 10; day < 25; day++)
            File.WriteAllText(Path.Combine(folder.FullName, $"202601{day}-120000-000.txt"), "");
        using var reports = new CrashReports(mFolder.FullName);
        // Fifteen old reports and the new one make sixteen. Nine old ones stay, days 16 to 24,
        // along with the new.
        Assert.Equal(10, Reports("*.txt").Length);
        Assert.Equal("20260116-120000-000.txt", Path.GetFileName(Reports("*.txt").Order().First()));
    }

    [Fact]
    public void AGameThatStandsStillTellsOnceWhatItsThreadsDo()
    {
        using var reports = new CrashReports(mFolder.FullName);
        using var told = new SemaphoreSlim(0);
        long looks = 0;
        // The counter stays at 0, which the watch takes for a standstill. It is disposed before
        // the report is read.
        using (
            new StandstillWatch(
                () => looks,
                () =>
                {
                    reports.NoteStandstill();
                    told.Release();
                },
                TimeSpan.FromMilliseconds(5)
            )
        )
            told.Wait(TestContext.Current.CancellationToken);
        Assert.Contains("stood still", File.ReadAllText(Assert.Single(Reports("*.txt"))));
        if (OperatingSystem.IsLinux())
            Assert.Contains("libcoreclr.so", File.ReadAllText(Assert.Single(Reports("*.json"))));
    }

    private string[] Reports(string pattern) => Directory.GetFiles(Path.Combine(mFolder.FullName, "crashes"), pattern);
}
