namespace Vantrel.Runtime.Clips;

public partial class MovieClip
{
    /// <summary>Whether the clip itself takes touches.</summary>
    public bool MouseEnabled { get; set; } = true;

    /// <summary>Whether what lies in the clip takes touches.</summary>
    public bool MouseChildrenEnabled { get; set; } = true;

    /// <summary>A clip whose alpha is exactly 0 then takes no touches.</summary>
    public bool IsNeedCheckAlpha { get; set; }

    // Only clips are touched, and by their bounds: thin or round artwork stays easy to hit.
    protected internal override DisplayObject? FindTouched(Vector2 point)
    {
        if (!Visible || (IsNeedCheckAlpha && Alpha == 0))
            return null;
        point = ToLocal(point);
        if (ClipRect is { } clip && !clip.Contains(point))
            return null;
        if (MouseChildrenEnabled && FindTouchedChild(point) is { } found)
            return found;
        return MouseEnabled && Bounds.Contains(point) ? this : null;
    }
}
