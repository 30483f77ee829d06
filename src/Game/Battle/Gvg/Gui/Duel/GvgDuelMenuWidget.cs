/*
 * Ties the auto and speed buttons of a duel to the stored options. Outside the tutorial both
 * listen to their option, so a change made elsewhere shows on the button too. In the tutorial they
 * do not listen, auto play reads as off and the speed as normal. The speed button also follows the
 * battle state, since its speed applies only within a duel.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The switches for auto play and speed. They follow the options, except in the tutorial.</summary>
public class GvgDuelMenuWidget : FrameImage
{
    public GvgDuelMenuWidget()
    {
        Bind<AutoButton_Private>("mcAutoButton").SetSoundEffect(SystemSound.Confirm);
        Bind<SpeedButton_Private>("mcSpeedBtn").SetSoundEffect(SystemSound.Confirm);
    }

    private static bool IsGvgTutorial => GvgBattleManager.IsTutorial;

    private sealed class AutoButton_Private : AutoButtonWidget
    {
        public AutoButton_Private()
        {
            if (!IsGvgTutorial)
                Option.OnIsEnableBattleAutoChangedCallback += isOn => IsOn = isOn;
        }

        protected override bool IsEnableAuto
        {
            // In the tutorial this reads as off and ignores writes, so the player's stored choice
            // outlives it.
            get => Option.IsEnableBattleAuto && !IsGvgTutorial;
            set
            {
                if (!IsGvgTutorial)
                    Option.IsEnableBattleAuto = value;
            }
        }
    }

    private sealed class SpeedButton_Private : SpeedButtonWidget
    {
        private const float Normal = 1;

        /// <summary>
        /// Field initializers run before the base constructor, so CreateSpeedArray has the array
        /// ready even if it is called from there.
        /// </summary>
        private readonly float[] mSpeedArray = [Normal, 1.5f, 2];

        // The stored speed is for duels only.
        public SpeedButton_Private()
        {
            // Time runs normally from the start, and the stored speed has to wait for DuelBegin.
            SetTimeScale(Normal);
            if (IsGvgTutorial)
                return;
            Option.OnIsEnableBattleHighSpeedChangedCallback += _ => InitializeFrame();
            FollowState(StateTypeChanged);
        }

        protected override float Speed
        {
            // The option knows only on and off: 1.5 and 2 are both stored as on, and on reads back
            // as the last entry, 2.
            get => Option.IsEnableBattleHighSpeed && !IsGvgTutorial ? mSpeedArray[^1] : Normal;
            set => Option.IsEnableBattleHighSpeed = value > Normal;
        }

        protected override float[] CreateSpeedArray() => mSpeedArray;

        protected override int GetSaveHashKey() => SharedDataKey.DuelSpeed;

        /// <summary>
        /// Speed returns either Normal or the last entry, so the search gives 0 or 2 and never -1.
        /// </summary>
        protected override void InitializeFrame() => CurrentFrame = Array.IndexOf(mSpeedArray, Speed);

        private void StateTypeChanged(EStateType state)
        {
            // States that are not named here, such as DuelCore, leave the time scale as it is.
            if (state == EStateType.DuelBegin)
                SetDefaultTimeScale();
            else if (state is EStateType.DuelEnd or EStateType.BattleFinish)
                SetTimeScale(Normal);
        }
    }
}
