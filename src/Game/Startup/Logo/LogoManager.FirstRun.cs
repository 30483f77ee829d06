/*
 * Takes the player from the last splash to his next scene. WaitStartFirstRun polls until the
 * session and the bundle manager are ready; then FirstRun registers the bundles to keep and SendOn
 * chooses the way. Saved progress leads straight to OnExit, while a new player first gets the
 * title menu and, unless local resources are used, a question about the download size. OnExit
 * picks the scene by progress, and a launch by URL puts the reward scene in its place. A separate
 * chain begins at OnAssetVersionChanged and ends by loading the logo scene again.
 */
using System.Collections;
using CustomUrlScheme;
using Menu;
using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Prologue;
using Vantrel.Startup;
using Vantrel.Title;

namespace Vantrel.Logo;

public partial class LogoManager
{
    private ulong mAssetDownloadSize;

    private static AssetBundleDownloader Downloader => AssetBundleDownloader.Instance;

    private static bool IsLaunchedByUrl => QuarnUrlScheme.GetCustomUrlScheme() != "";

    public void WaitStartFirstRun() => StartRoutine(WaitForSession());

    private IEnumerator WaitForSession()
    {
        // The flag is set by the answer to the stamp request, which WaitStartUpDataInternal sends.
        // A start that ends before that call does not get past this loop.
        while (
            StartUpData.GetStartUpData() == null || !mInitializeUnlockStampSetList || !AssetBundleManager.Instance.IsInitialized
        )
            yield return null;
        FirstRun();
    }

    public void FirstRun()
    {
        foreach (string bundle in AssetBundleManager.AlwaysLoaded)
            AssetBundleManager.Instance.AddIgnoreUnloadList(bundle);
        SendOn();
    }

    /// <summary>The session stands and bundles can be fetched.</summary>
    protected virtual void SendOn()
    {
        if (TutorialProgressUtility.GetProgress() > 0)
            OnExit();
        else
            TitleMenu2PopupWidget.ShowTitleMenu2Popup(
                AssetBundleManager.Instance.GetUseLocalResource() ? OnExit : ShowPrologueDownloadSizePopup
            );
    }

    public void ShowPrologueDownloadSizePopup() => Downloader.RetrieveAllDownloadSize(ShowPrologueAssetDownloadPopup);

    /// <summary>The back key means no here, although it is silent for new players otherwise.</summary>
    public void ShowPrologueAssetDownloadPopup(ulong size)
    {
        var keys = ServiceLocator.Require<InputManager>()._SpecialKeyManager;
        // Read before the key is switched on, as both answers restore this value. If it was false,
        // the key works while the notice is open and is off again before OnExit or GotoTop runs.
        bool wasEnabled = keys.EnableCallback;
        keys.EnableCallback = true;
        Action Then(Action next) =>
            () =>
            {
                keys.EnableCallback = wasEnabled;
                next();
            };
        ErrorPopup.ShowDownloadSizeNotice(size, Then(OnExit), Then(ErrorPopup.GotoTop), false);
    }

    /// <summary>Sends the player where his progress has brought him.</summary>
    public void OnExit()
    {
        var progress = TutorialProgressUtility.GetProgress();
        TutorialProgressUtility.UpdateSpecialKeyEnable(progress);
        // Below OP10 the prologue opens with the dark effect, and from OP100 on the title opens.
        // Everything between returns to the prologue scene with the default effect.
        if (progress < ETutorialProgress.OP10)
        {
            SummonDarknessAndGoToPrologue();
            DownloadAssetBundle_Prologue(progress);
        }
        else if (progress >= ETutorialProgress.OP100)
        {
            ShowTitle();
        }
        else
        {
            Gui.Reset();
            GoTo(IsLaunchedByUrl ? UrlSchemeRewardSceneManager.SceneName : PrologueScene.SceneName);
            // In this branch a launch by URL goes to the reward scene without a download behind
            // it. Below OP10 the download starts either way.
            if (!IsLaunchedByUrl)
                DownloadAssetBundle_Prologue(progress);
        }
        // Start switched these errors off for the time of the splashes. They come back only here,
        // once the next scene has been asked for.
        HttpRequest_Vantrel.SetVersionCheckError(true);
    }

    public static void ShowTitle()
    {
        // The music follows the same condition as the scene below, so the title's tune does not
        // play over the reward scene.
        if (!IsLaunchedByUrl)
            ServiceLocator.Require<SoundManager>().PlayMusic(TitleScene.TitleMusic);
        GoTo(IsLaunchedByUrl ? UrlSchemeRewardSceneManager.SceneName : TitleScene.SceneName);
    }

    public static void SummonDarknessAndGoToPrologue() =>
        GoTo(IsLaunchedByUrl ? UrlSchemeRewardSceneManager.SceneName : PrologueScene.SceneName, ELoadingEffectType.Type2);

    public static void ShowPrologueMovie() => SummonDarknessAndGoToPrologue();

    /// <summary>Downloads behind the next scene what comes after it.</summary>
    public static void DownloadAssetBundle_Prologue(ETutorialProgress progress)
    {
        // OP10 itself still fetches only the prologue's bundles, and OP30 to OP100 fetch all.
        // Progress between OP10 and OP30 starts no download.
        if (progress <= ETutorialProgress.OP10)
            Downloader.StartDownloadPrologueAssetBundles();
        else if (progress is >= ETutorialProgress.OP30 and <= ETutorialProgress.OP100)
            Downloader.StartDownloadAllAssetBundles();
    }

    /// <summary>Replaces assets that have changed, and starts again with the new ones.</summary>
    public void OnAssetVersionChanged() => Downloader.RetrieveAllDownloadSize(OnAssetDownloadSizeRetrieved);

    public void OnAssetDownloadSizeRetrieved(ulong size)
    {
        mAssetDownloadSize = size;
        ShowAssetDownloadPopup(mAssetDownloadSize);
    }

    public static void ShowAssetDownloadPopup(ulong size) =>
        ErrorPopup.ShowDownloadSizeNotice(size, DownloadAssetBundle, ErrorPopup.GotoTop, false);

    public static void DownloadAssetBundle() => DownloadPopupWidget.ShowAssetBundleDownloadPopup(OnFinishAllDownload);

    public static void OnFinishAllDownload() => GoTo(LoadingManager.SceneLogoName);

    private static void GoTo(string scene, ELoadingEffectType effect = ELoadingEffectType.Type0) =>
        Menu.CommonUtility.StartPreloadChangeScene(scene, true, effect);
}
