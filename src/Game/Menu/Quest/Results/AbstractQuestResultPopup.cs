using Vantrel.Gui;

namespace Menu;

/// <summary>One popup of a result. It is shown once, and gives back all that it holds when the next takes its place.</summary>
public abstract class AbstractQuestResultPopup(string symbol) : FrontPopupBaseWidget($"{MenuQuestResultPopupManager.SwfName}:{symbol}")
{
    private Action? mOnClosed;
    private int mOpenedInFrame;

    protected AnimationWidget mcPopupWin => Bind<AnimationWidget>("mcPopupWin");

    public void Show(Action onClosed)
    {
        (mOnClosed, mOpenedInFrame) = (onClosed, App.Clock.Frame);
        ShowPopup();
        SetView();
    }

    public override void ClosePopup()
    {
        // A tap and the back key in one frame were both meant for the popup before.
        if (mOnClosed is not { } onClosed || App.Clock.Frame == mOpenedInFrame) return;
        mOnClosed = null;
        DestroySelf();
        RemoveFromParent();
        onClosed();
    }

    protected abstract void SetView();
}
