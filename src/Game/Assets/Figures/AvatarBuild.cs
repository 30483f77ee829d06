/*
 * Gathers the templates of the worn parts and of a base, then lets a subclass merge them into one
 * avatar. Build does it all within the call by running Steps to its end. BuildAsync counts its
 * loads in mLoads and starts the same Steps as a task when the last one has answered. A part that
 * is missing gets a placeholder, but a missing placeholder or base is noted in mMissing and leaves
 * no avatar. An instance serves one build, because neither the countdown nor mMissing is ever
 * reset.
 */
using System.Collections;
using static Vantrel.Assets.EAvatarPartsType;

namespace Vantrel.Assets;

/// <summary>One avatar in the making: it gathers the templates, then merges them in steps, at once or one a frame.</summary>
internal abstract class AvatarBuild(AvatarPartsInfo worn, string basePath)
{
    /// <summary>
    /// Indexed by part type, so a top (2) that fails to load is replaced by part 30000.
    /// </summary>
    private static readonly int[] sDummyPrefabIdTable = [10000, 20000, 30000, 40000, 50000];

    // A stand-in for hair needs a face under it, and one for a top needs legs.
    private static readonly EAvatarPartsType?[] sCheckPartsIndexTable = [FACE, null, BOTTOM, null, null];

    /// <summary>
    /// The order has to follow EAvatarPartsType, because the index also selects the slot in
    /// PartsObjectList and the placeholder. An id of 0 means that nothing is worn there.
    /// </summary>
    private readonly int[] mIds = [worn.HeadId, worn.FaceId, worn.TopsId, worn.BottomId, worn.AccessoryId];
    private readonly Countdown mLoads = new();
    private bool mIsAtOnce;
    private string? mMissing;

    protected static ResourceManager Resources => ResourceManager.Instance;

    /// <summary>
    /// Taken when the build is created, so that loads and releases that run in later frames still
    /// count for the same owner.
    /// </summary>
    protected ResourceOwner Owner { get; } = Resources.Owner;

    /// <summary>The templates by <see cref="EAvatarPartsType"/>; none for what is not worn.</summary>
    protected SceneObject?[] PartsObjectList { get; } = new SceneObject?[AvatarFactory.MaxAvatarParts];

    protected SceneObject BaseTemplate
    {
        // Throws until the base has arrived. Obstacle therefore looks at mMissing before it
        // touches this.
        get => field ?? throw new InvalidOperationException($"{basePath} is not loaded.");
        private set;
    }

    protected SceneObject? TargetObject { get; set; }

    public SceneObject? Build()
    {
        // Has to be set before LoadTemplates, since Fetch chooses the way of loading by it and
        // Steps skips the wait for painting.
        mIsAtOnce = true;
        LoadTemplates();
        for (var steps = Steps(); steps.MoveNext(); ) { }
        return TargetObject;
    }

    public void BuildAsync(string descriptionPath, Action<SceneObject?> callback)
    {
        RuntimeAnimatorPreloadDescData? description = null;
        Resources.LoadRuntimeAnimatorPreloadDescData(
            descriptionPath,
            mLoads.Expect<RuntimeAnimatorPreloadDescData?>(loaded => description = loaded)
        );
        LoadTemplates();
        // The countdown starts at 1, and Then takes that one away, so answers that come at once
        // cannot finish it early. With a head, a face, the base and the description it stands at
        // 5; Then makes it 4, and the fourth answer starts the task.
        mLoads.Then(() => Resources.RunAsyncTask(Finish()));

        IEnumerator Finish()
        {
            // Each step is followed by at least one pause, and by more for as long as the frame is
            // full.
            for (var steps = Steps(); steps.MoveNext(); )
                do yield return null;
                while (Resources.IsFrameFull());
            if (TargetObject?.GetInChildren<Animator>() is { } animator)
            {
                if (description == null)
                    App.Log.Write($"{descriptionPath} is missing, so the avatar stands still.");
                animator.Controller = description?.FirstController;
                animator.ShowPose();
            }
            // Also called after a failed build, with null.
            callback(TargetObject);
        }
    }

    protected abstract SceneObject? Load(string path);

    protected abstract void LoadAsync(string path, Action<SceneObject?> callback);

