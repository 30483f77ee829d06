/*
 * Keeps the server's answer to the start request in the shared runtime data and fetches it on
 * demand. RequestStartUpData sends the server id and clears the former answer; ReceiveStartUpData
 * has Read turn the reply into an instance and stores it. Maintenance, a banned account and a
 * version error are stored as answers without data. Other failures store nothing and open a popup
 * that is given the request to call again.
 */
using GameEngine.SharedData;
using Vantrel.Account;
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Title;

/// <summary>What the server said when this session began: the player's data, or why there is none.</summary>
public class StartUpData
{
    private static readonly PerGame<bool> sIsRequesting = new();

    public StartUpData(SceneTitleStartUpResponseData? data, bool isUnderMaintenance, bool isAccountBanned, bool isVersionError)
    {
        Data = data;
        IsUnderMaintenance = isUnderMaintenance;
        IsAccountBanned = isAccountBanned;
        IsVersionError = isVersionError;
        // Both values must be non-zero: 1 and 0 give false, and so does null data.
        IsTermsAgreed = data is { IsPrivacyPolicyAgreed: not 0, IsTermsOfServiceAgreed: not 0 };
        IsGvGPercitipated = data is { IsGvGExperienced: not 0 };
        // Creating an instance has this side effect: the account manager gets the token of the
        // answer, or null when there is no data.
        AccountManager_Vantrel.SetToken(data?.Token);
    }

    public static bool IsRequesting
    {
        get => sIsRequesting.Value;
        private set => sIsRequesting.Value = value;
    }

    public SceneTitleStartUpResponseData? Data { get; }
    public bool IsUnderMaintenance { get; }
    public bool IsAccountBanned { get; }
    public bool IsVersionError { get; }
    public bool IsTermsAgreed { get; set; }
    /// <summary>
    /// Settable because GvGParticipation marks it during the session, after the server's answer was
    /// read.
    /// </summary>
    public bool IsGvGPercitipated { get; set; }
    public bool IsCommError => Data == null && !IsAccountBanned && !IsUnderMaintenance;

    /// <summary>The answer of this session; none while the server has not given one.</summary>
    public static StartUpData? GetStartUpData() => RuntimeData.Get<StartUpData?>(SharedDataKey.StartUpData, null);

    /// <summary>The same where the server must have given one.</summary>
    public static StartUpData Current =>
        GetStartUpData() ?? throw new InvalidOperationException("The server has not answered the start.");

    public static void SetStartUpData(StartUpData? data) => RuntimeData.Set(SharedDataKey.StartUpData, data);

    public static void RequestStartUpData()
    {
        Calls.StartUpInfo.Attempt(new() { ServerID = AccountManager_Vantrel.GetServerId() }, ReceiveStartUpData);
        IsRequesting = true;
        // Until a new answer is stored, GetStartUpData gives null and Current throws.
        SetStartUpData(null);
    }

    /// <summary>The state that an error of the server means for the start; none when it only calls for another try.</summary>
    public static StartUpData? CreateStartUpDataWithRequestError(HttpRequest.HttpErrorResponse error) =>
        (HttpRequest_Vantrel.StatusCode)error.ResponseCode switch
        {
            HttpRequest_Vantrel.StatusCode.Maintenance => new StartUpData(null, true, false, false),
            HttpRequest_Vantrel.StatusCode.UserError => new StartUpData(null, false, true, false),
            HttpRequest_Vantrel.StatusCode.VersionError => new StartUpData(null, false, false, true),
            _ => null,
        };

    private static SharedData RuntimeData => ServiceLocator.Require<SharedDataManager>().RuntimeData;

    private static void ReceiveStartUpData(SceneTitleStartUpResponseData? data, HttpRequest.HttpErrorResponse? error)
    {
        // Lowered for every reply, even one that ends in a popup; a retry raises it again through
        // RequestStartUpData.
        IsRequesting = false;
        // Null from Read means that there is nothing to store and the request must be repeated. A
        // DataError with a non-empty text shows that text as the reason; every other case gets the
        // plain retry popup.
        if (Read(data, error) is { } answer)
            SetStartUpData(answer);
        else if (
            error is { ResponseCode: (long)HttpRequest_Vantrel.StatusCode.DataError, ReturnData: string { Length: > 0 } reason }
        )
            ErrorPopup.ShowDataError(reason, RequestStartUpData);
        else
            ErrorPopup.ShowCommErrorRetryOnly(RequestStartUpData);
    }

    private static StartUpData? Read(SceneTitleStartUpResponseData? data, HttpRequest.HttpErrorResponse? error)
    {
        // An error decides the result whatever the data holds; it gives null for codes that only
        // call for another try.
        if (error != null)
            return CreateStartUpDataWithRequestError(error);
        try
        {
            // The constructor reads fields of the record, so it stands inside the try: a record
            // that cannot be read ends as null, like a missing one, and leads to a retry.
            return data == null ? null : new StartUpData(data, false, false, false);
        }
        catch (RecordException)
        {
            return null;
        }
    }
}
