using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;

namespace Menu;

/// <summary>A popup of the mall. It takes no taps while it closes, and cannot be left while it waits for the server.</summary>
public abstract class MallPopup : FrontPopupBaseWidget
{
    public const string SwfName = "MallPopup.swf";

    protected MallPopup(string symbol, MallScreens screens)
        : base($"{SwfName}:{symbol}")
    {
        Guard = screens.Guard;
        IsVisible = false;
    }

    protected RequestGuard Guard { get; }

    /// <summary>Puts the picture of a currency into a holder, in place of the last one.</summary>
    public static void ShowCurrency(Widget holder, int itemId)
    {
        holder.RemoveAllChildren(isDestroy: true);
        holder.AddChild(new FrameImage($"{SwfName}:mcItemImg{itemId:D4}"));
    }

    /// <summary>One that is open already stays as it is, with its one entry of the back key.</summary>
    public override void OpenPopup()
    {
        if (IsOpen)
            return;
        MouseChildrenEnabled = true;
        ShowPopup();
    }

    /// <summary>The back button and the back key.</summary>
    public override void ClosePopup()
    {
        if (!IsOpen || Guard.IsBusy)
            return;
        HidePopup();
        GoToPrePopup();
    }

    public override void HidePopup()
    {
        if (!IsOpen)
            return;
        MouseChildrenEnabled = false;
        base.HidePopup();
    }

    /// <summary>Brings back the screen that this one has taken the place of.</summary>
    protected virtual void GoToPrePopup() { }

    protected void BindBackButton(string path) => BindButton(path, SystemSound.Cancel, ClosePopup);
}
