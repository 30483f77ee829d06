/*
 * Poses a model by applying a clip's tracks to its rest pose and blending the result with a
 * remembered pose. The constructor takes the transforms as they stand for the rest pose, so it
 * must run before anything moves the model. Leave has to precede a Pose with a share below 1,
 * because that blend starts from what Leave stored.
 */
namespace Vantrel.Runtime;

/// <summary>The objects of one model that its clips move, as they are at rest and as a clip wants them.</summary>
internal sealed class AnimatedBones
{
    private readonly Bone[] mBones;
    private readonly Dictionary<AnimationClip, (ClipTrack Track, int Bone)[]> mBindings = [];

    public AnimatedBones(SceneObject model, AnimatorController controller)
    {
        var names = controller
            .States.Values.Select(controller.ClipOf)
            .OfType<AnimationClip>()
            .SelectMany(clip => clip.Tracks)
            .Select(track => track.Bone)
            .ToHashSet();
        // Remove succeeds once per name, so of several objects with one name only the first in the
        // subtree's order is moved.
        mBones = [.. model.Subtree().Where(part => names.Remove(part.Name)).Select(part => new Bone(part.Transform))];
    }

    /// <summary>Remembers the present pose, from which the next one is reached softly.</summary>
    public void Leave()
    {
        // Indexing reaches the structs inside the array; a foreach variable would be a copy and
        // lose the changes.
        for (int i = 0; i < mBones.Length; i++)
            mBones[i].Leave();
    }

    /// <summary>Takes up the pose of a clip at a time; a share below 1 leaves the rest to the pose before.</summary>
    public void Pose(AnimationClip? clip, float time, float share)
    {
        // Starting from rest returns bones that the clip does not move, or all of them when there
        // is no clip.
        for (int i = 0; i < mBones.Length; i++)
            mBones[i].Rest();
        // Tracks replace each other's values, so where a pose and a single key move the same bone,
        // the later single key wins.
        if (clip != null)
            foreach (var (track, bone) in Bindings(clip))
                mBones[bone].Apply(track.Target, track.At(time));
        for (int i = 0; i < mBones.Length; i++)
            mBones[i].Take(share);
    }

    private (ClipTrack, int)[] Bindings(AnimationClip clip)
    {
        if (mBindings.TryGetValue(clip, out var found))
            return found;
        // Tracks without a bone get index -1 and are dropped. The kept indexes stay valid because
        // the array never changes.
        found =
        [
            .. clip
                .Tracks.Select(track =>
                    (Track: track, Bone: Array.FindIndex(mBones, bone => bone.Place.Object.Name == track.Bone))
                )
                .Where(binding => binding.Bone >= 0),
        ];
        mBindings[clip] = found;
        return found;
    }

    private struct Bone(Transform place)
    {
        public readonly Transform Place = place;
        private readonly Vector3 mRestPosition = place.LocalPosition;
        private readonly Vector3 mRestScale = place.LocalScale;
        private readonly Quaternion mRestRotation = place.LocalRotation;
        private Vector3 mPosition;
        private Vector3 mScale;
        private Vector3 mOldPosition;
        private Vector3 mOldScale;
        private Quaternion mRotation;
        private Quaternion mOldRotation;

        public void Leave()
        {
            // Reads the live transform, so a blend cut short goes on from where it stands.
            mOldPosition = Place.LocalPosition;
            mOldRotation = Place.LocalRotation;
            mOldScale = Place.LocalScale;
        }

        public void Rest()
        {
            mPosition = mRestPosition;
            mRotation = mRestRotation;
            mScale = mRestScale;
        }

        public void Apply(ClipTarget target, Vector3 value)
        {
            // Values are relative to rest: a rest scale of 2 and a key of 1.5 give 3.
            if (target == ClipTarget.Turn)
                mRotation = mRestRotation * Rotations.Euler(value);
            else if (target == ClipTarget.Move)
                mPosition = mRestPosition + value;
            else
                mScale = mRestScale * value;
        }

        public readonly void Take(float share)
        {
            // The old pose stays fixed during a blend: from 0 to 4, a share of 0.25 gives 1.
            if (share >= 1)
                Place.SetLocal(mPosition, mRotation, mScale);
            else
                Place.SetLocal(
                    Vector3.Lerp(mOldPosition, mPosition, share),
                    Quaternion.Slerp(mOldRotation, mRotation, share),
                    Vector3.Lerp(mOldScale, mScale, share)
                );
        }
    }
}
