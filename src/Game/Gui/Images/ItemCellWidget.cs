using Vantrel.Assets;

namespace Vantrel.Gui;

/// <summary>An "itemCell": the icon of a thing, how many there are, and whether it is new. Disabled, it is dimmed.</summary>
public class ItemCellWidget : ButtonWidget
{
    private const float IconShare = 0.92f;

    public ItemCellWidget() { }

    public ItemCellWidget(string path)
        : base(path) { }

    public static string CountText(long count) => $"×{count}";

    public void Show(Icon icon, long? count = null, bool isNew = false)
    {
        Bind<FrameImage>("mcIcon").ShowIcon(icon, size: mDisplayObject.SrcWidth * IconShare);
        SetText("txtCount", count is { } known ? CountText(known) : "");
        SetVisible("mcNew", isNew);
    }
}
