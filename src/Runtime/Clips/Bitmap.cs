namespace Vantrel.Runtime.Clips;

/// <summary>Shows a part of a texture. What is drawn into the texture later shows too.</summary>
public class Bitmap : DisplayObject
{
    private Texture? mTexture;

    /// <summary>The source is in pixels of the texture from its top left.</summary>
    public Bitmap(Texture texture, Area source, float width, float height)
    {
        (mTexture, Source) = (texture, source);
        (SrcWidth, SrcHeight) = (width, height);
    }

    public Texture? Texture => mTexture;
    public Area Source { get; set; }

    public override Area Bounds => mTexture == null ? default : new Area(0, 0, SrcWidth, SrcHeight);

    /// <summary>Lets go of the texture; its owner frees it.</summary>
    public void Destroy() => mTexture = null;

    protected internal override void Draw(DrawList list, in DrawState state) { }
}
