namespace Vantrel.Runtime;

/// <summary>
/// Locks of hair side by side on a head whose middle is the origin. Angles are degrees from the front to the right.
/// </summary>
public sealed class Locks : Shape
{
    private const int Steps = 6;

    [Authored]
    public float From { get; set; } = -60;

    [Authored]
    public float To { get; set; } = 60;

    [Authored]
    public int Count { get; set; } = 5;

    /// <summary>
    /// The height where the locks begin, and the heights where they end, spread evenly from the first lock to the last.
    /// </summary>
    [Authored]
    public float Top { get; set; } = 0.5f;

    [Authored]
    public List<float> Ends { get; set; } = [0];

    [Authored]
    public float Width { get; set; } = 0.12f;

    [Authored]
    public float Depth { get; set; } = 0.05f;

    /// <summary>Half the width, height and depth of the head that the locks lie on.</summary>
    [Authored]
    public Vector3 Head { get; set; } = new(0.455f, 0.53f, 0.455f);

    /// <summary>Degrees by which the tips lie further to the right than the roots.</summary>
    [Authored]
    public float Sweep { get; set; }

    /// <summary>How far the tips stand off the head.</summary>
    [Authored]
    public float Flare { get; set; }

    /// <summary>How much the locks differ from each other.</summary>
    [Authored]
    public float Variety { get; set; } = 0.3f;

    [Authored]
    public int Columns { get; set; } = 8;

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        for (int i = 0; i < Count; i++)
        {
            float place = Count == 1 ? 0.5f : (float)i / (Count - 1);
            // Multiples of the golden section: neighbours differ, and a head looks the same each time.
            float other = (i * 0.618f % 1 - 0.5f) * Variety;
            var tube = new Tube
            {
                Colours = Colours,
                Bones = bones,
                Shine = Shine,
                Light = Light,
                Outline = Outline,
                Around = Vector3.Zero,
                Columns = Columns,
                Rows = Steps + 5,
                Start = TubeEnd.Cut,
                Points = Line(From + (To - From) * place, EndAt(place) + other * 0.2f, 1 + other),
            };
            tube.BuildAlone(builder);
        }
    }

    private List<TubePoint> Line(float angle, float end, float size)
    {
        var points = new List<TubePoint>();
        for (int step = 0; step <= Steps; step++)
        {
            float t = (float)step / Steps;
            float height = Top + (end - Top) * MathF.Pow(t, 1.25f);
            float reach = height > 0 ? MathF.Sqrt(MathF.Max(0, 1 - height * height / (Head.Y * Head.Y))) : 1 + height * 0.18f;
            reach += Flare * t * t + 0.03f;
            float turn = (angle + Sweep * t * t) * MathF.PI / 180;
            float width = Width * size * Swell(t);
            points.Add(
                new TubePoint
                {
                    X = MathF.Sin(turn) * Head.X * reach,
                    Y = height,
                    Z = MathF.Cos(turn) * Head.Z * reach,
                    Width = width,
                    Depth = t == 1 ? 0.0001f : Depth * Swell(t),
                }
            );
        }
        return points;
    }

    private float EndAt(float place)
    {
        float index = place * (Ends.Count - 1);
        int first = Math.Min((int)index, Math.Max(Ends.Count - 2, 0));
        return Ends.Count == 1 ? Ends[0] : Ends[first] + (Ends[first + 1] - Ends[first]) * (index - first);
    }

    // Narrow at the root, widest past the middle, and then soon a point.
    private static float Swell(float t) =>
        t < 0.6f ? 0.5f + 0.5f * MathF.Sin(t / 0.6f * MathF.PI / 2) : MathF.Sqrt(MathF.Max(0, 1 - (t - 0.6f) / 0.4f));
}
