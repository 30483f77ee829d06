/*
 * Shakes an actor by inserting a node between it and its parent and moving only that node, so the
 * actor's own local position stays free for other commands. OnBegin builds the node, Show jolts
 * it, and DestroyShakeNode takes it out again, called from OnEnd or from the end of the process.
 */
namespace Vantrel.Cutscene;

/// <summary>Jolts an actor, by means of a node that is put above it meanwhile.</summary>
public sealed class Shake : GradualCommand<Shake.PrivateRuntimeData>
{
    public const string NodeName = "ShakeNode";
    public static readonly string StaticName = "Transform/Shake";

    [Authored]
    private float mScale;

    [Authored]
    private bool mUseCurve;

    [Authored]
    private Curve mScaleCurve = Curve.Linear(0, 0, 1, 1);

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        base.OnBegin(thread, data);
        if (data.TargetObject?.Transform is not { } actor)
            return;
        thread.Process.Remember(actor);
        // Made below the actor, the node belongs to the same scene.
        data.ShakeNode = new SceneObject(NodeName, actor.Object).Transform;
        // The node has to leave the actor before the actor goes below it, or each would be the
        // other's parent.
        data.ShakeNode.SetParent(actor.Parent, keepWorld: false);
        actor.SetParent(data.ShakeNode, keepWorld: false);
        // The delegate is kept so that OnEnd can unsubscribe the very same one.
        data.OnProcessFinished ??= _ => DestroyShakeNode(data);
        thread.Process.OnFinished += data.OnProcessFinished;
    }

    protected override void Show(Thread thread, PrivateRuntimeData data, float progress)
    {
        // Each jolt is set afresh from the node's origin, so offsets do not add up.
        if (data.ShakeNode.Exists())
            data.ShakeNode.LocalPosition =
                ShowRandom.Source.OnUnitSphere() * (mUseCurve ? mScale * mScaleCurve.Evaluate(progress) : mScale);
    }

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        thread.Process.OnFinished -= data.OnProcessFinished;
        DestroyShakeNode(data);
    }

    private static void DestroyShakeNode(PrivateRuntimeData data)
    {
        if (data.ShakeNode.Exists())
        {
            // The actor must be moved out first, or it would be destroyed with the node. The array
            // is a copy, as reparenting changes the children during the loop.
            foreach (var shaken in data.ShakeNode.Children.ToArray())
                shaken.SetParent(data.ShakeNode.Parent, keepWorld: false);
            data.ShakeNode.Object.Destroy();
        }
        // Makes a second call do nothing.
        data.ShakeNode = null;
    }

    public sealed class PrivateRuntimeData : GradualRuntimeData
    {
        public Transform? ShakeNode;
        public Action<Thread>? OnProcessFinished;
    }
}
