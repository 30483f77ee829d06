/*
 * Lists buttons that each call up one error or notice. The server's errors go through AskFor,
 * which sends a request to a debug address that answers with the wanted status, so the popup comes
 * from the ordinary handling of replies and not from this screen. The other buttons call
 * ErrorPopup directly, throw an exception on the spot, or ask for the dummy assets.
 */
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;
using static System.FormattableString;
using static Vantrel.Net.HttpRequest_Vantrel;

namespace Vantrel.DevTools;

/// <summary>Provokes each error of the game. Those of the server are real answers, so that the real handling runs.</summary>
public class ErrorPopupTestManager : DeveloperScreen
{
    private const int ServerError = 500;

    /// <summary>
    /// Invariant keeps the number's form independent of the device's language. DebugStatusUrl(500),
    /// for example, ends in "?status=500".
    /// </summary>
    public static string DebugStatusUrl(int code) => Invariant($"{Calls.DebugHttpStatus.Url()}?status={code}");

    public override void Show()
    {
        AddCanvas("mcGround");
        AddButtons([
            ("CommError", OnCommErrorClick),
            ("DataError", OnDataErrorClick),
            ("VersionError", OnVersionErrorClick),
            ("UserError", OnUserErrorClick),
            ("Maintenance", OnMaintenanceClick),
            ("ItemExpiredError", OnItemExpiredErrorClick),
            ("ResumeQuest", OnResumeQuestClick),
            ("GachaNotice", OnGachaNoticeClick),
            ("ChargeLimitError", OnChargeLimitErrorClick),
            ("UserErrorPopup", ErrorPopup.ShowUserError),
            ("DownloadError", ErrorPopup.ShowDownloadError),
            ("NullReference", OnNullReferenceClick),
            ("DummyDataTest", OnDummyDataTest),
            ("BackToMenu", OnBackToMenuClick),
        ]);
    }

    private static void OnCommErrorClick() => AskFor(ServerError);

    private static void OnDataErrorClick() => AskFor((int)StatusCode.DataError);

    private static void OnVersionErrorClick() => AskFor((int)StatusCode.VersionError);

    private static void OnUserErrorClick() => AskFor((int)StatusCode.UserError);

    private static void OnMaintenanceClick() => AskFor((int)StatusCode.Maintenance);

    private static void OnItemExpiredErrorClick() => AskFor((int)StatusCode.ItemExpired);

    /// <summary>
    /// Sends no body, since the status in the address is all that the request has to say.
    /// </summary>
    private static void AskFor(int status) => Put(DebugStatusUrl(status), null, CommReceive);

    /// <summary>
    /// Shows its message whether isOk is true or not, so seeing it means that the reply got past
    /// the common error handling.
    /// </summary>
    private static void CommReceive(bool isOk, object? data) => ErrorPopup.ShowSystemError("Should not come here.");

    private static void OnResumeQuestClick() =>
        ErrorPopup.ShowResumeQuest(() => ErrorPopup.ShowMessage("Resume!"), () => ErrorPopup.ShowMessage("Abort!"));

    private static void OnGachaNoticeClick() => ErrorPopup.ShowGachaNotice(null);

    private static void OnChargeLimitErrorClick() => ErrorPopup.ShowChargeLimitError(null);

    /// <summary>
    /// The receiver is null, and the "!" only quiets the compiler, so a click throws here, outside
    /// any request.
    /// </summary>
    private static void OnNullReferenceClick() => default(SceneObject)!.SetActive(true);

    private static void OnBackToMenuClick()
    {
        Gui.Reset();
        BackToMenu();
    }

    /// <summary>
    /// The callback gets a getter and its asset; the message names the getter, so that a missing
    /// dummy can be traced.
    /// </summary>
    private static void OnDummyDataTest() =>
        DummyAssets.AskForAll((getter, asset) => GDebug.AssertResourceMissing(asset != null, $"{getter} dummy is null"));
}
