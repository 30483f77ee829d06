/*
 * Builds mask textures by passing size, colour, rectangle and format on to
 * GraphicsUtils.CreateMaskTexture, either with a mask texture or without one.
 */
namespace Vantrel.Assets;

public static partial class ResourceManager_Vantrel
{
    /// <summary>
    /// Passes null where CreateMaskTextureFromTextute passes its mask texture, so the rectangle is
    /// the only mask given.
    /// </summary>
    public static Texture CreateMaskTextureFromRect(
        this ResourceManager manager,
        int width,
        int height,
        Colour color,
        Area maskRect,
        TextureFormat format
    ) => GraphicsUtils.CreateMaskTexture(manager, width, height, color, maskRect, null, format);

    public static Texture CreateMaskTextureFromTextute(
        this ResourceManager manager,
        int width,
        int height,
        Colour color,
        Area maskRect,
        Texture maskTexture,
        TextureFormat format
    ) => GraphicsUtils.CreateMaskTexture(manager, width, height, color, maskRect, maskTexture, format);
}
