using Vantrel.Gui;

namespace Menu;

/// <summary>One popup of a result. It is shown once, and gives back all that it holds when the next takes its place.</summary>
public abstract class AbstractQuestResultPopup(string symbol)
    : FrontPopupBaseWidget($"{MenuQuestResultPopupManager.SwfName}:{symbol}")
{
    /// <summary>
    /// A tap and the back key that come together are heard a frame apart, and were both meant for the popup before.
    /// </summary>
    private const int DeafFrames = 3;

    private Action? mOnClosed;
    private int mOpenedInFrame;
    private bool mIsLast;

    protected AnimationWidget mcPopupWin => Bind<AnimationWidget>("mcPopupWin");

    /// <param name="isLast">Whether it stays in view until the next scene's curtain hides it.</param>
    public void Show(Action onClosed, bool isLast = false)
    {
        mOnClosed = onClosed;
        mIsLast = isLast;
        mOpenedInFrame = App.Clock.Frame;
        ShowPopup();
        SetView();
    }

    public override void ClosePopup()
    {
        if (mOnClosed is not { } onClosed || App.Clock.Frame - mOpenedInFrame < DeafFrames)
            return;
        mOnClosed = null;
        CloseQuestResultPopup();
        if (mIsLast)
        {
            TriggerExitButton();
            Stop(); // or it would be gone before the curtain has closed
        }
        else
        {
            DestroySelf();
            RemoveFromParent();
        }
        onClosed();
    }

    protected abstract void SetView();

    /// <summary>For a popup that has something to end as it closes.</summary>
    protected virtual void CloseQuestResultPopup() { }
}
