using System.Collections;
using GameEngine.SharedData;

namespace GameEngine.Resource;

public partial class AssetBundleManager
{
    private const int DirectoriesPerFrame = 8;

    /// <summary>Takes all downloaded bundles off this device. What is in use goes on.</summary>
    public IEnumerator ClearCacheAsync()
    {
        while (IsLoading || IsUnloading)
            yield return null;
        yield return DeleteAssetsAsync([new DirectoryData(Path.GetFileName(App.Bundles.Folder), App.Bundles.Folder)]);
        var saves = ServiceLocator.Require<SharedDataManager>().SaveData;
        saves.Set(SharedDataKey.AssetBundleVersion, "");
        saves.Flush();
    }

    /// <summary>Empties folders with bundles, a few in each frame.</summary>
    public static IEnumerator DeleteAssetsAsync(IReadOnlyList<DirectoryData> directories)
    {
        for (int i = 0; i < directories.Count; i++)
        {
            if (i % DirectoriesPerFrame == 1)
                yield return null;
            foreach (string path in App.Files.List(directories[i].fullPath))
                App.Files.Delete(path);
        }
    }

    /// <summary>A folder in which downloaded bundles lie.</summary>
    public readonly record struct DirectoryData(string directoryName, string fullPath);
}
