using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// A popup of the menus: it opens above all others, keeps touches from what lies below and closes with the back key.
/// </summary>
public abstract class FrontPopupBaseWidget(string path) : StatefulAnimationWidget(path), IPopupWidget
{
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
        TriggerEnterButton();
        TakeBackKey(ClosePopup);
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
        ReleaseBackKey();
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

    /// <summary>Gives the back key another meaning until the popup closes.</summary>
    public void PushPressedCallback(Action action) => TakeBackKey(action);

    protected void MoveToTop()
    {
        var gui = ServiceLocator.Require<GuiManager>();
        gui.UnRegisterPopupWidget(this);
        gui.RegisterPopupWidget(this, false, false);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        SetKeyframe_OpeningBegin(0);
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        foreach (string ground in (string[])["mcBg", "mcBG"])
            if (GetChildObjectByName(ground) != null)
                Bind<FrameImage>(ground).MouseEnabled = true;
    }

    /// <summary>A popup that outlives its scene is shut in the next.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        SetCurrentState(State_Closed);
        IsVisible = false;
    }
}
