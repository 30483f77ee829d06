using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>The graphics card's copies of the game's textures.</summary>
internal sealed class TextureStore
{
    private readonly Dictionary<Texture, Copy> mCopies = [];
    private int mFrame;

    public int Count => mCopies.Count;

    /// <summary>The number by which the graphics card knows a texture, with its latest pixels.</summary>
    public unsafe uint Id(Texture texture)
    {
        if (!mCopies.TryGetValue(texture, out var copy))
            mCopies[texture] = copy = Make(texture);
        copy.LastFrame = mFrame;
        if (copy.Version == texture.Version)
            return copy.Id;
        var (first, end) = texture.ChangedRows;
        fixed (byte* pixels = texture.Pixels)
            Rlgl.UpdateTexture(
                copy.Id,
                0,
                first,
                texture.Width,
                end - first,
                Format(texture),
                pixels + first * texture.Width * texture.BytesPerPixel
            );
        if (texture.HasMipmaps)
            MakeMipmaps(texture, copy.Id);
        texture.ChangedRows = default;
        copy.Version = texture.Version;
        return copy.Id;
    }

    public void Forget(Texture texture)
    {
        if (mCopies.Remove(texture, out var copy))
            Rlgl.UnloadTexture(copy.Id);
    }

    public void BeginFrame() => mFrame++;

    /// <summary>Forgets what was not drawn in the last frame. The card itself fills render textures, so they stay.</summary>
    public void ForgetUnused()
    {
        foreach (var (texture, copy) in mCopies)
        {
            if (copy.LastFrame >= mFrame - 1 || texture.IsRenderTarget)
                continue;
            if (texture.IsHandedOver)
                GiveBack(texture, copy.Id);
            Forget(texture);
        }
    }

    private static unsafe void GiveBack(Texture texture, uint id)
    {
        void* pixels = Rlgl.ReadTexturePixels(id, texture.Width, texture.Height, Format(texture));
        if (pixels != null)
            texture.TakeBack(new ReadOnlySpan<byte>(pixels, texture.Width * texture.Height * texture.BytesPerPixel));
        Raylib.MemFree(pixels);
    }

    private static unsafe Copy Make(Texture texture)
    {
        uint id;
        fixed (byte* pixels = texture.Pixels)
            id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, Format(texture), 1);
        int filter = texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
        int far = texture.HasMipmaps ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : filter;
        int wrap = texture.Repeats ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, filter);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, far);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
        if (texture.HasMipmaps)
            MakeMipmaps(texture, id);
        texture.ChangedRows = default;
        texture.HandOver();
        return new Copy { Id = id, Version = texture.Version };
    }

    private static unsafe void MakeMipmaps(Texture texture, uint id)
    {
        int levels;
        Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, Format(texture), &levels);
    }

    private static PixelFormat Format(Texture texture) =>
        texture.Format switch
        {
            TextureFormat.Rgba32 => PixelFormat.UncompressedR8G8B8A8,
            TextureFormat.Alpha8 => PixelFormat.UncompressedGrayscale,
            _ => throw new NotSupportedException($"A texture of the format {texture.Format} cannot be shown."),
        };

    private sealed class Copy
    {
        public uint Id;
        public int Version;
        public int LastFrame;
    }
}
