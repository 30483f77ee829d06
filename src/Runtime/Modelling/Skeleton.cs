namespace Vantrel.Runtime;

/// <summary>The bones of a model at rest, in the order in which its meshes count them.</summary>
public sealed class Skeleton
{
    private readonly Dictionary<string, int> mIndices = [];
    private readonly Vector3[] mJoints;

    /// <summary>Takes every object below the root of a template as a bone.</summary>
    public Skeleton(SceneObject root)
    {
        Transform[] bones = [.. root.Subtree().Skip(1).Select(bone => bone.Transform)];
        for (int i = 0; i < bones.Length; i++)
            mIndices.TryAdd(bones[i].Object.Name, i);
        mJoints = Array.ConvertAll(bones, bone => bone.Position);
        BindPoses = Array.ConvertAll(bones, bone => bone.ToLocal);
        Names = Array.ConvertAll(bones, bone => bone.Object.Name);
    }

    public Matrix4x4[] BindPoses { get; }
    public string[] Names { get; }

    public int Index(string name) =>
        mIndices.TryGetValue(name, out int index) ? index : throw new FormatException($"The skeleton has no bone '{name}'.");

    /// <summary>
    /// Weights for a point near a chain of bones: each bone takes over from the one before around its own joint.
    /// </summary>
    public BoneWeight Along(IReadOnlyList<string> chain, Vector3 point)
    {
        var weights = Vector4.UnitX;
        Span<byte> bones = stackalloc byte[4];
        if (chain.Count > 4)
            throw new FormatException("A shape follows at most four bones.");
        for (int i = 0; i < chain.Count; i++)
        {
            int index = Index(chain[i]);
            bones[i] = (byte)index;
            if (i == 0)
                continue;
            var joint = mJoints[index];
            var line = joint - mJoints[Index(chain[i - 1])];
            float length = line.Length();
            float share = Smooth(Vector3.Dot(point - joint, line / length) / (length * 0.6f) + 0.5f);
            weights *= 1 - share;
            weights[i] = share;
        }
        return new BoneWeight(bones[0], bones[1], bones[2], bones[3], weights);
    }

    private static float Smooth(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
