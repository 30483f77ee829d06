/*
 * Keeps a chest counter and a wave counter in step with the battle. The chests start from the
 * battle's own count and rise by one with each finished death command that drops an item. The wave
 * numbers are written elsewhere into the shared runtime data and read anew when a wave banner ends
 * or the player's phase begins. Both widgets take their handlers off when destroyed.
 */
using GameEngine.SharedData;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Quest.ActionCommand;
using Vantrel.Gui;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Which wave this is, and how many chests the battle has brought. A new chest flies to its counter.</summary>
public class QuestBattleInfoWidget : FrameImage
{
    private readonly AnimationWidget mChestEffect;
    private int mCount;

    public QuestBattleInfoWidget()
    {
        Bind<WaveCountWidget>("mcWaveCountAll");
        mChestEffect = Bind<AnimationWidget>("mcEffect0000");
        mChestEffect.CurrentFrame = LastFrame;
        mCount = QuestBattleManager.Instance.ChestCount;
        SetNumber("mcTreasureCountAll", mCount);
        ServiceLocator.Require<ActionCommandManager>().OnExitCommandCallback += OnExitCommand;
    }

    protected override void OnDestroy() => ServiceLocator.Get<ActionCommandManager>()?.OnExitCommandCallback -= OnExitCommand;

    /// <summary>
    /// Counts for itself after the start instead of reading ChestCount again: from 2, two deaths
    /// that drop an item give 4. Other commands, and deaths without an item, change nothing.
    /// </summary>
    private void OnExitCommand(Command command)
    {
        if (command is not Command_Dead { IsDropItem: true })
            return;
        SetNumber("mcTreasureCountAll", ++mCount);
        mChestEffect.PlayAnimation(0, LastFrame);
    }

    /// <summary>Goes on to the next wave when its banner has passed.</summary>
    public class WaveCountWidget : FrameImage
    {
        public WaveCountWidget()
        {
            WaveStartCutinPlayer.OnCutinFinishedCallback += UpdateWidget;
            ServiceLocator.Require<PhaseProviderBase>().OnEnterPhaseCallback += OnEnterPhaseCallback;
            UpdateWidget();
        }

        private static SharedData Store => ServiceLocator.Require<SharedDataManager>().RuntimeData;

        protected override void OnDestroy()
        {
            // This callback belongs to the type and not to an instance, so it would go on calling
            // a destroyed widget if the handler stayed.
            WaveStartCutinPlayer.OnCutinFinishedCallback -= UpdateWidget;
            ServiceLocator.Get<PhaseProviderBase>()?.OnEnterPhaseCallback -= OnEnterPhaseCallback;
            // With zeros in the store, the next counter to be built starts hidden instead of
            // showing the waves of this battle.
            Store.Set(SharedDataKey.WaveCountEffectMax, 0);
            Store.Set(SharedDataKey.WaveCountEffectCount, 0);
        }

        private void OnEnterPhaseCallback(BattleManager.Phase phase)
        {
            if (phase is QuestBattleManager.PlayerPhase)
                UpdateWidget();
        }

        private void UpdateWidget()
        {
            int wave = Store.Get(SharedDataKey.WaveCountEffectCount, 0);
            SetNumber("mcCurrent", wave);
            SetNumber("mcTotal", Store.Get(SharedDataKey.WaveCountEffectMax, 0));
            // Zero is also what a missing key gives, so the counter is hidden until a wave number
            // has been stored.
            IsVisible = wave != 0;
        }
    }
}
