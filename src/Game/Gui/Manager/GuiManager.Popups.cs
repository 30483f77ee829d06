namespace Vantrel.Gui;

public partial class GuiManager
{
    /// <summary>Puts a popup on its layer, where it keeps its place unless it is to go to the top.</summary>
    public void RegisterPopupWidget(IPopupWidget popup, bool isTopMost, bool atTopIndex)
    {
        var layer = isTopMost ? Root_ErrorPopup : Root_Popup;
        if (atTopIndex)
            layer.RemoveChild((Widget)popup);
        layer.AddChild((Widget)popup);
        mCameraBehaviour.Renew(((Widget)popup).mDisplayObject);
        popup.OnClosed -= OnWidgetDestroyed;
        popup.OnClosed += OnWidgetDestroyed;
    }

    public void UnRegisterPopupWidget(IPopupWidget popup) => ((Widget)popup).RemoveFromParent();

    public void ClearPopup() => Root_Popup.RemoveAllChildren();

    /// <summary>Takes a closed popup off the screen. Topmost ones stay, hidden, and are used again.</summary>
    private void OnWidgetDestroyed(IPopupWidget popup) => Root_Popup.RemoveChild((Widget)popup);
}
