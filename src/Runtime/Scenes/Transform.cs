/*
 * Stores an object's local position, rotation and scale, and derives its world values from them
 * and from the parents. World rotation and both matrices are computed when first read and kept
 * until Moved clears their flags here and in all transforms below, so a change of a local value or
 * of the parent has to end in Moved. Adopt and Detach keep Parent and the child lists in step,
 * while roots are listed by their scene instead; SetParent adds the change of scene and the
 * refresh of the active flags.
 */
namespace Vantrel.Runtime;

/// <summary>Where an object stands, how it is turned and scaled, and which objects belong to it.</summary>
public sealed class Transform : Component
{
    private readonly List<Transform> mChildren = [];
    private Vector3 mLocalPosition;
    private Quaternion mLocalRotation = Quaternion.Identity;
    private Vector3 mLocalScale = Vector3.One;
    private Quaternion mRotation;
    private Matrix4x4 mToWorld = Matrix4x4.Identity;
    private Matrix4x4 mToLocal = Matrix4x4.Identity;
    private bool mIsRotationKnown;
    private bool mIsWorldKnown;
    private bool mIsLocalKnown;

    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => mChildren;
    public Transform Root => Parent?.Root ?? this;

    /// <summary>Counts the moves of this transform and of those above it, for caches built on its place.</summary>
    public int Version { get; private set; }

    [Authored]
    public Vector3 LocalPosition
    {
        get => mLocalPosition;
        set
        {
            mLocalPosition = value;
            Moved();
        }
    }

    [Authored]
    public Quaternion LocalRotation
    {
        get => mLocalRotation;
        set
        {
            mLocalRotation = value;
            Moved();
        }
    }

    [Authored]
    public Vector3 LocalScale
    {
        get => mLocalScale;
        set
        {
            mLocalScale = value;
            Moved();
        }
    }

