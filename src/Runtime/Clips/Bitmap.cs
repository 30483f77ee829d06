namespace Vantrel.Runtime.Clips;

/// <summary>Shows a part of a texture. What is drawn into the texture later shows too.</summary>
public class Bitmap : DisplayObject
{
    /// <summary>The source is in pixels of the texture from its top left.</summary>
    public Bitmap(Texture? texture, Area source, float width, float height)
    {
        Texture = texture;
        Source = source;
        SrcWidth = width;
        SrcHeight = height;
    }

    public Texture? Texture { get; private set; }
    public Area Source { get; set; }

    /// <summary>Another picture is coming, which takes the place of this one, if there is one yet.</summary>
    public bool IsOutdated { get; set; }

    public override Area Bounds => Texture == null ? default : new Area(0, 0, SrcWidth, SrcHeight);

    /// <summary>Lets go of the texture; its owner frees it.</summary>
    public void Destroy() => Texture = null;

    protected internal override void Draw(DrawList list, in DrawState state)
    {
        if (Texture == null && IsOutdated)
            list.Add(new Quad(state.Matrix, new Area(0, 0, SrcWidth, SrcHeight), default, 0, 0), state.Clip, texture: null);
        if (Texture is not { IsDisposed: false, IsBlank: false } texture)
            return;
        uint tint = Quad.Pack(state.Tint);
        // The rows of a texture run from the bottom up.
        var uv =
            new Vector4(Source.X, texture.Height - Source.Y, Source.Right, texture.Height - Source.Bottom)
            / new Vector4(texture.Width, texture.Height, texture.Width, texture.Height);
        list.Add(new Quad(state.Matrix, Bounds, uv, tint, tint), state.Clip, texture, isOutdated: IsOutdated);
    }
}
