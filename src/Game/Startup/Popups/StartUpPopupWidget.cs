using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Title;

/// <summary>A popup of the first screens: it is hidden until it opens, and owns the back key while it is open.</summary>
public abstract class StartUpPopupWidget : StatefulAnimationWidget, IPopupWidget
{
    protected StartUpPopupWidget(string path) : base(path) { }

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    /// <summary>A shut popup must be gone, or its background would go on taking every touch.</summary>
    public override bool IsVisibleInClosedState => true;

    protected virtual bool HasOpeningSound => true;

    protected static SpecialKeyManager? Keys => ServiceLocator.Get<InputManager>()?._SpecialKeyManager;

    /// <summary>What the back key does.</summary>
    protected abstract void OnBackKey();

    /// <summary>The clip in which the buttons lie.</summary>
    protected abstract string Window { get; }

    protected static void PlaySound(int id) => ServiceLocator.Get<SoundManager>()?.PlaySoundEffect(id, 0);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        SetKeyframe_OpeningBegin(0);
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        foreach (string background in (string[])["mcBg", "mcBG", Window])
            if (GetChildObjectByName(background) != null)
                LoadWidgetByName<FrameImage>(background)!.MouseEnabled = true;
        IsVisible = false;
        OnOpened = _ => Appear();
        OnClosed = _ => Disappear();
    }

    // The screen may change under an open popup.
    protected override void OnDestroy() => Keys?.BackKey.PopPressedCallback(OnBackKey);

    protected virtual void Appear()
    {
        IsVisible = true;
        TriggerEnter();
        if (HasOpeningSound) PlaySound(SystemSound.Open);
        Keys?.BackKey.PushPressedCallback(OnBackKey);
    }

    protected virtual void Disappear()
    {
        Keys?.BackKey.PopPressedCallback(OnBackKey);
        TriggerExit();
    }

    /// <summary>A button of the window with what it does, one after the other.</summary>
    protected ButtonWidget Button(string name, params Action[] actions)
    {
        var button = LoadWidgetByPath<ButtonWidget>($"{Window}/{name}")!;
        foreach (var action in actions) button.OnButtonClickedCallback += _ => action();
        return button;
    }
}
