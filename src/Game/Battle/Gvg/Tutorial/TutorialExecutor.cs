using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

public partial class GvgBattleManager
{
    /// <summary>
    /// Plays the server's part in the tutorial's battle: it goes through the script, shows its pages and steers the clock.
    /// </summary>
    private sealed partial class TutorialExecutor
    {
        private const string Pages = "Hud_GvgTutorial00.swf";
        private const string Masks = "Hud_GvgTutorial01.swf";
        private const string BlockMask = "Hud_QuestTutorial01.swf:TutoMask0012";

        private readonly GvgBattleManager mBattle;
        private readonly IEnumerator<Step> mScript;
        private readonly LessonOverlay mOverlay = new();
        private float? mLastUpdate;
        private float mPauseTime;
        private bool mIsStopped;

        public TutorialExecutor(GvgBattleManager battle)
        {
            mBattle = battle;
            mScript = Script().GetEnumerator();
            mScript.MoveNext();
            battle.OnUpdateCallback += Update;
            battle.OnStateTypeChangedCallback += AnswerStartUp;
            battle.ApplicationPauseCallback += ApplicationPause;
            battle.ApplicationResumeCallback += ApplicationResume;
            Layers.PreloadData(Pages);
            Layers.PreloadData(Masks);
        }

        /// <summary>
        /// By how much the battle's end is put off in each frame of a step. With none the remaining time runs down.
        /// </summary>
        private enum UpdateTimeType
        {
            None,
            DeltaTime,
            UnscaledDeltaTime,
        }

        private static GuiManager Layers => ServiceLocator.Require<GuiManager>();

        /// <summary>Takes the page away, and lets a game that it has stopped go on.</summary>
        public void Stop()
        {
            mIsStopped = true;
            mOverlay.Clear();
            mBattle.GlobalTimeScale = 1;
        }

        private static Step Until(Func<bool> isOver, UpdateTimeType time = UpdateTimeType.None) => new(time, isOver);

        private static Step Frames(int count) => Until(() => count-- <= 0);

        /// <summary>Waits for the callback that is handed out.</summary>
        private static Step Callback(Action<Action> listen, UpdateTimeType time = UpdateTimeType.None)
        {
            bool isCalled = false;
            listen(() => isCalled = true);
            return Until(() => isCalled, time);
        }

        private void AnswerStartUp(EStateType state)
        {
            // A duel's end has the type of the first.
            if (state == EStateType.InitializeNetwork && mBattle.mBattleInitialzeData == null)
                Calls.GetGvgTutorialSetUp.Send(data => Server?.Downlink_UpdateStaticInitializationData(data), GiveUp);
            else if (state == EStateType.InitializeDynamicData)
                Calls.GetGvgTutorialState.Send(data => Server?.Downlink_UpdateDynamicInitializationData(data), GiveUp);
        }

        /// <summary>Without the server's answer the scene would load for ever.</summary>
        private void GiveUp()
        {
            mBattle.IsAbandoned = true;
            mBattle.ExitTutorial();
        }

        private void Update()
        {
            if (mIsStopped)
                return;
            KeepTime();
            if (mScript.Current.IsOver?.Invoke() == true)
                Next();
        }

        private void ApplicationPause() => mPauseTime = App.Clock.Unscaled;

        private void ApplicationResume()
        {
            float away = App.Clock.Unscaled - mPauseTime;
            mBattle.LastUnscaledTime += away;
            mLastUpdate += away;
        }

        // Time also passes unseen where a frame takes very long. The clock's anchor moves by it, since the messages' times have
        // to stay.
        private void KeepTime()
        {
            var clock = App.Clock;
            mBattle.LastUnscaledTime += clock.Unscaled - mLastUpdate - clock.UnscaledDelta ?? 0;
            mLastUpdate = clock.Unscaled;
            float held = mScript.Current.Time switch
            {
                UpdateTimeType.UnscaledDeltaTime => clock.UnscaledDelta,
                UpdateTimeType.DeltaTime => clock.Delta,
                _ => 0,
            };
            mBattle.TotalBattleTime += held;
            mBattle.CoreAttackEndTime += held;
        }

        private void Next()
        {
            mOverlay.Clear();
            if (!mScript.MoveNext())
                mBattle.ExitTutorial();
        }

        /// <summary>A page that any tap turns.</summary>
        /// <param name="mask">Shows where to look.</param>
        private Step Page(int page, int? mask = null, UpdateTimeType time = UpdateTimeType.DeltaTime)
        {
            ShowPage(page);
            return Tap(mask, time);
        }

        /// <summary>A page that comes while he may still be tapping, so that taps turn it only after some updates.</summary>
        private Step LatePage(int page, int updates)
        {
            ShowPage(page);
            ShowMask(null, TurnIfSeen);
            return new Step(UpdateTimeType.UnscaledDeltaTime, Count);

            bool Count()
            {
                updates--;
                return false;
            }

            void TurnIfSeen()
            {
                if (updates < 0)
                    Next();
            }
        }

        /// <summary>A page that waits for a tap in its mask's opening, and hands that on to the controls below.</summary>
        private Step Touch(int page, int mask, UpdateTimeType time, params Widget[] controls)
        {
            ShowPage(page);
            ShowMask(mask, HandOn);
            return new Step(time);

            void HandOn()
            {
                foreach (var control in controls)
                    control.OnMouseClickCallback?.Invoke(control);
                Next();
            }
        }

        private Step Tap(int? mask, UpdateTimeType time)
        {
            ShowMask(mask, Next);
            return new Step(time);
        }

        private FrameImage ShowPage(int number)
        {
            var page = mOverlay.ShowPage($"{Pages}:gvg_Tuto{number:D4}");
            page.PlayAll();
            return page;
        }

        private void ShowMask(int? number, Action onTap) =>
            mOverlay.ShowMask(number == null ? BlockMask : $"{Masks}:TutoMask{number:D4}", onTap);

        /// <param name="IsOver">Asked in every frame. A step without it ends by a tap.</param>
        private sealed record Step(UpdateTimeType Time, Func<bool>? IsOver = null);
    }
}
