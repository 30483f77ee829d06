/*
 * Finds an object by the key under which it was shared, withdraws the key and destroys the object.
 * Without a fade this happens in OnExecute. With one, OnBegin keeps the object in the runtime
 * data, Show lowers its alpha, and OnEnd destroys it.
 */
namespace Vantrel.Cutscene;

/// <summary>Takes away an object that a script has made, at once or after fading it out.</summary>
public sealed class DestroyGameObject : FadeCommand<DestroyGameObject.PrivateRuntimeData>
{
    public static readonly string StaticName = "System/Destroy Game Object";

    [Authored]
    private int mObjectHash;

    [Authored]
    private bool mIsFadeOut;

    [Authored]
    private Frame mFadeOutTime;

    public override string Name => StaticName;
    public override bool IsInstantCommand => !mIsFadeOut;

    // Even a skipped scene leaves nothing behind.
    public override bool IsEditableSkipFlag => false;
    public override bool DefaultIsSkipInSkipMode => false;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) => Destroy(thread, Find(thread));

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        data.Vanishing = Find(thread);
        // Set before base.OnBegin, which derives the end time from it. If nothing was found, the
        // fade time is not applied.
        if (data.Vanishing != null)
            DurationInFrames = mFadeOutTime;
        base.OnBegin(thread, data);
        BeginFade(data, data.Vanishing?.GetInChildren<Renderer>(), 1);
    }

    protected override void Show(Thread thread, PrivateRuntimeData data, float progress) => ShowAlpha(data, 1, 0, progress);

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        EndFade(data, 0);
        // Uses the object found at the beginning, so the one that was faded is the one destroyed.
        Destroy(thread, data.Vanishing);
    }

    private SceneObject? Find(Thread thread) => thread.Process.GetSharedData<SceneObject?>(mObjectHash, null);

    private void Destroy(Thread thread, SceneObject? thing)
    {
        if (thing == null)
            return;
        // With the key gone, a later command with the same hash finds null and does nothing, and
        // the handler of CreateGameObject leaves the object alone.
        thread.Process.DeleteSharedData(mObjectHash);
        thread.Process.DestroyObject(thing);
    }

    public sealed class PrivateRuntimeData : FadeRuntimeData
    {
        public SceneObject? Vanishing;
    }
}
