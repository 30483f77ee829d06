/*
 * Leads a duel from the run-up to the return to the field. State_DuelPrepare brings both players
 * together and loads the defender's dolls, State_DuelBegin registers the services and hands over
 * to the phases, State_DuelBreak shows a defeat, and State_DuelEnd uploads and cleans up. Prepare
 * and End keep their course in an iterator of conditions, which Update drives on through an
 * Errand. What the first two states set up, such as the camera state, the target and the mark of
 * being attacked, is undone by the two static reset methods of State_DuelEnd, so a change on one
 * side needs its counterpart there.
 */
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg.ActionCommand;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Gvg;

// A duel around its two phases: how the players meet, and how they part.
public partial class GvgBattleManager
{
    public abstract class State_DuelBase : GvgState
    {
        /// <summary>The resource tag of the defender's dolls.</summary>
        public const string CacheTag = "DuelCache";

        public override EStateType StateType => EStateType.Duel;

        public static void SetVisibleToTeamPlayers(BattleCharacter target, bool isVisible)
        {
            // The target himself is left as he is, and so are mates who are not enabled.
            foreach (var mate in Instance.TeamOf(target.TeamId).CharacterList)
                if (mate != target && mate.IsEnabled())
                    mate.SetVisible(isVisible);
        }

        protected override NetworkEventBase_Gvg CreateNetworkEvent() => new NetworkEventDuel(this);

        protected override ActionTrigger_Gvg CreateActionTrigger() => new ActionTriggerDefault();

        /// <summary>
        /// The first script moves the camera and the player, and the dolls are cast with their
        /// index in the list. Their visibility is left to the caller.
        /// </summary>
        protected static BattleScene CastAttackers(
            BattleScene scene,
            ScriptSet scripts,
            BattleCharacter player,
            List<BattleCharacter> dolls
        ) =>
            scene
                .CastCamera(scripts[0])
                .Cast(Type_AttackerOwner, scripts[0], player)
                .CastAll(Type_Attacker, scripts, dolls.Index());

        /// <summary>
        /// Unlike CastAttackers, this also makes the dolls visible, so a caller need not do it.
        /// </summary>
        protected static BattleScene CastDefenders(
            BattleScene scene,
            ScriptSet scripts,
            BattleCharacter player,
            List<BattleCharacter> dolls
        )
        {
            dolls.ForEach(doll => doll.SetVisible(true));
            return scene.Cast(Type_Defender, scripts[0], player).CastAll(Type_DefenderSlave, scripts, dolls.Index());
        }
    }

    /// <summary>The local player runs up to his target with his dolls, while that one's dolls are being loaded.</summary>
    public class State_DuelPrepare : State_DuelBase
    {
        /// <summary>
        /// Below this distance the first scene may begin although the attacker is still running.
        /// </summary>
        private const float LongestRun = 26;

        private readonly BattleCharacter mAttacker;
        private readonly BattleCharacter mDefender;
        private readonly List<BattleCharacter> mAttackerDollList;
        private readonly Errand mSteps;
        private List<BattleCharacter> mDefenderDollList = [];
        /// <summary>
        /// Set by Run once both players are reserved. Until then Update does not move the attacker.
        /// </summary>
        private bool mIsReserved;
        private bool mIsPositionReached;

        public State_DuelPrepare(DuelPrepareInfo info)
        {
            mAttacker = Battle.OwnPlayer;
            mDefender = info.Target;
            DuelData.DuelTarget = info.Target;
            mAttackerDollList = DuelData.ActiveDolls;
            // Calling an iterator method runs none of its body yet, so Run can use the doll list
            // that Enter fills in later.
            mSteps = new(Run());
        }

        public override EStateType StateType => EStateType.DuelPrepare;

        private BattleCharacter[] Both => [mAttacker, mDefender];

        private float Distance => Vector3.Distance(mAttacker.Body.Transform.Position, mDefender.Body.Transform.Position);

