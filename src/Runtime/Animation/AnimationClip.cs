namespace Vantrel.Runtime;

/// <summary>
/// A movement of named objects below a model: turns in degrees, shifts and sizes, each relative to the model at rest.
/// A name that ends in * moves its L and R object, the left one mirrored.
/// </summary>
public sealed class AnimationClip : INamedAsset
{
    private ClipTrack[]? mTracks;

    public string Name { get; set; } = "";

    [Authored] public float Length { get; set; } = 1;
    [Authored] public bool Loops { get; set; }
    /// <summary>For each object keys of time and x, y, z.</summary>
    [Authored] public Dictionary<string, List<Vector4>> Turn { get; set; } = [];
    [Authored] public Dictionary<string, List<Vector4>> Move { get; set; } = [];
    [Authored] public Dictionary<string, List<Vector4>> Size { get; set; } = [];
    /// <summary>Keys of time and the expression that the face takes then.</summary>
    [Authored] public List<Vector2> Faces { get; set; } = [];

    internal ClipTrack[] Tracks => mTracks ??= [.. TracksOf(Turn, ClipTarget.Turn), .. TracksOf(Move, ClipTarget.Move), .. TracksOf(Size, ClipTarget.Size)];

    private IEnumerable<ClipTrack> TracksOf(Dictionary<string, List<Vector4>> keys, ClipTarget target)
    {
        foreach (var (name, written) in keys)
        {
            if (!name.EndsWith('*'))
            {
                yield return new ClipTrack(name, target, written, this);
                continue;
            }
            var mirror = target switch
            {
                ClipTarget.Turn => new Vector4(1, 1, -1, -1),
                ClipTarget.Move => new Vector4(1, -1, 1, 1),
                _ => Vector4.One,
            };
            yield return new ClipTrack(name[..^1] + "R", target, written, this);
            yield return new ClipTrack(name[..^1] + "L", target, written.ConvertAll(key => key * mirror), this);
        }
    }
}
