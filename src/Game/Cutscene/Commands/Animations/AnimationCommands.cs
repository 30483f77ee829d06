namespace Vantrel.Cutscene;

/// <summary>An instant command about the animators of its actor.</summary>
public abstract class AnimationCommand : InstantCommand
{
    protected sealed override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (data.TargetObject is { } actor)
            Animate(thread, actor);
        else
            GDebug.LogWarning("Missing DynamicTarget");
    }

    protected abstract void Animate(Thread thread, SceneObject actor);
}

/// <summary>Says whether an actor goes on moving while no camera sees it.</summary>
public sealed class Animation_SetCullingMode : AnimationCommand
{
    public static readonly string StaticName = "Animation/Set Culling Mode";

    [Authored]
    private AnimatorCullingMode mParameterId;

    public override string Name => StaticName;

    protected override void Animate(Thread thread, SceneObject actor)
    {
        if (actor.GetInChildren<Animator>() is { } animator)
            animator.CullingMode = mParameterId;
    }
}

/// <summary>Sets an animation parameter of an actor, which starts most of its movements.</summary>
public class Animation_SetParameter : AnimationCommand
{
    public static readonly string StaticName = "Animation/Set Parameter";

    [Authored]
    private int mParameterId;

    [Authored]
    private AnimatorParameter.Value mValue;

    [Authored]
    private AnimatorParameter.ValueType mValueType;

    public override string Name => StaticName;

    protected override void Animate(Thread thread, SceneObject actor) => Set(actor.GetInChildren<Animator>());

    protected void Set(Animator? animator) => AnimatorParameter.Set(animator, mParameterId, mValue, mValueType);
}

/// <summary>Sets an animation parameter of an actor and of everything below it, inactive things too.</summary>
public sealed class Animation_SetParameter_ApplyChindren : Animation_SetParameter
{
    public static new readonly string StaticName = "Animation/Set Parameter Apply Children";

    public override string Name => StaticName;

    protected override void Animate(Thread thread, SceneObject actor) =>
        actor.GetAllInChildren<Animator>(inactiveToo: true).ForEach(Set);
}

/// <summary>Sets an animation parameter of everything at a special point, unless that is the actor itself.</summary>
public sealed class Animation_SetParameter_SpecialChild : Animation_SetParameter
{
    public static new readonly string StaticName = "Animation/Set Parameter Special Child";

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    public override string Name => StaticName;

    protected override void Animate(Thread thread, SceneObject actor)
    {
        if (FindChildObject(thread, mParentIdWithChildKey)?.Object is { } point && point != actor)
            point.GetAllInChildren<Animator>(inactiveToo: true).ForEach(Set);
    }
}

/// <summary>Lets an actor move faster or slower, for the command's duration or for good.</summary>
public sealed class Animation_SetPlaySpeed : CommandBase<Animation_SetPlaySpeed.PrivateRuntimeData>
{
    public static readonly string StaticName = "Animation/Set Play Speed";

    [Authored]
    private float mSpeed = 1;

    [Authored]
    private bool mIsInstantCommand;

    public override string Name => StaticName;
    public override bool IsInstantCommand => mIsInstantCommand;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) => OnBegin(thread, (PrivateRuntimeData)data);

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        if (data.TargetObject == null)
            GDebug.LogWarning("Missing DynamicTarget");
        data.Animator = data.TargetObject?.GetInChildren<Animator>();
        if (data.Animator == null)
            return;
        data.OriginalSpeed = data.Animator.Speed;
        data.Animator.Speed = mSpeed;
    }

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        if (data.Animator.Exists())
            data.Animator.Speed = data.OriginalSpeed;
    }

    public sealed class PrivateRuntimeData : RuntimeData_CommandBase
    {
        public float OriginalSpeed;
        public Animator? Animator;
    }
}
