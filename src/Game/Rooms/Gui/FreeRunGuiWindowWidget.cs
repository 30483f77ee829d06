using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;

namespace Vantrel.Rooms;

/// <summary>A window over a room, which has the back key while it is open.</summary>
public class FreeRunGuiWindowWidget(string path) : AnimationWidget(path)
{
    private Action<AnimationWidget>? mOpenCallback;
    private Action<AnimationWidget>? mCloseCallback;

    public Action? OnBackKey { get; set; }

    protected (int Start, int End) OpenFrames { get; set; } = (0, 4);
    protected (int Start, int End) CloseFrames { get; set; } = (5, 9);

    public virtual void Open(Action<AnimationWidget>? onOpened = null, Action<AnimationWidget>? onClosed = null)
    {
        SystemSound.Play(SystemSound.Open);
        SetCallbacks(onOpened, onClosed);
        Appear();
    }

    public virtual void Close()
    {
        SystemSound.Play(SystemSound.Cancel);
        OnAnimationFinishedCallback = OnCloseCallback;
        PlayAnimation(CloseFrames.Start, CloseFrames.End);
        ReleaseBackKey();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        IsVisible = false;
    }

    protected void SetCallbacks(Action<AnimationWidget>? onOpened, Action<AnimationWidget>? onClosed) =>
        (mOpenCallback, mCloseCallback) = (onOpened, onClosed);

    protected void Appear()
    {
        (IsVisible, OnAnimationFinishedCallback) = (true, mOpenCallback);
        PlayAnimation(OpenFrames.Start, OpenFrames.End);
        TakeBackKey(() => OnBackKey?.Invoke());
    }

    private void OnCloseCallback(AnimationWidget window)
    {
        IsVisible = false;
        mCloseCallback?.Invoke(window);
    }
}

/// <summary>A window with a text and a button that closes it.</summary>
public class FreeRunGuiMessageWindowWidget() : FreeRunGuiWindowWidget("LobbyPopup.swf:mc07Popup_Message")
{
    public void Open(DisplayText message, Action<AnimationWidget>? onOpened = null, Action<AnimationWidget>? onClosed = null)
    {
        SetMessage(message);
        Open(onOpened, onClosed);
    }

    public void SetMessage(DisplayText message) => SetText("mcPopupVerify/TxtPopup00", message);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Bind<FrameImage>("mcBG").MouseEnabled = true;
        BindButton("mcPopupVerify/mcCloseBtn", OnCloseButton);
        OnBackKey = OnCloseButton;
    }

    protected virtual void OnCloseButton()
    {
        SystemSound.Play(SystemSound.Cancel);
        Close();
    }
}

/// <summary>Tells that something went wrong. Whoever has opened it closes it.</summary>
public class FreeRunGuiErrorWindowWidget : FreeRunGuiMessageWindowWidget
{
    protected override void OnInitialize()
    {
        base.OnInitialize();
        SetMessage(FreeRunLocalizeKey.Message_Error);
    }

    protected override void OnCloseButton() => SystemSound.Play(SystemSound.Cancel);
}
