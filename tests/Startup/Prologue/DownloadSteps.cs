using Vantrel.Download;

namespace Vantrel.Tests.Startup;

internal static class DownloadSteps
{
    /// <summary>Of all bundles and sounds, as the game itself finds them.</summary>
    public static long MissingBytes(this Player player)
    {
        long? missing = null;
        AssetBundleDownloader.Instance.RetrieveAllDownloadSize(size => missing = (long)size);
        player.WaitsUntil(() => missing != null);
        return missing!.Value;
    }
}
