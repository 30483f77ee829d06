namespace Vantrel.Net;

// What the last answers told, and who wants to hear of them.
public static partial class HttpRequest
{
    private static readonly PerGame<ServerState> sServer = new(() => new ServerState(DateTime.MinValue, "", "", "", "", ""));
    private static readonly PerGame<int> sErrorCode = new();
    private static readonly PerGame<Action<HttpRequestInformation>?> sOnError = new();
    private static readonly PerGame<Action<int>?> sOnSend = new();
    private static readonly PerGame<Action<bool, int>?> sOnReceive = new();

    public static DateTime LastAccessedServerTime => sServer.Value.Time;
    public static string LastAccessedAssetVersion => sServer.Value.AssetVersion;
    public static string AssetMinVersion => sServer.Value.AssetMinVersion;
    public static string AssetLatestVersion => sServer.Value.AssetLatestVersion;
    public static string AppMinVersion => sServer.Value.AppMinVersion;
    public static string AppLatestVersion => sServer.Value.AppLatestVersion;

    /// <summary>The server's own number for the last outcome, or -1.</summary>
    public static int LastAccessedHeaderErrorCode
    {
        get => sErrorCode.Value;
        private set => sErrorCode.Value = value;
    }

    public static Action<HttpRequestInformation>? OnHttpErrorCallback
    {
        get => sOnError.Value;
        set => sOnError.Value = value;
    }

    /// <summary>Takes the number of bytes that a finished transfer has sent.</summary>
    public static Action<int>? OnHttpSendCallback
    {
        get => sOnSend.Value;
        set => sOnSend.Value = value;
    }

    /// <summary>Takes whether a request worked and how many bytes came back, after its own callback has run.</summary>
    public static Action<bool, int>? OnHttpReceiveCallback
    {
        get => sOnReceive.Value;
        set => sOnReceive.Value = value;
    }

    private sealed record ServerState(
        DateTime Time,
        string AssetVersion,
        string AssetMinVersion,
        string AssetLatestVersion,
        string AppMinVersion,
        string AppLatestVersion
    );

    /// <summary>An answer with a status that means failure.</summary>
    public class HttpErrorResponse(long responseCode, object? returnData)
    {
        public long ResponseCode => responseCode;
        public object? ReturnData => returnData;

        public override string ToString() => $"{nameof(HttpErrorResponse)} ResponseCode={ResponseCode} ReturnData={ReturnData}";
    }
}

/// <summary>A failed request with all that it takes to send it again.</summary>
public class HttpRequestInformation
{
    public string? Method { get; set; }
    public string Url { get; set; } = "";

    /// <summary>Empty for a request that sends nothing.</summary>
    public byte[] Data { get; set; } = [];

    public string? Number { get; set; }
    public Action<bool, object?>? Callback { get; set; }
    public object? ErrorInformation { get; set; }
}
