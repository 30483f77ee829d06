/*
 * Covers a quest battle outside its turns: arrival, appearance of a wave, story, move to the next
 * wave, victory and defeat. A new battle goes from State_BattleStart through State_WaveStart and
 * the opening story to the first turn, while a resumed one skips to the turn. After a wave, the
 * closing story leads to State_WaveClear, which starts the next wave, or to State_BattleClear.
 * Scenes and stories run on their own and move the battle on through callbacks. The watched states
 * keep the input closed from entry to exit.
 */
using GameEngine.SharedData;
using Vantrel.Media;

namespace Vantrel.Battle.Quest;

// What comes before, between and after the turns of a wave.
public partial class QuestBattleManager
{
    /// <summary>A step in which the player only watches.</summary>
    public abstract class WatchedState : QuestState
    {
        /// <summary>
        /// Sealed so that a derived state cannot lose the input lock; its own work belongs in Begin
        /// and End.
        /// </summary>
        public sealed override void OnEnter(BattleManager manager)
        {
            manager.PushCanAcceptInput(false);
            Begin();
        }

        public sealed override void OnExit(BattleManager manager)
        {
            // Runs before the input opens again, so the player cannot act on what End has yet to
            // restore.
            End();
            manager.PopCanAcceptInput();
        }

        protected virtual void Begin() { }

        protected virtual void End() { }
    }

    /// <summary>The party arrives. A resumed battle goes straight to its turn.</summary>
    public class State_BattleStart : WatchedState
    {
        private const int VoiceFrame = 32;
        private const int VoiceCue = 6;

        private int mCounter;

        public override EStateType StateType => EStateType.BattleStart;

        public override void Update(BattleManager manager)
        {
            // The test for equality makes this a single event: the voice plays on the 32nd update
            // and not again, and not at all if the state is left sooner.
            if (++mCounter == VoiceFrame)
                ShowRandom.Source.OneOf(Battle.Dolls).Body.Get<BattleCharacterVoiceComponent>()?.Play(VoiceCue);
        }

        protected override void Begin()
        {
            Battle.HideDollWidgets();
            ServiceLocator.Require<AiManager>().RegisterAi(new EnemyTeamAi());
            ServiceLocator.Require<AiManager>().RegisterAi(new PlayerAutoAi());
            Surroundings.PreloadForTurns();
            // Index 1 is the wave's own music, which State_WaveStart puts on. A resumed battle
            // skips that state and must choose it here; otherwise the battle opens with index 0.
            if (Battle.MusicCount > 0)
                Surroundings.PlayMusic(Battle.GetMusic(Battle.IsResumed && Battle.HasOwnMusic ? 1 : 0));
            // The wave of a resumed battle is already there, so neither the arrival nor
            // State_WaveStart is played.
            if (Battle.IsResumed)
            {
                Battle.MoveCameraToWait();
                GoTo(new State_TurnStart());
                return;
            }
            QuestScenes
                .BattleStart(Battle.OwnPlayer)
                .Play(() =>
                {
                    Battle.OwnPlayer._Animator?.SetTrigger(AnimatorKey.WaitTrigger);
                    GoTo(new State_WaveStart());
                });
        }

        /// <summary>
        /// Takes back the value that HideDollWidgets pushed in Begin, one for each doll.
        /// </summary>
        protected override void End()
        {
            foreach (var doll in Battle.Dolls)
                doll.GetComponent<CharacterInfoComponent>().IsWidgetEnable.PopValue();
        }
    }

    /// <summary>The enemies of a wave appear.</summary>
    public class State_WaveStart : WatchedState
    {
        private bool mIsScriptStarted;

        /// <summary>
        /// Worked out anew at each use, with the player first, so the dolls who stand at that
        /// moment are taken.
        /// </summary>
        private IEnumerable<BattleCharacter> Party => Battle.Dolls.Where(IsStanding).Prepend(Battle.OwnPlayer);

        public override void Update(BattleManager manager)
        {
            // Waits until the enemy team is ready, since the scene casts its members; the flag
            // keeps the scene from being started again.
            if (mIsScriptStarted || !Battle.RequireTeam<Team_Quest>(ETeamId.TeamOpponent).IsInitialized)
                return;
            mIsScriptStarted = true;
            Battle.QuestCamera.ViewIndex = 0;
            foreach (var member in Party)
            {
                // The party is put in its place while the scene shows the enemies, and is made
                // visible again in OnScriptFinished.
                member.MoveToSpawnPoint();
                member.SetVisible(false);
            }
            // The result is not needed here: QuestScenes.WaveStart takes a null as a wave without
            // a special enemy.
            Battle.HasSpecialEnemy(out var special);
            QuestScenes.WaveStart(Battle.Enemies, special).Play(OnScriptFinished);
        }

