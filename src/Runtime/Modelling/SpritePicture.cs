using Vantrel.Runtime.Device;

namespace Vantrel.Runtime;

/// <summary>A small picture for effects: one outline, coloured from its middle outwards.</summary>
public sealed class SpritePicture : IRecipe<Texture>
{
    /// <summary>The outline in the words of vector graphics, from -1 to 1 with y upwards; a circle unless given.</summary>
    [Authored]
    public string Path { get; set; } = "";

    [Authored]
    public List<Colour> Colours { get; set; } = [Colour.White, new Colour(1, 1, 1, 0)];

    /// <summary>Draws the outline as a line of this width instead of filling it.</summary>
    [Authored]
    public float Line { get; set; }

    [Authored]
    public float Blur { get; set; }

    [Authored]
    public int Size { get; set; } = 128;

    public Texture Make() => SpritePainter.Paint(this);
}
