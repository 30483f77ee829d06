/*
 * Runs the prologue's title: it loads a field scene additively, plays a scripted camera flight in
 * it, then shows the logo and waits for a tap. Control passes through callbacks, from OnEnter to
 * OnFieldLoaded, PlayCutScene, ShowLogo and OnTapToStart, which covers the screen and advances to
 * OP20. mScene is set only between OnEnter and OnExit, and callbacks that may come late test it
 * for null. The menu popup can clear the title for the opening movie, after which the flight
 * starts over.
 */
using Vantrel.Cutscene;
using Vantrel.Gui;
using Vantrel.Title;
using static Vantrel.Cutscene.CutSceneScriptId;
using static Vantrel.Engine.ETutorialProgress;

namespace Vantrel.Prologue;

public partial class PrologueScene
{
    /// <summary>The title as it was before the stars went out.</summary>
    private sealed class State_Top : State
    {
        private const string FieldScene = "PrologueTitle";

        private readonly TitleSceneWidget mWidget = new();
        private readonly TitleMenuPopupWidget mMenuPopup = new(isPrologue: true);
        private PrologueScene? mScene;
        private SceneObject? mField;
        private Process? mFlight;
        /// <summary>
        /// The value of Keys.EnableCallback found on entry, which OnExit puts back.
        /// </summary>
        private bool mWereKeysEnabled;

        public override EStateType StateType => EStateType.Top;

        private static SpecialKeyManager Keys => ServiceLocator.Require<InputManager>()._SpecialKeyManager;

        public override void OnEnter(PrologueScene scene)
        {
            mScene = scene;
            Downloader.IsIndicatorVisible = false;
            Downloader.UpdateIndicator();
            mWidget.MenuButton.OnButtonClickedCallback += _ => mMenuPopup.Open(false, false);
            mMenuPopup.OnOpeningMovieStartingCallback = SaveTitleScene;
            mMenuPopup.OnOpeningMovieFinishedCallback = PlayCutScene;
            mWereKeysEnabled = Keys.EnableCallback;
            Keys.EnableCallback = true;
            // OnExit pops this same handler, so the push and the pop must stay a pair.
            Keys.BackKey.PushPressedCallback(TitleScene.OnTitlePressBackKey);
            ResourceManager.Instance.LoadSceneAsync(FieldScene, LoadSceneMode.Additive, callback: OnFieldLoaded);
        }

        public override void OnExit(PrologueScene scene)
        {
            // Cleared before the flight is stopped, so that if stopping raises OnFinished,
            // ShowLogo returns without adding the widget again.
            mScene = null;
            mFlight?.Stop();
            Downloader.IsIndicatorVisible = true;
            Keys.BackKey.PopPressedCallback(TitleScene.OnTitlePressBackKey);
            Keys.EnableCallback = mWereKeysEnabled;
            mWidget.Withdraw();
            mMenuPopup.RemoveFromParent();
            mMenuPopup.DestroySelf();
            Camera.Main?.ClearMode = ClearMode.SolidColour;
            UnloadField();
        }

        private static void UnloadField()
        {
            if (App.Scenes.Get(FieldScene) is { } field)
                App.Scenes.UnloadAsync(field);
        }

        private void OnFieldLoaded()
        {
            // The state may have been left while the field was loading. OnExit found no field to
            // unload then, so it is unloaded here.
            if (mScene == null)
            {
                UnloadField();
                return;
            }
            mField = App.Scenes.Find("/Fie_Title_BG");
            if (mField?.Scene is { } field)
                App.Scenes.SetActive(field);
            // The flight starts before ShowContent, so the cover lifts on a title that is already
            // moving.
            PlayCutScene();
            mScene.ShowContent();
        }

        private void PlayCutScene()
        {
            // Undoes SaveTitleScene when the opening movie has ended.
            mField?.SetActive(true);
            Camera.RequireMain().ClearMode = ClearMode.Skybox;
            Sound.PlayMusic(TitleScene.TitleMusic);
            var scripts = Manager.Instance;
            // This method can run more than once in one visit, so the script manager is reset
            // before the scripts are registered again.
            scripts.Reset();
            scripts.RegistScript(Type_Controller, "Other/ProrlogueTitle_0000_Controller_00");
            scripts.RegistDynamicTarget(Type_Camera, Camera.RequireMain().Object);
            scripts.RegistScript(Type_Camera, "Other/ProrlogueTitle_0000_Camera_00");
            mFlight = scripts.CreateProcess(Type_Controller, false);
            // Subscribed before RunProcess, so that even a flight which ends at once reaches
            // ShowLogo.
            mFlight.OnFinished += _ => ShowLogo();
            scripts.RunProcess(mFlight);
        }

        private void ShowLogo()
        {
            mFlight = null;
            if (mScene == null)
                return;
            mWidget.IsVisible = true;
            mWidget.OnTapToStartCallback = OnTapToStart;
            Gui.Root.AddChild(mWidget);
            mWidget.PlayLogo(isSkipped: false);
        }

        /// <summary>Clears the screen for the opening movie.</summary>
        private void SaveTitleScene()
        {
            IPopupWidgetExtension.Close(mMenuPopup);
            mWidget.Withdraw();
            mField?.SetActive(false);
        }

        private void OnTapToStart()
        {
            if (mScene is not { } scene)
                return;
            // A second tap while the cover closes would start the change to OP20 twice, so the
            // callback and the mouse are switched off first.
            mWidget.OnTapToStartCallback = null;
            mWidget.MouseChildrenEnabled = false;
            // OP20 enters State_OP30, and from this step on GotoNextScene also starts the battle
            // and effect preloaders.
            scene.StartInternalLoading(() => scene.Advance(OP20));
        }
    }
}
