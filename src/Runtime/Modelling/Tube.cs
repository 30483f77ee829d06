namespace Vantrel.Runtime;

/// <summary>A point on the line of a tube with the tube's half width and half depth there.</summary>
[Authored]
public struct TubePoint
{
    [Authored]
    public float X;

    [Authored]
    public float Y;

    [Authored]
    public float Z;

    [Authored]
    public float Width;

    [Authored]
    public float Depth;

    public readonly Vector3 Place => new(X, Y, Z);
    public readonly Vector2 Radii => new(Width, Depth == 0 ? Width : Depth);
}

/// <summary>How a tube closes.</summary>
public enum TubeEnd
{
    Round,
    Flat,

    /// <summary>Not at all: one sees the inside, as of a skirt.</summary>
    Open,

    /// <summary>Not at all, since something else hides it.</summary>
    Cut,
}

/// <summary>A smooth body along a line: limbs, locks of hair, skirts, stems, and all that a potter could turn.</summary>
public sealed class Tube : Shape
{
    [Authored]
    public List<TubePoint> Points { get; set; } = [];

    [Authored]
    public int Rows { get; set; } = 8;

    [Authored]
    public int Columns { get; set; } = 14;

    [Authored]
    public TubeEnd Start { get; set; }

    [Authored]
    public TubeEnd End { get; set; }

    /// <summary>2 is an ellipse across, more is squarer.</summary>
    [Authored]
    public float Power { get; set; } = 2;

    /// <summary>The depth points away from here, so that locks lie flat on a head.</summary>
    [Authored]
    public Vector3? Around { get; set; }

    /// <summary>Folds: how many, and how deep at the end as a share of the width.</summary>
    [Authored]
    public int Folds { get; set; }

    [Authored]
    public float FoldDepth { get; set; } = 0.06f;

    /// <summary>The end follows these bones instead, each on its side: front, right, back, left.</summary>
    [Authored]
    public List<string> Hangs { get; set; } = [];

    /// <summary>A picture seen from the front: its middle, width and height.</summary>
    [Authored]
    public Vector4 Picture { get; set; }

    /// <summary>The material's main picture covers all of the shape, instead of lying on its front.</summary>
    [Authored]
    public bool IsCovered { get; set; }

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        var stops = new ColourStops(Colours, builder.Palette);
        int columns = builder.Detailed(Columns, 4);
        // A fold needs a corner on its ridge and one in its valley.
        if (Folds > 0 && columns < Columns)
            columns = Math.Max(Folds * 2, 4);
        var sheet = new Sheet(columns);
        var line = new TubeLine(this);
        int rows = builder.Detailed(Rows, 2);
        if (Start == TubeEnd.Flat)
            sheet.Add(0, _ => line.At(0).Place);
        if (Start == TubeEnd.Round)
            AddCap(sheet, line, isStart: true);
        var places = Enumerable
            .Range(0, rows + 1)
            .Select(i => (float)i / rows)
            .Concat(stops.Edges)
            .Concat(stops.Edges)
            .Order()
            .ToList();
        foreach (float along in places)
            AddRow(sheet, along, line.At(along), 0, 1);
        if (End == TubeEnd.Round)
            AddCap(sheet, line, isStart: false);
        if (End == TubeEnd.Flat)
            sheet.Add(1, _ => line.At(1).Place);

