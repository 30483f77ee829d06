using Vantrel.Runtime.Device;

namespace Vantrel.Runtime;

/// <summary>The whole sky as one picture: colours from straight down to straight up, with sun or moon and stars.</summary>
public sealed class SkyPicture : IRecipe<Texture>
{
    /// <summary>Colours from the ground up; "@0.5" is the horizon.</summary>
    [Authored]
    public List<string> Colours { get; set; } = ["#bfe3ff", "#3f8fe0"];

    /// <summary>Where the sun or the moon stands: degrees to the right, and up.</summary>
    [Authored]
    public Vector2 Sun { get; set; } = new(30, 35);

    [Authored]
    public float SunSize { get; set; }

    [Authored]
    public Colour SunColour { get; set; } = Colour.White;

    /// <summary>How far its light spreads over the sky, in degrees.</summary>
    [Authored]
    public float Glow { get; set; } = 40;

    [Authored]
    public int Stars { get; set; }

    /// <summary>Bands of thin high clouds.</summary>
    [Authored]
    public int Veils { get; set; }

    [Authored]
    public Colour VeilColour { get; set; } = new(1, 1, 1, 0.35f);

    [Authored]
    public int Height { get; set; } = 1024;

    [Authored]
    public int Seed { get; set; } = 1;

    public Texture Make() => SkyPainter.Paint(this);
}
