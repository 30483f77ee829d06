using Vantrel.Media;
using Vantrel.Prologue;
using Vantrel.Title;

namespace Vantrel.Download;

/// <summary>Where a new player waits for a download that has outlasted the opening movie. The first story follows.</summary>
public class DownloadScene : Component
{
    public const string SceneName = "SceneDownload";

    protected override void Start()
    {
        if (!Menu.CommonUtility.CheckIsGuiManagerInitialized(Start))
            return;
        if (!AssetBundleDownloader.Instance!.IsRunning)
        {
            SetNextScene();
            return;
        }
        ServiceLocator.Require<SoundManager>().PlayMusic(TitleScene.TitleMusic);
        DownloadPopupWidget.ShowAssetBundleDownloadPopup(SetNextScene);
    }

    private static void SetNextScene() => FirstStory.Begin();
}

/// <summary>Runs that scene.</summary>
public class DownloadSceneManager : StartUpSceneManager
{
    public override bool IsLoadingFinished() => true;
}
