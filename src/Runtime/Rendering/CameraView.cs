namespace Vantrel.Runtime;

/// <summary>One part of a mesh that a camera draws.</summary>
internal readonly record struct DrawItem(
    Renderer Renderer,
    Material? Material,
    Mesh Mesh,
    int Part,
    Matrix4x4 ToWorld,
    PosedMesh? Pose = null
)
{
    /// <summary>The colour of a particle that is a whole mesh.</summary>
    public Colour Tint { get; init; } = Colour.White;

    public int Queue => Material?.Queue ?? Runtime.Material.Opaque;
    public bool IsTransparent => Queue >= Runtime.Material.FirstSeeThrough;
}

/// <summary>Everything that a camera sees at one moment, in the order in which it is to be drawn.</summary>
internal sealed class CameraView
{
    private const long SortingOrders = 100_000;

    private readonly List<(long Key, float Distance, DrawItem Item)> mItems = [];
    private readonly List<DrawItem> mCasters = [];
    private readonly Plane[] mEdges = new Plane[6];

    public Camera Camera { get; private set; } = null!;
    public Surroundings Surroundings { get; private set; } = null!;
    public Matrix4x4 View { get; private set; }
    public Matrix4x4 Projection { get; private set; }
    public Vector3 Eye { get; private set; }

    public int Count => mItems.Count;
    public DrawItem this[int index] => mItems[index].Item;

    /// <summary>What darkens the ground, seen or not.</summary>
    public IReadOnlyList<DrawItem> Casters => mCasters;

    public void Look(Camera camera)
    {
        Camera = camera;
        Surroundings = Surroundings.Current;
        View = camera.View;
        Projection = camera.Projection;
        Matrix4x4.Invert(View, out var toWorld);
        Eye = toWorld.Translation;
        FindEdges(View * Projection);
        mItems.Clear();
        mCasters.Clear();
        foreach (var renderer in Renderer.All)
            if ((camera.CullingMask >> renderer.Object.Layer & 1) != 0)
                renderer.Collect(this);
        mItems.Sort(static (a, b) => a.Key != b.Key ? a.Key.CompareTo(b.Key) : a.Distance.CompareTo(b.Distance));
    }

    public void Add(in DrawItem item) => Add(item, IsSeen(item.Renderer.Bounds), item.Renderer.CastsShadow);

    public void Add(in DrawItem item, bool isSeen, bool castsShadow)
    {
        if (castsShadow)
            mCasters.Add(item);
        if (!isSeen)
            return;
        float distance = Vector3.DistanceSquared(Eye, item.Renderer.Bounds.Centre);
        // Near things first where they hide each other, last where they shine through.
        if (item.IsTransparent)
            distance = -distance;
        mItems.Add((item.Queue * SortingOrders + item.Renderer.SortingOrder, distance, item));
    }

    /// <summary>How much of the picture's height a box takes, roughly.</summary>
    public float ShareOfHeight(Bounds box)
    {
        float height = box.Size.Y * Projection.M22 / 2;
        return Camera.IsOrthographic ? height : height / MathF.Max(Vector3.Distance(Eye, box.Centre), 0.01f);
    }

    /// <param name="shadow">The direction in which a box counts as endless, as its shadow is.</param>
    public bool IsSeen(Bounds box, Vector3 shadow = default)
    {
        foreach (var edge in mEdges)
        {
            var corner = new Vector3(
                edge.Normal.X > 0 ? box.Max.X : box.Min.X,
                edge.Normal.Y > 0 ? box.Max.Y : box.Min.Y,
                edge.Normal.Z > 0 ? box.Max.Z : box.Min.Z
            );
            if (Plane.DotCoordinate(edge, corner) < 0 && Vector3.Dot(edge.Normal, shadow) <= 0)
                return false;
        }
        return true;
    }

    public void FindEdges(in Matrix4x4 m)
    {
        var x = Column(m, 0);
        var y = Column(m, 1);
        var z = Column(m, 2);
        var w = Column(m, 3);
        mEdges[0] = new Plane(w + x);
        mEdges[1] = new Plane(w - x);
        mEdges[2] = new Plane(w + y);
        mEdges[3] = new Plane(w - y);
        mEdges[4] = new Plane(w + z);
        mEdges[5] = new Plane(w - z);
    }

    private static Vector4 Column(in Matrix4x4 m, int column) => new(m[0, column], m[1, column], m[2, column], m[3, column]);
}
