/*
 * Tells the tutorial's battle as a lazy chain of steps in which pages, waits and feigned server
 * messages alternate. The code between two yields runs when the step before has ended, inside the
 * update or tap that called Next, so a step shows its page or subscribes its listener at the
 * moment it is built. A chapter starts when the one before is used up. The chapters hand over
 * through the battle itself, by its scores, hit points, time scale and state machine, so their
 * order matters.
 */
using Vantrel.Battle.Gvg.Gui;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

public partial class GvgBattleManager
{
    // The script, from top to bottom. Numbers are those of pages and masks.
    private sealed partial class TutorialExecutor
    {
        private const UpdateTimeType Held = UpdateTimeType.DeltaTime;
        /// <summary>
        /// Holds the end by real time, so the remaining time stands still even where
        /// GlobalTimeScale is 0.
        /// </summary>
        private const UpdateTimeType AlwaysHeld = UpdateTimeType.UnscaledDeltaTime;
        private const int LastMinute = 60;
        /// <summary>
        /// Starts the player 25022 points behind OpponentScore, a gap that his last shot is
        /// reckoned to close.
        /// </summary>
        private const int OwnScore = 201018;
        private const int OpponentScore = 226040;
        private const int FullBp = 100;
        private const int DollCount = 3;
        private const int FinishMusic = 13;
        private const int CoverIndex = 2;

        private static GvgHud Screen => GvgHud.Current;

        /// <summary>
        /// Throws until the local player has entered the battle, so no step may read it earlier.
        /// </summary>
        private BattleCharacter Own => mBattle.OwnPlayer;
        private GvgLocalPlayerComponent Means => Own.GetComponent<GvgLocalPlayerComponent>();

        /// <summary>
        /// Empties the dolls' hit points directly, with no attack and no message behind it.
        /// </summary>
        private static void KnockOut(IEnumerable<BattleCharacter> players)
        {
            foreach (var doll in players.SelectMany(player => player.SlaveList))
                doll.GetComponent<DamageableComponent>().Hp = 0;
        }

        /// <summary>
        /// Calling the chapters runs none of their code; SelectMany enters each one only when it is
        /// reached.
        /// </summary>
        private IEnumerable<Step> Script() =>
            new[] { Opening(), Duel(), CoreAttack(), Result(), Recovery(), Closing() }.SelectMany(chapter => chapter);

        private IEnumerable<Step> Opening()
        {
            // The constructor's MoveNext stops at this step, so that everything below, which needs
            // the own player, waits for the first update.
            yield return Until(() => true, Held);
            Means.Bp = FullBp;
            yield return Callback(ServiceLocator.Require<LoadingManager>().RegisterOnFadeOutFinishCallback, Held);
            yield return Callback(Menu.OpenContentsController.ShowGvgTutorialWebView, Held);
            yield return Until(() => Screen.FrontWidget.IsVisible && mBattle.CurrentStateType == EStateType.BattleLoop, Held);

            // The taps are meant for the overlay. Touch still works the controls, since it invokes
            // their click callbacks itself.
            Screen.MouseChildrenEnabled = false;
            // Both halves of the clock's anchor are set together: at this very moment the battle
            // stands 60 before its end.
            mBattle.LastDynamicUpdateTime = mBattle.TotalBattleTime - LastMinute;
            mBattle.LastUnscaledTime = App.Clock.Unscaled;
            mBattle.OwnTeam.Score = OwnScore;
            mBattle.OpponentTeam.Score = OpponentScore;
            yield return Page(0);
            yield return Page(1);
            yield return Page(2);
            yield return Page(3, mask: 0);
            foreach (var step in Attack(page: 4, Held))
                yield return step;
            // Runs right after the tap on the attack button was handed on. The answer leads into
            // the duel, for which the next chapter waits.
            RequireServer().Downlink_PlayNormalAttack(TutorialMessages.DuelBegins(Own));
        }

        /// <summary>
        /// Has the player choose three dolls and then attack, all on one page: masks 1, 2 and 3 for
        /// the icons and 4 for the button. Callers must pass the steps on one by one, since each
        /// shows its page when it is built.
        /// </summary>
        private IEnumerable<Step> Attack(int page, UpdateTimeType time)
        {
            var panel = Screen._GvgFooterStatusSwitcherWidget._NormalForwardWidget;
            for (int i = 0; i < DollCount; i++)
                yield return Touch(page, mask: 1 + i, time, panel._IconList[i]._TouchWidget);
            yield return Touch(page, mask: 4, time, panel._AttackButton);
        }

