using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// A popup of the menus: it opens above all others, keeps touches from what lies below and closes with the back key.
/// </summary>
public abstract class FrontPopupBaseWidget(string path) : StatefulAnimationWidget(path), IPopupWidget
{
    protected FrameImage? mcBg;
    protected SpecialKeyManager.KeyEventHandler backKeyEventHandler = null!;

    /// <summary>The handlers that this popup has given to the back key, the latest last.</summary>
    private readonly Stack<Action> mBackKeyCallbacks = new();

    public virtual Action<IPopupWidget>? OnOpened { get; set; }
    public virtual Action<IPopupWidget>? OnClosed { get; set; }

    public virtual void OpenPopup()
    {
        MoveToTop();
        ServiceLocator.Get<SoundManager>()?.PlaySoundEffect(SystemSound.Open, 0);
        IsVisible = true;
        TriggerEnterButton();
        PushPressedCallback(() => ClosePopup());
        OnAnimationFinishedCallback -= OnClosePopupAnimationFinished; // it may still be closing
        OnAnimationFinishedCallback += OnOpenPopupAnimationFinished;
    }

    public virtual void ClosePopup()
    {
        ServiceLocator.Get<SoundManager>()?.PlaySoundEffect(SystemSound.Cancel, 0);
        HidePopup();
    }

    /// <summary>Closes without a sound.</summary>
    public virtual void HidePopup()
    {
        TriggerExitButton();
        PopPressedCallback();
        OnAnimationFinishedCallback -= OnOpenPopupAnimationFinished;
        OnAnimationFinishedCallback += OnClosePopupAnimationFinished;
    }

    public virtual void OnOpenPopupAnimationFinished(AnimationWidget widget) => OnAnimationFinishedCallback -= OnOpenPopupAnimationFinished;

    public virtual void OnClosePopupAnimationFinished(AnimationWidget widget)
    {
        IsVisible = false;
        OnAnimationFinishedCallback -= OnClosePopupAnimationFinished;
    }

    public void PushPressedCallback(Action action)
    {
        mBackKeyCallbacks.Push(action);
        backKeyEventHandler.PushPressedCallback(action);
    }

    /// <summary>The back key runs the action once, and means again what it meant before.</summary>
    public void PushPressedAutoPopCallback(Action action) => PushPressedCallback(() =>
    {
        action();
        PopPressedCallback();
    });

    /// <summary>Takes back this popup's own last handler, whatever others have pushed since.</summary>
    public void PopPressedCallback()
    {
        if (mBackKeyCallbacks.TryPop(out var own)) backKeyEventHandler.PopPressedCallback(own);
    }

    protected void MoveToTop()
    {
        var gui = ServiceLocator.Get<GuiManager>()!;
        gui.UnRegisterPopupWidget(this);
        gui.RegisterPopupWidget(this, false, false);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        SetKeyframe_OpeningBegin(0);
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        mcBg = CatchTouches("mcBg");
        CatchTouches("mcBG");
        backKeyEventHandler = ServiceLocator.Get<InputManager>()!._SpecialKeyManager.BackKey;
    }

    private FrameImage? CatchTouches(string name)
    {
        if (GetChildObjectByName(name) == null) return null;
        var background = LoadWidgetByName<FrameImage>(name)!;
        background.MouseEnabled = true;
        return background;
    }
}
