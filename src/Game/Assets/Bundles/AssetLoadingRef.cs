namespace GameEngine.Resource;

public partial class AssetBundleManager
{
    /// <summary>The transfer of one bundle, for all who wait for it.</summary>
    public class AssetLoadingRef(string name, BundleTransfer request)
    {
        // A full disk keeps none of some two hundred.
        private static readonly PerGame<bool> sHasToldOfTheDisk = new();

        public BundleTransfer Request => request;
        public Task Operation => request.Work;
        public int RefCount { get; set; } = 1;

        /// <summary>What is to be done once the transfer has ended.</summary>
        public List<Action<Task>> CompletedList { get; } = [];

        public ErrorCode Error =>
            request.Error == null ? ErrorCode.NoError
            : request.IsNetworkError || request.ResponseCode is not (0 or (>= 200 and < 300)) ? ErrorCode.CommError
            : ErrorCode.StorageError;

        public void AddCompleted(Action<Task> action) => CompletedList.Add(action);

        /// <summary>Whoever notices the end first calls this; for the others nothing is left to do.</summary>
        public void OnCompleted()
        {
            CompletedList.ForEach(action => action(Operation));
            CompletedList.Clear();
        }

        public void TellOfErrors()
        {
            if (request.Error is not { } error)
                return;
            if (request.Bundle == null)
                App.Log.Write($"The bundle {name} is missing: {error}");
            else if (!sHasToldOfTheDisk.Value)
            {
                sHasToldOfTheDisk.Value = true;
                App.Log.Write($"The bundle {name} is not kept: {error}");
            }
        }
    }

    /// <summary>One bundle of a request, with the transfer that it waits for.</summary>
    private sealed record WaitInfo(string assetPath, AssetBundleRef assetBundleRef, AssetLoadingRef? loadingRef)
    {
        /// <summary>Only the bundle that was asked for is handed over.</summary>
        public Action<AssetBundle?, ErrorCode>? onLoadedCallback { get; init; }

        public Action<BundleTransfer>? onLoadingCallback { get; init; }

        /// <summary>0 checks nothing, as the hash does that already.</summary>
        public uint crc { get; init; }

        public bool IsDone => loadingRef is not { Operation.IsCompleted: false };
    }
}
