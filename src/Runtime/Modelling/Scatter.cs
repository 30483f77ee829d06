namespace Vantrel.Runtime;

/// <summary>
/// Strews sets of shapes over the ground, each turned, sized and coloured a little differently, always the same way.
/// </summary>
public sealed class Scatter : Shape
{
    [Authored]
    public List<ShapeSet> Sets { get; set; } = [];

    [Authored]
    public int Count { get; set; } = 10;

    /// <summary>The distances from the middle between which they stand.</summary>
    [Authored]
    public float From { get; set; }

    [Authored]
    public float To { get; set; } = 30;

    [Authored]
    public Vector2 Middle { get; set; }

    /// <summary>Degrees from the front to the right between which they stand.</summary>
    [Authored]
    public float Left { get; set; } = -180;

    [Authored]
    public float Right { get; set; } = 180;

    /// <summary>In even steps from left to right instead of anywhere between.</summary>
    [Authored]
    public bool IsEven { get; set; }

    [Authored]
    public Vector2 Size { get; set; } = new(0.8f, 1.3f);

    /// <summary>The lowest and highest height above the ground.</summary>
    [Authored]
    public Vector2 Lift { get; set; }

    /// <summary>How far they lean, in degrees.</summary>
    [Authored]
    public float Lean { get; set; }

    /// <summary>Their fronts, which look to -z, are turned to the middle.</summary>
    [Authored]
    public bool FacesMiddle { get; set; }

    [Authored]
    public float Variety { get; set; } = 0.1f;

    /// <summary>The least distance between two.</summary>
    [Authored]
    public float Apart { get; set; }

    /// <summary>Places to leave free: x, z and radius.</summary>
    [Authored]
    public List<Vector3> Free { get; set; } = [];

    [Authored]
    public int Seed { get; set; } = 1;

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        var random = new Rng(Seed);
        var taken = new List<Vector2>();
        for (int tries = 0; taken.Count < Count && tries < Count * 20; tries++)
        {
            float share = IsEven ? (taken.Count + 0.5f) / Count : random.Float(0, 1);
            float angle = (Left + (Right - Left) * share) * MathF.PI / 180;
            // Spread evenly over the area, not over the distance.
            float distance = MathF.Sqrt(random.Float(From * From, To * To));
            var place = Middle + new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * distance;
            if (!IsFree(place, taken))
                continue;
            taken.Add(place);
            AddOne(builder, place, angle, random);
        }
    }

    private bool IsFree(Vector2 place, List<Vector2> taken) =>
        !taken.Exists(other => Vector2.Distance(other, place) < Apart)
        && !Free.Exists(free => Vector2.Distance(new Vector2(free.X, free.Y), place) < free.Z);

    // Every one takes as many random numbers, so that shades can be strewn exactly like what casts them.
    private void AddOne(MeshBuilder builder, Vector2 place, float angle, Rng random)
    {
        var placement = builder.Placement;
        var palette = builder.Palette;
        float turn = random.Float(0, 360);
        if (FacesMiddle)
            turn = angle * 180 / MathF.PI;
        float height = (builder.HeightAt?.Invoke(place.X, place.Y) ?? 0) + random.Float(Lift.X, Lift.Y);
        builder.Palette = palette.Toned(1 + random.Float(-Variety, Variety));
        var size = Matrix4x4.CreateScale(random.Float(Size.X, Size.Y));
        var lean = Matrix4x4.CreateFromQuaternion(Rotations.Euler(random.Float(-Lean, Lean), turn, random.Float(-Lean, Lean)));
        var own = size * lean * Matrix4x4.CreateTranslation(place.X, height, place.Y) * placement;
        Sets[(int)(random.Float(0, 0.9999f) * Sets.Count)].Build(builder, own);
        builder.Placement = placement;
        builder.Palette = palette;
    }
}
