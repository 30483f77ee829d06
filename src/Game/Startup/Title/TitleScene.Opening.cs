/*
 * Runs the controller and camera cut-scene scripts over the title field and then brings up the
 * logo widget. PlayTitleScene clears both flags, starts the process and listens for a tap on the
 * background. The end of the process, reached in its own time or hurried along by that tap, leads
 * to ShowTitleLogo, which does its work once per opening. The path is taken again after the
 * opening movie, so each run removes its own tap handler.
 */
using Vantrel.Cutscene;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Title;

// The flight over the field, which a tap cuts short, and the logo after it.
public partial class TitleScene
{
    public const int TitleMusic = 1;

    private const string ControllerScript = "Other/Title_0000_Controller_00";
    private const string CameraScript = "Other/Title_0000_Camera_00";
    private const string TitleVoice = "Title";

    /// <summary>An opening that has not ended after so many steps is cut off: a minute.</summary>
    private const int LongestOpening = 60 * 30;

    private bool mIsTitleSceneProcessFinished;
    private bool mIsTitleSceneSkipped;

    private static void PreloadTitleScripts()
    {
        ResourceManager.Instance.TryPreloadCutSceneScriptAsync(ControllerScript, 0);
        ResourceManager.Instance.TryPreloadCutSceneScriptAsync(CameraScript, 0);
    }

    private void PlayTitleScene()
    {
        mIsTitleSceneProcessFinished = false;
        mIsTitleSceneSkipped = false;
        if (App.Scenes.Get(BgSceneName) is { } field)
            App.Scenes.SetActive(field);
        var scripts = Manager.Instance;
        scripts.Reset();
        scripts.RegistScript(CutSceneScriptId.Type_Controller, ControllerScript);
        scripts.RegistDynamicTarget(CutSceneScriptId.Type_Camera, Camera.RequireMain().Object);
        scripts.RegistScript(CutSceneScriptId.Type_Camera, CameraScript);
        var process = scripts.CreateProcess(CutSceneScriptId.Type_Controller, false);
        process.OnFinished += _ => ShowTitleLogo();
        scripts.RunProcess(process);
        ServiceLocator.Require<SoundManager>().PlayMusic(TitleMusic);
        KivethManager.offerCloseRePlayuMusicNo = TitleMusic;
        Gui.Root_Background.OnMouseClickCallback += OnSkipTitleScene;
        IsReady = true;
    }

    private void OnSkipTitleScene(Widget background)
    {
        background.OnMouseClickCallback -= OnSkipTitleScene;
        mIsTitleSceneSkipped = true;
        // Steps the scripts up to 1800 times within this one call, so their effects are run
        // through instead of dropped. The loop ends early when the process finishes, since
        // ShowTitleLogo then sets the flag.
        for (int step = 0; step < LongestOpening && !mIsTitleSceneProcessFinished; step++)
            Manager.Instance.AsyncUpdate();
        if (!mIsTitleSceneProcessFinished)
            Manager.Instance.ForceClear();
    }

    private void ShowTitleLogo()
    {
        // The process can end after the scene is gone. A second pass in the same opening would
        // subscribe the tap twice and start a second WaitStartUpData.
        if (!IsAlive || mIsTitleSceneProcessFinished)
            return;
        mIsTitleSceneProcessFinished = true;
        Gui.Root_Background.OnMouseClickCallback -= OnSkipTitleScene;
        mWidget.IsVisible = true;
        mWidget.OnTapToStartCallback += OnTapToStart;
        Gui.Root.AddChild(mWidget);
        mWidget.PlayLogo(mIsTitleSceneSkipped);
        ServiceLocator.Require<SoundManager>().PlayVoice(TitleVoice, 0, VoiceType.Common);
        StartRoutine(WaitStartUpData());
    }
}
