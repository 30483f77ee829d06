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

    public static string DebugStatusUrl(int code) => Invariant($"{Calls.DebugHttpStatus.Url()}?status={code}");

    public override void Show()
    {
        AddCanvas("mcGround");
        AddButtons([
            ("CommError", AsksFor(ServerError)),
            ("DataError", AsksFor((int)StatusCode.DataError)),
            ("VersionError", AsksFor((int)StatusCode.VersionError)),
            ("UserError", AsksFor((int)StatusCode.UserError)),
            ("Maintenance", AsksFor((int)StatusCode.Maintenance)),
            ("ItemExpiredError", AsksFor((int)StatusCode.ItemExpired)),
            ("ResumeQuest", OnResumeQuestClick),
            ("GachaNotice", () => ErrorPopup.ShowGachaNotice(null)),
            ("ChargeLimitError", () => ErrorPopup.ShowChargeLimitError(null)),
            ("NullReference", OnNullReferenceClick),
            ("DummyDataTest", DummyDataTest),
            ("BackToMenu", BackToMenu),
        ]);
    }

    private static Action AsksFor(int status) => () => Put(DebugStatusUrl(status), null, CommReceive);

    private static void CommReceive(bool isOk, object? data) => ErrorPopup.ShowSystemError("Should not come here.");

    private static void OnResumeQuestClick() =>
        ErrorPopup.ShowResumeQuest(() => ErrorPopup.ShowMessage("Resume!"), () => ErrorPopup.ShowMessage("Abort!"));

    private static void OnNullReferenceClick() => default(SceneObject)!.SetActive(true);

    private static void DummyDataTest() =>
        DummyAssets.AskForAll((getter, asset) => GDebug.AssertResourceMissing(asset != null, $"{getter} dummy is null"));
}
