namespace Vantrel.Runtime.Clips;

/// <summary>Shows drawn artwork, which may differ from frame to frame.</summary>
internal sealed class Shape(Picture[] pictures) : DisplayObject
{
    /// <summary>The frame of the clip that holds the artwork, from 0.</summary>
    public int Frame { get; set; }

    public override Area Bounds => Picture.Box;

    private Picture Picture => pictures[pictures.Length == 1 ? 0 : Frame];

    protected internal override void Draw(DrawList list, in DrawState state)
    {
        if (Picture.Shapes.Length == 0)
            return;
        if (Parent is MovieClip { Slices: { } slices })
            Picture.DrawSliced(list, App.Clips.Atlas, state, slices);
        else
            Picture.Draw(list, App.Clips.Atlas, state);
    }
}
