/*
 * The land is a grid of rings around Middle, coloured by noise and by the nearness of paths.
 * HeightAt is the one source of its height: corners and normals use it, and BuildOne hands it to
 * the builder for shapes built later. It reads only the properties, so it also answers for a
 * ground that has not been built, as when a figure stands on another's land.
 */
namespace Vantrel.Runtime;

/// <summary>
/// Land around the origin: flat in the middle, with soft hills further out. What is scattered later stands on it.
/// </summary>
public sealed class Ground : Shape
{
    [Authored]
    public float Radius { get; set; } = 40;

    /// <summary>As far as this it is flat.</summary>
    [Authored]
    public float Flat { get; set; } = 10;

    /// <summary>
    /// Scales noise that runs from about -0.35 to 0.65, so 3 gives hollows of about 1 as well as
    /// hills of about 2.
    /// </summary>
    [Authored]
    public float Hills { get; set; } = 3;

    /// <summary>The length of a hill.</summary>
    [Authored]
    public float Wave { get; set; } = 12;

    /// <summary>How much the land rises, or falls, towards its edge.</summary>
    [Authored]
    public float Rise { get; set; }

    /// <summary>The share of the radius by which the coast comes and goes.</summary>
    [Authored]
    public float Coast { get; set; }

    [Authored]
    public Vector2 Middle { get; set; }

    [Authored]
    public float Height { get; set; }

    [Authored]
    public int Rows { get; set; } = 30;

    [Authored]
    public int Columns { get; set; } = 64;

    /// <summary>
    /// Moves the hills and the coast; the patches of colour and the ragged edges of paths stay
    /// where they are.
    /// </summary>
    [Authored]
    public int Seed { get; set; }

    /// <summary>Paths: x, z and half width of their points, joined in order.</summary>
    [Authored]
    public List<Vector3> Path { get; set; } = [];

    [Authored]
    public string PathColour { get; set; } = "";

    public float HeightAt(float x, float z)
    {
        float distance = Vector2.Distance(new Vector2(x, z), Middle);
        // Hills grow to full size over 0.35 of the radius: with Flat 10 and Radius 40 they begin
        // at 10, are at half at 17 and full at 24.
        float beyondFlat = Math.Clamp((distance - Flat) / (Radius * 0.35f), 0, 1);
        float hilly = beyondFlat * beyondFlat * (3 - 2 * beyondFlat);
        // The divisor is held at 1 or more, so a Flat as large as Radius does not divide by zero.
        // Squared below, the rise starts without a kink.
        float far = Math.Clamp((distance - Flat) / MathF.Max(Radius - Flat, 1), 0, 1);
        float hill = Noise.Perlin(x / Wave + Seed * 7.3f, z / Wave + 3.1f) - 0.35f;
        return Height + hilly * hill * Hills + far * far * Rise;
    }

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        // Shapes that need this height must come after the ground in the build.
        builder.HeightAt = HeightAt;
        var stops = new ColourStops(Colours, builder.Palette);
        var path = PathColour == "" ? default : builder.Palette.Find(PathColour);
        // The extra column repeats the first angle with corners of its own, which closes the ring.
        // All corners of row 0 lie on Middle.
        var corners = new int[Rows + 1, Columns + 1];
        for (int row = 0; row <= Rows; row++)
        for (int column = 0; column <= Columns; column++)
        {
            float angle = MathF.Tau * column / Columns;
            // The power crowds rings towards the middle: row 15 of 30 lies at 0.33 of the radius,
            // not at 0.5.
            float share = MathF.Pow((float)row / Rows, 1.6f);
            // Noise is read along a circle, so the coast meets itself after a full turn. With
            // Coast 0.1 the rim moves by at most about a tenth of the radius.
            float coast =
                1 + Coast * share * (Noise.Perlin(MathF.Cos(angle) * 2 + 9 + Seed, MathF.Sin(angle) * 2 + 9) - 0.5f) * 2;
            float x = Middle.X + MathF.Sin(angle) * share * Radius * coast;
            float z = Middle.Y + MathF.Cos(angle) * share * Radius * coast;
            var colour = ColourAt(x, z, stops, path);
            corners[row, column] = builder.Add(
                new Vector3(x, HeightAt(x, z), z),
                NormalAt(x, z),
                new Vector2(x, z) / 8,
                Rgba.Of(colour),
                Surface(),
                null
            );
        }
        for (int row = 0; row < Rows; row++)
        for (int column = 0; column < Columns; column++)
        {
            builder.Triangle(corners[row, column], corners[row, column + 1], corners[row + 1, column + 1]);
            builder.Triangle(corners[row, column], corners[row + 1, column + 1], corners[row + 1, column]);
        }
    }

    private Vector3 NormalAt(float x, float z)
    {
        const float near = 0.3f;
        // Compares heights 0.3 to either side: land that rises towards +x leans the normal to -x,
        // and level land gives straight up.
        return Vector3.Normalize(
            new Vector3(HeightAt(x - near, z) - HeightAt(x + near, z), near * 2, HeightAt(x, z - near) - HeightAt(x, z + near))
        );
    }

    // Patches of lighter and darker ground, as a painter would lay them.
    private Colour ColourAt(float x, float z, ColourStops stops, Colour path)
    {
        float patch = Noise.Perlin(x / 3.7f + 11, z / 3.7f + 5) * 0.65f + Noise.Perlin(x / 1.3f, z / 1.3f + 8) * 0.35f;
        // Stretches the middle of the noise over all the stops: 0.25 or less takes the first end,
        // 0.75 or more the last.
        var colour = stops.At(Math.Clamp((patch - 0.25f) * 2, 0, 1), false);
        return Runtime.Colour.Lerp(colour, path, PathShare(new Vector2(x, z)));
    }

    /// <summary>
    /// Measures from the nearest point of each stretch of path and keeps the largest share, so
    /// joints do not add up. Points count from the origin, not from Middle; fewer than two give 0.
    /// </summary>
    private float PathShare(Vector2 place)
    {
        float most = 0;
        for (int i = 1; i < Path.Count; i++)
        {
            var from = new Vector2(Path[i - 1].X, Path[i - 1].Y);
            var to = new Vector2(Path[i].X, Path[i].Y);
            // The floor under the divisor lets two points at the same place give t = 0 instead of
            // a division by zero.
            float t = Math.Clamp(
                Vector2.Dot(place - from, to - from) / MathF.Max(Vector2.DistanceSquared(from, to), 1e-4f),
                0,
                1
            );
            float half = Path[i - 1].Z + (Path[i].Z - Path[i - 1].Z) * t;
            float edge =
                Vector2.Distance(place, Vector2.Lerp(from, to, t)) + (Noise.Perlin(place.X * 1.7f, place.Y * 1.7f) - 0.5f) * 0.5f;
            // The edge fades over 0.35: the share is 0.5 where the distance equals the half width,
            // and 1 from 0.175 further in.
            most = MathF.Max(most, Math.Clamp((half - edge) / 0.35f + 0.5f, 0, 1));
        }
        return most;
    }
}
