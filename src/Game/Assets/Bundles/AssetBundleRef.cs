namespace GameEngine.Resource;

public partial class AssetBundleManager
{
    /// <summary>How a load ended.</summary>
    public enum ErrorCode
    {
        NoError,

        /// <summary>The server did not answer, or refused.</summary>
        CommError,

        /// <summary>The answer could not be used or stored.</summary>
        StorageError,
        Unknown,
    }

    /// <summary>A bundle that is loaded or on its way, with the number of those who hold it.</summary>
    public class AssetBundleRef
    {
        public AssetBundle? AssetBundleInstance { get; private set; }
        public int RefCount { get; set; }
        public bool IsDone => AssetBundleInstance != null;

        /// <summary>The transfer under way; none before and after it.</summary>
        public AssetLoadingRef? LoadingRef { get; private set; }

        /// <summary>Fetches the bundle, which is neither there nor on its way.</summary>
        public void StartAssetLoading(string name, string url, string hash)
        {
            var loading = new AssetLoadingRef(name, new BundleTransfer(name, url, hash));
            loading.AddCompleted(_ =>
            {
                AssetBundleInstance = loading.Request.Bundle;
                LoadingRef = null;
                loading.TellOfErrors();
            });
            LoadingRef = loading;
        }

        public void Unload(bool withObjects)
        {
            AssetBundleInstance?.Unload(withObjects);
            AssetBundleInstance = null;
        }
    }
}
