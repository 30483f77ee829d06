/*
 * Leads from the end of play to the club room. State_BattleFinish takes over the final scores,
 * disconnects and plays the closing scene. A victory goes on through State_ResultBegin to
 * State_ResultWin, a defeat straight to State_ResultLose. Both results end in State_CheckMvp,
 * which inserts State_PraiseMvp if there is somebody to praise and otherwise goes to State_Exit.
 * Most steps start loading the scripts of the next one on entering, and leave when their own scene
 * is over and IsLoading is false.
 */
using GameEngine.SharedData;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg;

// From the final whistle to the club room.
public partial class GvgBattleManager
{
    /// <summary>None if the battle has ended without the server's last word.</summary>
    private NetworkSequenceData_Result? Result =>
        CurrentNetworkSequence == BattleNetworkSequence.Result
            ? GetCurrentNetworkSequenceData<NetworkSequenceData_Result>()
            : null;

    /// <summary>The socket is closed; nothing is heard any more.</summary>
    public abstract class State_AfterBattle : GvgState
    {
        public override EStateType StateType => EStateType.BattleFinish;

        /// <summary>
        /// No state from here on listens to battle events, so what they show comes from data
        /// already received.
        /// </summary>
        protected override NetworkEventBase_Gvg? CreateNetworkEvent() => null;
    }

    public class State_BattleFinish : State_AfterBattle
    {
        private bool mIsCutSceneRan;
        private bool mIsCutSceneFinished;

        /// <summary>A tie is a victory.</summary>
        public static bool IsAllyTeamVictory() => Instance.OwnTeam.Score >= Instance.OpponentTeam.Score;

        public override void Update(BattleManager manager)
        {
            // The next scene's scripts were requested in Enter. Both conditions are needed, as
            // either the scene or the loading may finish last.
            if (mIsCutSceneFinished && !IsLoading)
                GoTo(IsAllyTeamVictory() ? new State_ResultBegin() : new State_ResultLose());
            // ClearStage is called again at each update until it reports true; then the flag makes
            // the scene start once.
            if (mIsCutSceneRan || !ClearStage())
                return;
            mIsCutSceneRan = true;
            ShowWhomARushOrADuelHasHidden();
            // The hidden players have to be back in their places before this scene begins to film.
            Battle.GvgCamera.PushCameraState(EUserCameraState.Free);
            // The camera stands on the side of his own core, which has nothing to do.
            GvgScripts
                .BattleFinish.Filmed()
                .Cast(Type_DefenderSlave, GvgScripts.Arrangement[0], Battle.OwnTeam.Core)
                .Play(() => mIsCutSceneFinished = true);
        }

        public override void UpdateNetworkSequence(float time, BattleNetworkSequence sequenceId, NetworkSequenceData sequenceData)
        {
            if (sequenceId == BattleNetworkSequence.Normal)
                Battle.UpdateTeams(sequenceData.As<NetworkSequenceData_Normal>()._DynamicTeamDataList);
        }

        // The scores that the game has may be a whole duel old.
        protected override void Enter()
        {
            // Must come before the victory test below, which compares the scores that this
            // updates. Otherwise the wrong scripts might be loaded.
            if (Battle.Result is { } result)
                Battle.UpdateTeams(result._DynamicTeamDataList);
            (IsAllyTeamVictory() ? GvgScripts.Result : GvgScripts.BattleLose).Preload();
            Disconnect();
            Battle.DisableBackKey();
        }

        protected override void Exit()
        {
            // The camera is itself a character, so it is detached and shown along with the
            // players. The last line of the loop also lifts the lock set on the animators of those
            // who were put back.
            foreach (var character in Battle.TeamList.SelectMany(team => team.CharacterList).Prepend(Battle.GvgCamera))
            {
                character.Body.Transform.SetParent(null);
                character.SetVisible(true);
                character.Body.Get<CharacterAnimatorController>()?.IsEnableToChangeParameter = true;
            }
        }

        private void ShowWhomARushOrADuelHasHidden()
        {
            foreach (var (_, player) in Battle.OwnTeam.FrontRow.Concat(Battle.OpponentTeam.FrontRow))
            {
                if (player.IsVisible)
                    continue;
                // Moved while still invisible, so he is not seen at his old place.
                player.MoveToSpawnPoint();
                player.SetVisible(true);
                // Whoever is put somewhere has not run there.
                var feeder = player.Body.Get<CharacterAnimatorController>();
                feeder?.ResetParameter();
                // Stays locked until Exit, so that the sudden change of place is not turned into a
                // running animation.
                feeder?.IsEnableToChangeParameter = false;
            }
        }
    }

    /// <summary>The winners alone.</summary>
    public class State_ResultBegin : State_AfterBattle
    {
        private bool mIsCutSceneFinished;

        public override void Update(BattleManager manager)
        {
            if (mIsCutSceneFinished && !IsLoading)
                GoTo(new State_ResultWin());
        }

