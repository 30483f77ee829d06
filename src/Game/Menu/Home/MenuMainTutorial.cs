/*
 * Plays the home screen's steps of the first tutorial. MenuMain calls TutorialStart once the
 * loading curtain has faded, and the current progress picks the chain of layers to run; at any
 * other progress nothing happens. Within a chain, a method hands the next one to Play or Show as
 * the action for the player's tap. UpdateProgress moves the tutorial on, so a later visit enters
 * at a different case.
 */
using Vantrel.Adventure;
using Vantrel.Media;
using static Vantrel.Engine.ETutorialProgress;

namespace Menu;

/// <summary>The five visits that the first tutorial pays to the home screen.</summary>
public class MenuMainTutorial() : TutorialBase(SceneType.MyPage)
{
    private const int Appears = 116;
    private const int Fanfare = 139;
    private const string ClearEventName = "af_tutorial_completion";

    public void TutorialStart()
    {
        switch (NowTutorialProgress)
        {
            case TU030:
                StartTutorial030_1();
                break;
            case TU090:
                StartTutorial090_0();
                break;
            case TU110:
                StartTutorial110();
                break;
            case TU180:
                StartTutorial180_0();
                break;
            case TU200:
                StartTutorial200_0();
                break;
        }
    }

    private void StartTutorial030_1() => Play(Appears, 2, StartTutorial030_2);

    private void StartTutorial030_2() => Show(3, StartTutorial030_3);

    private void StartTutorial030_3()
    {
        SystemSound.Play(SystemSound.Confirm);
        OpenCurrentLayer(); // without its action, so that a second tap cannot start the story again
        // TU040 is recorded before the story plays and TU050 after it, and only then does the
        // scene change to MenuUserRegister.
        TutorialProgressUtility.UpdateProgress(
            TU040,
            () =>
            {
                HideLayer();
                AdventureUtility.StartSceneAdventure(
                    "Tutorial_0001_01_00_00",
                    () => TutorialProgressUtility.UpdateProgress(TU050, () => CommonUtility.GoTo(MenuUserRegister.SceneName))
                );
            }
        );
    }

    private void StartTutorial090_0() => SetLayer(5);

    private void StartTutorial110()
    {
        SetLayer(12);
        TutorialProgressUtility.UpdateProgress(TU120);
    }

    private void StartTutorial180_0() => Play(Appears, 20, StartTutorial180_1);

    private void StartTutorial180_1() => Show(21, StartTutorial180_2);

    /// <summary>
    /// There is no action for a tap, so this chain ends here and leaves the progress as it is.
    /// </summary>
    private void StartTutorial180_2() => Show(22, null);

    private void StartTutorial200_0() => Play(Fanfare, 30, StartTutorial200_1);

    private void StartTutorial200_1() => Play(Appears, 31, StartTutorial200_2);

    private void StartTutorial200_2() => Show(33, StartTutorial200_3);

    private void StartTutorial200_3()
    {
        App.Services.Attribution.Call("sendEvent", ClearEventName, new Dictionary<string, string>());
        SystemSound.Play(SystemSound.Choose);
        HideLayer();
        // The message and the mall request sit in the callback of the update, so they wait for
        // Finished to be recorded.
        TutorialProgressUtility.UpdateProgress(
            Finished,
            () =>
            {
                Messages.Show("お知らせ", "モール\nが解放されました。", TellWhatHasWaited);
                OpenContentsController.RequestShowMessageMall();
            }
        );
    }

    private static void TellWhatHasWaited()
    {
        // The first may not have come to its end, which wakes the buttons.
        var first = ServiceLocator.Get<InterruptController>();
        // The callback is read from the first controller before the new one is registered, then
        // carried over, so the buttons still wake when the new one ends. Without a first
        // controller it is null.
        ServiceLocator.RegisterService(new InterruptController { FinishedEventCallBack = first?.FinishedEventCallBack });
        ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey.EnablePressedCallback = true;
    }

    /// <summary>
    /// Brings in a layer with a sound of the caller's choice and starts it through PlayLayer,
    /// whereas Show plays the Choose sound and just sets the layer.
    /// </summary>
    private void Play(int sound, int layer, Action onTap)
    {
        SystemSound.Play(sound);
        SetLayer(layer, onTap);
        PlayLayer();
    }

    private void Show(int layer, Action? onTap)
    {
        SystemSound.Play(SystemSound.Choose);
        SetLayer(layer, onTap);
    }
}
