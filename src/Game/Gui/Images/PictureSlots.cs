using Vantrel.Assets;

namespace Vantrel.Gui;

/// <summary>
/// Shows a picture that has to be loaded, on the origin of an empty slot or in a <see cref="SpriteWidget"/>. Only the last
/// request counts, and what was shown is released when it is replaced or the widget ends.
/// </summary>
public static class PictureSlots
{
    /// <param name="size">The edge of the square into which it is fitted; 0 leaves it as large as it is.</param>
    public static void ShowPicture(this Widget slot, PictureLoad load, Action? onShown = null, float size = 0) =>
        WidgetOf(slot).Load(load, onShown, size, null);

    /// <summary>An icon that the slot shows already stays, so a row may be drawn again without flickering.</summary>
    public static void ShowIcon(this Widget slot, Icon icon, float size = 0) =>
        WidgetOf(slot).Load(icon.Load, null, size > 0 ? size : icon.Size, icon);

    public static void ClearPicture(this Widget slot) => WidgetOf(slot).SetSprite(null, false);

    private static SpriteWidget WidgetOf(Widget slot)
    {
        if (slot is SpriteWidget widget)
            return widget;
        for (int i = 0; i < slot.GetChildCount(); i++)
            if (slot.GetChildAtIndex(i) is SpriteWidget child)
                return child;
        widget = new SpriteWidget();
        slot.AddChild(widget);
        return widget;
    }
}