        private IEnumerable<Step> Duel()
        {
            yield return Until(() => mBattle.CurrentStateType == EStateType.DuelCore);
            // Taps count from the sixteenth update on: after fifteen the counter is at 0, and it
            // has to be below that.
            yield return LatePage(5, updates: 15);
            var opponent = DuelData.DuelTargetDollList[0].OwnerOrSelf;
            // Spares the opponent in the duel, whose dolls fall only after the result has been
            // shown.
            KnockOut(mBattle.OpponentTeam.CharacterList.Except([opponent]));
            yield return Page(6, mask: 5, AlwaysHeld);
            yield return Page(7, mask: 10, AlwaysHeld);
            var drives = Screen._GvgFooterStatusSwitcherWidget._DuelWidget._Switcher._DrivePanelWidget._DriveIconList;
            // Goes through the icons backwards, 3, 2, 1, under masks 6, 7, 8, and leaves icon 0
            // alone. Each tap calls the touch icon's callback first and then the drive's own.
            for (int i = 0; i < DollCount; i++)
                yield return Touch(30, mask: 6 + i, AlwaysHeld, drives[DollCount - i]._TouchIcon, drives[DollCount - i]);

            // Taken while the duel is still on, since it is shown and added to the score only
            // after the battle loop is back.
            var result = ServiceLocator.Require<DuelContext>().CoreInfo.AttackerResultData;
            yield return Callback(done => Screen._DuelResultCutin.OnAnimationFinishedCallback += _ => done());
            yield return Until(() => mBattle.CurrentStateType == EStateType.BattleLoop);
            // Page would not hand out the image, which is needed here to fill in the result, so
            // the page and its tap are set up separately.
            ShowPage(8).Bind<DuelResultWindowWidget>("mcBattleResultWin").SetResultData(result, false);
            mBattle.OwnTeam.Score += result.TotalGvgPoint;
            yield return Tap(null, Held);
            yield return Page(9);
            KnockOut([opponent]);
        }

        private IEnumerable<Step> CoreAttack()
        {
            var own = mBattle.OwnTeam;
            var messages = new TutorialMessages(mBattle);
            mBattle.UpdateNetworkSequence(mBattle.LastDynamicUpdateTime, BattleNetworkSequence.CoreAttack, messages.RushBegins());
            // Ends at the 61st update, as the count is compared before it is lowered: 60 at the
            // first check, 0 at the 61st.
            yield return Frames(60);
            // Kept so that the speed found here, whatever it is, returns after the page.
            float timeScale = mBattle.GlobalTimeScale;
            mBattle.GlobalTimeScale = 0;
            yield return Page(10, time: AlwaysHeld);
            mBattle.GlobalTimeScale = timeScale;
            yield return Until(() => mBattle.CurrentStateType == EStateType.CoreAttack);
            yield return Page(11, mask: 9);

            int points = ShowRandom.Source.Int(4000, 6000);
            // The shot comes from a random team mate, never from the player, whose own turn
            // follows.
            var shot = messages.AllyShoots(ShowRandom.Source.OneOf(own.CharacterList.FindAll(player => player != Own)), points);
            RequireServer().Downlink_AttackResultData(shot);
            Downlink_Battle_AttackResult.OnNormalAttackTriggeredCallback?.Invoke(shot);
            yield return Until(() => Commands.IsCommandListEmpty);
            // Added only when the commands of the shot have been worked off.
            own.Score += points;
            yield return Page(12, mask: 10, AlwaysHeld);
            foreach (var step in Attack(page: 13, AlwaysHeld))
                yield return step;

            // Lets the player win by 1000 to 2000 points whatever came before. With 210018 against
            // 226040 and a draw of 1500 he earns 17522 and ends at 227540.
            points = mBattle.OpponentTeam.Score + ShowRandom.Source.Int(1000, 2000) - own.Score;
            RequireServer().Downlink_CoreAttackResultDataSelf(messages.PlayerShoots(points));
            yield return Until(() => Commands.IsCommandListEmpty);
            // Must follow the building of the message, which adds the points to the old score
            // itself.
            own.Score += points;
        }

