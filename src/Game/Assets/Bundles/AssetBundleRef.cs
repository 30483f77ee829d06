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
    public class AssetBundleRef(string name)
    {
        // A full disk keeps none of some two hundred.
        private static readonly PerGame<bool> sHasToldOfTheDisk = new();

        public AssetBundle? AssetBundleInstance { get; private set; }
        public int RefCount { get; set; }
        public ErrorCode Error { get; private set; }
        public bool IsDone => AssetBundleInstance != null;

        /// <summary>The transfer under way; none before and after it.</summary>
        public BundleTransfer? Request { get; private set; }

        /// <summary>Fetches the bundle, unless it is there or on its way.</summary>
        public void Fetch(string url, string hash)
        {
            if (!IsDone)
                Request ??= new BundleTransfer(name, url, hash);
        }

        /// <summary>Takes over what a transfer brought; true once nothing is on its way any more.</summary>
        public bool Settle()
        {
            if (Request == null)
                return true;
            if (!Request.IsDone)
                return false;
            AssetBundleInstance = Request.Bundle;
            Error = CodeOf(Request);
            if (Request.Error is { } error)
                Tell(error);
            Request = null;
            return true;
        }

        public void Unload(bool withObjects)
        {
            AssetBundleInstance?.Unload(withObjects);
            AssetBundleInstance = null;
        }

        private void Tell(string error)
        {
            if (!IsDone)
                App.Log.Write($"The bundle {name} is missing: {error}");
            else if (!sHasToldOfTheDisk.Value)
            {
                sHasToldOfTheDisk.Value = true;
                App.Log.Write($"The bundle {name} is not kept: {error}");
            }
        }

        private static ErrorCode CodeOf(BundleTransfer transfer) =>
            transfer.Error == null ? ErrorCode.NoError
            : transfer.IsNetworkError || transfer.ResponseCode is not (0 or (>= 200 and < 300)) ? ErrorCode.CommError
            : ErrorCode.StorageError;
    }
}
