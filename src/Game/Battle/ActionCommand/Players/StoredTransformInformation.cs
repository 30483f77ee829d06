namespace Vantrel.Battle.ActionCommand;

/// <summary>Remembers where an object hangs, to put it back after a cut scene.</summary>
public class StoredTransformInformation(Transform transform)
{
    private readonly Transform? mParen = transform.Parent;
    private readonly Vector3 mPosition = transform.LocalPosition;
    private readonly Quaternion mRotation = transform.LocalRotation;

    /// <summary>None where there is nothing, or nothing to see.</summary>
    public static StoredTransformInformation? Of(Transform? transform) =>
        transform == null || !BattleScene.IsShown ? null : new(transform);

    public void Restore()
    {
        if (!transform.Exists())
            return;
        // What shook it then may be gone by now.
        if (transform.Parent != mParen && (mParen == null || mParen.Exists()))
            transform.SetParent(mParen, keepWorld: false);
        transform.LocalPosition = mPosition;
        transform.LocalRotation = mRotation;
    }
}
