/*
 * Keeps an entry for each highlighted widget, with a touch area and optionally an arrow laid over
 * it, and one dark mask for them all. Registering and unregistering change the entries first and
 * then call FlushMask, which rebuilds the mask from them. PlaceOf supplies the rectangles, and
 * BlockScreen puts a mask without a hole on the same layer.
 */
using Vantrel.Assets;

namespace Vantrel.Gui;

public partial class GuiManager
{
    private const string Arrow = "Hud_QuestEffect.swf:mcArrow";

    private static readonly Colour sMaskColour = new(0, 0, 0, 0.7f);

    /// <summary>
    /// Order matters, because the last entry gets the hole: with A and then B registered, removing
    /// B moves the hole back to A.
    /// </summary>
    private readonly OrderedDictionary<Widget, HighItem> mHighlightDic = [];

    private Area WholeScreen => mCameraBehaviour.Mapping.ScreenRectToUi();

    /// <summary>Darkens all but one widget. A tap on it runs the action and does not reach the widget.</summary>
    public void RegisterHighlight(Widget widget, Action? onClick, bool useArrow)
    {
        GDebug.Assert(!mHighlightDic.ContainsKey(widget), $"This widget has already been high lighted: {widget}");
        // Measured once for the touch area and the arrow, which therefore do not follow a widget
        // that moves later; FlushMask measures again each time.
        var place = PlaceOf(widget);
        var item = new HighItem(onClick, useArrow)
        {
            TouchWidget = new EmptyWidget { FixedLocalBoundsRect = place, MouseEnabled = true },
        };
        mHighlightDic.Add(widget, item);
        FlushMask();
        // The callback is read at each tap, so replacing it on the item takes effect at once.
        item.TouchWidget.OnMouseClickCallback += _ => item.Callback?.Invoke();
        Root_HighLight.AddChild(item.TouchWidget);
        if (!useArrow)
            return;
        var arrow = new AnimationWidget(Arrow);
        arrow.Position = new Vector2(place.X + place.Width / 2, place.Y - arrow.BoundsRect.Height / 2);
        arrow.PlayAll();
        item.ArrowWidget = arrow;
        Root_HighLight.AddChild(arrow);
    }

    public void UnregisterHighlight(Widget widget)
    {
        if (mHighlightDic.Remove(widget, out var item))
        {
            Root_HighLight.RemoveChild(item.TouchWidget, true);
            Root_HighLight.RemoveChild(item.ArrowWidget, true);
            Root_HighLight.RemoveChild(widget);
        }
        FlushMask();
    }

    /// <summary>Ends all highlights at once.</summary>
    public void ClearHighlight()
    {
        mHighlightDic.Clear();
        Root_HighLight.RemoveAllChildren(true);
        FlushMask();
    }

    /// <summary>Makes the mask anew, with a hole over the widget that was highlighted last.</summary>
    public void FlushMask()
    {
        Root_Mask.RemoveAllChildren(true);
        if (mHighlightDic.Count > 0)
            AddMask(PlaceOf(mHighlightDic.GetAt(mHighlightDic.Count - 1).Key));
    }

    /// <summary>Darkens everything and swallows every touch, or takes away all that does.</summary>
    public void BlockScreen(bool block)
    {
        if (block)
            AddMask(default);
        else
            Root_Mask.RemoveAllChildren(true);
    }

    private void AddMask(Area hole)
    {
        var screen = WholeScreen;
        int width = (int)MathF.Ceiling(screen.Width);
        int height = (int)MathF.Ceiling(screen.Height);
        // Makes the hole relative to the screen's corner and counts its vertical position from the
        // bottom edge: with screen.Y 0, height 1136 and a hole from 100 to 150, Y becomes 986. The
        // default hole has no size, so nothing is left open.
        var rows = hole with { X = hole.X - screen.X, Y = screen.Y + height - hole.Bottom };
        var texture = ResourceManager.Instance.CreateMaskTextureFromRect(width, height, sMaskColour, rows, TextureFormat.Rgba32);
        Root_Mask.AddChild(
            new TextureWidget(texture, true)
            {
                MouseEnabled = true,
                Position = new Vector2(screen.X + width / 2f, screen.Y + height / 2f),
            }
        );
    }

    /// <summary>
    /// Multiplies the matrices from the widget's display object upwards and stops before the root's
    /// own, so the rectangle is in the root's space however deeply the widget is nested.
    /// </summary>
    private Area PlaceOf(Widget widget)
    {
        var toLayer = Matrix3x2.Identity;
        for (var at = widget.mDisplayObject; at != null && at != mRoot.mDisplayObject; at = at.Parent)
            toLayer *= at.Matrix;
        return widget.BoundsRect.Transform(toLayer);
    }

    /// <summary>What belongs to the highlight of one widget.</summary>
    public class HighItem(Action? callback, bool useArrow)
    {
        public Action? Callback { get; set; } = callback;
        public bool UseArrow { get; set; } = useArrow;
        public required Widget TouchWidget { get; set; }
        public Widget? ArrowWidget { get; set; }
    }
}
