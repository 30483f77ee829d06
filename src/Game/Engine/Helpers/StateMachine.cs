namespace Vantrel.Engine;

/// <summary>Switches an owner between states; a change asked for during a change waits for its turn.</summary>
public class StateMachine<TOwner, TState>
    where TState : StateMachine<TOwner, TState>.StateBase
{
    /// <summary>A state's two moments; owners add their own operations in a base of their own.</summary>
    public abstract class StateBase
    {
        public virtual void OnEnter(TOwner owner) { }

        public virtual void OnExit(TOwner owner) { }
    }

    public Action<TState>? OnEnterStateCallback;
    public Action<TState>? OnExitStateCallback;
    private readonly TOwner mOwner;
    private TState mCurrentState;
    private TState mNewState;
    private bool mCanChangeState = true;

    public StateMachine(TOwner owner, TState nullState)
    {
        NullState = nullState;
        mOwner = owner;
        mCurrentState = nullState;
        mNewState = nullState;
    }

    /// <summary>Stands for no state, and as the wanted state for no change.</summary>
    public TState NullState { get; }

    public TState CurrentState
    {
        get => mCurrentState;
        set
        {
            mNewState = value;
            if (mCanChangeState)
                ChangeUntilSettled();
        }
    }

    private void ChangeUntilSettled()
    {
        mCanChangeState = false;
        try
        {
            while (mNewState != NullState)
                ChangeOnce();
        }
        finally
        {
            mNewState = NullState;
            mCanChangeState = true;
        }
    }

    private void ChangeOnce()
    {
        OnExitStateCallback?.Invoke(mCurrentState);
        mCurrentState.OnExit(mOwner);
        mCurrentState = mNewState; // read only now: leaving a state may have changed the target
        mNewState = NullState;
        mCurrentState.OnEnter(mOwner);
        OnEnterStateCallback?.Invoke(mCurrentState);
    }
}