        AddSheet(builder, sheet, stops, bones, isInside: false);
        if (Start == TubeEnd.Open || End == TubeEnd.Open)
            AddSheet(builder, sheet, stops, bones, isInside: true);
    }

    private void AddSheet(MeshBuilder builder, Sheet sheet, ColourStops stops, List<string> bones, bool isInside)
    {
        var weigh = Along(bones);
        sheet.AddTo(builder, AddCorner, isInside);

        int AddCorner(SheetPoint point)
        {
            // The second of two rows at one place begins the next colour.
            var colour = stops.At(point.Along, isAfterEdge: point.IsSecond);
            if (isInside)
                colour = new Colour(colour.R * 0.7f, colour.G * 0.66f, colour.B * 0.74f);
            if (Picture.Z > 0 && !IsCovered && point.Normal.Z > 0.05f)
                colour = colour with { A = 0 };
            var surface = Surface(isInside ? 0.6f : FoldLight(point));
            return builder.Add(
                point.Position,
                point.Normal,
                Picture.Z > 0 ? PlaceInPicture(point) : NoPicture,
                Rgba.Of(colour),
                surface,
                Hangs.Count == 0 ? weigh : Hanging(bones, point)
            );
        }
    }

    private Vector2 PlaceInPicture(SheetPoint point)
    {
        // Seen from the front, the model's right is on the left.
        var place = new Vector2(
            0.5f - (point.Position.X - Picture.X) / Picture.Z,
            0.5f + (point.Position.Y - Picture.Y) / Picture.W
        );
        if (!IsCovered)
            return place;
        if (point.Normal.Z <= -0.1f)
            place = new Vector2(0.5f, 0.02f);
        return Vector2.Clamp(place, new Vector2(0.02f), new Vector2(0.98f));
    }

    // It is darker between folds.
    private float FoldLight(SheetPoint point) =>
        Folds == 0 ? 1 : 1 - 0.35f * MathF.Sqrt(point.Along) * (0.5f - 0.5f * MathF.Cos(point.Around * MathF.Tau * Folds));

    private Func<Skeleton, Vector3, BoneWeight> Hanging(List<string> bones, SheetPoint point)
    {
        // Around begins at the front and runs to the right; two neighbouring bones share each point.
        float side = point.Around * Hangs.Count;
        int first = (int)side % Hangs.Count;
        float share = side - MathF.Floor(side);
        float hang = MathF.Sqrt(point.Along);
        return (skeleton, _) =>
            new BoneWeight(
                (byte)skeleton.Index(bones[0]),
                (byte)skeleton.Index(Hangs[first]),
                (byte)skeleton.Index(Hangs[(first + 1) % Hangs.Count]),
                0,
                new Vector4(1 - hang, hang * (1 - share), hang * share, 0)
            );
    }

    private void AddRow(Sheet sheet, float along, TubeRing ring, float shift, float size)
    {
        var centre = ring.Place + ring.Direction * shift;
        sheet.Add(
            along,
            angle =>
            {
                float fold = Folds == 0 ? 1 : 1 + MathF.Cos(angle * Folds) * FoldDepth * along;
                float x = Bent(MathF.Sin(angle)) * ring.Radii.X;
                float y = Bent(MathF.Cos(angle)) * ring.Radii.Y;
                return centre + (ring.Right * x + ring.Front * y) * (size * fold);
            }
        );
    }

    // The cap is the piece of a ball that goes on at the angle at which the tube ends.
    private void AddCap(Sheet sheet, TubeLine line, bool isStart)
    {
        const float near = 0.02f;
        var (ring, before) = isStart ? (line.At(0), line.At(near)) : (line.At(1), line.At(1 - near));
        float radius = MathF.Min(ring.Radii.X, ring.Radii.Y);
        if (radius < 1e-4f)
            return;
        float narrowing =
            (MathF.Min(before.Radii.X, before.Radii.Y) - radius) / MathF.Max(Vector3.Distance(ring.Place, before.Place), 1e-5f);
        float begin = Math.Clamp(MathF.Atan(narrowing), 0, 1.4f);
        float ball = radius / MathF.Cos(begin);
        int rows = Math.Clamp(sheet.Columns / 5, 1, 4);
        for (int i = 0; i < rows; i++)
        {
            float angle = begin + (MathF.PI / 2 - begin) * (isStart ? rows - i : i + 1) / rows;
            float shift = ball * (MathF.Sin(angle) - MathF.Sin(begin));
            AddRow(sheet, isStart ? 0 : 1, ring, isStart ? -shift : shift, MathF.Cos(angle) / MathF.Cos(begin));
        }
    }

    private float Bent(float value) => Power == 2 ? value : MathF.CopySign(MathF.Pow(MathF.Abs(value), 2 / Power), value);
}
