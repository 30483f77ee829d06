/*
 * Drapes a disc over the ground, coloured from its middle to its rim. It places its corners itself
 * instead of leaving that to the builder, since the ground's height has to be asked for at their
 * final x and z.
 */
namespace Vantrel.Runtime;

/// <summary>A round patch that lies on the ground wherever it is put: shade under trees, a puddle, a carpet of petals.</summary>
public sealed class Patch : Shape
{
    [Authored]
    public float Radius { get; set; } = 1;

    [Authored]
    public float Lift { get; set; } = 0.03f;

    [Authored]
    public int Rows { get; set; } = 3;

    [Authored]
    public int Columns { get; set; } = 12;

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        var stops = new ColourStops(Colours, builder.Palette);
        var placement = builder.Placement;
        // Corner has already applied the placement, so the builder must not do so again; the
        // shapes that follow need it back at the end.
        builder.Placement = Matrix4x4.Identity;
        int Corner(float share, int column)
        {
            float angle = MathF.Tau * column / Columns;
            var place = Vector3.Transform(new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * (share * Radius), placement);
            // Lift is added after the placement, so scaling leaves it as it is.
            place.Y = (builder.HeightAt?.Invoke(place.X, place.Z) ?? place.Y) + Lift;
            return builder.Add(
                place,
                Vector3.UnitY,
                new Vector2(place.X, place.Z) / 8,
                Rgba.Of(stops.At(share, false)),
                Surface(),
                null
            );
        }
        for (int row = 0; row < Rows; row++)
        for (int column = 0; column < Columns; column++)
        {
            // In the innermost ring a and b coincide, so the builder drops the first triangle.
            int a = Corner((float)row / Rows, column);
            int b = Corner((float)row / Rows, column + 1);
            int c = Corner((float)(row + 1) / Rows, column);
            int d = Corner((float)(row + 1) / Rows, column + 1);
            builder.Triangle(a, b, d);
            builder.Triangle(a, d, c);
        }
        builder.Placement = placement;
    }
}
