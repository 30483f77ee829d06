namespace Vantrel.Runtime;

/// <summary>A cut through a tube: its middle, its axes and its half widths along them.</summary>
internal readonly record struct TubeRing(Vector3 Place, Vector3 Direction, Vector3 Right, Vector3 Front, Vector2 Radii);

/// <summary>The smooth line through the points of a tube.</summary>
internal sealed class TubeLine(Tube tube)
{
    private readonly TubePoint[] mPoints = WithNeighbours(tube.Points);
    private readonly bool mIsRing = IsRing(tube.Points);

    // The width points to the right where the line begins, and never turns over on the way.
    private float? mSide;
    private List<float>? mTurns;

    public TubeRing At(float along)
    {
        var (place, direction, front) = Axes(along);
        float side = mSide ??= FirstSide();
        foreach (float turn in mTurns ??= FindTurns())
            if (along > turn)
                side = -side;
        return new TubeRing(place, direction, Vector3.Cross(direction, front) * side, front, Radii(along));
    }

    // Where the line turns back on itself, as the wall of a pot does at its rim.
    private List<float> FindTurns()
    {
        const int steps = 200;
        var turns = new List<float>();
        var before = Direction(0);
        for (int i = 1; i <= steps; i++)
        {
            var direction = Direction((float)i / steps);
            if (Vector3.Dot(before, direction) < -0.5f)
                turns.Add((i - 0.5f) / steps);
            before = direction;
        }
        return turns;
    }

    private float FirstSide()
    {
        var (_, direction, front) = Axes(0);
        return tube.Around == null && Vector3.Cross(direction, front).X < 0 ? -1 : 1;
    }

    private (Vector3 Place, Vector3 Direction, Vector3 Front) Axes(float along)
    {
        var place = Place(along);
        var direction = Direction(along);
        // The depth looks away from a given point, or to the front as far as the line allows.
        var front =
            tube.Around is { } middle ? place - middle
            : MathF.Abs(direction.Z) > 0.9f ? Vector3.UnitY
            : Vector3.UnitZ;
        return (place, direction, Vector3.Normalize(front - direction * Vector3.Dot(front, direction)));
    }

    private Vector3 Direction(float along) => Vector3.Normalize(Place(along + 0.01f) - Place(along - 0.01f));

    private Vector3 Place(float along)
    {
        var near = Around(along, out float t);
        return Scalars.Spline(near[0].Place, near[1].Place, near[2].Place, near[3].Place, t);
    }

    private Vector2 Radii(float along)
    {
        static Vector3 Width(TubePoint point) => new(point.Radii, 0);
        var near = Around(along, out float t);
        var radii = Scalars.Spline(Width(near[0]), Width(near[1]), Width(near[2]), Width(near[3]), t);
        return new Vector2(MathF.Max(radii.X, 0), MathF.Max(radii.Y, 0));
    }

    // The two points before a place and the two after it.
    private ReadOnlySpan<TubePoint> Around(float along, out float t)
    {
        if (mIsRing)
            along -= MathF.Floor(along);
        int last = mPoints.Length - 4;
        float place = along * (last + 1);
        int index = Math.Clamp((int)MathF.Floor(place), 0, last);
        t = place - index;
        return mPoints.AsSpan(index, 4);
    }

    // Beyond its ends the line goes straight on, unless it is a ring.
    private static TubePoint[] WithNeighbours(List<TubePoint> points) =>
        points.Count < 2 ? throw new FormatException("A tube needs at least two points.")
        : IsRing(points) ? [points[^2], .. points, points[1]]
        : [Beyond(points[0], points[1]), .. points, Beyond(points[^1], points[^2])];

    // A line that ends where it began goes on as it began.
    private static bool IsRing(List<TubePoint> points) => Vector3.DistanceSquared(points[0].Place, points[^1].Place) < 1e-8f;

    private static TubePoint Beyond(TubePoint end, TubePoint next)
    {
        var place = 2 * end.Place - next.Place;
        var radii = 2 * end.Radii - next.Radii;
        return new TubePoint
        {
            X = place.X,
            Y = place.Y,
            Z = place.Z,
            Width = radii.X,
            Depth = radii.Y,
        };
    }
}
