/*
 * Supplies the loading and merging steps of an AvatarBuild. Merge creates the target from
 * BaseTemplate, combines the loaded parts into its skinned renderer, and hands the resulting mesh
 * to DestroyAvatarComponents on the same object.
 */
using System.Collections;

namespace Vantrel.Assets;

/// <summary>Builds an avatar whose parts keep their materials. Their templates stay with the tag of whoever asked.</summary>
internal sealed class AsyncMeshCombiner(AvatarPartsInfo worn) : AvatarBuild(worn, AvatarFactory.ResourceAvatarBasePath)
{
    protected override SceneObject? Load(string path) => Resources.LoadPrototype<SceneObject>(path);

    protected override void LoadAsync(string path, Action<SceneObject?> callback) => Resources.LoadPrototypeAsync(path, callback);

    protected override IEnumerable Merge(SkinnedMeshRenderer?[] parts)
    {
        using (Resources.For(Owner))
            TargetObject = Resources.CreateGameObject(BaseTemplate);
        var renderer = TargetObject.RequireInChildren<SkinnedMeshRenderer>();
        SkinnedMeshRendererCombiner.Combine(parts, renderer);
        TargetObject.GetOrAdd<DestroyAvatarComponents>().Own(renderer.SharedMesh);
        // Makes this an iterator without steps: the work above runs in one go, and only once the
        // result is enumerated.
        yield break;
    }
}
