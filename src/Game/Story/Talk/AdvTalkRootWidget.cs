/*
 * Holds the balloons as its children and gives the newest one the arrow setting; a balloon told to
 * go stays a child until its own closing calls back.
 */
using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>The layer of the balloons.</summary>
public sealed class AdvTalkRootWidget : FrameImage
{
    private bool mIsVisibleArrow = true;

    public AdvTalkWidget? CurrentTalkWidget { get; private set; }

    public int TalkCount => GetChildCount();

    public void AddTalk(AdvTalkWidget talkWidget)
    {
        CurrentTalkWidget = talkWidget;
        AddChild(talkWidget);
        talkWidget.IsVisibleArrow = mIsVisibleArrow;
    }

    public void RemoveTalk(AdvTalkWidget talkWidget, Action onFinish) =>
        talkWidget.RemoveTalk(() =>
        {
            RemoveChild(talkWidget, true);
            // An older balloon can finish leaving after a newer one was added, which must then
            // stay current.
            if (CurrentTalkWidget == talkWidget)
                CurrentTalkWidget = null;
            onFinish();
        });

    /// <summary>Holds for the balloons to come too.</summary>
    public void SetVisibleArrow(bool isVisible)
    {
        mIsVisibleArrow = isVisible;
        CurrentTalkWidget?.IsVisibleArrow = isVisible;
    }
}