        public override void Update(BattleManager manager)
        {
            // Moved before the steps are asked, so that they see an arrival in the same frame.
            if (mIsReserved && !mIsPositionReached)
                mIsPositionReached = UpdatePosition();
            if (mSteps.GoOn())
                GoTo(new State_DuelBegin(new(mAttacker, mDefender, mAttackerDollList, mDefenderDollList)));
        }

        protected override void Enter()
        {
            mDefenderDollList = GetDefenderDollList();
            DuelData.DuelTargetDollList = mDefenderDollList;
            // Data left over from earlier would otherwise let FinishIfOver end this duel at its
            // first check.
            DuelData.StackedDynamicData = null;
            Battle.PushCanAcceptInput(false);
        }

        protected override void Exit() => Battle.PopCanAcceptInput();

        /// <summary>
        /// Tells whether the player is free right after the stop. While he is not, the step that
        /// calls this is asked again.
        /// </summary>
        private static bool TakeFromOthers(BattleCharacter player)
        {
            player.StopBlockingCommand();
            return !player.IsBusy();
        }

        private IEnumerable<Func<bool>> Run()
        {
            // Waits for the local player's dolls and until nobody else has reserved either player.
            yield return () =>
                Battle.IsLocalPlayerDollsLoaded && !Both.Any(player => player.GetComponent<ActionComponent>().IsReserved);
            // Both are reserved in the same step as the check, with no wait between, so neither
            // can be had without the other.
            foreach (var player in Both)
                player.GetComponent<ActionComponent>().Reserve(this);
            mIsReserved = true;
            yield return () =>
            {
                // Both are stopped, also while the first is still busy.
                bool isAttackerFree = TakeFromOthers(mAttacker);
                bool isDefenderFree = TakeFromOthers(mDefender);
                return isAttackerFree && isDefenderFree;
            };
            foreach (var player in Both)
            {
                // He counts as attacked before the reservation is given up, so there is no moment
                // in which he is free for another. EndBeingAttacked in ResetInfoBeforeDuelOnExit
                // takes this back.
                player.BeginBeingAttacked();
                player.GetComponent<ActionComponent>().Unreserve();
            }

            // Whoever comes from farther away would still run when the camera is before his face, and right into it.
            yield return () => mIsPositionReached || Distance < LongestRun;

            bool areDollsLoaded = false;
            bool isCutinFinished = false;
            // The models load while the first scene plays. The tag lets the end of the duel drop
            // them from the cache together.
            BattleCharacter_Doll_Gvg.LoadModels(mDefenderDollList, CacheTag, () => areDollsLoaded = true);
            // Popped again in ResetInfoBeforeDuelOnEnter.
            Battle.GvgCamera.PushCameraState(EUserCameraState.Free);
            mAttackerDollList.ForEach(doll => doll.SetVisible(true));
            HideClubMates();
            var isOver = WithAttackers(GvgScripts.WaveStartAttacker).PlayToEnd();
            // Whichever of the scene, the loading and the run takes longest decides when the
            // defender's side is shown.
            yield return () => isOver() && areDollsLoaded && mIsPositionReached;

            Commands.ClearCommand();
            // Their own attacks may have shown some of them again.
            HideClubMates();
            isOver = CastDefenders(
                    WithAttackers(GvgScripts.WaveStartDefender),
                    GvgScripts.WaveStartDefender,
                    mDefender,
                    mDefenderDollList
                )
                .PlayToEnd();
            Battle.Surroundings.AnnounceDuel(() => isCutinFinished = true);
            yield return isOver;
            // Two waits in a row amount to waiting for both: if the announcement has ended before
            // the scene, this one passes at once.
            yield return () => isCutinFinished;
        }

        private void HideClubMates()
        {
            foreach (var player in Both)
                SetVisibleToTeamPlayers(player, false);
        }

        private BattleScene WithAttackers(ScriptSet scripts) =>
            CastAttackers(new(scripts[0]), scripts, mAttacker, mAttackerDollList);

