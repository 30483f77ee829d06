namespace Vantrel.Runtime;

/// <summary>A surface of rows of points; each row runs around and closes.</summary>
internal sealed class Sheet(int columns)
{
    private readonly List<Vector3[]> mRows = [];
    private readonly List<float> mAlong = [];

    public int Columns => columns;

    /// <summary>Adds a row; <paramref name="along"/> is its place from the start (0) to the end (1) of the surface.</summary>
    public void Add(float along, Func<float, Vector3> point)
    {
        var row = new Vector3[columns];
        for (int i = 0; i < columns; i++)
            row[i] = point(MathF.Tau * i / columns);
        mRows.Add(row);
        mAlong.Add(along);
    }

    /// <summary>Hands every point with its normal to the builder and joins them.</summary>
    public void AddTo(MeshBuilder builder, Func<SheetPoint, int> corner, bool isInside = false)
    {
        float side = Side() * (isInside ? -1 : 1);
        var corners = new int[mRows.Count, columns + 1];
        for (int row = 0; row < mRows.Count; row++)
        {
            var pole = IsPole(row) ? PoleNormal(row) * side : default;
            bool isSecond = row > 0 && mAlong[row] == mAlong[row - 1];
            // The seam has its corners twice, since the picture begins and ends there.
            for (int column = 0; column <= columns; column++)
            {
                var normal = pole != default ? pole : Normal(row, column % columns) * side;
                corners[row, column] = corner(
                    new SheetPoint(mRows[row][column % columns], normal, mAlong[row], (float)column / columns, isSecond)
                );
            }
        }
        for (int row = 1; row < mRows.Count; row++)
        for (int column = 0; column < columns; column++)
        {
            int a = corners[row - 1, column];
            int b = corners[row - 1, column + 1];
            int c = corners[row, column];
            int d = corners[row, column + 1];
            // Seen from the other side, the corners run the other way.
            if (side < 0)
                (b, c) = (c, b);
            builder.Face(a, b, d);
            builder.Face(a, d, c);
        }
    }

    private Vector3 Normal(int row, int column)
    {
        var points = mRows[row];
        var around = points[(column + 1) % columns] - points[(column + columns - 1) % columns];
        int before = row;
        int after = row;
        while (before > 0 && (before == row || Same(before, row)))
            before--;
        while (after < mRows.Count - 1 && (after == row || Same(after, row)))
            after++;
        var along = mRows[after][column] - mRows[before][column];
        var normal = Vector3.Cross(along, around);
        return normal.LengthSquared() < 1e-16f ? Vector3.Zero : Vector3.Normalize(normal);
    }

    private bool Same(int a, int b) =>
        Vector3.DistanceSquared(mRows[a][0], mRows[b][0]) < 1e-12f
        && Vector3.DistanceSquared(mRows[a][columns / 2], mRows[b][columns / 2]) < 1e-12f;

    private bool IsPole(int row) =>
        Vector3.DistanceSquared(mRows[row][0], mRows[row][columns / 2]) < 1e-10f
        && Vector3.DistanceSquared(mRows[row][columns / 4], mRows[row][columns * 3 / 4]) < 1e-10f;

    // At a tip all directions meet: it points where the surface around it does on average.
    private Vector3 PoleNormal(int row)
    {
        int next = row == 0 ? 1 : row - 1;
        var sum = Vector3.Zero;
        for (int column = 0; column < columns; column++)
            sum += Normal(next, column);
        return sum.LengthSquared() < 1e-10f ? Vector3.UnitY : Vector3.Normalize(sum);
    }

    // One side of the sheet is the outside: the one that looks away from the middle of the rows.
    private float Side()
    {
        float sum = 0;
        for (int row = 0; row < mRows.Count; row++)
        {
            var middle = mRows[row].Aggregate(Vector3.Zero, (total, point) => total + point) / columns;
            for (int column = 0; column < columns; column++)
                sum += Vector3.Dot(Normal(row, column), mRows[row][column] - middle);
        }
        return sum < 0 ? -1 : 1;
    }
}

/// <summary>One point of a surface: its place along it and around it, each from 0 to 1.</summary>
/// <param name="IsSecond">Whether the row before lies at the same place along the surface.</param>
internal readonly record struct SheetPoint(Vector3 Position, Vector3 Normal, float Along, float Around, bool IsSecond);
