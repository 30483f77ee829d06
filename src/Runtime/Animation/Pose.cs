namespace Vantrel.Runtime;

/// <summary>How a model stands at one moment. A clip may be written as a row of poses.</summary>
[Authored]
public sealed class Pose
{
    /// <summary>Gives what this one does not say, as a stance does for the legs.</summary>
    [Authored]
    public Pose? Like { get; set; }

    [Authored]
    public Dictionary<string, Vector3> Turn { get; set; } = [];

    [Authored]
    public Dictionary<string, Vector3> Move { get; set; } = [];

    /// <summary>The values of one kind for each single object.</summary>
    internal Dictionary<string, Vector3> ValuesOf(ClipTarget target)
    {
        var values = Like?.ValuesOf(target) ?? [];
        foreach (var (name, value) in target == ClipTarget.Turn ? Turn : Move)
        foreach (var (side, factor) in AnimationClip.SidesOf(name, target))
            values[side] = value * factor;
        return values;
    }
}

/// <summary>A pose at its time in a clip.</summary>
[Authored]
public sealed class PoseKey
{
    [Authored]
    public float Time { get; set; }

    [Authored]
    public Pose Pose { get; set; } = new();

    /// <summary>Added to the turns of the pose, as for a spin.</summary>
    [Authored]
    public Dictionary<string, Vector3> Turn { get; set; } = [];

    internal Dictionary<string, Vector3> ValuesOf(ClipTarget target)
    {
        var values = Pose.ValuesOf(target);
        if (target == ClipTarget.Turn)
            foreach (var (name, more) in Turn)
                values[name] = values.GetValueOrDefault(name) + more;
        return values;
    }
}