        private List<BattleCharacter> GetDefenderDollList()
        {
            // FindAll gives a new list, so drawing from it leaves the player's own SlaveList as it
            // is.
            var living = mDefender.SlaveList.FindAll(doll => !doll.IsDead());
            if (living.Count <= GvgConfig.DuelDollMaxCount)
                return living;
            // Only a side above the limit is drawn by lot. With a limit of 5, four living dolls
            // all come in their own order, and eight give five drawn ones.
            List<BattleCharacter> drawn = [];
            while (drawn.Count < GvgConfig.DuelDollMaxCount)
                drawn.Add(Battle.RulesRandom.TakeOneOf(living));
            return drawn;
        }

        private bool UpdatePosition()
        {
            var own = mAttacker.Body.Transform;
            var goal = mDefender.Body.Transform.Position;
            // The goal is the point on the line between the two that lies AttackTimeTargetDistance
            // before the defender. With the attacker at 0, the defender at 10 and a distance of 2,
            // he runs to 8. It is worked out anew at each call, so it follows a defender who
            // moves.
            bool hasArrived = mAttacker.RunTowards(goal - (goal - own.Position).Direction() * GvgConfig.AttackTimeTargetDistance);
            own.LookAt(goal);
            return hasArrived;
        }
    }

    /// <summary>Sets the duel up and notes where everybody stands.</summary>
    public class State_DuelBegin(DuelBeginInfo info) : State_DuelBase
    {
        public override EStateType StateType => EStateType.DuelBegin;

        protected override void Enter()
        {
            var duel = new DuelContext(info);
            // DuelResultData.Count does nothing unless both this and DuelCoreInfo are set.
            DuelData.DuelBeginInfo = info;
            DuelData.DuelCoreInfo = duel.CoreInfo;
            ServiceLocator.RegisterService(duel);
            ForceClear();
            Battle.PushCanAcceptInput(false);
            var aim = info.Attacker.GetComponent<GvgLocalPlayerTargetComponent>();
            // Kept before the duel's own target replaces it below. ResetInfoBeforeDuelOnEnter
            // gives it back.
            if (Battle.Option.IsManualTarget)
                DuelData.StoreTargetPlayer = aim.UncheckedTarget;
            aim.TargetMode = GvgLocalPlayerTargetComponent.ETargetMode.Duel;
            // The list must hold at least one doll, since the first becomes the target.
            aim.Target = info.DefenderDollList[0];
            info.DefenderDollList.ForEach(doll => doll.GetComponent<GvgAiComponent>().Reset());
            // The dolls take over the status effects from the current data of their owner.
            foreach (var doll in info.Dolls)
                doll.GetComponent<GvgStatusComponent>()
                    .UpdateStatusEffect(doll.OwnerOrSelf.GetComponent<GvgStatusComponent>().CurrentPlayerData);
            Battle.SetDuelSpawnPointList(new(info));
            Battle.SetDuelCameraTRS(new(Battle.GvgCamera.Body.Transform));
            // Takes the place of the usual filter until ResetInfoBeforeDuelOnEnter registers
            // TargetFilter_Gvg again.
            ServiceLocator.RegisterService(new TargetFilter_GvgDuel(info));
            GoTo(new State_DuelPhaseBegin());
        }

        protected override void Exit() => Battle.PopCanAcceptInput();
    }

    /// <summary>One of the two has lost his last doll.</summary>
    public class State_DuelBreak(BattleCharacter winner, BattleCharacter loser) : State_DuelBase
    {
        public override EStateType StateType => EStateType.DuelBreak;

        /// <summary>
        /// The state has no Update of its own here: it is the end of the command that leads on.
        /// </summary>
        protected override void Enter() =>
            Commands.GenerateCommand(new Command_Break.InitialData(winner, loser), false).OnExitExecuteCallback += _ =>
            {
                // The command may end after another state has taken over, which must not be
                // replaced from here.
                if (Battle._StateMachine.CurrentState == this)
                    GoTo(FinishIfOver() ?? new State_DuelEnd());
            };

