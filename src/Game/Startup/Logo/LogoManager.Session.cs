/*
 * Decides whether the player may go on, and turns the server's start-up answer into local state.
 * WaitStartUpDataInternal drops the saves of another account, tells the outside services who is
 * playing, hands the profile to the stores and then requests stamp sets and the manifest; the
 * stamp answer sets the flag for which WaitForSession waits. OpenLimitDialogIfNeeded is asked both
 * when the notice is tapped and when no account could be made. DeleteOldVersionAccount runs before
 * the server id is looked up, so a deleted account is replaced in the same start.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.Account;
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Startup;
using Vantrel.Title;

namespace Vantrel.Logo;

public partial class LogoManager
{
    private const string DOWNLOAD_POPUP_SWF_NAME = "GameTop.swf";
    private const string ForceDeleteAccountAppMinVersion = "1.0.1";

    /// <summary>An account without a number of its own yet.</summary>
    private const string NoAccount = "--";

    private bool mSdkInitialized;

    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    /// <summary>Whether the player may go on; otherwise he sees why not.</summary>
    public static bool OpenLimitDialogIfNeeded(StartUpData data, bool isAccountExist)
    {
        // The first match wins, so a banned player with an outdated app sees the ban. Without an
        // account the checks stop before assets and terms. Progress up to OP0 passes even if the
        // terms are not agreed.
        if (data.IsUnderMaintenance)
            WebViewMaintePopupWidget.ShowWebViewMainteScene();
        else if (data.IsAccountBanned)
            AccountBanPopupWidget.ShowAccountBanPopup();
        else if (HttpRequest_Vantrel.IsAppUpdateNeeded())
            ShowForceUpdateDialog();
        else if (!isAccountExist)
            return true;
        else if (AssetBundleVersionUtility.IsRefreshAssetsNeeded())
            AssetBundleDownloader.Instance.ShowForceAssetUpdateDialog();
        else if (TutorialProgressUtility.GetProgress() <= ETutorialProgress.OP0 || data.IsTermsAgreed)
            return true;
        else
            AgreementPopupWidget.ShowAgreementPopup(null);
        return false;
    }

    public static void ShowForceUpdateDialog() => ErrorPopup.ShowVersionError();

    private void WaitStartUpDataInternal(StartUpData data)
    {
        // The server's minimum version goes first, and the last accessed one serves when it is
        // empty. This is set even if the answer carries no data, in which case the method ends
        // just below.
        AssetBundleManager.Instance.SetLatestAssetVersion(
            HttpRequest.AssetMinVersion != "" ? HttpRequest.AssetMinVersion : HttpRequest.LastAccessedAssetVersion
        );
        if (data.Data is not { } answer)
            return;
        ForgetOtherAccount(answer.AccountID);
        App.Services.CrashReports.Call("setExtra", "AccountId", answer.AccountID);
        App.Services.Attribution.Call("setDeveloperKey", App.Services.Setting("AttributionKey"));
        App.Services.Attribution.Call("setCustomerUserId", answer.QuerinGameUserId);
        App.Services.Attribution.Call("setPackageId", App.Services.Setting("PackageId"));
        App.Services.Attribution.Call("init", App.Services.Setting("AttributionKey"), Object.Name);
        InitializeSDKs(AccountManager_Vantrel.GetServerId());
        HandOver(answer);
        Chat.Uplink_Chat_GetUnlockStampSetList.Send(() => mInitializeUnlockStampSetList = true);
        AssetBundleManager.Instance.InitializeManifest(() =>
        {
            // Runs when the manifest is ready and reads the data afresh. If there is none by then,
            // the comparison with null is false and nothing is preloaded.
            if (StartUpData.GetStartUpData()?.Data?.TutorialProgress < (int)ETutorialProgress.TU000)
                Gui.PreloadData(DOWNLOAD_POPUP_SWF_NAME);
        });
    }

    /// <summary>What was saved for another account must not mix with this one.</summary>
    private static void ForgetOtherAccount(string accountId)
    {
        string last = AccountManager_Vantrel.GetLastLoginAccountId();
        // If A was last and B logs in, the saves are cleared and B is noted. If the answer is "--"
        // after A, they are cleared too, but A stays noted. With no last id nothing is cleared.
        if (last != "" && last != accountId)
            ClearSaveData();
        if (accountId != NoAccount)
            AccountManager_Vantrel.SetLastLoginAccountID(accountId);
    }

    private static void HandOver(SceneTitleStartUpResponseData answer)
    {
        var avatar = answer.Avatar;
        Stores.RuntimeData.Set(SharedDataKey.TutorialProgress, answer.TutorialProgress);
        PlayerNames.Set(answer.UserName, answer.ClubName);
        Stores.RuntimeData.Set(
            SharedDataKey.AvatarPartsInfo,
            new AvatarPartsInfo(avatar.HairId, avatar.FaceId, avatar.UpperId, avatar.LowerId, 0)
        );
    }

    /// <summary>Accounts of the first version cannot be used any more.</summary>
    public static void DeleteOldVersionAccount()
    {
        string last = AccountManager_Vantrel.GetLastAppVersion();
        // An account whose version cannot be read is a damaged note, not a missing account.
        bool isOld =
            last == ""
                ? AccountManager_Vantrel.GetServerId() == ""
                : VersionText.Compare(last, ForceDeleteAccountAppMinVersion) < 0;
        if (isOld)
            DebugAccountDeleteExecute();
        // Noted after the check, which has to see the version that ran last and not the present
        // one.
        if (last != App.Version)
            AccountManager_Vantrel.SetLastAppVersion(App.Version);
    }

    public static void DebugAccountDeleteExecute()
    {
        // A new player has none, and would wonder at the line.
        bool wasThere = AccountManager_Vantrel.GetServerId() != "";
        // The empty id is what makes WaitStartUpData request a new account. It must be read for
        // wasThere before this line.
        AccountManager_Vantrel.SetServerId("");
        AccountManager_Vantrel.SetLastLoginAccountID("");
        ClearSaveData();
        if (wasThere)
            App.Log.Write("Account Delete Executed.");
    }

    /// <summary>Starts the services of others. They know this installation, but never the login.</summary>
    private void InitializeSDKs(string serverId)
    {
        // Without a server id the flag stays down, so a later call can still start the services.
        // Once it is set, further calls on this component do nothing.
        if (serverId == "" || mSdkInitialized)
            return;
        string installation = InstallationId.Get();
        App.Services.CrashReports.Call("setUserId", installation);
        if (OnGameInitialized_Vantrel.BuildDisplayName is { } build)
            App.Services.CrashReports.Call("setExtra", "BuildDisplayName", build);
        ZettikManager.InitializeZettik("", installation, true);
        KivethManager.Instance.Connect(installation);
        mSdkInitialized = true;
    }

    /// <summary>Empties the saves. The first options are written anew at once, or all sound would be off.</summary>
    public static void ClearSaveData()
    {
        // The empty state is flushed before InitializeApp writes the first options, and the
        // volumes are updated last so that they follow those options. A missing sound service is
        // skipped.
        Stores.SaveData.Clear();
        Stores.SaveData.Flush();
        GameManager.InitializeApp();
        ServiceLocator.Get<SoundManager>()?.UpdateAllVolume();
    }
}
