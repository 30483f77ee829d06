namespace Vantrel.Runtime;

/// <summary>Lifts the sides of a skirt where the legs push against them.</summary>
public sealed class HangingHem : Component
{
    private readonly List<(Transform Side, Vector3 Out)> mSides = [];
    private readonly List<Transform> mLegs = [];

    /// <summary>The objects that carry the sides; each hangs on the way that it lies from the middle.</summary>
    [Authored]
    public List<string> Sides { get; set; } = [];

    [Authored]
    public List<string> Legs { get; set; } = [];

    /// <summary>How much of a leg's turn a side takes over.</summary>
    [Authored]
    public float Share { get; set; } = 0.85f;

    protected override void Start()
    {
        foreach (var part in Object.Subtree())
        {
            var place = part.Transform;
            if (Legs.Contains(part.Name))
                mLegs.Add(place);
            if (Sides.Contains(part.Name))
                mSides.Add((place, Vector3.Normalize(place.LocalPosition with { Y = 0 })));
        }
    }

    protected override void Animate()
    {
        foreach (var (side, outwards) in mSides)
        {
            float lift = 0;
            foreach (var leg in mLegs)
            {
                var way = Vector3.Transform(-Vector3.UnitY, leg.LocalRotation);
                lift = MathF.Max(lift, MathF.Atan2(Vector3.Dot(way, outwards), -way.Y));
            }
            side.LocalRotation = Rotations.AngleAxis(lift * Share * 180 / MathF.PI, Vector3.Cross(outwards, Vector3.UnitY));
        }
    }
}
