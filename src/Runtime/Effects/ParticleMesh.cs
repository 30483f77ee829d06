/*
 * Keeps one mesh with four corners for each particle and rewrites it for the camera at hand. The
 * constructor sets the triangles once, as they depend only on the corner order; Fill then writes
 * places, colours and picture cells, with Axes giving the directions of each quad and Cell its
 * part of the sheet. The corners are in world space, so the mesh is drawn with an identity matrix.
 */
namespace Vantrel.Runtime;

/// <summary>The flat pictures of an effect's particles, turned towards one camera.</summary>
internal sealed class ParticleMesh
{
    /// <summary>
    /// Fill must not get more particles than this. The indices are ushort, so 16384 is the highest
    /// count that fits: its last corner is 65535.
    /// </summary>
    public ParticleMesh(int most)
    {
        var triangles = new ushort[most * 6];
        for (int i = 0; i < most; i++)
        {
            // Particle 2 owns corners 8 to 11, and its triangles are 8, 9, 10 and 8, 10, 11.
            int corner = i * 4;
            int at = i * 6;
            triangles[at] = (ushort)corner;
            triangles[at + 1] = (ushort)(corner + 1);
            triangles[at + 2] = (ushort)(corner + 2);
            triangles[at + 3] = (ushort)corner;
            triangles[at + 4] = (ushort)(corner + 2);
            triangles[at + 5] = (ushort)(corner + 3);
        }
        Mesh = new Mesh
        {
            Positions = new Vector3[most * 4],
            Uvs = new Vector2[most * 4],
            Colours = new Rgba[most * 4],
        };
        Mesh.Parts.Add(triangles);
    }

    public Mesh Mesh { get; }

    public void Fill(Particles effect, ReadOnlySpan<Particle> particles, CameraView view)
    {
        var positions = Mesh.Positions;
        var uvs = Mesh.Uvs;
        var colours = Mesh.Colours;
        // The inverted view places the camera in the world, so its first two rows are the camera's
        // right and up.
        Matrix4x4.Invert(view.View, out var camera);
        var (right, up) = effect.LiesFlat
            ? (Vector3.UnitX, Vector3.UnitZ)
            : (new Vector3(camera.M11, camera.M12, camera.M13), new Vector3(camera.M21, camera.M22, camera.M23));
        float scale = effect.ScaleNow;
        for (int i = 0; i < particles.Length; i++)
        {
            ref readonly var particle = ref particles[i];
            float age = particle.Age / particle.Life;
            // Halved, because the corners lie this far to either side of the middle.
            float size = particle.Size * effect.Growth.Evaluate(age) * scale / 2;
            var place = effect.PlaceOf(particle);
            var (across, along) = Axes(effect, particle, right, up, place - view.Eye);
            across *= size;
            along *= size;
            int corner = i * 4;
            positions[corner] = place - across - along;
            positions[corner + 1] = place + across - along;
            positions[corner + 2] = place + across + along;
            positions[corner + 3] = place - across + along;
            Cell(effect, age, uvs.AsSpan(corner, 4));
            colours.AsSpan(corner, 4).Fill(Rgba.Of(effect.ColourOf(particle)));
        }
        // What is left over collapses into nothing.
        positions.AsSpan(particles.Length * 4).Clear();
        Mesh.Apply();
    }

    private static (Vector3 Across, Vector3 Along) Axes(
        Particles effect,
        in Particle particle,
        Vector3 right,
        Vector3 up,
        Vector3 sight
    )
    {
        float speed = particle.Way.Length();
        // A stretched quad follows its flight and ignores the particle's angle. At speed 3 and
        // Stretch 0.5 it is 2.5 times as long as wide.
        if (effect.Stretch > 0 && speed > 0.01f)
        {
            var way = (effect.IsLocal ? effect.Transform.Direction(particle.Way) : particle.Way) / speed;
            var side = Vector3.Cross(way, sight);
            // A particle flying straight along the line of sight has no side to normalize, so it
            // is drawn unstretched.
            if (side.LengthSquared() > 1e-6f)
                return (Vector3.Normalize(side), way * (1 + speed * effect.Stretch));
        }
        var (sine, cosine) = MathF.SinCos(particle.Angle * MathF.PI / 180);
        return (right * cosine + up * sine, up * cosine - right * sine);
    }

    private static void Cell(Particles effect, float age, Span<Vector2> uvs)
    {
        int columns = (int)effect.Sheet.X;
        int rows = (int)effect.Sheet.Y;
        int count = columns * rows;
        // With 4 columns, 2 rows and age 0.6, the frame is 4: first column, second row. The cap
        // keeps an age of 1 on the last cell.
        int frame = effect.StartFrame >= 0 ? effect.StartFrame % count : Math.Min((int)(age * count), count - 1);
        var size = new Vector2(1f / columns, 1f / rows);
        // The first cell is at the top left, as one reads.
        var low = new Vector2(frame % columns * size.X, 1 - (frame / columns + 1) * size.Y);
        uvs[0] = low;
        uvs[1] = low with { X = low.X + size.X };
        uvs[2] = low + size;
        uvs[3] = low with { Y = low.Y + size.Y };
    }
}
