namespace Vantrel.Adventure;

/// <summary>Says which turn comes next, counted from 1; with a text it offers that as a choice.</summary>
public sealed class AdvCommand_Jump(int turnNo, string buttonText) : AdvCommand
{
    private bool mIsFinished;

    public override bool IsFinished => mIsFinished;

    public override void OnBegin()
    {
        if (buttonText == "")
            Jump();
        else
            Executor.TalkController.CurrentWidget?.RegisterChoice(buttonText, Jump);
        mIsFinished = true;
    }

    private void Jump() => Executor.TurnList.SetNextTurnTo(turnNo - 1);
}
