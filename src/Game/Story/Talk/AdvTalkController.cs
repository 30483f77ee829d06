/*
 * Keeps the balloons of several turns alive at once. OnTurnBegin makes a widget for the turn,
 * lists it with the turn count at which it must go, plays it and hands it to the root widget.
 * NotifyChangeTurn and SkipTurn then age the list. Removal takes two steps: Age asks the widget to
 * leave, and its callback marks the entry, which a later Update drops.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Gives every turn a balloon, and takes each away when its life is over.</summary>
public sealed class AdvTalkController
{
    private readonly AdventureExecutor mExecutor;
    private readonly AdvTalkRootWidget mRoot;

    /// <summary>The oldest first.</summary>
    private readonly List<ActiveWidgetInfo> mActiveWidgetList = [];

    private AdvTurnData? mTurnData;
    private int mStartCount;

    public AdvTalkController(AdventureExecutor executor, AdvTalkRootWidget root)
    {
        mExecutor = executor;
        mRoot = root;
        ReadyCursor.OnAnimationFinishedCallback += cursor => cursor.PlayAnimation(0, FrameImage.LastFrame);
        ReadyCursor.PlayAnimation(0, FrameImage.LastFrame);
    }

    public AdvTalkWidget? CurrentWidget { get; private set; }
    public Sprite? PinoIconSprite { get; } = ResourceManager.Instance.LoadSimpleObject<Sprite>("Adventure/pino_icon");
    public AnimationWidget ReadyCursor { get; } = new("AdvEffect.swf:mcArrow");

    /// <summary>
    /// No current widget counts as finished, since null != false is true.
    /// </summary>
    public bool IsFinished => CurrentWidget?.IsFinished != false;

    private int Count => mExecutor.TurnList.CurrentTurnCount;

    public void Update()
    {
        // Marks are set by callbacks inside the loop below, so entries are dropped here, where
        // nothing enumerates the list.
        mActiveWidgetList.RemoveAll(entry => entry.IsRemove);
        foreach (var entry in mActiveWidgetList)
            entry.Talk.UpdateMessage();
    }

    /// <summary>
    /// A count that has not risen since the turn began means a jump back: begun at 5 and now at 3,
    /// no balloon keeps its remaining life.
    /// </summary>
    public void NotifyChangeTurn() => Age(isJumpBack: Count <= mStartCount);

    public void OnTurnEnd() => CurrentWidget = null;

    public void SkipTurn(AdvTurnData turnData)
    {
        OnTurnBegin(turnData);
        GotoTurnEnd();
        Age(isJumpBack: false);
    }

    public void GotoTurnEnd() => CurrentWidget?.GotoTurnEnd();

    public void OnTurnBegin(AdvTurnData turnData)
    {
        var talk = new AdvTalkWidget(mExecutor, turnData);
        CurrentWidget = talk;
        var older = mActiveWidgetList.FindAll(entry => !entry.IsRemove);
        mStartCount = Count;
        // A life of 1 begun at turn 5 ends at 6, and one of 2 stays through turn 6.
        mActiveWidgetList.Add(new ActiveWidgetInfo(talk) { EndCount = Count + turnData.Life });
        // These frames go on with what a balloon that is still there began.
        bool goesOn = turnData.MessageFrame is 3 or 4 && mActiveWidgetList.Count(entry => Count < entry.EndCount) >= 2;
        talk.Play(turnData, mTurnData, goesOn ? older[0].Talk.SpeakerName : "");
        mTurnData = turnData;
        // Asked before AddTalk, so that the new balloon does not count itself.
        if (mRoot.TalkCount > 0)
            talk.MoveToForward();
        mRoot.AddTalk(talk);
        // Typewriter balloons that Age has told to go leave now, not a frame beside the new one.
        foreach (var entry in older)
            entry.Talk.UpdateMessage();
    }

    private void Age(bool isJumpBack)
    {
        foreach (var entry in mActiveWidgetList.Where(entry => !entry.IsRemove))
        {
            if (isJumpBack)
                entry.EndCount = int.MinValue;
            if (Count < entry.EndCount)
                entry.Talk.MoveToBackward();
            else
                mRoot.RemoveTalk(entry.Talk, () => entry.IsRemove = true);
        }
    }

    private sealed record ActiveWidgetInfo(AdvTalkWidget Talk)
    {
        /// <summary>The first turn that is without it.</summary>
        public int EndCount { get; set; }

        public bool IsRemove { get; set; }
    }
}
