/*
 * Runs the camera script of the gacha's top screen on the main camera and switches the background
 * object on and off. PlayCutScene first stops the process it started before, so it may be called
 * again at any time.
 */
using Vantrel.Cutscene;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Menu;

/// <summary>Keeps the camera before the theatre's stage, whose field must be loaded.</summary>
public class CutSceneGachaTop
{
    private readonly SceneObject? mBgObject = GachaField.Find(GachaField.Background);

    private Process? mProcess;

    public void PlayCutScene()
    {
        StopCutScene();
        ShowCutScene();
        var scenes = Manager.Instance;
        // GachaScenePlayer uses the same manager, so scripts and target are registered anew on
        // each play.
        scenes.Reset();
        scenes.RegistScript(Type_Controller, "Gacha/GachaTopLoop_0000_Controller_00");
        scenes.RegistScript(Type_Camera, "Gacha/GachaTopLoop_0000_Camera_00");
        scenes.RegistDynamicTarget(Type_Camera, Camera.RequireMain().Object);
        mProcess = scenes.RunAtOnce(scenes.CreateProcess(Type_Controller, false));
    }

    public void StopCutScene()
    {
        mProcess?.Stop();
        mProcess = null;
    }

    public void HideCutScene() => mBgObject?.SetActive(false);

    public void ShowCutScene() => mBgObject?.SetActive(true);
}