        protected override void Exit() => Battle.GvgCamera.Body.Transform.SetParent(null);
    }

    /// <summary>Uploads the result, without waiting for the answer, and gives the field back.</summary>
    public class State_DuelEnd : State_DuelBase
    {
        /// <summary>
        /// Held for the whole state, because the first step of Run unregisters the DuelContext
        /// while Exit still needs its data.
        /// </summary>
        private readonly DuelBeginInfo mInfo = CurrentDuel;
        private readonly Errand mSteps;

        public State_DuelEnd() => mSteps = new(Run());

        public override EStateType StateType => EStateType.DuelEnd;

        /// <summary>The camera, the target and the club mates are as before the duel, and its services are gone.</summary>
        public static void ResetInfoBeforeDuelOnEnter(DuelBeginInfo info)
        {
            Instance.GvgCamera.PopCameraState();
            ServiceLocator.RegisterService(new TargetFilter_Gvg());
            var aim = info.Attacker.GetComponent<GvgLocalPlayerTargetComponent>();
            aim.TargetMode = GvgLocalPlayerTargetComponent.ETargetMode.Normal;
            // The player chosen by hand comes back only if that option is on and he is still
            // enabled. Otherwise a random one is taken.
            aim.Target =
                Instance.Option.IsManualTarget && DuelData.StoreTargetPlayer is { } kept && kept.IsEnabled()
                    ? kept
                    : aim.GetRandomTarget_Player();
            SetVisibleToTeamPlayers(info.Attacker, true);
            SetVisibleToTeamPlayers(info.Defender, true);
            ServiceLocator.UnregisterService<DuelContext>();
            ServiceLocator.UnregisterService<PhaseProviderBase>();
        }

        /// <summary>The dolls leave, and both players are free.</summary>
        public static void ResetInfoBeforeDuelOnExit(DuelBeginInfo info)
        {
            Instance.EndPlayingParticles();
            Instance.SetDuelSpawnPointList(null);
            foreach (var doll in info.Dolls)
                doll.GetComponent<StatusComponent>().ClearStatusEffect(EEnableType.Limited);
            foreach (var doll in info.AttackerDollList.Cast<BattleCharacter_Doll_Gvg>())
                doll.ReturnToOwner();
            // The dolls let go of their models before the cache from which these were loaded is
            // emptied below.
            foreach (var doll in info.DefenderDollList.Cast<BattleCharacter_Doll_Gvg>())
                doll.ResetGameObject(null);
            Resources.RemoveAllResourcesCacheByTag(CacheTag, false);
            info.Attacker.EndBeingAttacked();
            info.Defender.EndBeingAttacked();
            Instance.EndAttack();
        }

        public override void Update(BattleManager manager)
        {
            if (mSteps.GoOn())
                GoTo(new State_BattleLoop());
        }

        /// <summary>
        /// Must come before the first step of Run, which unregisters the DuelContext that is
        /// uploaded here.
        /// </summary>
        protected override void Enter() => RequireServer().Uplink_NormalAttackResult(ServiceLocator.Require<DuelContext>());

        protected override void Exit() => ResetInfoBeforeDuelOnExit(mInfo);

        private IEnumerable<Func<bool>> Run()
        {
            ResetInfoBeforeDuelOnEnter(mInfo);
            // A defeated defender has had his scene in State_DuelBreak, so the reset is all that
            // is left to do.
            if (mInfo.Defender.IsDead())
                yield break;
            var scripts = GvgScripts.WaveEnd;
            var scene = CastDefenders(new(scripts[0]), scripts, mInfo.Defender, mInfo.DefenderDollList);
            // A defeated attacker is left out, and the defender's side parts alone.
            if (!mInfo.Attacker.IsDead())
                CastAttackers(scene, scripts, mInfo.Attacker, mInfo.AttackerDollList);
            yield return scene.PlayToEnd();
        }
    }
}