        private IEnumerable<Step> Result()
        {
            var states = mBattle._StateMachine;
            // The result and its sequence have to be in place before the finishing state is
            // entered below.
            mBattle.mNetworkSequenceData = new TutorialMessages(mBattle).Victory();
            mBattle.CurrentNetworkSequence = BattleNetworkSequence.Result;
            Sounds.PlayMusic(FinishMusic);
            (states.CurrentState as State_CoreAttack)?.ForceStopEffect();
            states.CurrentState = new State_BattleFinish();
            yield return Until(() => states.CurrentState is State_PraiseMvp);

            var praise = (State_PraiseMvp)states.CurrentState;
            // Listens from here on, though it is awaited only at the chapter's end, so that a
            // praise that finishes in the meantime is not missed.
            var praised = Callback(done => praise.OnFinishedCallback += done, Held);
            yield return Callback(done => praise.OnCharacterDoPoseCallback += done, Held);
            mBattle.GlobalTimeScale = 0;
            // A slow reader must not come back to a battle whose time is over.
            for (int page = 14; page <= 16; page++)
                yield return Page(page, time: AlwaysHeld);
            mBattle.GlobalTimeScale = 1;
            Action? unhooked = null;
            ServiceLocator.RegisterService(new WebSocketClient(ref unhooked, null));
            ServiceLocator.RegisterService(new GvgSessionManager());
            yield return praised;
        }

        private IEnumerable<Step> Recovery()
        {
            // The cover turns opaque before the battle is set back to its loop, and is lifted only
            // after 100 frames, so the player does not see the change.
            var cover = Layers._FadeWidget[CoverIndex];
            mBattle.GvgCamera.Body.Transform.SetParent(null);
            cover.SetEnableWithAlpha(1);
            App.Screen.TurnPage();
            ServiceLocator.Require<GvgChatlogManager>().EnableChatFooterWidget();
            mBattle._StateMachine.CurrentState = new State_BattleLoop();
            KnockOut(mBattle.TeamList.SelectMany(team => team.CharacterList));
            WaitOutTheBreak();
            yield return Frames(100);
            GameManager.Instance.StartRoutine(cover.OnBeginEnterNewScene());
            // Starts the break anew, because part of the first one has passed behind the cover.
            WaitOutTheBreak();
            yield return Frames(30);

            Sounds.StopAllSoundEffect();
            yield return Page(17, mask: 11);
            yield return Page(18, mask: 12);
            Screen._RecoveryPanelWidget.Open(false, false);
            yield return Page(19, mask: 13);
            // Ends the break at once. The dolls need their hit points as well, which were emptied
            // above.
            Means.DeadRecoveryTime = mBattle.BattleTimeSinceStartup;
            foreach (var life in Own.SlaveList.Select(doll => doll.GetComponent<DamageableComponent>()))
                life.Hp = life.MaxHp;
            var formation = Own.GetComponent<FormationComponent>();
            // Moves the player to the forward formation and keeps his index in it.
            formation._FormationId = new FormationId(FormationId.Forward, formation._FormationId.Index);
            Screen._RecoveryPanelWidget.Close();
            yield return Frames(30);

            yield return Page(20, mask: 14);
            yield return Page(21, mask: 14);
            Screen._RecoveryPanelWidget.Open(false, false);
            yield return Page(22, mask: 15);
            Screen._RecoveryPanelWidget.Close();

            // Sets the moment of recovery one full break after the present battle time.
            void WaitOutTheBreak() =>
                Means.DeadRecoveryTime = mBattle.ConstantData.DeadRecoveryData.Time + mBattle.BattleTimeSinceStartup;
        }

        /// <summary>
        /// When the last page is turned the script has no further step, and Next leaves the
        /// tutorial.
        /// </summary>
        private IEnumerable<Step> Closing()
        {
            yield return Page(23);
            for (int page = 24; page <= 26; page++)
                yield return Page(page, mask: 16);
            yield return Page(27, mask: 17);
            yield return Page(28);
            yield return Page(29);
        }
    }
}
