/*
 * Each leaf is one triangle: two foot corners in the colour at place 0 and a tip in the colour at
 * place 1. The index of a leaf alone sets its direction, reach and height, so a tuft comes out the
 * same at every build.
 */
namespace Vantrel.Runtime;

/// <summary>A tuft of grass: thin leaves that shine as the ground does.</summary>
public sealed class Blades : Shape
{
    // Each leaf turned by this from the one before, they never stand in rows.
    private const float GoldenAngle = 2.4f;

    [Authored]
    public int Count { get; set; } = 6;

    [Authored]
    public float Height { get; set; } = 0.24f;

    [Authored]
    public float Width { get; set; } = 0.05f;

    [Authored]
    public float Spread { get; set; } = 0.14f;

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        var stops = new ColourStops(Colours, builder.Palette);
        var low = Rgba.Of(stops.At(0, false));
        var high = Rgba.Of(stops.At(1, false));
        for (int i = 0; i < Count; i++)
        {
            float angle = i * GoldenAngle;
            // With 6 leaves the tips reach from 0.40 to 0.95 of Spread, while the height below
            // falls from 1 to 0.63 of Height: outer leaves lie lower.
            float reach = Spread * (0.35f + 0.65f * (i + 0.5f) / Count);
            float height = Height * (1 - 0.45f * i / Count);
            var outwards = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            var across = new Vector3(outwards.Z, 0, -outwards.X) * (Width / 2);
            // The normal points up, not out of the leaf, so that light falls on it as on level
            // ground.
            int Corner(Vector3 place, Rgba colour) => builder.Add(place, Vector3.UnitY, default, colour, Surface(), null);
            // Feet start 0.02 below the origin's level, which keeps them from hovering.
            var foot = outwards * reach * 0.4f - Vector3.UnitY * 0.02f;
            int left = Corner(foot - across, low);
            int right = Corner(foot + across, low);
            builder.BothSides(left, right, Corner(outwards * reach + Vector3.UnitY * height, high));
        }
    }
}
