namespace Vantrel.Battle;

public partial class BattleManager
{
    /// <summary>One step of a battle.</summary>
    public abstract class State : StateMachine<BattleManager, State>.StateBase
    {
        /// <summary>Stands for no state. It does nothing, so all battles can share it.</summary>
        public static readonly State Null = new BattleState_Null();

        public virtual EStateType StateType => EStateType.None;

        /// <summary>Every frame.</summary>
        public virtual void Update(BattleManager manager) { }

        private sealed class BattleState_Null : State;
    }

    /// <summary>A state in which a scripted battle waits for its script.</summary>
    public class EmptyState : State;

    /// <summary>One side's turn.</summary>
    public class Phase
    {
        private static readonly PerGame<Phase> sNull = new(() => new Phase_Null());

        private int mPhaseCount;

        public Action<Phase>? OnPhaseCountChangedCallback;

        /// <summary>In force before the first turn.</summary>
        public static Phase Null => sNull.Value;

        /// <summary>The actions that the side may still take.</summary>
        public int PhaseCount
        {
            get => mPhaseCount;
            set
            {
                mPhaseCount = value;
                OnPhaseCountChangedCallback?.Invoke(this);
            }
        }

        /// <summary>The skills that this turn has shown so far.</summary>
        public int ShownSkillCount { get; set; }

        /// <summary>Takes the side's commands.</summary>
        public virtual ActionTrigger? ActionTrigger => null;
        public virtual DuelTeam? CurrentTeam => null;

        public void ForceChangePhaseCount(int count) => PhaseCount = count;

        public virtual void Update() { }

        public virtual void OnEnter()
        {
            ShownSkillCount = 0;
            CurrentTeam?.ResetProtectCharacter();
        }

        public virtual void OnExit() { }

        private sealed class Phase_Null : Phase;
    }
}
