/*
 * Four corners around At, turned by Rot, make two triangles that share the diagonal from a to c.
 * ShowsBack passes the same corners on once more for the other side.
 */
namespace Vantrel.Runtime;

/// <summary>A flat rectangle that shows the whole picture of its material to the front (z).</summary>
public sealed class Board : Shape
{
    [Authored]
    public Vector3 At { get; set; }

    [Authored]
    public Quaternion Rot { get; set; } = Quaternion.Identity;

    [Authored]
    public Vector2 Size { get; set; } = Vector2.One;

    [Authored]
    public bool ShowsBack { get; set; }

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        // Only the first colour counts, and it is looked up whole: unlike in ColourStops, no place
        // is split off at an '@'.
        var colour = Rgba.Of(builder.Palette.Find(Colours[0]));
        var normal = Vector3.Transform(Vector3.UnitZ, Rot);
        int Corner(float x, float y)
        {
            var position = At + Vector3.Transform(new Vector3(x * Size.X, y * Size.Y, 0), Rot);
            // The picture's u runs against x, because someone facing the front sees +x on the
            // left: x = -0.5 gets u = 1.
            return builder.Add(position, normal, new Vector2(0.5f - x, 0.5f + y), colour, Surface(), Along(bones));
        }

        int a = Corner(-0.5f, -0.5f);
        int b = Corner(0.5f, -0.5f);
        int c = Corner(0.5f, 0.5f);
        int d = Corner(-0.5f, 0.5f);
        builder.Triangle(a, b, c);
        builder.Triangle(a, c, d);
        if (!ShowsBack)
            return;
        builder.BothSides(a, b, c);
        builder.BothSides(a, c, d);
    }
}
