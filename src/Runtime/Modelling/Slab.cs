/*
 * Builds a closed cushion from an outline: Edge samples the outline, BuildOne stacks copies of it
 * that grow from a point to full size and shrink again, and AddPlain colours and joins them.
 */
namespace Vantrel.Runtime;

/// <summary>A flat outline with a soft belly: ribbons, leaves, stars, wings and badges.</summary>
public sealed class Slab : Shape
{
    [Authored]
    public Vector3 At { get; set; }

    [Authored]
    public Quaternion Rot { get; set; } = Quaternion.Identity;

    [Authored]
    public float Size { get; set; } = 1;

    /// <summary>Half the thickness in the middle.</summary>
    [Authored]
    public float Depth { get; set; } = 0.1f;

    /// <summary>The corners of the outline in order; the line through them is smooth unless it is sharp.</summary>
    [Authored]
    public List<Vector2> Points { get; set; } = [];

    [Authored]
    public bool IsSharp { get; set; }

    /// <summary>How far the sides bend back.</summary>
    [Authored]
    public float Bend { get; set; }

    [Authored]
    public int Rows { get; set; } = 3;

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        // Smooth outlines get a second sample halfway between corners, so 5 points give 10, unless
        // the detail is too low.
        var edge = Edge(IsSharp || builder.Detailed(2, 1) < 2 ? 1 : 2);
        var middle = edge.Aggregate(Vector2.Zero, (sum, point) => sum + point) / edge.Count;
        var sheet = new Sheet(edge.Count);
        int rows = builder.Detailed(Rows, 1);
        // Row 0 is the rim, and both ends shrink to the middle. With rows = 2, row 1 has a share
        // of 0.5, so reach and height are both about 0.71.
        for (int row = -rows; row <= rows; row++)
        {
            float share = 1 - MathF.Abs(row) / (float)rows;
            float reach = MathF.Sin(share * MathF.PI / 2);
            float height = MathF.Cos(share * MathF.PI / 2) * MathF.Sign(row);
            sheet.Add(
                reach,
                around =>
                {
                    // Around is a full turn times i / edge.Count; rounding gets i back where a
                    // cast could fall one short.
                    var point = Vector2.Lerp(middle, edge[(int)MathF.Round(around / MathF.Tau * edge.Count) % edge.Count], reach);
                    // With Bend 0.2 and Size 1, x = 0.5 moves back by 0.05 and x = 1 by 0.2.
                    float depth = height * Depth * Size - point.X * point.X * Bend * Size;
                    return At + Vector3.Transform(new Vector3(point * Size, depth), Rot);
                }
            );
        }
        AddPlain(builder, sheet, bones);
    }

    private List<Vector2> Edge(int steps)
    {
        var edge = new List<Vector2>();
        // Wraps around to close the outline: of 5 points, -1 is the last.
        Vector3 Point(int i) => new(Points[(i + Points.Count) % Points.Count], 0);
        for (int i = 0; i < Points.Count; i++)
        for (int step = 0; step < steps; step++)
            edge.Add(Scalars.Spline(Point(i - 1), Point(i), Point(i + 1), Point(i + 2), (float)step / steps).AsVector2());
        return edge;
    }
}
