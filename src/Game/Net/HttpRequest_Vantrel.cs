using Vantrel.Account;
using Vantrel.Common;
using Vantrel.Records;

namespace Vantrel.Net;

/// <summary>The call with which every screen asks the server: it shows that the game waits, and what went wrong.</summary>
public static partial class HttpRequest_Vantrel
{
    private static readonly PerGame<bool> sAppVersionCheckEnable = new();
    private static readonly PerGame<bool> sAssetVersionCheckEnable = new();
    private static readonly PerGame<string> sCheckedAppMinVersion = new(() => "");

    public enum StatusCode
    {
        VersionError = 400,
        UserError = 401,
        ApplicationError = 403,
        DataError = 404,
        ItemExpired = 410,
        Maintenance = 503,
    }

    public enum PlatformId
    {
        StandAlone = 0,
        Android = 1,
        IOS = 2,
    }

    public static bool AppVersionCheckEnable
    {
        get => sAppVersionCheckEnable.Value;
        set => sAppVersionCheckEnable.Value = value;
    }

    public static bool AssetVersionCheckEnable
    {
        get => sAssetVersionCheckEnable.Value;
        set => sAssetVersionCheckEnable.Value = value;
    }

    /// <summary>
    /// Sends a record. The callback runs only when the server has done what was asked, after a retry if need be.
    /// </summary>
    public static void Put(
        string url,
        BinarizedDataGenerator? data,
        Action<bool, object?>? onSuccess = null,
        Action? on403 = null
    ) => Put(url, data, answer => answer, onSuccess, on403);

    /// <param name="read">Makes the callback's object of the answer, and throws for a damaged one.</param>
    public static void Put(
        string url,
        BinarizedDataGenerator? data,
        Func<object?, object?> read,
        Action<bool, object?>? onSuccess,
        Action? on403
    )
    {
        string number = HttpRequest.NewNumber();
        new RequestHandler(Send, url, ChangeGeneratorToByteArray(data), onSuccess, on403) { ReadAnswer = read }.Try();

        void Send(string address, byte[] bytes, Action<bool, object?> callback) =>
            HttpRequest.Put(address, bytes, callback, number);
    }

    /// <summary>Sends a record for a caller that deals with every outcome itself.</summary>
    public static void PutWithNonCommonErrorHandling(string url, BinarizedDataGenerator? data, Action<bool, object?> callback)
    {
        OpenBusyIcon();
        HttpRequest.Put(
            url,
            ChangeGeneratorToByteArray(data),
            (isOk, answer) =>
            {
                CloseBusyIcon();
                callback(isOk, answer);
            }
        );
    }

    public static byte[] ChangeGeneratorToByteArray(BinarizedDataGenerator? data)
    {
        var writer = new ByteBufferWriter();
        new HttpRequestPackageGenerator
        {
            PlatformId = $"{GetPlatformId()}",
            AppVersion = App.Version,
            Token = AccountManager_Vantrel.GetToken(),
            Data = data ?? new NullGenerator(),
        }.Generate(writer);
        return writer.Buffer;
    }

    /// <summary>Whether the server no longer accepts this version of the game.</summary>
    public static bool IsAppUpdateNeeded()
    {
        string minimum = HttpRequest.AppMinVersion;
        if (minimum == "" || minimum == sCheckedAppMinVersion.Value)
            return false;
        if (VersionText.Compare(App.Version, minimum) < 0)
            return true;
        sCheckedAppMinVersion.Value = minimum;
        return false;
    }

    public static void SetVersionCheckError(bool enable)
    {
        AssetVersionCheckEnable = enable;
        AppVersionCheckEnable = enable;
    }

    public static int GetPlatformId() => (int)PlatformId.Android;

    public static void OpenBusyIcon() => ServiceLocator.Get<BusyIconManager>()?.Open(BusyIconManager.Category.HTTP);

    public static void CloseBusyIcon() => ServiceLocator.Get<BusyIconManager>()?.Close(BusyIconManager.Category.HTTP);

    private static void CheckVersions()
    {
        if (AppVersionCheckEnable && IsAppUpdateNeeded())
            ErrorPopup.ShowVersionError();
        else if (AssetVersionCheckEnable && AssetBundleVersionUtility.IsRefreshAssetsNeeded())
            ErrorPopup.ShowAssetVersionError();
        else
            return;
        SetVersionCheckError(false);
    }
}

/// <summary>Writes a record without fields, for a request that has nothing to say.</summary>
public class NullGenerator : BinarizedDataGenerator;
