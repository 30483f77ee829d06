/*
 * Takes one popup from opening to closed through its state machine. ShowSplashPopup fills in the
 * settings and keyframes before Show, which opens the popup and triggers the enter; with auto
 * close on, the end of the opening calls Close, as a touch does. Leaving the closing state takes
 * the popup down and then runs mOnFinished. BusyIcon is hushed while an auto-closing popup runs.
 */
using Vantrel.Gui;

namespace Vantrel.Common;

/// <summary>Plays a symbol once over the screen. It closes by itself, or when it is touched.</summary>
public class SplashPopup : StatefulAnimationWidget, IPopupWidget
{
    private Action? mOnFinished;
    private bool mIsAutoClose;
    private Func<bool>? mCanCloseFunc;

    public SplashPopup(string path)
        : base(path)
    {
        MouseEnabled = true;
        OnMouseClickCallback += Close;
        IsVisible = false;
    }

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    public static SplashPopup ShowSplashPopup(
        string path,
        int openingBegin,
        int openingEnd,
        int closingEnd,
        Action? onClosed,
        bool isSplash,
        Func<bool>? canCloseFunc = null
    )
    {
        var popup = new SplashPopup(path)
        {
            mOnFinished = onClosed,
            mIsAutoClose = isSplash,
            mCanCloseFunc = canCloseFunc,
        };
        popup.SetKeyframe_OpeningBegin(openingBegin);
        popup.SetKeyframe_OpeningEnd(openingEnd);
        popup.SetKeyframe_ClosingEnd(closingEnd);
        popup.Show();
        return popup;
    }

    public void Show()
    {
        _StateMachine.OnExitStateCallback += OnStateChanged;
        IsVisible = true;
        if (mIsAutoClose)
            BusyIcon.Instance?.IsHushed = true;
        this.Open(false, false);
        TriggerEnter();
    }

    /// <summary>Closes the popup, unless its owner keeps it open for now.</summary>
    public void Close(Widget? widget = null)
    {
        // Only an explicit false blocks; without a function the popup closes. A refusal at the end
        // of the opening is not tried again by itself, so a touch or another call has to close it.
        if (mCanCloseFunc?.Invoke() == false)
            return;
        // Keeps a second touch from triggering the exit again.
        MouseEnabled = false;
        TriggerExit();
    }

    private void OnStateChanged(StateBase left)
    {
        if (left == State_Opening && mIsAutoClose)
            Close();
        if (left != State_Closing)
            return;
        if (mIsAutoClose)
            BusyIcon.Instance?.IsHushed = false;
        // Called through its class because this.Close() would pick the method above, not the
        // extension.
        IPopupWidgetExtension.Close(this);
        mOnFinished?.Invoke();
    }
}
