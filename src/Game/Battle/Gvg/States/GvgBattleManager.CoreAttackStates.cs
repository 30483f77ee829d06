/*
 * Runs a rush on a core as a chain of states: Prepare clears the stage and loads the dolls, Start
 * plays the opening scene, CoreAttack lets the shots come in, and End plays the closing scene and
 * returns to the battle loop. The rush data is passed from state to state and tells who attacks.
 * Two things outlive the state that begins them: the camera state pushed in Prepare is popped when
 * End exits, and the camera process started in Start is cancelled there too. A new way out of the
 * chain has to undo both.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using Vantrel.Cutscene;
using Vantrel.Records;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg;

// One club's front row is empty, and the other rushes its core.
public partial class GvgBattleManager
{
    public abstract class State_CoreAttackBase(NetworkSequenceData_CoreAttack rush) : GvgState
    {
        protected NetworkSequenceData_CoreAttack Rush => rush;
        protected Team_Gvg Attackers => Battle.TeamOf(rush.AttackerTeamId);
        /// <summary>
        /// Team ids are 0 and 1, so XOR with 1 gives the other club.
        /// </summary>
        protected Team_Gvg Defenders => Battle.TeamOf(rush.AttackerTeamId ^ 1);

        /// <summary>Picks among scripts: 0 when the own club attacks, 1 when it is attacked.</summary>
        protected int Side => rush.AttackerTeamId ^ Battle.LocalPlayerId.TeamId;

        public bool IsOwnRush => Side == 0;

        protected override NetworkEventBase_Gvg CreateNetworkEvent() => new NetworkEventFollowing_Gvg();

        /// <summary>
        /// The common rights during a rush: changing rows and looking around. CoreAttack widens
        /// them and End takes them away.
        /// </summary>
        protected override ActionTrigger_Gvg? CreateActionTrigger() => new ActionTriggerFormation();

        protected void ShowFrontRows(bool isVisible)
        {
            foreach (var (_, player) in Attackers.FrontRow.Concat(Defenders.FrontRow))
                player.SetVisible(isVisible);
        }
    }

    /// <summary>The alarm, while the stage is being cleared.</summary>
    public class State_CoreAttackStart_Prepare(NetworkSequenceData_CoreAttack rush) : State_CoreAttackBase(rush)
    {
        private const int ChanceSound = 156;
        private const int AlarmSound = 157;

        /// <summary>The stage is usually clear at once, but the banner has to be read.</summary>
        private const float ReadingTime = 1.2f;

        /// <summary>
        /// Counted from the construction of the state, not from Enter.
        /// </summary>
        private readonly float mReadUntil = App.Clock.Time + ReadingTime;

        public override EStateType StateType => EStateType.CoreAttackStartPrepare;

        public override void Update(BattleManager manager)
        {
            // ClearStage comes first so that it is called at every update. Behind the other tests
            // it would not be called until the reading time was over.
            if (ClearStage() && Battle.IsLocalPlayerDollsLoaded && App.Clock.Time >= mReadUntil)
                GoTo(new State_CoreAttackStart(Rush));
        }

        protected override void Enter()
        {
            Battle.UpdateTeams(Rush._DynamicTeamDataList);
            // Popped in the Exit of State_CoreAttackEnd; the two must stay paired.
            Battle.GvgCamera.PushCameraState(EUserCameraState.Free);
            Battle.LoadLocalPlayerDolls(null);
            // The sound for the own rush plays once, but the alarm loops and has to be stopped in
            // Exit.
            if (IsOwnRush)
                Sounds.PlaySoundEffect(ChanceSound, 0);
            else
                Sounds.PlaySoundEffect_Loop(AlarmSound, 0);
        }

        protected override void Exit()
        {
            if (!IsOwnRush)
                Sounds.StopSoundEffect_Loop(AlarmSound);
        }
    }

    public class State_CoreAttackStart(NetworkSequenceData_CoreAttack rush) : State_CoreAttackBase(rush)
    {
        private const int RushSound = 144;

        private Process? mCameraProcess;

        public override EStateType StateType => EStateType.CoreAttackStart;

        protected override void Enter()
        {
            if (IsOwnRush)
                Sounds.PlaySoundEffect(RushSound, 0);
            Battle.PlayLiveVoice(EGvgLiveVoiceName.CoreAttack);
            // The callback reads mCameraProcess when the scene ends, not when it is set up, so it
            // sees the process assigned below.
            OnCore(GvgScripts.CoreAttackStart)
                .CastAll(Type_AttackerOwner, GvgScripts.CoreAttackStart, Attackers.FrontRow)
                .Play(() => GoTo(new State_CoreAttack(Rush, mCameraProcess)));
            mCameraProcess = OnCore(GvgScripts.CoreAttackCamera).Play();
        }

        /// <summary>
        /// The defenders' core is cast in both scenes. Side picks its script, so both sets must
        /// list Type_Defender up to index 1.
        /// </summary>
        private BattleScene OnCore(ScriptSet scripts) => scripts.Filmed().Cast(Type_Defender, scripts[Side], Defenders.Core);
    }

    /// <summary>Shot after shot; nobody is seen but who shoots.</summary>
    public class State_CoreAttack(NetworkSequenceData_CoreAttack rush, Process? cameraProcess) : State_CoreAttackBase(rush)
    {
        private bool mHasRequestUpdateDynamicData;

        public override EStateType StateType => EStateType.CoreAttack;

        public override void Update(BattleManager manager)
        {
            // RemainTime is compared with the battle's clock, so it is a moment and not a span.
            // The flag keeps the request from being sent again at every update after it.
            if (mHasRequestUpdateDynamicData || Battle.BattleTimeSinceStartup < Rush.RemainTime)
                return;
            mHasRequestUpdateDynamicData = true;
            RequireServer().Uplink_RequestDynamicData(UpdateReason.CoreAttackOver);
        }

        public override void UpdateNetworkSequence(float time, BattleNetworkSequence sequenceId, NetworkSequenceData sequenceData)
        {
            // Stays null for any other sequence. The comparison below is then false, so the rush
            // ends; more data on a rush by the same club just refreshes the teams.
            var next = sequenceId == BattleNetworkSequence.CoreAttack ? sequenceData.As<NetworkSequenceData_CoreAttack>() : null;
            if (next?.AttackerTeamId == Rush.AttackerTeamId)
                Battle.UpdateTeams(next._DynamicTeamDataList);
            else
                GoTo(new State_CoreAttackEnd(next ?? Rush, ForceStopEffect));
        }

        /// <summary>
        /// Not called by this state itself but handed to State_CoreAttackEnd, which runs it on
        /// leaving. The camera process thus goes on through the last shots and the closing scene.
        /// </summary>
        public void ForceStopEffect()
        {
            cameraProcess?.Cancel();
            Battle.GvgCamera.Body.Transform.SetParent(null);
        }

        protected override NetworkEventBase_Gvg CreateNetworkEvent() =>
            new NetworkEventAttackable_Gvg(shot =>
                Commands.GenerateCommand(shot.DefenderId, new Command_CoreAttack.InitialData(shot), false)
            );

        protected override ActionTrigger_Gvg CreateActionTrigger() => new ActionTriggerCoreAttack();

        protected override void Enter()
        {
            Battle.CoreAttackEndTime = Rush.RemainTime;
            // Undone in State_CoreAttackEnd just before its scene starts.
            ShowFrontRows(false);
        }
    }

    /// <summary>The last shots are played out, and both clubs are back.</summary>
    public class State_CoreAttackEnd(NetworkSequenceData_CoreAttack rush, Action onCoreAttackEnd) : State_CoreAttackBase(rush)
    {
        private bool mIsCutSceneScriptStarted;

        public override EStateType StateType => EStateType.CoreAttackEnd;

        public override void Update(BattleManager manager)
        {
            // Shots may still be queued when this state begins. The scene waits until the command
            // list is empty, and the flag lets it start once.
            if (mIsCutSceneScriptStarted || !Commands.IsCommandListEmpty)
                return;
            mIsCutSceneScriptStarted = true;
            ShowFrontRows(true);
            var scripts = GvgScripts.CoreAttackEnd[Side];
            scripts
                .Filmed()
                .CastAll(Type_AttackerOwner, scripts, Attackers.FrontRow)
                .CastAll(Type_Defender, scripts, Defenders.FrontRow)
                .CastAll(Type_DefenderSlave, scripts, [(0, Attackers.Core), (1, Defenders.Core)])
                .Play(() => GoTo(new State_BattleLoop()));
        }

        protected override NetworkEventBase_Gvg CreateNetworkEvent() => new NetworkEventCoreAttackEnd();

        protected override ActionTrigger_Gvg? CreateActionTrigger() => null;

        protected override void Exit()
        {
            if (!IsOwnRush)
                PlayDefenceVoices();
            Battle.GvgCamera.PopCameraState();
            // Cancels the camera process and detaches the camera from whatever it was attached to.
            onCoreAttackEnd();
        }

        private void PlayDefenceVoices()
        {
            Battle.OwnPlayer.Say((int)EPlayerVoiceName.Battle_CoreLost);
            var mates = Defenders.CharacterList.FindAll(player => !player.IsLocalPlayer());
            if (mates.Count >= 2)
                ShowRandom.Source.OneOf(mates).Say((int)EPlayerVoiceName.Battle_CoreLost);
        }
    }
}
