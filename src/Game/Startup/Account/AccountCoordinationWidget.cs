/*
 * Links the account with a Google sign-in, removes that link, or takes over the account that is
 * already linked. One button starts both directions, and IsConnectedPlayGamesAccount decides
 * which. To link, the user signs in and the code goes to the server. If that answers with a
 * conflict, two popups ask the player before a silent sign-in and a takeover request follow. A
 * finished takeover ends in AccountChangePopup.Restart, which clears the local data and returns to
 * the title.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Startup;

namespace Vantrel.Account;

/// <summary>
/// The panel that links the account with one of the platform, or takes over the account that is linked with it already.
/// </summary>
public class AccountCoordinationWidget : FrameImage
{
    private const string Button = "mcGoogleBanner";

    private readonly RequestGuard mRequest = new();

    public AccountCoordinationWidget()
        : base("Header.swf:mcPnlTakeover02")
    {
        BindButton(Button, SystemSound.Confirm, SetGoogleButtonType);
        GoogleLoginManager.InitGoogleLogin();
    }

    /// <summary>The account at the last opening; none in the prologue.</summary>
    public UserAccountInfo? _UserAccountInfo { get; set; }

    /// <summary>
    /// Set by the scroll widget at each opening and here after a link is made or removed. The
    /// setter also writes the caption, so the button's text and what it does cannot part.
    /// </summary>
    public bool IsConnectedPlayGamesAccount
    {
        get;
        set
        {
            field = value;
            SetText(Button + "/txt", value ? "Google連携を解除" : "Google連携");
        }
    }

    private AccountDataSelectPopup accountDataSelectPopup => field ??= new AccountDataSelectPopup();
    private AccountOverwriteQuestionPopup accountOverwriteQuestionPopup => field ??= new AccountOverwriteQuestionPopup();

    private static void ShowFailure() => Messages.Show("アカウント連携失敗", "認証に失敗しました。");

    /// <summary>Brings the result of a sign-in from whatever thread has it to the game's.</summary>
    private static Action<Task<SignedInUser>> WhenSignedIn(Action<SignedInUser> then)
    {
        // Taken now, while the caller is still on the game's thread. The returned action may run
        // on another one, where the current game might not be found.
        var game = GameRuntime.Current;
        return signIn =>
            game.Post(() =>
            {
                // Tested before Result is read, because Result throws on a faulted task.
                if (signIn.IsFaulted)
                    ShowFailure();
                else
                    then(signIn.Result);
            });
    }

    private void SetGoogleButtonType()
    {
        // Removing the link is confirmed first; linking needs no question here, since the sign-in
        // itself lets the player back out.
        if (IsConnectedPlayGamesAccount)
            Messages.Ask(
                "Google連携解除",
                "連携を解除しますか？\n※この端末のプレイデータを\nGoogleアカウントで引き継げなくなります。",
                RequestDisconnect
            );
        else
            GoogleLoginManager.OnSignIn(WhenSignedIn(RequestConnect));
    }

    private void RequestConnect(SignedInUser user) =>
        mRequest.Send(Calls.ConnectLink, new() { AuthCode = user.AuthCode }, ConnectProcess);

    private void ConnectProcess(ResponseDataTakeoverResult result)
    {
        // Failed and Done end the matter. Conflict means that the sign-in already belongs to
        // another account, so nothing is linked and the player chooses.
        switch ((TakeoverOutcome)result.TakeoverResult)
        {
            case TakeoverOutcome.Failed:
                ShowFailure();
                break;
            case TakeoverOutcome.Done:
                IsConnectedPlayGamesAccount = true;
                Messages.Show("アカウント連携成功", "連携に成功しました。");
                break;
            case TakeoverOutcome.Conflict:
                accountDataSelectPopup.OpenPopup(result.TargetPlayerName, () => AskToOverwrite(result));
                break;
        }
    }

    /// <summary>
    /// The second of the two questions. Only its confirmation signs in again, silently, and the
    /// takeover uses the user from that sign-in and not the one from the first attempt.
    /// </summary>
    private void AskToOverwrite(ResponseDataTakeoverResult found) =>
        accountOverwriteQuestionPopup.OpenPlayGamesPopup(
            found,
            () => GoogleLoginManager.OnSignInSilently(WhenSignedIn(RequestTakeover))
        );

    private void RequestTakeover(SignedInUser user) =>
        mRequest.Send(
            Calls.TakeOverByLink,
            new() { AuthCode = user.IdToken },
            result =>
            {
                // Any outcome but Done counts as failure, Conflict too: the player has already
                // agreed to overwrite, so there is nothing left to ask.
                if ((TakeoverOutcome)result.TakeoverResult != TakeoverOutcome.Done)
                    ShowFailure();
                else
                    Messages.Show("データ引継成功", "タイトルに戻ります。", AccountChangePopup.Restart);
            }
        );

    private void RequestDisconnect() =>
        mRequest.Send(
            Calls.DisconnectLink,
            () =>
            {
                // Changed only after the server has agreed, so a failed request leaves the caption
                // and the link as they were. The local sign-out comes last for the same reason.
                IsConnectedPlayGamesAccount = false;
                Messages.Show("アカウント解除成功", "連携を解除しました。");
                GoogleLoginManager.OnSignOut();
            }
        );
}
