/*
 * Builds two fixed meshes in plain memory, each made anew on every call and with a single part
 * that holds its triangles.
 */
namespace Vantrel.Runtime.Device;

/// <summary>The meshes that lie behind or over everything else.</summary>
internal static class Backdrop
{
    /// <summary>A ball around the eye, on whose inside the sky is laid.</summary>
    public static Mesh Sky()
    {
        const int rows = 16;
        const int columns = 32;
        var positions = new List<Vector3>();
        var uvs = new List<Vector2>();
        var triangles = new List<ushort>();
        for (int row = 0; row <= rows; row++)
        for (int column = 0; column <= columns; column++)
        {
            // Runs from -π/2, straight down, at row 0 to π/2, straight up, at row 16. The angle
            // around runs from -π to π, so column 16, with u = 0.5, looks along +Z.
            float up = ((float)row / rows - 0.5f) * MathF.PI;
            float around = ((float)column / columns - 0.5f) * MathF.Tau;
            positions.Add(10 * new Vector3(MathF.Sin(around) * MathF.Cos(up), MathF.Sin(up), MathF.Cos(around) * MathF.Cos(up)));
            uvs.Add(new Vector2((float)column / columns, (float)row / rows));
            // The last row and column only close the squares before them. Column 32 lies where
            // column 0 does but has u = 1, or the last strip would run back through the whole
            // picture.
            if (row == rows || column == columns)
                continue;
            // A row holds 33 corners, so row 1 begins at 33 and the corner above that is 66. All
            // 17 rows make 561, which a ushort holds.
            ushort corner = (ushort)(row * (columns + 1) + column);
            ushort above = (ushort)(corner + columns + 1);
            triangles.AddRange([corner, (ushort)(corner + 1), (ushort)(above + 1), corner, (ushort)(above + 1), above]);
        }
        var mesh = new Mesh { Positions = [.. positions], Uvs = [.. uvs] };
        mesh.Parts.Add([.. triangles]);
        return mesh;
    }

    /// <summary>One rectangle that covers the picture.</summary>
    public static Mesh WholePicture()
    {
        var mesh = new Mesh
        {
            Positions = [new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0), new(-1, 1, 0)],
            Uvs = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)],
        };
        mesh.Parts.Add([0, 1, 2, 0, 2, 3]);
        return mesh;
    }
}
