using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// A popup of the menus: it opens above all others, keeps touches from what lies below and closes with the back key.
/// </summary>
public abstract class FrontPopupBaseWidget : StatefulAnimationWidget, IPopupWidget
{
    /// <summary>The ground, which keeps touches from what lies below.</summary>
    protected FrameImage? mcBg;

    /// <summary>What the popup's one entry of the back key means, the latest meaning on top.</summary>
    private readonly Stack<Action> mBackKeyCallbacks = new();

    protected FrontPopupBaseWidget(string path)
        : base(path)
    {
        SetKeyframe_OpeningBegin(0);
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        mcBg = CatchTouches("mcBg");
        CatchTouches("mcBG");
    }

    public virtual Action<IPopupWidget>? OnOpened { get; set; }
    public virtual Action<IPopupWidget>? OnClosed { get; set; }

    public virtual void OpenPopup()
    {
        SystemSound.Play(SystemSound.Open);
        ShowPopup();
    }

    /// <summary>Opens without a sound.</summary>
    protected void ShowPopup()
    {
        MoveToTop();
        IsVisible = true;
        App.Screen.ShowPage();
        TriggerEnterButton();
        mBackKeyCallbacks.Clear();
        PushPressedCallback(OnBackKeyPressed);
        OnAnimationFinishedCallback -= OnClosePopupAnimationFinished; // it may still be closing
        OnAnimationFinishedCallback += OnOpenPopupAnimationFinished;
    }

    public virtual void ClosePopup()
    {
        SystemSound.Play(SystemSound.Cancel);
        HidePopup();
    }

    /// <summary>Closes without a sound.</summary>
    public virtual void HidePopup()
    {
        TriggerExitButton();
        ForgetBackKey();
        OnAnimationFinishedCallback -= OnOpenPopupAnimationFinished;
        OnAnimationFinishedCallback += OnClosePopupAnimationFinished;
    }

    public virtual void OnOpenPopupAnimationFinished(AnimationWidget widget) =>
        OnAnimationFinishedCallback -= OnOpenPopupAnimationFinished;

    public virtual void OnClosePopupAnimationFinished(AnimationWidget widget)
    {
        IsVisible = false;
        OnAnimationFinishedCallback -= OnClosePopupAnimationFinished;
    }

    /// <summary>Gives the back key another meaning until that is popped or the popup closes.</summary>
    public void PushPressedCallback(Action action)
    {
        mBackKeyCallbacks.Push(action);
        TakeBackKey(() => mBackKeyCallbacks.Peek()());
    }

    /// <summary>The back key runs the action once, and means again what it meant before.</summary>
    public void PushPressedAutoPopCallback(Action action) =>
        PushPressedCallback(() =>
        {
            action();
            PopPressedCallback();
        });

    /// <summary>Takes back this popup's own last meaning, whatever others have pushed since.</summary>
    public void PopPressedCallback()
    {
        mBackKeyCallbacks.TryPop(out _);
        if (mBackKeyCallbacks.Count == 0)
            ReleaseBackKey();
    }

    /// <summary>Takes back all that the back key has meant here.</summary>
    protected void ForgetBackKey()
    {
        mBackKeyCallbacks.Clear();
        ReleaseBackKey();
    }

    /// <summary>What the back key does unless something else was pushed. Many popups answer it without a sound.</summary>
    protected virtual void OnBackKeyPressed() => ClosePopup();

    protected void MoveToTop()
    {
        var gui = ServiceLocator.Require<GuiManager>();
        gui.UnRegisterPopupWidget(this);
        gui.RegisterPopupWidget(this, false, false);
    }

    /// <summary>A popup that outlives its scene is shut in the next.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        SetCurrentState(State_Closed);
        IsVisible = false;
    }

    private FrameImage? CatchTouches(string name)
    {
        if (GetChildObjectByName(name) == null)
            return null;
        var background = Bind<FrameImage>(name);
        background.MouseEnabled = true;
        return background;
    }
}