        protected override void Begin()
        {
            // Makes the wave ready first; Update then waits for its team before it plays the
            // scene.
            Battle.InitializeWave();
            if (Battle.HasOwnMusic)
                Surroundings.PlayMusic(Battle.GetMusic(1));
        }

        private void OnScriptFinished()
        {
            // The scene has ended, so the enemies are set on their battle places and shown before
            // the camera turns to them.
            foreach (var enemy in Battle.Enemies)
            {
                enemy.MoveToSpawnPoint();
                enemy.EnableRenderers(true);
            }
            foreach (var member in Party)
                member.SetVisible(true);
            Battle.QuestCamera.ForceChangeState(EQuestCameraState.LookAt);
            GoTo(new State_BattleAdventureStart(Battle.WaveCount));
        }
    }

    /// <summary>A piece of the quest's story, during which the player and all who fight are hidden.</summary>
    public abstract class State_BattleAdventure(int sequenceId, State next) : QuestState
    {
        public override void OnEnter(BattleManager manager)
        {
            Battle.ShowEverybody(false);
            Surroundings.PlayStory(Battle._StoryId, sequenceId, () => GoTo(next));
        }

        /// <summary>
        /// Shown again on leaving by whatever way, so that giving up during the story does not
        /// leave the characters hidden.
        /// </summary>
        public override void OnExit(BattleManager manager) => Battle.ShowEverybody(true);

        /// <summary>
        /// Leaves ten numbers to a wave: wave 0 opens with 10 and ends with 11, wave 1 with 20 and
        /// 21.
        /// </summary>
        protected static int SequenceOf(int wave) => 10 * wave + 10;
    }

    public class State_BattleAdventureStart(int wave) : State_BattleAdventure(SequenceOf(wave), new State_TurnStart());

    public class State_BattleAdventureEnd(State next, int wave) : State_BattleAdventure(SequenceOf(wave) + 1, next);

    /// <summary>The party moves on to the next wave.</summary>
    public class State_WaveClear : WatchedState
    {
        protected override void Begin() =>
            QuestScenes
                .WaveClear(Battle.OwnPlayer)
                .Play(() =>
                {
                    Battle.OwnPlayer._Animator?.SetTrigger(AnimatorKey.WaitTrigger);
                    // Must come before the next wave starts, because State_WaveStart passes this
                    // number on to the opening story.
                    Battle.WaveCount++;
                    GoTo(new State_WaveStart());
                });

        /// <summary>
        /// The next wave begins with the phases set back, not with the phase in which the last one
        /// ended.
        /// </summary>
        protected override void End() => PhaseProvider_Quest.Instance.ResetPhase();
    }

    /// <summary>The battle is won: it is reported while a doll poses, and the result follows.</summary>
    public class State_BattleClear : WatchedState
    {
        public override EStateType StateType => EStateType.BattleClear;

        protected override void Begin()
        {
            // The clear is processed first, so that saving, reporting and the result screen come
            // after it.
            Battle.ProcessBattleClear();
            if (Surroundings.KeepsSaves)
            {
                QuestSaves.Store.Set(SharedDataKey.QuestResult_StoryId, Battle._StoryId.Id);
                Battle.mSaveData.Save();
            }
            Surroundings.ReportClear(Battle);
            Battle.HideDollWidgets();
            DamageStatus3dIcon.ClearAll();
            // Only dolls still standing can pose. One is picked and the others are hidden, so that
            // the camera finds it alone.
            var living = Battle.Dolls.FindAll(IsStanding);
            var posing = ShowRandom.Source.OneOf(living);
            foreach (var doll in living)
                doll.SetVisible(doll == posing);
            // The result opens at the camera's callback within the scene, not at the end of the
            // scene.
            QuestScenes.Result(Battle.OwnPlayer, posing, () => Surroundings.ShowResult(Battle)).Play();
        }
    }

    /// <summary>All dolls have fallen; the player continues or retires.</summary>
    public class State_BattleFailed : WatchedState
    {
        public override EStateType StateType => EStateType.BattleFailed;
    }

    /// <summary>Shows or hides the player and all who still fight.</summary>
    public void ShowEverybody(bool isVisible)
    {
        // The fallen are left as they are, so showing everybody does not bring them back into
        // sight.
        foreach (var character in Dolls.Concat(Enemies).Where(IsStanding).Prepend(OwnPlayer))
            character.SetVisible(isVisible);
    }

    /// <summary>
    /// Pushes a value and does not overwrite one, so showing the widgets again takes a matching
    /// pop, as in State_BattleStart.End.
    /// </summary>
    private void HideDollWidgets()
    {
        foreach (var doll in Dolls)
            doll.GetComponent<CharacterInfoComponent>().IsWidgetEnable.PushValue(false);
    }
}
