using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>One step of a story while it plays: its characters, its balloon and its commands.</summary>
public sealed class AdvTurn(AdventureExecutor executor, AdvTurnData turnData)
{
    private const int TAP_SE_ID = 274;

    public AdvTurnData Data => turnData;
    public AdvCommandList CommandList { get; } = new(turnData);
    public bool CanChangeTurn { get; private set; }

    public bool IsFinished =>
        executor.TalkController.IsFinished && executor.CharacterController.IsFinished && CommandList.IsFinished;

    public void OnBegin()
    {
        executor.CharacterController.OnTurnBegin(turnData);
        executor.TalkController.OnTurnBegin(turnData);
        CommandList.OnTurnBegin();
    }

    public void Update()
    {
        executor.TalkController.Update();
        executor.CharacterController.Update();
        CommandList.TurnUpdate();
        if (IsFinished && turnData.AutomaticFeed != 0)
            CanChangeTurn = true;
    }

    public void OnEnd()
    {
        executor.TalkController.OnTurnEnd();
        executor.CharacterController.OnTurnEnd();
        CommandList.OnTurnEnd();
    }

    /// <summary>Brings the message and the characters to where the turn leaves them.</summary>
    public void GotoTurnEnd()
    {
        executor.TalkController.GotoTurnEnd();
        executor.CharacterController.GotoTurnEnd();
    }

    /// <summary>The next turn has been chosen.</summary>
    public void NotifyChangeTurn()
    {
        executor.TalkController.NotifyChangeTurn();
        executor.CharacterController.NotifyChangeTurn();
    }

    /// <summary>A tap completes the message, or leaves a turn that is complete.</summary>
    public void NotifyClicked()
    {
        CommandList.OnTurnEnding();
        if (!IsFinished)
        {
            executor.TalkController.CurrentWidget?.FinishMessage();
            if (executor.TalkController.IsFinished)
                GotoTurnEnd();
            return;
        }
        CanChangeTurn = true;
        SystemSound.Play(TAP_SE_ID);
    }

    public void Skip()
    {
        executor.TalkController.SkipTurn(turnData);
        executor.CharacterController.SkipTurn(turnData);
        CommandList.SkipTurn();
        CanChangeTurn = true;
    }
}
