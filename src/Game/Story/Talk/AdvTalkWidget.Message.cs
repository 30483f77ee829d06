using Vantrel.Gui;

namespace Vantrel.Adventure;

// How the message appears.
public sealed partial class AdvTalkWidget
{
    /// <summary>No wait means one element in each frame.</summary>
    public const float ProgressMessageTime = 0;

    private const float FadeSeconds = 1;

    private List<TextCommandParser.TextElement> mMessageElemList = [];

    /// <summary>How many elements are shown.</summary>
    private int mMessageElemIndex;

    /// <summary>The first element whose actions have not run.</summary>
    private int mBeforeMessageElemIndex;

    private int mBeginFadeTextIndex;
    private bool mIsFade;
    private float mCurrentTime;
    private float mWaitTime = ProgressMessageTime;

    /// <summary>Letter by letter, or line by line.</summary>
    public enum EDisplayType
    {
        Typewriter = 0,
        Fade = 1,
    }

    public EDisplayType DisplayType { get; private set; }

    private bool IsAllShown => mMessageElemIndex >= mMessageElemList.Count;

    public void SetMessageWait(float seconds) => mWaitTime = AdvCommand.Duration(seconds);

    public void SetDisplayType(EDisplayType type)
    {
        DisplayType = type;
        mWaitTime = FadeSeconds;
    }

    /// <summary>Shows the rest at once; what it starts on the way is brought to its end.</summary>
    public void FinishMessage()
    {
        EndCommands();
        while (mBeforeMessageElemIndex < mMessageElemList.Count)
        {
            RunActionsUpTo(mBeforeMessageElemIndex);
            EndCommands();
        }
        while (!IsAllShown)
            ShowUpTo(mMessageElemIndex);
        mIsFade = false;
        Message.SetTextAlpha(0, mMessageElemList.Count - 1, 1);
        ShowChoiceList();
    }

    private void EndCommands()
    {
        foreach (var command in mAdvCommandList)
            command.GotoTurnEnd();
        mAdvCommandList.Clear();
    }

    private void Reveal()
    {
        // The first element is shown before anything that it carries has run.
        if (mMessageElemIndex > 0)
            RunActionsUpTo(mMessageElemIndex);
        if (DisplayType == EDisplayType.Fade)
            FadeIn();
        else if (!IsAllShown && mCurrentTime >= mWaitTime)
            ShowUpTo(mMessageElemIndex);
        if (!IsAllShown)
            return;
        RunActionsUpTo(mMessageElemIndex);
        ShowChoiceList();
    }

    private void FadeIn()
    {
        if (!mIsFade && !IsAllShown)
        {
            mIsFade = true;
            mWaitTime = FadeSeconds;
            mBeginFadeTextIndex = mMessageElemIndex;
            ShowUpTo(Message.ShowTextLine(mMessageElemIndex, true));
        }
        if (!mIsFade)
            return;
        mIsFade = mCurrentTime < mWaitTime;
        Message.SetTextAlpha(mBeginFadeTextIndex, mMessageElemIndex - 1, mIsFade ? mCurrentTime / mWaitTime : 1);
    }

    /// <summary>True once nothing of the message is left to be seen.</summary>
    private bool FadeOut()
    {
        if (DisplayType == EDisplayType.Typewriter || mCurrentTime >= mWaitTime)
            return true;
        float rest = 1 - mCurrentTime / mWaitTime;
        Message.SetTextAlpha(0, mMessageElemList.Count - 1, rest);
        Clip.Alpha = rest;
        return false;
    }

    private void ShowUpTo(int index)
    {
        mBalloonImage.IsVisible = true;
        Message.ShowTextElement(index, true);
        mMessageElemIndex = index + 1;
        mCurrentTime = 0;
    }

    private void RunActionsUpTo(int index)
    {
        while (mBeforeMessageElemIndex <= Math.Min(index, mMessageElemList.Count - 1))
            foreach (var action in mMessageElemList[mBeforeMessageElemIndex++].CommandList)
                action();
    }
}
