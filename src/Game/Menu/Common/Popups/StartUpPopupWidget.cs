using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>A popup of the first screens: it is hidden until it opens, and owns the back key while it is open.</summary>
public abstract class StartUpPopupWidget : StatefulAnimationWidget, IPopupWidget
{
    protected StartUpPopupWidget(string path)
        : base(path)
    {
        SetKeyframe_OpeningBegin(0);
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        foreach (string background in (string[])["mcBg", "mcBG", Window])
            if (GetChildObjectByName(background) != null)
                Bind<FrameImage>(background).MouseEnabled = true;
        IsVisible = false;
        OnOpened += _ => Appear();
        OnClosed += _ => Disappear();
    }

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    /// <summary>A shut popup must be gone, or its background would go on taking every touch.</summary>
    public override bool IsVisibleInClosedState => true;

    protected virtual bool HasOpeningSound => true;

    /// <summary>What the back key does.</summary>
    protected abstract void OnBackKey();

    /// <summary>The clip in which the buttons lie.</summary>
    protected abstract string Window { get; }

    protected virtual void Appear()
    {
        IsVisible = true;
        TriggerEnter();
        if (HasOpeningSound)
            SystemSound.Play(SystemSound.Open);
        TakeBackKey(OnBackKey);
    }

    protected virtual void Disappear() => TriggerExit();
}
