using Vantrel.Assets;

namespace GameEngine.Resource;

public partial class ResourceManager
{
    private const string DynamicTextureKey = "dynamic_texture_{0}";
    private const string DynamicSpriteKey = "dynamic_sprite_{0}";

    private ulong mDynamicTextureCount;
    private ulong mDynamicSpriteCount;

    /// <summary>A new texture, which counts for the current category.</summary>
    public Texture CreateTexture2D(int width, int height, bool isMipmap, TextureFormat format, bool isPremultiplied = false) =>
        Adopt(new Texture(width, height, format) { HasMipmaps = isMipmap, IsPremultiplied = isPremultiplied });

    /// <summary>Lets a texture that somebody has made count for the current category.</summary>
    public Texture Adopt(Texture texture)
    {
        AddResourceReference(string.Format(DynamicTextureKey, mDynamicTextureCount++), null, texture, false, true, false);
        return texture;
    }

    /// <summary>A new texture of one colour.</summary>
    public Texture CreateTexture2D(int width, int height, Colour colour, bool isMipmap)
    {
        var texture = CreateTexture2D(width, height, isMipmap, TextureFormat.Rgba32);
        CompressionTexture.FillColor_RGBA32(texture, colour);
        return texture;
    }

    /// <summary>
    /// A new sprite, which counts for the current category. Its texture goes with it, unless that was created here too and
    /// so is counted on its own.
    /// </summary>
    public Sprite CreateSprite(Texture texture, Area rect, Vector2 pivot, bool isCreateTexture, float pixelsPerUnit = 100)
    {
        var sprite = new Sprite(texture, rect, pivot, pixelsPerUnit);
        AddResourceReference(string.Format(DynamicSpriteKey, mDynamicSpriteCount++), null, sprite, false, true, isCreateTexture);
        return sprite;
    }

    /// <summary>Whether a built-in asset holds another one of a name.</summary>
    public bool IsExistMultipleSpriteResource<T>(string containerPath, string resourceName)
        where T : class => PartOf<T>(App.Content.Find<IAssetContainer>(containerPath), resourceName) != null;
}
