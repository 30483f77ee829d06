/*
 * Holds the authored template and placement of a particle effect and the shared way to start it. A
 * derived command makes a copy of Template, passes it to Start and decides how long the returned
 * effect lives, since nothing here destroys it.
 */
namespace Vantrel.Cutscene;

/// <summary>A command that puts a particle effect somewhere.</summary>
[Unread("mChildIndexPath", "mChildNodePath", "mUseDefaultDuration")]
public abstract class ParticleCommand : CommandBase<ParticleCommand.PrivateRuntimeData>
{
    [Authored]
    private Particles? mParticlePrefab;

    [Authored]
    private Vector3 mLocalPosition;

    [Authored]
    private Vector3 mLocalRotation;

    [Authored]
    private Vector3 mLocalScale = Vector3.One;

    [Authored]
    private bool mOverrideScalingMode;

    [Authored]
    private ParticleScalingMode mScalingMode = ParticleScalingMode.Local;

    [Authored]
    private bool mHasParent;

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    protected SceneObject? Template => mParticlePrefab?.Object;

    public override IReadOnlyList<object>? GetLoadResource() => Template == null ? null : [Template];

    /// <summary>Puts a copy of the template in its place and starts it.</summary>
    protected Particles Start(Thread thread, SceneObject copy)
    {
        var effect = copy.Require<Particles>();
        // The parent comes first, because the local values set below are relative to it. If the
        // point is not found, the parent is null.
        if (mHasParent)
            copy.Transform.SetParent(FindChildObject(thread, mParentIdWithChildKey), keepWorld: false);
        copy.Transform.SetLocal(mLocalPosition, Rotations.Euler(mLocalRotation), mLocalScale);
        if (mOverrideScalingMode)
            effect.ScalingMode = mScalingMode;
        // Plays last, once place and scaling are settled.
        effect.Play();
        return effect;
    }

    public sealed class PrivateRuntimeData : RuntimeData_CommandBase
    {
        public Particles? Particle;
    }
}
