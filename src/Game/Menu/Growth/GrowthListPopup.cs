/*
 * Wraps a GrowthGrid in a popup that ends in one of two ways: Pick hands an item to the callback,
 * and ClosePopup goes to the MenuDoll scene. Subclasses set the grid's cells and pass Pick as the
 * tap handler.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>The list with which a growth scene opens. Closing it leaves the scene.</summary>
public abstract class GrowthListPopup<T> : FrontPopupBaseWidget
    where T : notnull
{
    private readonly Action<T> mOnPicked;

    protected GrowthListPopup(string title, ListRules<T> rules, Action<T> onPicked, string? emptyMessage = null)
        : base("PopupPinoList.swf:mcPopupPinoList2")
    {
        mOnPicked = onPicked;
        var window = Bind<FrameImage>("mcPinoListWin");
        window.SetText("mcPopTitle04/txtTitle", title);
        window.SetText("mcBtnClose/txtBtn", "もどる");
        window.BindButton("mcBtnClose", ClosePopup);
        Grid = new(window, rules, emptyMessage);
    }

    public GrowthGrid<T> Grid { get; }

    public override void ClosePopup()
    {
        if (!IsOpen)
            return;
        SystemSound.Play(SystemSound.Cancel);
        CommonUtility.GoTo(MenuDoll.SceneName);
    }

    protected void Pick(T item)
    {
        if (!IsOpen)
            return;
        SystemSound.Play(SystemSound.Confirm);
        Grid.KeepPlace();
        // HidePopup, not ClosePopup, because the latter is overridden here to leave the scene.
        HidePopup();
        mOnPicked(item);
    }
}
