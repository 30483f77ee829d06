/*
 * Merges the worn parts into one skinned mesh that is drawn with a single atlas. The base class
 * loads the templates and then steps through Merge, which gets the atlas, clones the base
 * template, combines the meshes into the clone's renderer and sets up its face. Avatars whose
 * parts give the same key share one atlas.
 */
using System.Collections;
using Vantrel.Media;

namespace Vantrel.Assets;

/// <summary>Builds an avatar of one mesh and one picture.</summary>
internal sealed class AsyncMeshCombinerUnion(AvatarPartsInfo worn, bool isDestroyParts, bool outlivesScene)
    : AvatarBuild(worn, AvatarFactory.ResourceAvatarBaseUnionPath)
{
    protected override SceneObject? Load(string path) => Resources.LoadSimpleObject<SceneObject>(path);

    protected override void LoadAsync(string path, Action<SceneObject?> callback) =>
        Resources.LoadSimpleObjectAsync(path, callback);

    protected override IEnumerable Merge(SkinnedMeshRenderer?[] parts)
    {
        var atlas = AtlasOf(parts);
        yield return null;

        TargetObject = BaseTemplate.Clone();
        if (outlivesScene)
            App.Scenes.Persist(TargetObject);
        if (TargetObject.GetInChildren<Animator>() is { } animator)
            animator.Controller = null;
        var renderer = TargetObject.RequireInChildren<SkinnedMeshRenderer>();
        renderer.Material?.MainTexture = atlas;
        var corners = SkinnedMeshRendererCombiner.CombineUnion(parts, renderer);
        TargetObject.GetOrAdd<DestroyAvatarUnionComponents>().Own(renderer.SharedMesh, atlas, Owner.Category);

        var face = TargetObject.Get<DynamicUvFacialAnimationController>();
        var pattern = AvatarAtlas.GetFacialPattern(parts[(int)EAvatarPartsType.FACE]?.SharedMaterial?.MainTexture);
        // A range that ends at 0 holds no corners, so there is no face to animate and the
        // controller is removed.
        if (corners.End < 1)
            face?.Destroy();
        else
            face?.InitAnimationData(renderer.Mesh, pattern, corners);
    }

    // Its pixels are copied, so it does not help that the card has them.
    protected override void PaintAhead(Texture picture) => picture.PaintAhead();

    private Texture AtlasOf(SkinnedMeshRenderer?[] parts)
    {
        using var _ = Resources.For(Owner);
        string key = AvatarAtlas.KeyOf(Owner.Category, parts);
        // A hit counts one more user and skips the painting. The key joins the category and the
        // material names, such as "avatar_atlas_2 a b - - -" for category 2 with only a head and a
        // face.
        if (Resources.GetReferenceItem<Texture>(key, isCountUp: true) is { } shared)
            return shared;
        var atlas = AvatarAtlas.CreateAtlasTextureBefore(Resources, key);
        AvatarAtlas.CreateAtlasTextureAfter(atlas, parts);
        atlas.IsOnlyShown = true;
        // Or the pictures of a whole stadium would lie here together until its first frame.
        App.Graphics.Prepare(atlas);
        return atlas;
    }

    protected override void ReleaseParts()
    {
        if (!isDestroyParts)
            return;
        // Placeholders stand in the same list, so they are unloaded as well.
        foreach (var part in PartsObjectList)
            Resources.UnloadSimpleObject(part);
    }
}
