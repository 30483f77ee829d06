/*
 * Gives room windows their opening and closing: a sound, a frame range to play, a callback at the
 * end of each, and the back key in between. Open stores the callbacks and calls Appear; Close
 * plays the other range and hides the window only when that has finished. The message window adds
 * a text and a button, and the error window overrides what that button does.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;

namespace Vantrel.Rooms;

/// <summary>A window over a room, which has the back key while it is open.</summary>
public class FreeRunGuiWindowWidget : AnimationWidget, IPopupWidget
{
    private Action<AnimationWidget>? mOpenCallback;
    private Action<AnimationWidget>? mCloseCallback;
    private (int Start, int End) mOpenFrames = (0, 4);
    private (int Start, int End) mCloseFrames = (5, 9);

    public FreeRunGuiWindowWidget(string path)
        : base(path)
    {
        IsVisible = false;
    }

    /// <summary>A room's windows tell only whoever has opened them, and raise neither of these two.</summary>
    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    public Action? OnBackKey { get; set; }

    public void SetOpenFrame(int start, int end) => mOpenFrames = (start, end);

    public void SetCloseFrame(int start, int end) => mCloseFrames = (start, end);

    public virtual void Open(Action<AnimationWidget>? onOpened = null, Action<AnimationWidget>? onClosed = null)
    {
        FreeRunUtility.PlaySe(SystemSound.Open);
        SetCallbacks(onOpened, onClosed);
        Appear();
    }

    public virtual void Close()
    {
        FreeRunUtility.PlaySe(SystemSound.Cancel);
        // Set before the animation starts, so that its end leads to OnCloseCallback and no longer
        // to the callback of the opening.
        OnAnimationFinishedCallback = OnCloseCallback;
        PlayAnimation(mCloseFrames.Start, mCloseFrames.End);
        // Given back at once, not at the end of the animation, so a window that is still fading no
        // longer answers the key.
        ReleaseBackKey();
    }

    /// <summary>
    /// Kept apart from Open, together with Appear, so that a derived window can show itself without
    /// the opening sound.
    /// </summary>
    protected void SetCallbacks(Action<AnimationWidget>? onOpened, Action<AnimationWidget>? onClosed)
    {
        mOpenCallback = onOpened;
        mCloseCallback = onClosed;
    }

    protected void Appear()
    {
        IsVisible = true;
        mDisplayObject.Stage?.Renew(mDisplayObject);
        // Replaces whatever an earlier Close has set here; otherwise the end of the opening
        // animation would hide the window again.
        OnAnimationFinishedCallback = mOpenCallback;
        PlayAnimation(mOpenFrames.Start, mOpenFrames.End);
        // The lambda reads OnBackKey when the key is pressed, so a handler set after opening still
        // counts, and with none the press does nothing.
        TakeBackKey(() => OnBackKey?.Invoke());
    }

    private void OnCloseCallback(AnimationWidget window)
    {
        // Hidden before the callback runs, so a callback that opens this window again is not
        // undone.
        IsVisible = false;
        mCloseCallback?.Invoke(window);
    }
}

/// <summary>A window with a text and a button that closes it.</summary>
public class FreeRunGuiMessageWindowWidget : FreeRunGuiWindowWidget
{
    public FreeRunGuiMessageWindowWidget()
        : base("LobbyPopup.swf:mc07Popup_Message")
    {
        Bind<FrameImage>("mcBG").MouseEnabled = true;
        BindButton("mcPopupVerify/mcCloseBtn", OnCloseButton);
        // The method is virtual, so the back key also reaches the override of a derived window.
        OnBackKey = OnCloseButton;
    }

    public void Open(DisplayText message, Action<AnimationWidget>? onOpened = null, Action<AnimationWidget>? onClosed = null)
    {
        SetMessage(message);
        Open(onOpened, onClosed);
    }

    public void SetMessage(DisplayText message) => SetText("mcPopupVerify/TxtPopup00", message);

    protected virtual void OnCloseButton()
    {
        FreeRunUtility.PlaySe(SystemSound.Cancel);
        Close();
    }
}

/// <summary>Tells that something went wrong. Whoever has opened it closes it.</summary>
public class FreeRunGuiErrorWindowWidget : FreeRunGuiMessageWindowWidget
{
    public FreeRunGuiErrorWindowWidget()
    {
        SetMessage(FreeRunLocalizeKey.Message_Error);
    }

    /// <summary>
    /// Button and back key both end here and leave the window open; it goes only when its opener
    /// calls Close.
    /// </summary>
    protected override void OnCloseButton() => FreeRunUtility.PlaySe(SystemSound.Cancel);
}
