/*
 * Runs a guild battle from the line-up to the fight itself, one state at a time.
 * State_BattlePrepare shows the clubs until the battle clock, which is negative before the start,
 * reaches zero. State_BattleStart then plays the opening scene or skips it, and hands over to
 * State_BattleLoop. The loop follows what the server reports and leaves for a core attack, for the
 * finish or back to the line-up. The states share the manager through Battle and change over
 * through GoTo, which does nothing once another state is current.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Cutscene;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg;

// The line-up, the start and the battle itself.
public partial class GvgBattleManager
{
    /// <summary>The own club is the attacker of such a scene, and its core the first.</summary>
    private BattleScene WithBothClubs(ScriptSet scripts, Func<Team_Gvg, IEnumerable<(int, BattleCharacter)>> actorsOf) =>
        scripts
            .Filmed()
            .CastAll(Type_AttackerOwner, scripts, actorsOf(OwnTeam))
            .CastAll(Type_Defender, scripts, actorsOf(OpponentTeam))
            .Cast(Type_DefenderSlave, scripts[0], OwnTeam.Core)
            .Cast(Type_DefenderSlave | 1, scripts[0], OpponentTeam.Core);

    /// <summary>The clubs line up until the clock reaches zero.</summary>
    public class State_BattlePrepare : GvgState
    {
        private static readonly (float Earliest, float Latest) sPlayVoiceTimeRange = (-240, -60);

        /// <summary>
        /// Null while no voice is due: a comparison with null is false, so Update passes over it.
        /// Update clears it as it plays the voice, which is therefore heard once.
        /// </summary>
        private float? mPlayVoiceTime;
        private Process? mProcess;

        public override void Update(BattleManager manager)
        {
            float time = Battle.BattleTimeSinceStartup;
            if (time >= mPlayVoiceTime)
            {
                mPlayVoiceTime = null;
                Battle.PlayAnnouncementVoice(EGvgAnnouncementVoiceName.Prepare);
            }
            if (time >= 0)
                GoTo(new State_BattleStart(isRunCutScene: true));
        }

        protected override void Enter()
        {
            mProcess = Battle.WithBothClubs(GvgScripts.Arrangement, team => team.FrontRow).Play();
            var (earliest, latest) = sPlayVoiceTimeRange;
            // Picks a random moment in what is left of the range. At -300 it falls between -240
            // and -60, at -100 between -100 and -60; at -30 the range is over and no voice is set.
            float time = Battle.BattleTimeSinceStartup;
            if (time < latest)
                mPlayVoiceTime = ShowRandom.Source.Float(Math.Max(time, earliest), latest);
        }

        protected override void Exit()
        {
            mProcess?.Cancel();
            Battle.LineUp();
        }
    }

    /// <param name="isRunCutScene">False for who comes into a battle that is under way.</param>
    public class State_BattleStart(bool isRunCutScene) : GvgState
    {
        private const int Music = 13;

        protected override void Enter()
        {
            Sounds.PlayMusic(Music);
            if (!isRunCutScene)
            {
                // GoTo acts only for the current state, so the state machine must already hold
                // this one as current while Enter runs.
                GoToLoop();
                return;
            }
            Battle.PlayAnnouncementVoice(EGvgAnnouncementVoiceName.Begin);
            Battle
                .WithBothClubs(GvgScripts.BattleStart, team => team.GetCharacterListLocalPlayerIsTop().Index())
                .Cast(Type_Controller | 1, GvgScripts.BattleStart[1])
                .Play(GoToLoop);
        }

        // The camera goes with the local player to his place.
        protected override void Exit()
        {
            var camera = Battle.GvgCamera.Body.Transform;
            // The camera must hang on the player before LineUp and be released after it: in
            // between it shares his move, and later moves no longer carry it.
            camera.SetParent(Battle.OwnPlayer.transform);
            Battle.LineUp();
            camera.SetParent(null);
        }

        private void GoToLoop()
        {
            GoTo(new State_BattleLoop());
            Battle.RegisterVirtualAi();
        }
    }

    /// <summary>Everybody acts at will, until the server says otherwise.</summary>
    public class State_BattleLoop : GvgState
    {
        public override EStateType StateType => EStateType.BattleLoop;

        public override void Update(BattleManager manager)
        {
            // The loop does not end itself when time is up; it asks the server and waits for the
            // Result sequence. IsUpdateAskedFor keeps this from sending a new request on each
            // update.
            if (Battle.RemainBattleTime <= 0 && !WebSocketClient_Vantrel.IsUpdateAskedFor)
                RequireServer().Uplink_RequestDynamicData(UpdateReason.TimeOver);
        }

        /// <summary>
        /// The clock is looked at before the sequence: at -5 even a Normal report leads back to the
        /// line-up, and its team data is not applied. The data is cast only in the branch whose
        /// sequence it belongs to.
        /// </summary>
        public override void UpdateNetworkSequence(float time, BattleNetworkSequence sequenceId, NetworkSequenceData sequenceData)
        {
            if (time < 0)
                GoTo(new State_BattlePrepare());
            else if (sequenceId == BattleNetworkSequence.Result)
                GoTo(new State_BattleFinish());
            else if (sequenceId == BattleNetworkSequence.CoreAttack)
                GoTo(new State_CoreAttackStart_Prepare(sequenceData.As<NetworkSequenceData_CoreAttack>()));
            else if (sequenceId == BattleNetworkSequence.Normal)
                Battle.UpdateTeams(sequenceData.As<NetworkSequenceData_Normal>()._DynamicTeamDataList);
        }

        /// <summary>
        /// Turns a shot reported by the server into a command of its attacker.
        /// </summary>
        protected override NetworkEventBase_Gvg CreateNetworkEvent() =>
            new NetworkEventAttackable_Gvg(shot =>
                Commands.GenerateCommand(shot.AttackerId, new Command_CoreAssault.InitialData(shot), false)
            );

        protected override ActionTrigger_Gvg CreateActionTrigger() => new ActionTriggerLoop();

        /// <summary>
        /// OnEnter registers the network hooks before it calls this, so they are in place when the
        /// request goes out.
        /// </summary>
        protected override void Enter() => RequireServer().Uplink_RequestDynamicData(UpdateReason.LoopEntered);
    }
}
