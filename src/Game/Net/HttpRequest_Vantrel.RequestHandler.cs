/*
 * Carries one request from sending to its end. Try shows the busy icon and hands the bytes over,
 * and Receive takes the outcome. A readable answer goes to the version check and then to the
 * success callback, while anything else goes to Fail, which picks a popup by status code. Some
 * popups get Try as their action, and that starts the circle again with the same URL and bytes.
 */
using Vantrel.Account;
using Vantrel.Common;
using Vantrel.Records;
using Vantrel.Title;

namespace Vantrel.Net;

public static partial class HttpRequest_Vantrel
{
    /// <summary>One request through all its attempts, each with the very same bytes.</summary>
    public class RequestHandler(
        Action<string, byte[], Action<bool, object?>> request,
        string url,
        byte[] data,
        Action<bool, object?>? onSuccess,
        Action? on403
    )
    {
        /// <summary>
        /// Taken when the handler is made and kept through all retries, so that Receive can tell
        /// whether the session has changed since.
        /// </summary>
        private readonly string mToken = AccountManager_Vantrel.GetToken();

        /// <summary>Reads the answer for those who get it. One that fails here counts as one that did not arrive.</summary>
        public Func<object?, object?> ReadAnswer { get; init; } = answer => answer;

        public void Try()
        {
            OpenBusyIcon();
            request(url, data, Receive);
        }

        public void Receive(bool isOk, object? result)
        {
            // Closed before the token is compared, or an answer dropped for an old session would
            // leave the icon open that Try opened.
            CloseBusyIcon();
            // A session that is over has nobody left to answer to, and its screens would lead the player out of the new one.
            if (mToken != AccountManager_Vantrel.GetToken())
                return;
            // A damaged answer turns isOk to false and the result into a text, so Fail treats it
            // like a broken connection and offers Try.
            if (isOk)
                isOk = TryReadAnswer(ref result);
            if (!isOk)
            {
                Fail(result);
                return;
            }
            // If the answer had an envelope, HttpRequest stored its versions before this callback
            // ran, so the check already sees them.
            CheckVersions();
            onSuccess?.Invoke(true, result);
        }

        public void ReloadActiveScene() => ServiceLocator.Require<LoadingManager>().ReloadActiveScene(ELoadingEffectType.Type0);

        /// <summary>
        /// Turns only a RecordException into a failure; any other exception from ReadAnswer passes
        /// through to the caller.
        /// </summary>
        private bool TryReadAnswer(ref object? result)
        {
            try
            {
                result = ReadAnswer(result);
                return true;
            }
            catch (RecordException damage)
            {
                result = damage.Message;
                return false;
            }
        }

        private void Fail(object? result)
        {
            var error = result as HttpRequest.HttpErrorResponse;
            GDebug.Log(error == null ? $"Network error: {result}" : $"HTTP error response: {error}");
            // A result that is no HttpErrorResponse gives null here and falls to the default, as
            // does a code without a case. A lost connection and a status 500 thus both end at the
            // popup that can retry.
            switch ((StatusCode?)error?.ResponseCode)
            {
                case StatusCode.VersionError:
                    ErrorPopup.ShowVersionError();
                    break;
                case StatusCode.UserError:
                    ErrorPopup.GotoTop();
                    break;
                // A refusal runs the caller's on403 and not Try, unlike the 404 below, which shows
                // the same popup but sends again.
                case StatusCode.ApplicationError:
                    ErrorPopup.ShowDataError(error.ReturnData, on403);
                    break;
                case StatusCode.DataError:
                    ErrorPopup.ShowDataError(error.ReturnData, Try);
                    break;
                case StatusCode.ItemExpired:
                    ErrorPopup.ShowItemExpiredError(ReloadActiveScene);
                    break;
                case StatusCode.Maintenance:
                    WebViewMaintePopupWidget.ShowWebViewMainteScene();
                    break;
                default:
                    GDebug.Log($"<color=blue> :: Faild Network Api Name :: </color>{url}");
                    GDebug.Log($"No answer from {url}: {error?.ResponseCode ?? result}", isForceLog: true);
                    ErrorPopup.ShowCommError(Try);
                    break;
            }
        }
    }
}
