/*
 * Makes a texture of the given size by writing one colour into all its pixels and then applying
 * them.
 */
namespace Vantrel.Runtime;

/// <summary>A picture of one colour.</summary>
public sealed class PlainPicture : IRecipe<Texture>
{
    [Authored]
    public Vector2 Size { get; set; } = new(4, 4);

    [Authored]
    public Colour Colour { get; set; } = Colour.White;

    public Texture Make()
    {
        var texture = new Texture((int)Size.X, (int)Size.Y);
        var colour = Rgba.Of(Colour);
        // A pixel takes four bytes, so the second one starts at index 4.
        for (int i = 0; i < texture.Pixels.Length; i += 4)
        {
            texture.Pixels[i] = colour.R;
            texture.Pixels[i + 1] = colour.G;
            texture.Pixels[i + 2] = colour.B;
            texture.Pixels[i + 3] = colour.A;
        }
        texture.Apply();
        return texture;
    }
}
