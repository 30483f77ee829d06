using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>
/// Knows where a story stands. A change of turn takes two frames: one chooses the next turn, the other begins it.
/// </summary>
public sealed class AdvTurnList(AdventureExecutor executor, AdventureData advData, AdvCharacterRootWidget characters)
{
    /// <summary>Below 0 the story ends with this turn.</summary>
    private int mNextCount;
    private bool mCanChangeTurn;

    public Action? OnFinished { get; set; }
    public AdvTurn? CurrentTurn { get; private set; }

    /// <summary>The index of the current turn, or of the one that is about to begin.</summary>
    public int CurrentTurnCount { get; private set; } = -1;

    private bool IsPastTheEnd => CurrentTurnCount >= advData.TurnListCount;

    public void SetNextTurnTo(int turnIndex) => mNextCount = turnIndex;

    public void NotifyClicked() => CurrentTurn?.NotifyClicked();

    public void NotifyChangeTurn()
    {
        if (mCanChangeTurn)
            CurrentTurn?.NotifyChangeTurn();
    }

    public void UpdateTurn() => CurrentTurn?.Update();

    public void Update()
    {
        if (mCanChangeTurn)
            ChangeTurn();
        UpdateTurn();
        if (CurrentTurn == null && IsPastTheEnd)
        {
            OnFinished?.Invoke();
            return;
        }
        mCanChangeTurn = CurrentTurn?.CanChangeTurn ?? true;
        if (mCanChangeTurn)
            ChooseNextTurn();
        characters.Update();
    }

    /// <summary>Leaves the stage as the turns before this one would, in their written order.</summary>
    public void SkipTurnTo(int turnIndex)
    {
        while (CurrentTurnCount + 1 < Math.Min(turnIndex, advData.TurnListCount))
        {
            mNextCount = ++CurrentTurnCount + 1;
            CurrentTurn = new AdvTurn(executor, advData.GetTurn(CurrentTurnCount));
            CurrentTurn.Skip();
        }
    }

    private void ChooseNextTurn()
    {
        CurrentTurnCount = mNextCount < 0 ? advData.TurnListCount : mNextCount;
        mNextCount = CurrentTurnCount + 1;
        if (!IsPastTheEnd)
            executor.CharacterController.BeforeChangeTurn(advData.GetTurn(CurrentTurnCount));
    }

    private void ChangeTurn()
    {
        NotifyChangeTurn();
        mCanChangeTurn = false;
        if (CurrentTurn != null)
        {
            CurrentTurn.OnEnd();
            characters.RemoveAllChildCharaAnime();
        }
        CurrentTurn = IsPastTheEnd ? null : new AdvTurn(executor, advData.GetTurn(CurrentTurnCount));
        CurrentTurn?.OnBegin();
    }
}