    /// <summary>Makes <see cref="TargetObject"/> of the parts' renderers, and pauses wherever a frame has had enough.</summary>
    protected abstract IEnumerable Merge(SkinnedMeshRenderer?[] parts);

    protected virtual void PaintAhead(Texture picture) => App.Graphics.PaintAhead(picture);

    /// <summary>The parts are needed no longer.</summary>
    protected virtual void ReleaseParts() { }

    private static string PathOf(int id) => string.Format(AvatarFactory.ResourcePartsPath, id);

    private static Texture? PictureOf(SceneObject? part) =>
        part?.GetInChildren<SkinnedMeshRenderer>()?.SharedMaterial?.MainTexture;

    private IEnumerator Steps()
    {
        // Loading a part takes a frame's time by itself.
        do yield return null;
        while (!mIsAtOnce && IsBeingPainted());
        var parts = PartsObjectList.Select(RendererOf).ToArray();
        // An obstacle skips only the merge. The parts are still released below, and TargetObject
        // stays null.
        if (Obstacle(parts) is { } obstacle)
            App.Log.Write($"An avatar cannot be built: {obstacle}.");
        else
            foreach (object? pause in Merge(parts))
                yield return pause;
        using (Resources.For(Owner))
            ReleaseParts();
    }

    // Also of what was painted before: a portrait of the same parts may have let go of their pixels since.
    private bool IsBeingPainted()
    {
        var pictures = PartsObjectList.Select(PictureOf).OfType<Texture>().ToList();
        pictures.ForEach(PaintAhead);
        return pictures.Exists(static picture => picture.IsBeingPainted);
    }

    private string? Obstacle(SkinnedMeshRenderer?[] parts)
    {
        if (mMissing != null)
            return $"{mMissing} is missing";
        if (BaseTemplate.GetInChildren<SkinnedMeshRenderer>() == null)
            return $"{basePath} has no renderer";
        return MeshMerger.Fits(parts.Select(part => part?.SharedMesh).OfType<Mesh>()) ? null : "its parts have too many corners";
    }

    private static SkinnedMeshRenderer? RendererOf(SceneObject? part, int index)
    {
        var renderer = part?.GetInChildren<SkinnedMeshRenderer>();
        GDebug.Assert(part == null || renderer != null, $"avatar doesn't contain SkinnedMeshRenderer: {index}");
        // A part without a mesh counts as not worn from here on.
        return renderer?.SharedMesh == null ? null : renderer;
    }

    private void LoadTemplates()
    {
        for (int type = 0; type < mIds.Length; type++)
            if (mIds[type] != 0)
                LoadPart(type);
        Require(basePath, template => BaseTemplate = template);
    }

    /// <summary>
    /// Answers with the part or falls back to its placeholder. If a top fails and BottomId is 0,
    /// parts 30000 and 40000 are both loaded. If a bottom is worn, its own load takes care of that
    /// slot.
    /// </summary>
    private void LoadPart(int type) =>
        Fetch(
            PathOf(mIds[type]),
            part =>
            {
                PartsObjectList[type] = part;
                if (PictureOf(part) is { } picture)
                    PaintAhead(picture);
                if (part != null)
                    return;
                GDebug.AssertResourceMissing(false, $"failed to load: {PathOf(mIds[type])}");
                LoadPlaceholder(type);
                if (sCheckPartsIndexTable[type] is { } partner && mIds[(int)partner] == 0)
                    LoadPlaceholder((int)partner);
            }
        );

    /// <summary>
    /// Goes through Require and not LoadPart, so a placeholder that fails ends the build instead of
    /// asking for another one.
    /// </summary>
    private void LoadPlaceholder(int type) => Require(PathOf(sDummyPrefabIdTable[type]), part => PartsObjectList[type] = part);

    private void Require(string path, Action<SceneObject> onLoaded) =>
        Fetch(
            path,
            template =>
            {
                // Keeps the first missing path for the log.
                if (template == null)
                    mMissing ??= path;
                else
                    onLoaded(template);
            }
        );

    private void Fetch(string path, Action<SceneObject?> onLoaded)
    {
        using var _ = Resources.For(Owner);
        if (mIsAtOnce)
            onLoaded(Load(path));
        else
            LoadAsync(path, mLoads.Expect(onLoaded));
    }
}
