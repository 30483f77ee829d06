using System.Collections;
using Vantrel.Account;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Title;

namespace Vantrel.Logo;

/// <summary>
/// Starts a session while the splashes play: it makes sure that there is an account, asks the server how things stand and
/// sends the player on.
/// </summary>
public partial class LogoManager : Component
{
    private const string SplashLogo = "GameTop.swf:mcSplashLogo";
    private const string SplashChild = "GameTop.swf:mcSplashChild";

    private bool mInitializeUnlockStampSetList;

    /// <summary>There is no account, so a window says why and nothing may cover it.</summary>
    private bool mIsRefused;

    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    protected override void Start()
    {
        // No window about versions may come between the splashes.
        HttpRequest_Vantrel.SetVersionCheckError(false);
        if (!Menu.CommonUtility.CheckIsGuiManagerInitialized(Start))
            return;
        var sound = ServiceLocator.Require<SoundManager>();
        sound.StopMusic(true);
        sound.StopAllSoundEffect();
        sound.StopAllVoice();
        sound.Clear();
        Menu.MenuMain.ForgetRequest();
        StartRoutine(WaitStartUpData());
        ShowSplashes();
    }

    protected virtual void ShowSplashes() => SplashPopup.ShowSplashPopup(SplashLogo, 0, 43, 49, ShowNotice, true);

    private void ShowNotice()
    {
        if (mIsRefused)
            return;
        // The notice leaves the curtain behind, which also falls before the next scene.
        Gui.Root_Background.AddChild(new FrameImage("NowLoading.swf:curtain"));
        SplashPopup.ShowSplashPopup(SplashChild, 0, 43, 49, WaitStartFirstRun, false, CanCloseNotice);
    }

    /// <summary>Asked with every tap: a state that forbids the game shows its window again.</summary>
    private bool CanCloseNotice() =>
        !StartUpData.IsRequesting && StartUpData.GetStartUpData() is { } data && OpenLimitDialogIfNeeded(data, true);

    private IEnumerator WaitStartUpData()
    {
        // The game's first frame has enough to do with the splash.
        yield return null;
        DeleteOldVersionAccount();
        if (AccountManager_Vantrel.GetServerId() == "")
        {
            HttpRequest.HttpErrorResponse? refusal = null;
            yield return CreateAccountData.RequestCreateAccountDataAsync(
                (error, serverId) =>
                {
                    refusal = error;
                    if (error == null && serverId != null)
                        AccountManager_Vantrel.SetServerId(serverId);
                }
            );
            if (refusal != null)
            {
                mIsRefused = true;
                ShowRefusedAccount(refusal);
                yield break;
            }
        }
        if (!StartUpData.IsRequesting)
            StartUpData.RequestStartUpData();
        while (StartUpData.IsRequesting || StartUpData.GetStartUpData() == null)
            yield return null;
        var data = StartUpData.Current;
        if (data.IsCommError)
            ErrorPopup.ShowCommError(ErrorPopup.GotoTop);
        else if (data.IsUnderMaintenance)
            WebViewMaintePopupWidget.ShowWebViewMainteScene();
        else
            WaitStartUpDataInternal(data);
    }

    private static void ShowRefusedAccount(HttpRequest.HttpErrorResponse refusal)
    {
        var state = StartUpData.CreateStartUpDataWithRequestError(refusal);
        if (state is { IsVersionError: true })
            ErrorPopup.ShowVersionError();
        else if (state != null)
            OpenLimitDialogIfNeeded(state, false);
        else
            ErrorPopup.ShowCommError(ErrorPopup.GotoTop);
    }
}
