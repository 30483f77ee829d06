using Vantrel.Runtime.Device;

namespace Vantrel.Runtime;

/// <summary>
/// The face of a doll with all its expressions in two columns and four rows, from the bottom left: calm, blink, smile,
/// angry, sad, surprised, pain, joy.
/// </summary>
public sealed class FaceSheet : IRecipe<Texture>
{
    public const int Columns = 2;
    public const int Rows = 4;

    [Authored]
    public Colour Skin { get; set; } = Colour.Parse("#ffe3d3");

    [Authored]
    public Colour Eyes { get; set; } = Colour.Parse("#4a8fe0");

    [Authored]
    public Colour Brows { get; set; } = Colour.Parse("#6b4a3a");

    [Authored]
    public Colour Blush { get; set; } = Colour.Parse("#ff8a8a");

    /// <summary>The eyes' width and height as shares of the face's picture.</summary>
    [Authored]
    public Vector2 EyeSize { get; set; } = new(0.215f, 0.262f);

    /// <summary>How far the eyes stand apart, and how high.</summary>
    [Authored]
    public Vector2 EyePlace { get; set; } = new(0.205f, -0.035f);

    /// <summary>Degrees by which the outer corners rise; below 0 they fall.</summary>
    [Authored]
    public float EyeTilt { get; set; } = 4;

    [Authored]
    public int Lashes { get; set; } = 2;

    [Authored]
    public float BrowWidth { get; set; } = 0.014f;

    /// <summary>Half of the face hides behind a mask, which leaves the eyes free.</summary>
    [Authored]
    public bool HasMask { get; set; }

    /// <summary>Paints the skin as well, for heads whose whole surface comes from the picture.</summary>
    [Authored]
    public bool HasSkin { get; set; }

    /// <summary>Pixels across one expression. Twice as many would take 11 MB a doll.</summary>
    [Authored]
    public int CellSize { get; set; } = 256;

    public Texture Make() => FacePainter.Paint(this);
}
