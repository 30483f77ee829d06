/*
 * Moves a transform between two local positions that are both fixed when the command begins.
 * Subclasses choose the transform and the end; Show then only mixes the two points.
 */
namespace Vantrel.Cutscene;

/// <summary>Moves something in a straight line below its parent.</summary>
public abstract class MoveCommand : CurvedCommand<MoveCommand.PrivateRuntimeData>
{
    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        base.OnBegin(thread, data);
        data.mTransform = FindMoved(thread, data);
        if (data.mTransform == null)
            return;
        thread.Process.Remember(data.mTransform);
        data.BeginLocalPosition = data.mTransform.LocalPosition;
        // Asked once, before anything has moved, because an end may build on the current position:
        // from (1, 0, 0), an offset of (2, 0, 0) gives (3, 0, 0).
        data.EndLocalPosition = FindEnd(thread, data.mTransform);
    }

    protected override void Show(Thread thread, PrivateRuntimeData data, float progress)
    {
        // Covers both a transform that was not found in OnBegin and one that has gone since.
        if (data.mTransform.Exists())
            data.mTransform.LocalPosition = Mix(data.BeginLocalPosition, data.EndLocalPosition, progress);
    }

    protected virtual Transform? FindMoved(Thread thread, PrivateRuntimeData data) => data.TargetObject?.Transform;

    protected abstract Vector3 FindEnd(Thread thread, Transform moved);

    public sealed class PrivateRuntimeData : GradualRuntimeData
    {
        public Transform? mTransform;
        public Vector3 BeginLocalPosition;
        public Vector3 EndLocalPosition;
    }
}
