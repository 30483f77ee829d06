/*
 * Requests a new account and hands the server id, or the server's error, to a callback.
 * IsRequesting goes up with the request, and the coroutine form waits on it frame by frame.
 * ReceiveCreateAccountData lowers it only after the callback has returned normally. An answer with
 * neither error nor id leaves it up and shows a popup whose retry sends the request again with the
 * same callback.
 */
using System.Collections;
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Title;

/// <summary>Asks the server for a new account.</summary>
public static class CreateAccountData
{
    private static readonly PerGame<bool> sIsRequesting = new();
    /// <summary>
    /// Kept after an answer has come, so that a retry can pass it on.
    /// </summary>
    private static readonly PerGame<Action<HttpRequest.HttpErrorResponse?, string?>?> sFinishedCallback = new();

    public static bool IsRequesting
    {
        get => sIsRequesting.Value;
        private set => sIsRequesting.Value = value;
    }

    /// <summary>Lasts until the callback has got a server id or the server's refusal.</summary>
    public static IEnumerator RequestCreateAccountDataAsync(Action<HttpRequest.HttpErrorResponse?, string?>? callback)
    {
        RequestCreateAccountData(callback);
        while (IsRequesting)
            yield return null;
    }

    public static void RequestCreateAccountData(Action<HttpRequest.HttpErrorResponse?, string?>? callback)
    {
        Calls.CreateAccount.Attempt(ReceiveCreateAccountData);
        sFinishedCallback.Value = callback;
        IsRequesting = true;
    }

    private static void ReceiveCreateAccountData(SceneTitleCreateAccountResponseData? data, HttpRequest.HttpErrorResponse? error)
    {
        string? serverId = ReadServerId(data);
        if (error == null && string.IsNullOrEmpty(serverId))
        {
            ErrorPopup.ShowCommError(RetryCreateAccountData);
            return;
        }
        try
        {
            // The callback may write to storage. If it throws one of the exceptions caught below,
            // the storage popup is shown and IsRequesting stays true, so a waiting coroutine does
            // not go on without a saved account.
            sFinishedCallback.Value?.Invoke(error, serverId);
            IsRequesting = false;
        }
        catch (Exception full) when (full is IOException or UnauthorizedAccessException)
        {
            App.Log.Write($"The account could not be saved: {full.Message}");
            ErrorPopup.ShowDownloadStorageError();
        }
    }

    private static void RetryCreateAccountData() => RequestCreateAccountData(sFinishedCallback.Value);

    /// <summary>
    /// A record that cannot be read counts as one without an id, which without a server error leads
    /// to the retry popup.
    /// </summary>
    private static string? ReadServerId(SceneTitleCreateAccountResponseData? data)
    {
        try
        {
            return data?.ServerID;
        }
        catch (RecordException)
        {
            return null;
        }
    }
}
