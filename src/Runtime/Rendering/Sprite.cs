namespace Vantrel.Runtime;

/// <summary>A named part of a texture that is shown as a picture of its own.</summary>
/// <param name="rect">Pixels of the texture from its bottom left.</param>
/// <param name="pivot">The point that stands where the sprite is put, in shares of its size.</param>
public sealed class Sprite(Texture texture, Area rect, Vector2 pivot, float pixelsPerUnit = 100) : INamedAsset
{
    public string Name { get; set; } = "";
    public Texture Texture => texture;
    public Area Rect => rect;
    public Vector2 Pivot => pivot;
    public float PixelsPerUnit => pixelsPerUnit;
}
