namespace Vantrel.Runtime;

/// <summary>
/// A movement of named objects below a model: turns in degrees, shifts and sizes, each relative to the model at rest.
/// A name that ends in * moves its L and R object, the left one mirrored.
/// </summary>
public sealed class AnimationClip : INamedAsset
{
    private ClipTrack[]? mTracks;

    public string Name { get; set; } = "";

    [Authored]
    public float Length { get; set; } = 1;

    [Authored]
    public bool Loops { get; set; }

    /// <summary>For each object keys of time and x, y, z.</summary>
    [Authored]
    public Dictionary<string, List<Vector4>> Turn { get; set; } = [];

    [Authored]
    public Dictionary<string, List<Vector4>> Move { get; set; } = [];

    [Authored]
    public Dictionary<string, List<Vector4>> Size { get; set; } = [];

    /// <summary>Keys of time and the expression that the face takes then.</summary>
    [Authored]
    public List<Vector2> Faces { get; set; } = [];

    /// <summary>Whole poses in the order of their times, beside or in place of single keys.</summary>
    [Authored]
    public List<PoseKey> Poses { get; set; } = [];

    internal ClipTrack[] Tracks =>
        mTracks ??= [
            .. TracksOfPoses(ClipTarget.Turn),
            .. TracksOfPoses(ClipTarget.Move),
            .. TracksOf(Turn, ClipTarget.Turn),
            .. TracksOf(Move, ClipTarget.Move),
            .. TracksOf(Size, ClipTarget.Size),
        ];

    /// <summary>The objects that a name stands for, each with the factor for its values.</summary>
    internal static (string Name, Vector3 Factor)[] SidesOf(string name, ClipTarget target)
    {
        if (!name.EndsWith('*'))
            return [(name, Vector3.One)];
        var mirror = target switch
        {
            ClipTarget.Turn => new Vector3(1, -1, -1),
            ClipTarget.Move => new Vector3(-1, 1, 1),
            _ => Vector3.One,
        };
        return [(name[..^1] + "R", Vector3.One), (name[..^1] + "L", mirror)];
    }

    private IEnumerable<ClipTrack> TracksOf(Dictionary<string, List<Vector4>> keys, ClipTarget target)
    {
        foreach (var (name, written) in keys)
        foreach (var (side, factor) in SidesOf(name, target))
            yield return new ClipTrack(side, target, written.ConvertAll(key => key * Key(1, factor)), this);
    }

    // What a pose leaves out is at rest in it.
    private IEnumerable<ClipTrack> TracksOfPoses(ClipTarget target)
    {
        var poses = Poses.ConvertAll(key => (key.Time, Values: key.ValuesOf(target)));
        return poses
            .SelectMany(pose => pose.Values.Keys)
            .Distinct()
            .Select(name => new ClipTrack(
                name,
                target,
                poses.ConvertAll(pose => Key(pose.Time, pose.Values.GetValueOrDefault(name))),
                this
            ));
    }

    private static Vector4 Key(float time, Vector3 value) => new(time, value.X, value.Y, value.Z);
}
