using Vantrel.Gui;

namespace Menu;

/// <summary>Coins fly to the header, above all popups. The last frame is empty, so nobody has to hide it.</summary>
public sealed class ArchiveCoin : AnimationWidget, IPopupWidget
{
    private const int FirstFrame = 2;
    private const int EmptyFrame = 38;

    public ArchiveCoin()
        : base("Archive.swf:mc03Popup00_CoinGet") => MouseChildrenEnabled = false;

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    public void OpenPopup()
    {
        IsVisible = true;
        RemoveFromParent();
        ServiceLocator.Require<GuiManager>().Root_Popup.AddChild(this);
        PlayAnimation(FirstFrame, EmptyFrame);
    }

    /// <summary>Cuts the flight short.</summary>
    public void ClosePopup(Widget widget) => IsVisible = false;
}
