/*
 * Alternates the turn between two phases made by CreatePhaseList. Registration builds them and
 * resets to Phase.Null; after that BeginFlipPhase opens a turn and EndFlipPhase closes it, each
 * telling its listeners after the phase itself has reacted.
 */
namespace Vantrel.Battle;

/// <summary>Knows whose turn it is: the two sides' phases follow one another.</summary>
public abstract class PhaseProviderBase : IService
{
    public Action<BattleManager.Phase>? OnEnterPhaseCallback;
    public Action<BattleManager.Phase>? OnExitPhaseCallback;

    public BattleManager.Phase[] Phase { get; set; } = [];
    public BattleManager.Phase CurrentPhase { get; set; } = BattleManager.Phase.Null;
    public int CurrentPhaseIndex { get; set; }

    public virtual void OnRegisteredByServiceLocator() => InitializePhase();

    public void InitializePhase()
    {
        Phase = CreatePhaseList();
        ResetPhase();
    }

    /// <summary>The next phase will be the first one.</summary>
    public void ResetPhase()
    {
        // Ends the phase in force before it is replaced; after InitializePhase that is still one
        // of the former list.
        EndFlipPhase();
        CurrentPhase = BattleManager.Phase.Null;
        // The first flip turns 1 into 0, the next 0 into 1, so the list needs two entries.
        CurrentPhaseIndex = 1;
    }

    public void FlipPhaseIndex() => CurrentPhaseIndex ^= 1;

    public void BeginFlipPhase()
    {
        FlipPhaseIndex();
        CurrentPhase = Phase[CurrentPhaseIndex];
        CurrentPhase.OnEnter();
        OnEnterPhaseCallback?.Invoke(CurrentPhase);
    }

    public void EndFlipPhase()
    {
        CurrentPhase.OnExit();
        OnExitPhaseCallback?.Invoke(CurrentPhase);
    }

    protected abstract BattleManager.Phase[] CreatePhaseList();
}
