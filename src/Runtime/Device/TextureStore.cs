using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>The graphics card's copies of the game's textures.</summary>
internal sealed class TextureStore
{
    private const int FramesBetweenSweeps = 8;
    private const int SparePages = 3;
    private const long WorthCollecting = 16 << 20;

    private readonly ConditionalWeakTable<Texture, Copy> mByTexture = [];
    private readonly HashSet<Copy> mCopies = [];
    private readonly SmallerCopies mSmallerCopies = new();

    // A popup may need several new pages of the atlas at once, and each costs the card half a frame.
    private readonly Stack<uint> mSparePages = [];
    private int mFrame;
    private int mLastMade;
    private long mBytesLetGo;

    public int Count => mCopies.Count;

    /// <summary>The number by which the graphics card knows a texture, with its latest pixels.</summary>
    public uint Id(Texture texture)
    {
        if (!mByTexture.TryGetValue(texture, out var copy))
        {
            mByTexture.Add(texture, copy = Make(texture));
            mCopies.Add(copy);
            mLastMade = mFrame;
        }
        copy.LastFrame = mFrame;
        if (copy.Version != texture.Version)
            Update(texture, copy);
        return copy.Id;
    }

    public void Forget(Texture texture)
    {
        if (texture is { IsOnlyShown: true, IsDisposed: false } || !mByTexture.Remove(texture, out var copy))
            return;
        Free(copy);
    }

    public void BeginFrame()
    {
        if (++mFrame % FramesBetweenSweeps != 0)
            return;
        FreeCollected();
        if (mFrame - mLastMade < FramesBetweenSweeps / 2)
            return;
        if (mSparePages.Count < SparePages)
            mSparePages.Push(Load(new Texture(Atlas.PageWidth, Atlas.PageHeight) { IsOnlyShown = true }));
        else if (mBytesLetGo > WorthCollecting)
            CollectAside();
    }

    /// <summary>Frees the copies of textures that nobody knows any more.</summary>
    public void FreeCollected()
    {
        foreach (var copy in mCopies)
            if (!copy.Texture.TryGetTarget(out _))
                Free(copy);
    }

    /// <summary>Forgets what was not drawn in the last frame. The card itself fills render textures, so they stay.</summary>
    /// <param name="evenToRepaint">Also what only the card has, and would have to be painted again.</param>
    public void ForgetUnused(bool evenToRepaint)
    {
        foreach (var copy in mCopies)
        {
            if (copy.LastFrame >= mFrame - 1 || (copy.IsTheOnlyOne && !evenToRepaint))
                continue;
            if (copy.Texture.TryGetTarget(out var texture) && !texture.IsRenderTarget)
                Forget(texture);
        }
    }

    // Pixels that have gone to the card would otherwise lie about until the scene ends. The renderer's own heap is left as it
    // is: the next frame would have to get all of it afresh.
    private void CollectAside()
    {
        mBytesLetGo = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private void Free(Copy copy)
    {
        mCopies.Remove(copy);
        if (copy.IsPage && mSparePages.Count < SparePages)
            mSparePages.Push(copy.Id);
        else
            Rlgl.UnloadTexture(copy.Id);
    }

    private static unsafe void Update(Texture texture, Copy copy)
    {
        if (texture.ChangedRows is var (first, end) && first < end)
            fixed (byte* rows = &texture.Pixels[first * texture.Width * texture.BytesPerPixel])
                Rlgl.UpdateTexture(copy.Id, 0, first, texture.Width, end - first, Format(texture), rows);
        SendPatches(texture, copy.Id);
        if (texture.HasMipmaps)
            MakeMipmaps(texture, copy.Id);
        texture.ChangedRows = default;
        copy.Version = texture.Version;
    }

    private static unsafe void SendPatches(Texture texture, uint id)
    {
        foreach (var patch in texture.TakePatches() ?? [])
            fixed (byte* pixels = patch.Pixels)
                Rlgl.UpdateTexture(id, patch.X, patch.Y, patch.Width, patch.Height, Format(texture), pixels);
    }

    private Copy Make(Texture texture)
    {
        bool isPage = texture is { Width: Atlas.PageWidth, Height: Atlas.PageHeight, IsOnlyShown: true, HasPixels: false };
        uint id = isPage && mSparePages.TryPop(out uint spare) ? spare : Load(texture);
        SendPatches(texture, id);
        if (texture is { HasMipmaps: true, HasPixels: true, Format: TextureFormat.Rgba32 })
            mSmallerCopies.Add(id, MemoryMarshal.Cast<byte, uint>(texture.Pixels), texture.Width, texture.Height);
        else if (texture.HasMipmaps)
            MakeMipmaps(texture, id);
        texture.ChangedRows = default;
        bool isTheOnlyOne = texture.HandOver();
        if (isTheOnlyOne && !texture.IsRenderTarget)
            mBytesLetGo += texture.Width * texture.Height * texture.BytesPerPixel;
        return new Copy(id, new(texture), isTheOnlyOne, isPage) { Version = texture.Version };
    }

    private static unsafe uint Load(Texture texture)
    {
        // The card sets aside room for the smaller copies at once only if it knows of them before the pixels come.
        uint id = Rlgl.LoadTexture(null, 1, 1, Format(texture), 1);
        int filter = texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
        int far = texture.HasMipmaps ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : filter;
        int wrap = texture.Repeats ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, filter);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, far);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
        fixed (byte* pixels = texture.HasPixels ? texture.Pixels : null)
            Gl.Fill(id, texture.Width, texture.Height, Format(texture), pixels);
        return id;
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

    private sealed class Copy(uint id, WeakReference<Texture> texture, bool isTheOnlyOne, bool isPage)
    {
        public readonly uint Id = id;
        public readonly WeakReference<Texture> Texture = texture;
        public readonly bool IsTheOnlyOne = isTheOnlyOne;
        public readonly bool IsPage = isPage;
        public int Version;
        public int LastFrame;
    }
}