    /// <summary>Sets all three at once, for poses that change in every frame.</summary>
    public void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        // Writing the fields directly means one walk through the subtree instead of three, and
        // Version rises by one.
        mLocalPosition = position;
        mLocalRotation = rotation;
        mLocalScale = scale;
        Moved();
    }

    /// <summary>Degrees about x, y and z, each from 0 to 360.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Rotations.ToEuler(mLocalRotation);
        set => LocalRotation = Rotations.Euler(value);
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        // Goes through the parent's inverse matrix: below an unturned, unscaled parent at (10, 0,
        // 0), the world position (12, 0, 0) is stored as (2, 0, 0).
        set => LocalPosition = Parent?.InversePoint(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            if (mIsRotationKnown)
                return mRotation;
            // A quaternion product applies its right factor first: the own turn, then the
            // parent's. Normalizing keeps rounding errors from growing down a deep tree.
            mRotation = Parent == null ? mLocalRotation : Quaternion.Normalize(Parent.Rotation * mLocalRotation);
            mIsRotationKnown = true;
            return mRotation;
        }
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.Euler(value);
    }

    /// <summary>The scale along the object's own axes, with the scales of all parents.</summary>
    public Vector3 Scale
    {
        get
        {
            var own = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Rotation));
            // Vectors are rows here, so undoing the rotation on the right leaves the scale on the
            // diagonal, with its sign. Skew from turned children of unevenly scaled parents lies
            // off the diagonal and is dropped.
            var turnedBack = ToWorld * own;
            return new Vector3(turnedBack.M11, turnedBack.M22, turnedBack.M33);
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Matrix4x4 ToWorld
    {
        get
        {
            if (mIsWorldKnown)
                return mToWorld;
            // Scale acts first, then rotation, then position. With scale 2, a quarter turn about z
            // and position (5, 0, 0), the local point (1, 0, 0) becomes (2, 0, 0), (0, 2, 0) and
            // at last (5, 2, 0).
            mToWorld = Matrix4x4.CreateScale(mLocalScale) * Matrix4x4.CreateFromQuaternion(mLocalRotation);
            mToWorld.Translation = mLocalPosition;
            if (Parent != null)
                mToWorld *= Parent.ToWorld;
            mIsWorldKnown = true;
            return mToWorld;
        }
    }

    /// <summary>The inverse of <see cref="ToWorld"/>; the identity for an object scaled to nothing.</summary>
    public Matrix4x4 ToLocal
    {
        get
        {
            if (mIsLocalKnown)
                return mToLocal;
            if (!Matrix4x4.Invert(ToWorld, out mToLocal))
                mToLocal = Matrix4x4.Identity;
            mIsLocalKnown = true;
            return mToLocal;
        }
    }

    public Vector3 Point(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 InversePoint(Vector3 world) => Vector3.Transform(world, ToLocal);

    /// <summary>Turns a direction from the object's axes to the world's; its length stays.</summary>
    public Vector3 Direction(Vector3 local) => Vector3.Transform(local, Rotation);

    public void LookAt(Vector3 point, Vector3? up = null) =>
        Rotation = Rotations.Look(point - Position, up ?? Vector3.UnitY, Rotation);

    /// <summary>The object at a path of names below this one, inactive ones too.</summary>
    public Transform? Child(string path)
    {
        var place = this;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            // Takes the first living child of that name and never turns back: with two children A
            // of which only the second has a B, "A/B" finds nothing. An empty path gives this
            // transform itself.
            place = place.mChildren.Find(child => child.Object.Name == name && child.Object.IsAlive);
            if (place == null)
                return null;
        }
        return place;
    }

    /// <summary>Hangs the object below another one, or makes it a root of its scene.</summary>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent == Parent)
            return;
        // IsBelow counts the transform itself, so this also refuses an object as its own parent. A
        // loop would make the recursive walks endless.
        if (parent != null && parent.IsBelow(this))
            throw new InvalidOperationException($"{Object} cannot hang below itself.");
        // World values must be read before Detach, which cuts the parent they depend on.
        var position = Position;
        var rotation = Rotation;
        var scale = Scale;
        var scene = parent == null ? Object.Scene : parent.Object.Scene;
        Detach();
        if (parent == null)
            scene?.AddRoot(Object);
        else
            Adopt(parent);
        // Comes after Detach, which needs the old scene to find the root list that holds the
        // object.
        Object.MoveTo(scene);
        if (keepWorld)
        {
            // These setters convert through the new parent, so they have to follow Adopt. Without
            // keepWorld the local values stay and the object may jump.
            Position = position;
            Rotation = rotation;
            // A world scale of 6 below a parent of scale 2 becomes a local 3.
            LocalScale = parent == null ? scale : Divide(scale, parent.Scale);
        }
        // Last, because it may run hooks, which then see the final place and parent.
        Object.RefreshTree();
    }

    /// <summary>
    /// Expects a transform that hangs nowhere, as it does not remove it from an earlier parent or
    /// root list.
    /// </summary>
    internal void Adopt(Transform parent)
    {
        Parent = parent;
        parent.mChildren.Add(this);
        Moved();
    }

    /// <summary>
    /// Leaves the object in neither a child list nor a root list, with Scene unchanged; the local
    /// values now count as world values.
    /// </summary>
    internal void Detach()
    {
        if (Parent == null)
            Object.Scene?.RemoveRoot(Object);
        else
            Parent.mChildren.Remove(this);
        Parent = null;
        Moved();
    }

    private bool IsBelow(Transform other) => this == other || (Parent?.IsBelow(other) ?? false);

    private void Moved()
    {
        mIsRotationKnown = false;
        mIsWorldKnown = false;
        mIsLocalKnown = false;
        Version++;
        // Goes down even where the flags were already clear, since Version must rise for every
        // transform below.
        for (int i = 0; i < mChildren.Count; i++)
            mChildren[i].Moved();
    }

    /// <summary>
    /// An axis on which the parent has no extent gets 0 instead of an infinite or undefined scale.
    /// </summary>
    private static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);
}
