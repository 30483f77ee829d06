using Vantrel.Runtime.Device;

namespace Vantrel.Runtime;

/// <summary>
/// Strokes of a brush that repeat without a seam. They give life to plain ground and walls, whose colour they keep.
/// </summary>
public sealed class BrushPicture : IRecipe<Texture>
{
    [Authored]
    public int Size { get; set; } = 512;

    [Authored]
    public int Strokes { get; set; } = 900;

    /// <summary>Length and width of the strokes as shares of the picture.</summary>
    [Authored]
    public Vector2 Stroke { get; set; } = new(0.05f, 0.008f);

    /// <summary>Degrees by which strokes differ from upright.</summary>
    [Authored]
    public float Spread { get; set; } = 35;

    [Authored]
    public float Strength { get; set; } = 0.16f;

    [Authored]
    public int Seed { get; set; } = 1;

    public Texture Make() => BrushPainter.Paint(this);
}
