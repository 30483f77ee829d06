/*
 * Turns a preload description into runtime animator data, either by callback or at once. Execute
 * loads the description, then starts a load for each listed animator, and answers when a Countdown
 * has seen them all; each entry loads its clips before its controller. ExecuteSync returns the
 * result directly and loads controllers but no clips.
 */
namespace Vantrel.Assets;

/// <summary>Loads one description with all that it names, under the tag of whoever asked. A missing one yields none.</summary>
public sealed class AnimatorPreloadDescLoadManager(string loadPath, Action<RuntimeAnimatorPreloadDescData?>? onFinishLoaded)
{
    /// <summary>
    /// Taken at construction, because later loads start from callbacks, when another tag may be
    /// current.
    /// </summary>
    private readonly string mResourceTag = Resources.CurrentTag;

    private static ResourceManager Resources => ResourceManager.Instance;

    public void Execute() =>
        Load<AnimatorPreloadDescData>(
            loadPath,
            description =>
            {
                if (description == null)
                {
                    onFinishLoaded?.Invoke(null);
                    return;
                }
                // Filled by index, so the result keeps the order of the list whichever load ends
                // first.
                var entries = new RuntimeAnimatorData[description.animatorDataList.Count];
                var loads = new Countdown();
                foreach (var (index, data) in description.animatorDataList.Index())
                    LoadAnimationData(data, loads.Expect<RuntimeAnimatorData>(entry => entries[index] = entry));
                loads.Then(() => onFinishLoaded?.Invoke(new RuntimeAnimatorPreloadDescData(description.prefabType, entries)));
            }
        );

    public RuntimeAnimatorPreloadDescData? ExecuteSync()
    {
        using var _ = Resources.For(mResourceTag);
        if (Resources.LoadPrototype<AnimatorPreloadDescData>(loadPath) is not { } description)
            return null;
        return new RuntimeAnimatorPreloadDescData(
            description.prefabType,
            [.. description.animatorDataList.Select(LoadAnimationDataSync)]
        );
    }

    private static RuntimeAnimatorData LoadAnimationDataSync(AnimatorData data) =>
        new(data.objectPath, data.animatorPath == "" ? null : Resources.LoadPrototype<AnimatorController>(data.animatorPath));

    private void LoadAnimationData(AnimatorData data, Action<RuntimeAnimatorData> onLoaded)
    {
        var clips = new Countdown();
        // The loaded clips are not kept here; only their arrival matters, as the controller is
        // asked for afterwards.
        foreach (string path in data.animationPathList)
            Load(path, clips.Expect<AnimationClip?>());
        clips.Then(() =>
        {
            void Answer(AnimatorController? controller) => onLoaded(new RuntimeAnimatorData(data.objectPath, controller));
            // An empty path stands for an entry without a controller, so nothing is loaded and the
            // entry holds null.
            if (data.animatorPath == "")
                Answer(null);
            else
                Load<AnimatorController>(data.animatorPath, Answer);
        });
    }

    private void Load<T>(string path, Action<T?> onLoaded)
        where T : class
    {
        // The tag is set only until this method returns, not for a callback that comes later.
        // Nested loads therefore go through here again.
        using var _ = Resources.For(mResourceTag);
        Resources.LoadPrototypeAsync(path, onLoaded);
    }
}
