namespace Vantrel.Assets;

/// <summary>One request for a portrait: it brings its model to the world's origin in a fixed pose, and back.</summary>
/// <param name="onBegin">Takes the place of activating the model.</param>
/// <param name="onEnd">Takes the place of deactivating it.</param>
internal sealed class Portrait(SceneObject model, Action? onFinished, Action<SceneObject>? onBegin, Action<SceneObject>? onEnd)
{
    private const float PoseTime = 0.32f;

    private readonly Sitting mSitting = new(model);
    private readonly Animator? mAnimator = model.GetInChildren<Animator>(inactiveToo: true);
    private (Vector3 Position, Quaternion Rotation, Vector3 Scale, Transform? Parent) mPlace;

    public SceneObject Model => model;

    /// <param name="stateNameHash">The state whose pose is taken; 0 for the one that the model is in.</param>
    /// <param name="normTime">The moment in that state, as a share of its length; below 0 the usual one.</param>
    public void Begin(Camera camera, int stateNameHash, float normTime)
    {
        if (onBegin != null)
            onBegin(model);
        else
            model.SetActive(true);
        mSitting.Begin();
        if (stateNameHash != 0)
            mAnimator?.Play(stateNameHash);
        mAnimator?.ShowPose(normTime < 0 ? PoseTime : normTime);

        var place = model.Transform;
        mPlace = (place.LocalPosition, place.LocalRotation, place.LocalScale, place.Parent);
        // An inactive parent would hide it.
        if (place.Parent is { Object.ActiveInHierarchy: false })
            place.SetParent(camera.Transform);
        place.Position = Vector3.Zero;
        place.Rotation = Quaternion.Identity;
    }

    public void End()
    {
        var place = model.Transform;
        place.SetParent(mPlace.Parent, keepWorld: false);
        (place.LocalPosition, place.LocalRotation, place.LocalScale, _) = mPlace;

        mAnimator?.ShowPose();
        mSitting.End();
        if (onEnd != null)
            onEnd(model);
        else
            model.SetActive(false);
    }

    public void Finish() => Multicast.Raise(onFinished);
}
