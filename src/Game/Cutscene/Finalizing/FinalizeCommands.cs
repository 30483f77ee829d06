namespace Vantrel.Cutscene;

/// <summary>Puts an object back in its place, below its former parent or among the roots of its scene.</summary>
public sealed class FinalizeCommand_ResetTransform(Transform place) : FinalizeCommandBase(place.Object)
{
    private readonly Scene? mScene = place.Object.Scene;
    private readonly Transform? mParent = place.Parent;
    private readonly Vector3 mLocalPosition = place.LocalPosition;
    private readonly Quaternion mLocalRotation = place.LocalRotation;
    private readonly Vector3 mLocalScale = place.LocalScale;

    public override void Excecute()
    {
        if (mParent == null || mParent.Exists())
            place.SetParent(mParent, keepWorld: false);
        if (mParent == null && mScene is { IsUnloading: false } && mScene != Target.Scene)
            App.Scenes.MoveRoot(Target, mScene);
        place.LocalPosition = mLocalPosition;
        place.LocalRotation = mLocalRotation;
        place.LocalScale = mLocalScale;
    }
}

/// <summary>Gives a camera its former angle of view.</summary>
public sealed class FinalizeCommand_ResetCameraFov(Camera camera) : FinalizeCommandBase(camera.Object)
{
    private readonly float mFieldOfView = camera.FieldOfView;

    public override void Excecute() => camera.FieldOfView = mFieldOfView;
}

/// <summary>Removes an object that the cut scene has made.</summary>
public sealed class FinalizeCommand_Destroy(SceneObject target) : FinalizeCommandBase(target)
{
    public override void Excecute() => ResourceManager.Instance.DestroyObject(Target);
}

/// <summary>Shows or hides a renderer as before.</summary>
public sealed class FinalizeCommand_ResetVisibility(Renderer renderer) : FinalizeCommandBase(renderer.Object)
{
    private readonly bool mEnabled = renderer.Enabled;

    public override void Excecute() => renderer.Enabled = mEnabled;
}
