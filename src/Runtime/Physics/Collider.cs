namespace Vantrel.Runtime;

/// <summary>A shape that rays can hit.</summary>
public abstract class Collider : Component
{
    private static readonly PerGame<List<Collider>> sAll = new(() => []);

    /// <summary>All enabled colliders.</summary>
    internal static List<Collider> All => sAll.Value;

    /// <summary>How far along a ray in the object's own space the shape begins; none for a miss.</summary>
    protected internal abstract float? Hit(Vector3 origin, Vector3 direction);

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);
}

/// <summary>A box along the axes of its object.</summary>
public sealed class BoxCollider : Collider
{
    [Authored]
    public Vector3 Center { get; set; }

    [Authored]
    public Vector3 Size { get; set; } = Vector3.One;

    protected internal override float? Hit(Vector3 origin, Vector3 direction)
    {
        float enter = float.NegativeInfinity;
        float leave = float.PositiveInfinity;
        for (int axis = 0; axis < 3; axis++)
        {
            float from = origin[axis] - Center[axis];
            float half = MathF.Abs(Size[axis]) / 2;
            if (direction[axis] == 0)
            {
                if (MathF.Abs(from) > half)
                    return null;
                continue;
            }
            float a = (-half - from) / direction[axis];
            float b = (half - from) / direction[axis];
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
        }
        return enter >= 0 && enter <= leave ? enter : null;
    }
}
