using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Assets;

public enum EAvatarPartsType
{
    HEAD = 0,
    FACE = 1,
    TOPS = 2,
    BOTTOM = 3,
    ACCESSORY = 4,
    number = 5,
}

/// <summary>
/// Puts the player's figure together from up to five parts. Each part keeps its material, or, in a union, all share one
/// picture and are drawn at once. Where even a placeholder or the base is missing, there is no figure.
/// </summary>
public static class AvatarFactory
{
    public const int MaxAvatarParts = (int)EAvatarPartsType.number;
    public static readonly string ResourcePartsPath = GameConfig.AvatarConfigHierarchyPath + GameConfig.AvatarConfigHead + "{0}";
    public const string ResourceAvatarBasePath = "Characters/Avatar/Ava_Base";
    public const string ResourceAvatarBaseUnionPath = "Characters/Avatar/Ava_BaseUnion";
    public const string ResourceScriptableobjectPath = "Characters/Avatar/Ava_Base_{0}_{1:D6}_PreloadDesc";
    public const string UnionResourceScriptableobjectPath = "Characters/Avatar/Ava_BaseUnion_{0}_{1:D6}_PreloadDesc";

    /// <summary>A copy from the pool of the base; give it back with <see cref="ResourceManager.DestroyGameObject"/>.</summary>
    public static SceneObject? CreateGameObject(AvatarPartsInfo parts) => new AsyncMeshCombiner(parts).Build();

    public static void CreateAvatarGameObjectAsync(
        AvatarPartsInfo parts,
        Action<SceneObject?> callback,
        AnimatorType animatorType,
        int animatorIndex
    ) =>
        new AsyncMeshCombiner(parts).BuildAsync(
            CreateScriptableobjectPath(ResourceScriptableobjectPath, animatorType, animatorIndex),
            callback
        );

    /// <summary>An object of the caller's own, without a controller. Its picture goes with the current category.</summary>
    /// <param name="isDestroyParts">The templates of the parts are let go once they are merged.</param>
    public static SceneObject? CreateAvatarUnion(AvatarPartsInfo parts, bool isDestroyParts) =>
        new AsyncMeshCombinerUnion(parts, isDestroyParts, outlivesScene: false).Build();

    /// <summary>This one has its controller, and stays when the scene changes.</summary>
    public static void CreateAvatarUnionAsync(
        AvatarPartsInfo parts,
        Action<SceneObject?> callback,
        bool isDestroyParts,
        AnimatorType animatorType,
        int animatorIndex
    ) =>
        new AsyncMeshCombinerUnion(parts, isDestroyParts, outlivesScene: true).BuildAsync(
            CreateScriptableobjectPath(UnionResourceScriptableobjectPath, animatorType, animatorIndex),
            callback
        );

    public static void LoadRuntimeAnimatorPreloadDescData(
        AnimatorType animatorType,
        int animatorIndex,
        Action<RuntimeAnimatorPreloadDescData?> callback
    ) =>
        ResourceManager.Instance.LoadRuntimeAnimatorPreloadDescData(
            CreateScriptableobjectPath(UnionResourceScriptableobjectPath, animatorType, animatorIndex),
            callback
        );

    public static string CreateScriptableobjectPath(string basePath, AnimatorType animatorType, int animatorIndex) =>
        string.Format(basePath, animatorType, animatorIndex);
}
