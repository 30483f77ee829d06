namespace Vantrel.Runtime;

/// <summary>A cut through a tube: its middle, its axes and its half widths along them.</summary>
internal readonly record struct TubeRing(Vector3 Place, Vector3 Direction, Vector3 Right, Vector3 Front, Vector2 Radii);

/// <summary>The smooth line through the points of a tube.</summary>
internal sealed class TubeLine(Tube tube)
{
    private readonly List<TubePoint> mPoints =
        tube.Points.Count > 1 ? tube.Points : throw new FormatException("A tube needs at least two points.");

    // A line that ends where it began goes on as it began.
    private bool IsRing => Vector3.DistanceSquared(mPoints[0].Place, mPoints[^1].Place) < 1e-8f;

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
        var before = Axes(0).Direction;
        for (int i = 1; i <= steps; i++)
        {
            var direction = Axes((float)i / steps).Direction;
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
        var direction = Vector3.Normalize(Place(along + 0.01f) - Place(along - 0.01f));
        // The depth looks away from a given point, or to the front as far as the line allows.
        var front =
            tube.Around is { } middle ? place - middle
            : MathF.Abs(direction.Z) > 0.9f ? Vector3.UnitY
            : Vector3.UnitZ;
        return (place, direction, Vector3.Normalize(front - direction * Vector3.Dot(front, direction)));
    }

    private Vector3 Place(float along)
    {
        var (index, t) = Segment(along);
        return Scalars.Spline(Point(index - 1).Place, Point(index).Place, Point(index + 1).Place, Point(index + 2).Place, t);
    }

    private Vector2 Radii(float along)
    {
        var (index, t) = Segment(along);
        Vector3 Width(int i) => new(Point(i).Radii, 0);
        var radii = Scalars.Spline(Width(index - 1), Width(index), Width(index + 1), Width(index + 2), t);
        return new Vector2(MathF.Max(radii.X, 0), MathF.Max(radii.Y, 0));
    }

    // Beyond its ends the line goes straight on, unless it is a ring.
    private (int Index, float T) Segment(float along)
    {
        if (IsRing)
            along -= MathF.Floor(along);
        float place = along * (mPoints.Count - 1);
        int index = Math.Clamp((int)MathF.Floor(place), 0, mPoints.Count - 2);
        return (index, place - index);
    }

    private TubePoint Point(int index)
    {
        if (index >= 0 && index < mPoints.Count)
            return mPoints[index];
        if (IsRing)
            return index < 0 ? mPoints[^2] : mPoints[1];
        var (end, next) = index < 0 ? (mPoints[0], mPoints[1]) : (mPoints[^1], mPoints[^2]);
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
