/*
 * Builds the figures of players from the parts they wear, and draws thumbnails of finished
 * figures. AvatarFactory assembles the figure; CreateAvatar then raises its shader level and binds
 * an animator itself, while the async form hands the animator choice to the factory. Thumbnails
 * take an existing figure and a texture, which WholeFigureThumbnail fills later.
 */
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Assets;

// The figures of players, and pictures of them from head to foot.
public static partial class ResourceManager_Vantrel
{
    public static SceneObject? CreateAvatar(
        this ResourceManager manager,
        AvatarPartsInfo parts,
        AnimatorType animatorType,
        int animatorIndex
    )
    {
        // Without a figure there is nothing to bind, so the animator description is not even
        // loaded.
        if (AvatarFactory.CreateGameObject(parts) is not { } avatar)
            return null;
        string path = AvatarFactory.CreateScriptableobjectPath(
            AvatarFactory.ResourceScriptableobjectPath,
            animatorType,
            animatorIndex
        );
        ShaderLevel.Raise(avatar);
        // The description is loaded synchronously and may be null; it is passed on unchecked, so
        // BindFirst has to cope with that.
        FigureKind.BindFirst(avatar, manager.LoadRuntimeAnimatorPreloadDescDataSync(path));
        // Comes after the binding, so that the animator already has its controller when the pose
        // is shown. A figure without an animator skips this.
        avatar.GetInChildren<Animator>()?.ShowPose();
        return avatar;
    }

    public static void CreateAvatarAsync(
        this ResourceManager manager,
        AvatarPartsInfo parts,
        Action<SceneObject?> callback,
        AnimatorType animatorType,
        int animatorIndex
    ) =>
        AvatarFactory.CreateAvatarGameObjectAsync(
            parts,
            avatar =>
            {
                // Raised before the callback, so the caller never gets the figure at its earlier
                // shader level.
                ShaderLevel.Raise(avatar);
                callback(avatar);
            },
            animatorType,
            animatorIndex
        );

    public static SceneObject? CreateAvatarUnion(this ResourceManager manager, AvatarPartsInfo parts, bool isDestroyParts) =>
        AvatarFactory.CreateAvatarUnion(parts, isDestroyParts);

    public static void CreateAvatarUnionAsync(
        this ResourceManager manager,
        AvatarPartsInfo parts,
        Action<SceneObject?> callback,
        bool isDestroyParts,
        AnimatorType animatorType,
        int animatorIndex
    ) => AvatarFactory.CreateAvatarUnionAsync(parts, callback, isDestroyParts, animatorType, animatorIndex);

    /// <summary>Returns the texture at once; its picture comes in a later frame.</summary>
    public static Texture CreateAvatar3dThumbAsync(
        this ResourceManager manager,
        SceneObject player,
        Action<Texture>? callback,
        bool isHidePlayerToMainCamera
    )
    {
        int width = WholeFigureThumbnail.Width;
        int height = WholeFigureThumbnail.Height;
        // The flag that hides the player from the main camera also decides whether the texture has
        // mipmaps.
        var texture = manager.Adopt(
            new Texture(width, height)
            {
                HasMipmaps = isHidePlayerToMainCamera,
                IsSmooth = false,
                IsPremultiplied = true,
            }
        );
        manager.UpdatePlayer3dThumbAsync(player, texture, callback, isHidePlayerToMainCamera);
        return texture;
    }

    /// <summary>
    /// Draws into a texture that exists already, so a caller can refresh a thumbnail without making
    /// a new one. The callback gets that same texture back.
    /// </summary>
    public static void UpdatePlayer3dThumbAsync(
        this ResourceManager manager,
        SceneObject player,
        Texture texture,
        Action<Texture>? callback,
        bool isHidePlayerToMainCamera
    ) => WholeFigureThumbnail.Draw(player, texture, () => callback?.Invoke(texture), isHidePlayerToMainCamera);
}
