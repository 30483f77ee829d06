/*
 * Lays a point at the object's place each frame and draws the points as a flat band turned towards
 * the camera. LateUpdate keeps the list in order of age, oldest first, and drops what has outlived
 * Time or exceeds Most. Collect, called with a view, then rebuilds the one mesh from that list,
 * which is made on first use and keeps its size.
 */
namespace Vantrel.Runtime;

/// <summary>A ribbon that an object draws behind itself.</summary>
public sealed class Trail : Renderer
{
    private const int Most = 64;

    private readonly List<(Vector3 Place, float Born)> mPoints = [];
    private Mesh? mMesh;

    /// <summary>Seconds until the ribbon has faded.</summary>
    [Authored]
    public float Time { get; set; } = 0.4f;

    [Authored]
    public float StartWidth { get; set; } = 0.2f;

    [Authored]
    public float EndWidth { get; set; }

    [Authored]
    public Colour StartColour { get; set; } = Colour.White;

    [Authored]
    public Colour EndColour { get; set; } = new(1, 1, 1, 0);

    /// <summary>The least way between two points of the ribbon.</summary>
    [Authored]
    public float Step { get; set; } = 0.05f;

    public int Count => mPoints.Count;

    public override Bounds Bounds
    {
        get
        {
            // Starting from the object's own place gives a valid box even while there are no
            // points.
            var min = Transform.Position;
            var max = Transform.Position;
            foreach (var (place, _) in mPoints)
            {
                min = Vector3.Min(min, place);
                max = Vector3.Max(max, place);
            }
            return new Bounds(min - new Vector3(StartWidth), max + new Vector3(StartWidth));
        }
    }

    public void Clear() => mPoints.Clear();

    internal override void Collect(CameraView view)
    {
        if (mPoints.Count < 2)
            return;
        mMesh ??= Ribbon();
        Fill(mMesh, view.Eye);
        // The points hold places from Transform.Position, so the object's matrix must not move
        // them again.
        view.Add(new DrawItem(this, MaterialOf(0), mMesh, 0, Matrix4x4.Identity));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Without this, a trail enabled again elsewhere would stretch from its old place to the
        // new one.
        Clear();
    }

    protected override void OnDestroy() => mMesh?.Dispose();

    protected override void LateUpdate()
    {
        float now = App.Clock.Time;
        mPoints.RemoveAll(point => now - point.Born > Time);
        var place = Transform.Position;
        // The newest point follows the object until it is Step away from the point before. With
        // Step 0.05 and points at 0 and 0.03, a move to 0.04 shifts the last point; a move to 0.06
        // then adds a third.
        if (mPoints.Count > 1 && Vector3.Distance(mPoints[^2].Place, place) < Step)
            mPoints[^1] = (place, now);
        else
            mPoints.Add((place, now));
        if (mPoints.Count > Most)
            mPoints.RemoveAt(0);
    }

    private void Fill(Mesh mesh, Vector3 eye)
    {
        float now = App.Clock.Time;
        for (int i = 0; i < Most; i++)
        {
            // Past the last point the newest one repeats, so the unused quads have no area and the
            // index list can stay fixed.
            int at = Math.Min(i, mPoints.Count - 1);
            var (place, born) = mPoints[at];
            var way = mPoints[Math.Min(at + 1, mPoints.Count - 1)].Place - mPoints[Math.Max(at - 1, 0)].Place;
            // Perpendicular to both the path and the line of sight, so the band shows its full
            // width to the eye.
            var side = Vector3.Cross(way, place - eye);
            float age = Math.Clamp((now - born) / MathF.Max(Time, 1e-4f), 0, 1);
            float width = StartWidth + (EndWidth - StartWidth) * age;
            // A point without direction, as when the object rests, keeps its tiny side, since
            // normalizing zero would give NaN.
            if (side.LengthSquared() > 1e-10f)
                side = Vector3.Normalize(side) * (width / 2);
            mesh.Positions[i * 2] = place - side;
            mesh.Positions[i * 2 + 1] = place + side;
            mesh.Uvs[i * 2] = new Vector2(age, 0);
            mesh.Uvs[i * 2 + 1] = new Vector2(age, 1);
            var colour = Rgba.Of(Colour.Lerp(StartColour, EndColour, age));
            mesh.Colours[i * 2] = colour;
            mesh.Colours[i * 2 + 1] = colour;
        }
        mesh.Apply();
    }

    private static Mesh Ribbon()
    {
        var mesh = new Mesh
        {
            Positions = new Vector3[Most * 2],
            Uvs = new Vector2[Most * 2],
            Colours = new Rgba[Most * 2],
        };
        // Two triangles join each pair of vertices to the next: pair 0 gives 0, 1, 3 and 0, 3, 2.
        // The highest index is 62 * 2 + 3 = 127.
        mesh.Parts.Add([
            .. Enumerable
                .Range(0, Most - 1)
                .SelectMany(i => new[] { 0, 1, 3, 0, 3, 2 }.Select(corner => (ushort)(i * 2 + corner))),
        ]);
        return mesh;
    }
}
