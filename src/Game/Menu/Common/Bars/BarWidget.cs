using Vantrel.Gui;

namespace Menu;

/// <summary>What header and footer have in common: the frames in which they slide in and out, and a global menu.</summary>
public abstract class BarWidget : AnimationWidget, IService
{
    public const int OPENING_BEGIN_FRAME = 0;
    public const int OPENING_END_FRAME = 7;
    public const int CLOSING_END_FRAME = 15;

    protected HeaderGlobalMenuPopup? _globalMenu;

    protected BarWidget(string path)
        : base(path)
    {
        CurrentFrame = OPENING_END_FRAME;
    }

    public HeaderGlobalMenuPopup globalMenu =>
        _globalMenu ??= new HeaderGlobalMenuPopup { cbOpenJoinClubPopup = OpenJoinClubPopup };

    public bool IsShown => Parent != null;

    public abstract void SetButtonsEnable(bool isEnabled);

    /// <summary>Whether the player is in a club. One who is not is shown how to join one.</summary>
    public abstract bool OpenJoinClubPopup();

    /// <summary>Whether the footer slides in and out with the global menu. No screen wants it.</summary>
    public void SetFooterControl(bool flag) => _globalMenu?.SetFooterControl(flag);

    internal virtual void Enter(Widget layer) => layer.AddChild(this);

    internal virtual void Leave() => RemoveFromParent();

    protected void SlideIn() => PlayAnimation(OPENING_BEGIN_FRAME, OPENING_END_FRAME);

    protected void SlideOut() => PlayAnimation(OPENING_END_FRAME, CLOSING_END_FRAME);
}
