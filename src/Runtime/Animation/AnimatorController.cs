namespace Vantrel.Runtime;

public enum AnimatorParameterKind
{
    Int,
    Float,
    Bool,
    Trigger,
}

/// <summary>One thing that a model can be doing.</summary>
[Authored]
public sealed class AnimatorState
{
    [Authored]
    public AnimationClip? Clip { get; set; }

    [Authored]
    public float Speed { get; set; } = 1;

    /// <summary>A parameter by which the speed is multiplied.</summary>
    [Authored]
    public string SpeedBy { get; set; } = "";

    [Authored]
    public string Tag { get; set; } = "";

    /// <summary>The state that follows when the clip has ended.</summary>
    [Authored]
    public string Next { get; set; } = "";

    [Authored]
    public float Fade { get; set; } = 0.15f;

    [Authored]
    public List<StateBehaviour> Behaviours { get; set; } = [];
}

/// <summary>Leads to a state while a condition holds, such as "attack1", "!wait", "CurrentState=2 &amp; speed>0.1".</summary>
[Authored]
public sealed class AnimatorRule
{
    [Authored]
    public string When { get; set; } = "";

    [Authored]
    public string To { get; set; } = "";

    /// <summary>Seconds in which the old pose goes over into the new one.</summary>
    [Authored]
    public float Fade { get; set; } = 0.12f;

    /// <summary>The states from which it leads; none for all.</summary>
    [Authored]
    public List<string> From { get; set; } = [];

    internal AnimatorCondition Condition => mCondition ??= new AnimatorCondition(When);
    private AnimatorCondition? mCondition;
}

/// <summary>What a model can do and what leads from one state to another. Animators share it.</summary>
public class AnimatorController : INamedAsset
{
    public string Name { get; set; } = "";

    [Authored]
    public virtual Dictionary<string, AnimatorParameterKind> Parameters { get; set; } = [];

    /// <summary>The states by name; a model begins in the first.</summary>
    [Authored]
    public virtual OrderedDictionary<string, AnimatorState> States { get; set; } = [];

    [Authored]
    public virtual List<AnimatorRule> Rules { get; set; } = [];

    /// <summary>All clips of the states, each once.</summary>
    public IReadOnlyList<AnimationClip> Clips =>
        [.. States.Values.Select(state => state.Clip).OfType<AnimationClip>().Distinct()];

    /// <summary>The clip that a state really plays.</summary>
    public virtual AnimationClip? ClipOf(AnimatorState state) => state.Clip;
}

/// <summary>Another controller with some of its clips replaced.</summary>
public sealed class AnimatorOverrideController(AnimatorController controller) : AnimatorController
{
    private readonly Dictionary<AnimationClip, AnimationClip> mReplacements = [];

    public AnimatorController Base => controller;
    public override Dictionary<string, AnimatorParameterKind> Parameters => controller.Parameters;
    public override OrderedDictionary<string, AnimatorState> States => controller.States;
    public override List<AnimatorRule> Rules => controller.Rules;

    public void ApplyOverrides(IEnumerable<KeyValuePair<AnimationClip, AnimationClip>> overrides)
    {
        foreach (var (clip, replacement) in overrides)
            mReplacements[clip] = replacement;
    }

    public override AnimationClip? ClipOf(AnimatorState state) =>
        state.Clip == null ? null : mReplacements.GetValueOrDefault(state.Clip, state.Clip);
}