        protected override void Enter()
        {
            // Loaded while the scene below plays; Update waits for both before the win is shown.
            GvgScripts.BattleWin.Preload();
            Battle.OpponentTeam.CharacterList.ForEach(player => player.SetVisible(false));
            GvgScripts
                .Result.Filmed()
                .CastAll(Type_AttackerOwner, GvgScripts.Result, Battle.OwnTeam.CharacterList.Index())
                .Play(() => mIsCutSceneFinished = true);
        }
    }

    public abstract class State_ResultBase(ScriptSet scripts, bool isWin) : State_AfterBattle
    {
        public const float DifferentSmallRatio = 0.2f;

        /// <summary>
        /// Measures the gap against the lower score: 100 to 119 is 0.19 and close, 100 to 125 is
        /// 0.25 and not. A score of 0 on either side is never close, which also avoids dividing by
        /// zero; so 0 to 0 counts as clear.
        /// </summary>
        public static bool IsClose(int own, int other) =>
            Math.Min(own, other) is not 0 and var less && (float)Math.Abs(own - other) / less < DifferentSmallRatio;

        protected override void Enter()
        {
            var club = Battle.OwnTeam;
            Shared.StageData.Set(SharedDataKey.GvgScorePoint, club.Score);
            Shared.StageData.Set(SharedDataKey.GvgMyTeamName, club.TeamName);
            Shared.StageData.Set(SharedDataKey.GvgBattleWin, isWin);
            Battle.PlayAnnouncementVoice(EGvgAnnouncementVoiceName.Result);
            Battle.PlayLiveVoice(
                IsClose(club.Score, Battle.OpponentTeam.Score) ? EGvgLiveVoiceName.CloseResult : EGvgLiveVoiceName.ClearResult
            );
            // Index numbers the players from 0 in the order of the list, and that number decides
            // which script each one plays. CastAll leaves out those beyond the maximum.
            scripts
                .Filmed()
                .CastAll(Type_AttackerOwner, scripts, club.GetCharacterListLocalPlayerIsTop().Index())
                .Play(() => GoTo(new State_CheckMvp()));
        }
    }

    public class State_ResultWin() : State_ResultBase(GvgScripts.BattleWin, isWin: true)
    {
        public override EStateType StateType => EStateType.BattleClear;
    }

    public class State_ResultLose() : State_ResultBase(GvgScripts.BattleLose, isWin: false)
    {
        public override EStateType StateType => EStateType.BattleFailed;
    }

    /// <summary>Only one of the own club is praised.</summary>
    public class State_CheckMvp : State_AfterBattle
    {
        /// <summary>
        /// Stays null when nobody is praised; in that case Enter has already moved on and Update
        /// has nothing to do.
        /// </summary>
        private State? mNext;

        public override void Update(BattleManager manager)
        {
            if (mNext != null && !IsLoading)
                GoTo(mNext);
        }

        protected override void Enter()
        {
            // The best player is looked up in the own club alone. If he belongs to the other one,
            // or no result has come, the praise is skipped.
            if (
                Battle.Result is { } result
                && Battle.OwnTeam.CharacterList.Find(player => player._CharacterId == (CharacterId)result.MvpCharacterId)
                    is { } mvp
            )
            {
                // Requested here and not at the start of the battle's end, because only now is it
                // known that the scene is needed. Update holds the next state back until loading
                // is done.
                GvgScripts.ResultMvp.Preload();
                mNext = new State_PraiseMvp(mvp, result.MvpScore);
            }
            else
                GoTo(new State_Exit());
        }
    }

    public class State_PraiseMvp(BattleCharacter mvp, int score) : State_AfterBattle
    {
        /// <summary>
        /// Used as an index on Type_AttackerOwner to mark the callback; it is not the number of an
        /// actor.
        /// </summary>
        private const int PoseCallback = 60;

        public Action? OnFinishedCallback;
        public Action? OnCharacterDoPoseCallback;

        protected override void Enter()
        {
            Shared.RuntimeData.Set(SharedDataKey.PlayerName, mvp.Name);
            Shared.RuntimeData.Set(SharedDataKey.GvgPersonalScore, score);
            GvgScripts
                .ResultMvp.Filmed()
                .Cast(Type_AttackerOwner, GvgScripts.ResultMvp[0], mvp)
                .Shares(
                    Type_AttackerOwner,
                    Type_AttackerOwner | PoseCallback,
                    (SceneObject? _) => OnCharacterDoPoseCallback?.Invoke()
                )
                .Play(() =>
                {
                    // In the tutorial this state does not leave by itself, so whoever sets
                    // OnFinishedCallback has to lead on. Outside it the exit is requested first
                    // and the callback still runs.
                    if (!IsTutorial)
                        GoTo(new State_Exit());
                    OnFinishedCallback?.Invoke();
                });
        }
    }

    public class State_Exit : State_AfterBattle
    {
        protected override void Enter() => GoToClubRoom();
    }
}
