using static Vantrel.Media.BaseUvFacialAnimation;

namespace Vantrel.Assets;

/// <summary>The one picture of a merged avatar, in which each part has its cell.</summary>
public static class AvatarAtlas
{
    public const int AtlasTextureSize = 1024;
    public const int StandardFaceTextureHeight = 1024;

    /// <summary>A top that covers the legs takes their cell as well.</summary>
    private const float TopsHeightCombine = 0.5f;

    private static readonly Area[] sUvTable =
    [
        new(0.5f, 0.5f, 0.25f, 0.25f),
        new(0, 0, 0.5f, 1),
        new(0.5f, 0, 0.25f, 0.25f),
        new(0.5f, 0.25f, 0.25f, 0.25f),
        new(0.5f, 0.75f, 0.125f, 0.125f),
    ];

    /// <summary>The cell of one of the parts, in shares of the picture.</summary>
    public static Area CellOf(int type, SkinnedMeshRenderer?[] parts)
    {
        var cell = sUvTable[type];
        bool isLong =
            type == (int)EAvatarPartsType.TOPS
            && parts[(int)EAvatarPartsType.BOTTOM] == null
            && parts[type]?.SharedMaterial?.MainTexture?.Height > cell.Height * AtlasTextureSize;
        return isLong ? cell with { Height = TopsHeightCombine } : cell;
    }

    /// <summary>Names the atlas of these parts within a category. Whoever wears the same pictures shares it.</summary>
    public static string KeyOf(int category, SkinnedMeshRenderer?[] parts) =>
        $"avatar_atlas_{category} {string.Join(' ', parts.Select(part => part?.SharedMaterial?.Name ?? "-"))}";

    /// <summary>An empty atlas, which counts for the current category.</summary>
    public static Texture CreateAtlasTextureBefore(ResourceManager manager, string key)
    {
        // Without its smaller copies, a face that is far away would crumble into dots.
        var atlas = new Texture(AtlasTextureSize, AtlasTextureSize) { HasMipmaps = true, IsPremultiplied = true };
        manager.AddResourceReference(key, null, atlas, isAssetBundle: false, isCreate: true, isCreateRelation: false);
        return atlas;
    }

    public static void CreateAtlasTextureAfter(Texture atlas, SkinnedMeshRenderer?[] parts)
    {
        foreach (var (part, cell) in parts.Zip(sUvTable))
            if (part?.SharedMaterial?.MainTexture is { } picture)
                CompressionTexture.CopyTexture(
                    atlas,
                    (int)(cell.X * AtlasTextureSize),
                    (int)(cell.Y * AtlasTextureSize),
                    picture
                );
    }

    public static AnimationPattern GetFacialPattern(Texture? face) =>
        face is null or { Height: StandardFaceTextureHeight } ? AnimationPattern.Pattern_8 : AnimationPattern.Pattern_4;
}
