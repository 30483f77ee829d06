using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Vantrel.Records;

namespace Vantrel.Net;

/// <summary>
/// Sends requests to the server and reports each outcome through one callback: whether it worked, and the answer's record,
/// the text of a broken connection or an <see cref="HttpErrorResponse"/>.
/// </summary>
public static partial class HttpRequest
{
    private const string ErrorCodeHeader = "errorCode";

    public static void Get(string url, Action<bool, object?>? callback) =>
        Send(new Transfer(HttpMethod.Get, url), null, callback);

    /// <summary>With the session's token in a header, where no log of addresses keeps it.</summary>
    public static void Get(string url, string token, Action<bool, object?>? callback) =>
        Send(new Transfer(HttpMethod.Get, url) { RequestHeaders = { [ApiCall.TokenHeader] = token } }, null, callback);

    public static void Put(string url, byte[] data, Action<bool, object?>? callback) => Put(url, data, callback, NewNumber());

    /// <param name="number">The same with every retry, so that the server does nothing twice.</param>
    public static void Put(string url, byte[] data, Action<bool, object?>? callback, string number) =>
        Send(new Transfer(HttpMethod.Put, url, data) { RequestHeaders = { [ApiCall.NumberHeader] = number } }, data, callback);

    /// <summary>Not from the game's own chance, which may begin alike at every start.</summary>
    public static string NewNumber() => $"{BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong)))}";

    public static void Post(string url, byte[] data, Action<bool, object?>? callback) =>
        Send(new Transfer(HttpMethod.Post, url, data, "application/octet-stream"), data, callback);

    /// <summary>Sends a failed request again.</summary>
    public static void SendRequest(HttpRequestInformation request)
    {
        switch (request.Method)
        {
            case "GET":
                Get(request.Url, request.Callback);
                break;
            case "PUT":
                Put(request.Url, request.Data, request.Callback, request.Number ?? NewNumber());
                break;
            case "POST":
                Post(request.Url, request.Data, request.Callback);
                break;
        }
    }

    /// <summary>Reads the outcome of a transfer; true when it failed.</summary>
    public static bool CheckHttpError(Transfer request, byte[]? data, Action<bool, object?>? callback, out object? result)
    {
        LastAccessedHeaderErrorCode = -1;
        bool isFailed = !TryRead(request, out result);
        if (isFailed)
            Multicast.Raise(
                OnHttpErrorCallback,
                new HttpRequestInformation
                {
                    Method = request.Method,
                    Url = request.Url,
                    Data = data ?? [],
                    Number = request.RequestHeaders.GetValueOrDefault(ApiCall.NumberHeader),
                    Callback = callback,
                    ErrorInformation = result,
                }
            );
        return isFailed;
    }

    /// <summary>The first bytes of a message, for whoever looks into it.</summary>
    public static string ByteArrayToString(byte[] bytes, string prefix)
    {
        const int shown = 100;
        var text = new StringBuilder($"{prefix}Length: {bytes.Length} Value:");
        foreach (byte value in bytes.Take(shown))
            text.Append(' ').Append(value);
        return text.Append(bytes.Length > shown ? "..." : "").ToString();
    }

    private static void Send(Transfer request, byte[]? data, Action<bool, object?>? callback) =>
        GameManager.Instance.StartRoutine(SendRoutine(request, data, callback));

    private static IEnumerator SendRoutine(Transfer request, byte[]? data, Action<bool, object?>? callback)
    {
        using (request)
        {
            yield return ProcessRequest(request);
            Multicast.Raise(OnHttpSendCallback, request.BytesSent);
            bool isOk = !CheckHttpError(request, data, callback, out var result);
            Multicast.Raise(callback, isOk, result);
            Multicast.Raise(OnHttpReceiveCallback, isOk, request.Received.Length);
        }
    }

    /// <summary>
    /// Waits for the transfer, though no longer than the time-out. That is game time: a paused game waits for ever.
    /// </summary>
    internal static IEnumerator ProcessRequest(Transfer request)
    {
        request.Start();
        float elapsed = 0;
        while (!request.IsDone)
        {
            yield return null;
            elapsed += App.Clock.Delta;
            if (elapsed < GameConfig.HTTPTimeOutSeconds)
                continue;
            request.Abort();
            yield return null;
        }
    }

    private static bool TryRead(Transfer request, out object? result)
    {
        result = request.Error;
        if (request.Error != null)
            return false;
        if (
            int.TryParse(
                request.Header(ErrorCodeHeader),
                NumberStyles.AllowLeadingSign,
                CultureInfo.InvariantCulture,
                out int code
            )
        )
            LastAccessedHeaderErrorCode = code;
        if (request.Status is >= 200 and <= 299)
            return TryReadEnvelope(request.Received, out result);
        result = new HttpErrorResponse(request.Status, Encoding.UTF8.GetString(request.Received));
        return false;
    }

    /// <summary>An answer that was damaged on its way counts as one that did not arrive.</summary>
    private static bool TryReadEnvelope(byte[] body, out object? result)
    {
        result = null;
        if (body.Length == 0)
            return true;
        try
        {
            var answer = new HttpResponsePackage(body, 0);
            var known = new ServerState(
                answer.ServerTime,
                answer.AssetVersion,
                answer.AssetMinVersion,
                answer.AssetLatestVersion,
                answer.AppMinVersion,
                answer.AppLatestVersion
            );
            result = answer.Data;
            sServer.Value = known;
            return true;
        }
        catch (Exception error) when (error is RecordException or OverflowException or ArgumentOutOfRangeException)
        {
            result = error.Message;
            return false;
        }
    }
}
