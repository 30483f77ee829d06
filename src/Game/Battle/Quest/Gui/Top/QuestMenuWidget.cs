/*
 * Binds the three buttons, gives each the confirm sound and passes requests to open or close the
 * menu on to the menu button. The auto and speed buttons keep no state of their own here: their
 * properties read and write the saved data, so a choice lasts beyond this widget.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>The three buttons at the top: auto battle, speed and the menu.</summary>
public class QuestMenuWidget : FrameImage
{
    private readonly MenuButtonWidget mMenuButton;

    public QuestMenuWidget()
    {
        Bind<AutoButton_Private>("mcAutoButton").SetSoundEffect(SystemSound.Confirm);
        Bind<SpeedButton_Private>("mcSpeedBtn").SetSoundEffect(SystemSound.Confirm);
        mMenuButton = Bind<MenuButtonWidget>("mcMenuButton");
        mMenuButton.SetSoundEffect(SystemSound.Confirm);
    }

    private static SharedData Saved => ServiceLocator.Require<SharedDataManager>().SaveData;

    public void OpenMenu() => mMenuButton.OpenMenu();

    public void CloseMenu() => mMenuButton.CloseMenu();

    /// <summary>
    /// Flushes after each change, so a choice does not wait for some later save.
    /// </summary>
    private static void Save<T>(int key, T value)
    {
        Saved.Set(key, value);
        Saved.Flush();
    }

    private sealed class AutoButton_Private : AutoButtonWidget
    {
        protected override bool IsEnableAuto
        {
            // Kept as a number; a missing key reads as off.
            get => Saved.Get(SharedDataKey.QuestIsAutoEnable, 0) > 0;
            set => Save(SharedDataKey.QuestIsAutoEnable, value ? 1 : 0);
        }
    }

    private sealed class SpeedButton_Private : SpeedButtonWidget
    {
        protected override float Speed
        {
            get => Saved.Get(GetSaveHashKey(), 0f);
            set => Save(GetSaveHashKey(), value);
        }

        protected override float[] CreateSpeedArray() => [1, 2];

        protected override int GetSaveHashKey() => SharedDataKey.QuestBatleSpeed;

        /// <summary>
        /// Speed 2 gives frame 1. Speed 1 gives frame 0, and so does the 0 that is read when
        /// nothing has been saved.
        /// </summary>
        protected override void InitializeFrame() => CurrentFrame = Speed > 1 ? 1 : 0;
    }
}
