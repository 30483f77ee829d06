/*
 * Runs the turns of a wave as a loop of states: turn start, phase begin, phase loop, phase end,
 * and back to the turn start. State_PhaseLoop decides where the loop is left: without dolls the
 * battle has failed, without enemies the wave ends. A finished wave still passes through
 * State_PhaseEnd and the closing story before the wave or the battle is cleared. Input locks are
 * counted by push and pop, so each state must release what it has taken.
 */
using Vantrel.Battle.ActionCommand;

namespace Vantrel.Battle.Quest;

// The turns of a wave.
public partial class QuestBattleManager
{
    /// <summary>The screen announces the turn, and passive skills act.</summary>
    public class State_TurnStart : WatchedState
    {
        /// <summary>
        /// Several subscribers may each get StartTurn as their continuation; the flag lets the
        /// first call start the turn and ignores the rest.
        /// </summary>
        private bool mHasStarted;

        protected override void Begin()
        {
            if (Battle.mTurnBeginCallbacks is { } announce)
                announce(StartTurn);
            else
                StartTurn();
        }

        private void StartTurn()
        {
            if (mHasStarted || !IsCurrent)
                return;
            mHasStarted = true;
            QuestCommands.ConditionalArts(() => GoTo(new State_PhaseBegin()));
        }
    }

    public class State_PhaseBegin : State_PhaseBeginBase
    {
        public override void OnEnter(BattleManager manager)
        {
            base.OnEnter(manager);
            Instance.QuestCamera.ForceChangeState(EQuestCameraState.LookAt);
        }

        protected override State GetNextState() => new State_PhaseLoop();
    }

    /// <summary>A side acts, until it is done or one of the sides has nobody left.</summary>
    public class State_PhaseLoop : State_PhaseLoopBase
    {
        private readonly QuestBattleManager mBattle = Instance;
        /// <summary>
        /// Remembers the very components that were subscribed to, so that they can be released even
        /// when the teams have changed since.
        /// </summary>
        private readonly List<CharacterEnableComponent> mWatched = [];

        /// <summary>True while this state keeps the input closed.</summary>
        private bool mInputFlag;

        private bool HasEnemies => mBattle.Enemies.Exists(IsStanding);
        private bool HasDolls => mBattle.Dolls.Exists(IsStanding);

        public override void OnEnter(BattleManager manager)
        {
            base.OnEnter(manager);
            Refresh();
        }

        public override void Update(BattleManager manager)
        {
            base.Update(manager);
            // The order of the two tests matters: GetNextState may end the wave, so it must not
            // run while commands are still in the list. When it returns a state, that state is
            // taken at once, and the wave is not ended twice.
            if (ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty && GetNextState() is { } next)
                manager._StateMachine.CurrentState = next;
        }

        public override void OnExit(BattleManager manager)
        {
            base.OnExit(manager);
            StopWatching();
            // Gives back a lock that is still held, since the next state does not know of it.
            HoldInput(false);
        }

        /// <summary>For when characters have come or gone.</summary>
        public void Refresh()
        {
            // Old subscriptions go first, or characters that stayed would report each change
            // twice.
            StopWatching();
            foreach (var character in mBattle.Enemies.Concat(mBattle.Dolls))
                mWatched.Add(character.GetComponent<CharacterEnableComponent>());
            foreach (var watched in mWatched)
                watched.OnEnableStateChangedCallback += OnEnableChanged;
            HoldInput(false);
        }

        // When both sides fall together the wave ends after the continue.
        private State? GetNextState()
        {
            if (!HasDolls)
                return new State_BattleFailed();
            if (!HasEnemies)
                return EndWave();
            // Null means that the side keeps acting: somebody can still act and PhaseCount is
            // above zero.
            bool goesOn = CheckActiveCharacter() && PhaseProvider_Quest.Instance.CurrentPhase.PhaseCount > 0;
            return goesOn ? null : new State_PhaseEnd(new State_TurnStart());
        }

        /// <summary>
        /// Changes the battle and does not merely choose a state, so it may run once per wave.
        /// </summary>
        private State_PhaseEnd EndWave()
        {
            mBattle.DoEndWave();
            mBattle.CalculateQuestResult();
            return new State_PhaseEnd(mBattle.IsLastWave ? new State_BattleClear() : new State_WaveClear());
        }

        /// <summary>
        /// Closes the input as soon as one side is down, although the state stays until the
        /// remaining commands are done.
        /// </summary>
        private void OnEnableChanged(BattleCharacter character, bool isEnabled) => HoldInput(!HasEnemies || !HasDolls);

        private void HoldInput(bool isHeld)
        {
            // Only a real change pushes or pops. If two more characters drop out while the input
            // is held, there is still one push and later one pop.
            if (isHeld == mInputFlag)
                return;
            mInputFlag = isHeld;
            if (isHeld)
                mBattle.PushCanAcceptInput(false);
            else
                mBattle.PopCanAcceptInput();
        }

        private void StopWatching()
        {
            foreach (var watched in mWatched)
                watched.OnEnableStateChangedCallback -= OnEnableChanged;
            mWatched.Clear();
        }
    }

    public class State_PhaseEnd(State next) : State_PhaseEndBase
    {
        public override void OnEnter(BattleManager manager)
        {
            base.OnEnter(manager);
            var once = Instance.mTurnEndCallbacks;
            // Cleared before the call, so that a callback registered during the call is kept for
            // the next phase end.
            Instance.mTurnEndCallbacks = null;
            once?.Invoke();
        }

        /// <summary>
        /// Another turn follows directly; any other step comes after the story of the wave that has
        /// just ended. WaveCount is read here, before State_WaveClear raises it.
        /// </summary>
        protected override State GetNextState() =>
            next is State_TurnStart ? next : new State_BattleAdventureEnd(next, Instance.WaveCount);
    }
}
