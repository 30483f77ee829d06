/*
 * Checks when old downloads have to be replaced and what the download gauge shows. The first test
 * stores a cached version and a tutorial progress, then lets a server answer bring the minimum
 * version.
 */
using GameEngine.SharedData;
using Vantrel.Download;
using Vantrel.Net;
using Vantrel.Tests.Net;

namespace Vantrel.Tests.Startup;

public sealed class AssetVersionTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each case, so no case sees another's stores.
    /// </summary>
    private readonly NetGame mGame = new();

    public void Dispose() => mGame.Dispose();

    /// <summary>
    /// Parts compare as numbers, so 1.10 is above 1.9, and 1.2 satisfies 1.2.5. Without a cached
    /// version, progress 1000 asks for the download and 999 does not yet.
    /// </summary>
    [Theory]
    [InlineData("1.10", "1.9", 1000, false)]
    [InlineData("1.2.3", "1.3", 1000, true)]
    [InlineData("2.0", "1.9.9", 1000, false)]
    [InlineData("1.2", "1.2.5", 1000, false)]
    [InlineData("", "1", 1000, true)]
    [InlineData("", "1", 999, false)]
    [InlineData("", "", 1210, false)]
    public void OldDownloadsAreReplacedOnceTheGameNeedsThem(string cached, string minimum, int progress, bool isNeeded)
    {
        var stores = ServiceLocator.Require<SharedDataManager>();
        stores.SaveData.Set(SharedDataKey.AssetBundleVersion, cached);
        stores.RuntimeData.Set(SharedDataKey.TutorialProgress, progress);
        mGame.Server.Fault = NetGame.Answer(200, NetGame.Envelope(DateTime.UnixEpoch, assetMinVersion: minimum));
        bool hasAnswer = false;
        HttpRequest_Vantrel.Put(HostConfig.Instance.HttpDomain + "/api/test", null, (_, _) => hasAnswer = true);
        mGame.WaitFor(() => hasAnswer);
        // Asked twice, because asking must not use up the answer.
        Assert.Equal(
            (isNeeded, isNeeded),
            (AssetBundleVersionUtility.IsRefreshAssetsNeeded(), AssetBundleVersionUtility.IsRefreshAssetsNeeded())
        );
    }

    [Fact]
    public void TheGaugeCountsMegabytesAndStartsAnewAfterItsEnd()
    {
        var gauge = new VertDLGaugeWidget();
        // Amounts are in tenths of a megabyte: 123 reads as 12.3.
        gauge.SetProgress(1, 123);
        Assert.Equal(("0.1", "12.3"), (gauge.Text0.Text, gauge.Text1.Text));
        gauge.SetFinish();
        Assert.Equal((false, true), (gauge.Gauge.IsVisible, gauge.Finish.IsVisible));
        gauge.SetProgress(120, 123);
        Assert.Equal((true, false, "12.0"), (gauge.Gauge.IsVisible, gauge.Finish.IsVisible, gauge.Text0.Text));
    }
}
