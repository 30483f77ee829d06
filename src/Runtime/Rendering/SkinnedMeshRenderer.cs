namespace Vantrel.Runtime;

/// <summary>Shows a mesh that follows bones.</summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    /// <summary>A model that fills less than this share of the picture's height is drawn with its coarse mesh.</summary>
    internal const float SmallShare = 0.42f;

    private const float SmallShareAtLowLevel = 0.8f;

    private Mesh? mMesh;
    private List<Transform?>? mBones;
    private PosedMesh? mFine;
    private PosedMesh? mCoarse;
    private Matrix4x4[] mMatrices = [];
    private long mMatrixMoves = -1;

    /// <summary>The mesh, which other renderers may use as well.</summary>
    [Authored("mesh")]
    public Mesh? SharedMesh
    {
        get => mMesh;
        set
        {
            mMesh = value;
            mBones = null;
            Drop();
        }
    }

    /// <summary>The same where there must be one.</summary>
    public Mesh Mesh => mMesh ?? throw new InvalidOperationException($"{Object} has no mesh.");

    /// <summary>
    /// The bones in the order in which the mesh counts them. Unless they are given, they are looked up by name among
    /// the objects of the same model.
    /// </summary>
    [Authored]
    public List<Transform?> Bones
    {
        get => mBones ??= FindBones();
        set => mBones = value.Count == 0 ? null : value;
    }

    /// <summary>Follow the bones even where no camera looks.</summary>
    [Authored]
    public bool UpdatesOffScreen { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (mMesh == null)
                return new Bounds(Transform.Position, Transform.Position);
            // A pose may reach further than the mesh at rest.
            var rest = mMesh.Bounds;
            var margin = rest.Size * 0.25f;
            return new Bounds(rest.Min - margin, rest.Max + margin).Through(Transform.ToWorld);
        }
    }

    /// <summary>
    /// Fills a mesh with the present pose, in the axes of this object; with fewer corners where there is a coarse mesh.
    /// </summary>
    public void Bake(Mesh baked)
    {
        if (mMesh == null)
            return;
        var pose = mMesh.Coarse is { } coarse ? Pose(coarse, ref mCoarse) : Pose(mMesh, ref mFine);
        var mesh = pose.Mesh;
        var vertices = pose.Vertices;
        var toLocal = Transform.ToLocal;
        if (baked.Positions.Length != vertices.Length)
        {
            baked.Positions = new Vector3[vertices.Length];
            baked.Normals = new Vector3[vertices.Length];
        }
        for (int i = 0; i < vertices.Length; i++)
        {
            baked.Positions[i] = Vector3.Transform(vertices[i].Position, toLocal);
            baked.Normals[i] = Vector3.TransformNormal(vertices[i].Normal, toLocal);
        }
        baked.Parts.Clear();
        baked.Parts.AddRange(mesh.Parts);
        baked.Apply();
    }

    internal override void Collect(CameraView view)
    {
        if (mMesh == null || Bones.Count == 0)
            return;
        bool isSeen = view.IsSeen(Bounds);
        if (!CastsShadow && !isSeen)
            return;
        if (mMesh.Coarse is not { } coarse)
        {
            Add(view, mMesh, Pose(mMesh, ref mFine), isSeen, CastsShadow);
            return;
        }
        // Nobody can tell a shadow of the coarse mesh from that of the fine one.
        bool isLarge = isSeen && view.ShareOfHeight(Bounds) > (Shader.IsLevelLow ? SmallShareAtLowLevel : SmallShare);
        if (isLarge)
            Add(view, mMesh, Pose(mMesh, ref mFine), isSeen: true, castsShadow: false);
        if (!isLarge || CastsShadow)
            Add(view, coarse, Pose(coarse, ref mCoarse), isSeen && !isLarge, CastsShadow);
    }

    private void Add(CameraView view, Mesh mesh, PosedMesh pose, bool isSeen, bool castsShadow)
    {
        for (int part = 0; part < mesh.Parts.Count; part++)
            view.Add(new DrawItem(this, MaterialOf(part), mesh, part, Matrix4x4.Identity, pose), isSeen, castsShadow);
    }

    internal override void LetGo()
    {
        base.LetGo();
        SharedMesh = null;
    }

    private PosedMesh Pose(Mesh mesh, ref PosedMesh? pose)
    {
        if (pose == null || pose.Vertices.Length != mesh.Positions.Length)
        {
            pose?.Dispose();
            pose = new PosedMesh(mesh);
        }
        long moves = Moves();
        if (moves == pose.Moves)
            return pose;
        if (moves != mMatrixMoves)
            FindMatrices();
        mMatrixMoves = moves;
        pose.Moves = moves;
        pose.Update(mMatrices);
        return pose;
    }

    private void FindMatrices()
    {
        var poses = Mesh.BindPoses;
        if (mMatrices.Length != poses.Length)
            mMatrices = new Matrix4x4[poses.Length];
        for (int i = 0; i < mMatrices.Length; i++)
        {
            var bone = i < Bones.Count ? Bones[i] : null;
            mMatrices[i] = bone.Exists() ? poses[i] * bone.ToWorld : Transform.ToWorld;
        }
    }

    private List<Transform?> FindBones()
    {
        var names = mMesh?.BoneNames ?? [];
        var model = Transform.Parent ?? Transform;
        var found = new Dictionary<string, Transform>();
        foreach (var part in model.Object.Subtree())
            found.TryAdd(part.Name, part.Transform);
        return [.. names.Select(found.GetValueOrDefault)];
    }

    // The moves of each bone only grow in number, so their sum tells whether any has moved.
    private long Moves()
    {
        long sum = Transform.Version;
        foreach (var bone in Bones)
            sum += bone?.Version ?? 0;
        return sum;
    }

    private void Drop()
    {
        mFine?.Dispose();
        mCoarse?.Dispose();
        mFine = null;
        mCoarse = null;
        mMatrixMoves = -1;
    }
}
