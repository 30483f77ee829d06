/*
 * Swaps the main camera's post-processing profile and puts the old one back when the process
 * finishes. A flag in the process's shared data lets several of these commands run in one scene
 * with a single backup.
 */
namespace Vantrel.Cutscene;

/// <summary>Gives the main camera a profile until the scene is over.</summary>
[Unread("mBackupProfile")]
public sealed class AddPostProcessing : InstantCommand
{
    public static readonly string StaticName = "Camera/Add Post Processing";

    private static readonly int sIsBackedUp = NameHash.Key(nameof(AddPostProcessing));

    [Authored]
    private PostProcessingProfile? mProfile;

    public override string Name => StaticName;

    public override IReadOnlyList<object>? GetLoadResource() => mProfile == null ? null : [mProfile];

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (Camera.Main?.Object.GetOrAdd<PostProcessing>() is not { } effect)
            return;
        // Only the scene's first such command sees the camera's own profile.
        if (!thread.Process.CheckSharedData(sIsBackedUp))
        {
            // Must be read before the profile is replaced below, since the closure hands this
            // value back at the end.
            var own = effect.Profile;
            thread.Process.RegistSharedData(sIsBackedUp, true);
            thread.Process.OnFinished += _ => Restore(effect, own);
        }
        // The camera gets a clone, so changes made to it there do not reach the authored profile.
        effect.Profile = mProfile?.Clone();
        effect.Enabled = true;
    }

    private static void Restore(PostProcessing effect, PostProcessingProfile? own)
    {
        effect.Profile = own;
        // A component left without a profile has nothing to show, so it is removed.
        if (own == null && effect.Exists())
            effect.Destroy();
    }
}
