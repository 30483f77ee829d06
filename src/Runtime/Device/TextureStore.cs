using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Vantrel.Runtime.Clips;
using static Vantrel.Runtime.Device.Card;

namespace Vantrel.Runtime.Device;

/// <summary>The graphics card's copies of the game's textures.</summary>
internal sealed class TextureStore
{
    private const int BytesPerPixel = 4;
    private const int FramesBetweenSweeps = 8;
    private const long WorthCollecting = 16 << 20;

    private static readonly TimeSpan sShortFrame = TimeSpan.FromMilliseconds(12);

    private readonly ConditionalWeakTable<Texture, Copy> mByTexture = [];
    private readonly HashSet<Copy> mCopies = [];
    private readonly SmallerCopies mSmallerCopies = new();
    private readonly Queue<WeakReference<Texture>> mExpected = [];

    // A popup may need several at once, and each costs the card up to half a frame.
    private readonly Reserve[] mReserves =
    [
        new(Atlas.PageWidth, Atlas.PageHeight),
        new(Atlas.PageWidth, Atlas.PageHeight),
        new(Atlas.PageWidth, Atlas.PageHeight),
        new(1024, 1024), // for the portraits of a list
    ];

    private int mFrame;
    private int mLastMade;
    private long mBytesLetGo;

    public int Count => mCopies.Count;

    /// <summary>The number by which the graphics card knows a texture, with its latest pixels.</summary>
    public uint Id(Texture texture)
    {
        if (!mByTexture.TryGetValue(texture, out var copy))
        {
            copy = Make(texture);
            mByTexture.Add(texture, copy);
            mCopies.Add(copy);
            mLastMade = mFrame;
        }
        copy.LastFrame = mFrame;
        if (copy.Version != texture.Version)
            Update(texture, copy);
        if (texture.IsRenderTarget)
            PictureMarks.Read();
        return copy.Id;
    }

    public bool Has(Texture texture) => mByTexture.TryGetValue(texture, out _);

    public void Forget(Texture texture)
    {
        if (texture is { IsOnlyShown: true, IsDisposed: false } || !mByTexture.Remove(texture, out var copy))
            return;
        Free(copy);
    }

    /// <summary>Takes a texture over before it is seen, as several at once would hold up their frame.</summary>
    public void Expect(Texture texture)
    {
        // Some ask in every frame until it is painted.
        if (!mExpected.Any(waiting => waiting.TryGetTarget(out var other) && other == texture))
            mExpected.Enqueue(new(texture));
    }

    public void BeginFrame()
    {
        TakeExpected();
        bool isSweep = ++mFrame % FramesBetweenSweeps == 0;
        if (isSweep)
            FreeCollected();
        bool isQuiet = isSweep && mFrame - mLastMade >= FramesBetweenSweeps / 2;
        if (isQuiet && !MakeReady() && mBytesLetGo > WorthCollecting)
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
        mExpected.Clear();
        foreach (var copy in mCopies)
        {
            if (copy.LastFrame >= mFrame - 1 || (copy.IsTheOnlyOne && !evenToRepaint))
                continue;
            if (copy.Texture.TryGetTarget(out var texture) && !texture.IsRenderTarget)
                Forget(texture);
        }
    }

    // One a frame, and none in a frame that has done much already.
    private void TakeExpected()
    {
        while (App.Clock.InFrame < sShortFrame && mExpected.TryPeek(out var next))
        {
            if (next.TryGetTarget(out var texture) && texture.IsBeingPainted)
                return;
            mExpected.Dequeue();
            // What was shown and unloaded in the meantime is not needed again.
            if (texture is null or { IsDisposed: true } or { IsDropped: true } || Has(texture))
                continue;
            Id(texture);
            return;
        }
    }

    private bool MakeReady()
    {
        if (Array.Find(mReserves, reserve => reserve.Id == 0) is not { } missing)
            return false;
        missing.Id = Create(new Texture(missing.Size.Width, missing.Size.Height), []);
        return true;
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
        if (Array.Find(mReserves, reserve => reserve.Id == 0 && reserve.Size == copy.SizeToShare) is { } missing)
            missing.Id = copy.Id;
        else
            Gl.DeleteTexture(copy.Id);
    }

    private static void Update(Texture texture, Copy copy)
    {
        Gl.BindTexture(TextureTarget.Texture2D, copy.Id);
        if (texture.ChangedRows is var (first, end) && first < end)
            Replace(0, first, texture.Width, end - first, texture.Pixels.AsSpan(first * texture.Width * BytesPerPixel));
        SendPatches(texture);
        if (texture.HasMipmaps)
            Gl.GenerateMipmap(TextureTarget.Texture2D);
        texture.ChangedRows = default;
        copy.Version = texture.Version;
    }

    private static void SendPatches(Texture texture)
    {
        foreach (var patch in texture.TakePatches() ?? [])
            Replace(patch.X, patch.Y, patch.Width, patch.Height, patch.Pixels);
    }

    private static void Replace(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        // What still shows the old ones is finished first.
        PictureMarks.HandOver();
        Gl.TexSubImage2D(
            TextureTarget.Texture2D,
            0,
            x,
            y,
            (uint)width,
            (uint)height,
            PixelFormat.Rgba,
            PixelType.UnsignedByte,
            in pixels[0]
        );
    }

    private Copy Make(Texture texture)
    {
        uint id = Load(texture);
        SendPatches(texture);
        if (texture is { HasMipmaps: true, HasPixels: true })
            mSmallerCopies.Add(MemoryMarshal.Cast<byte, uint>(texture.Pixels), texture.Width, texture.Height);
        else if (texture.HasMipmaps)
            Gl.GenerateMipmap(TextureTarget.Texture2D);
        texture.ChangedRows = default;
        bool isTheOnlyOne = texture.HandOver();
        if (isTheOnlyOne && !texture.IsRenderTarget)
            mBytesLetGo += texture.Width * texture.Height * BytesPerPixel;
        return new Copy(id, new(texture), isTheOnlyOne, SizeToShare(texture)) { Version = texture.Version };
    }

    private uint Load(Texture texture)
    {
        if (texture.Format != TextureFormat.Rgba32)
            throw new NotSupportedException($"A texture of the format {texture.Format} cannot be shown.");
        ReadOnlySpan<byte> pixels = texture.HasPixels ? texture.Pixels : [];
        if (Array.Find(mReserves, reserve => reserve.Id != 0 && reserve.Size == SizeToShare(texture)) is not { } ready)
            return Create(texture, pixels);
        uint id = ready.Id;
        ready.Id = 0;
        Choose(id, texture);
        if (pixels.Length > 0)
            Replace(0, 0, texture.Width, texture.Height, pixels);
        return id;
    }

    /// <summary>None where no other texture could take over its copy.</summary>
    private static (int Width, int Height)? SizeToShare(Texture texture) =>
        texture is { HasMipmaps: false, IsRenderTarget: false } ? (texture.Width, texture.Height) : null;

    private static uint Create(Texture texture, ReadOnlySpan<byte> pixels)
    {
        uint id = Gl.GenTexture();
        Choose(id, texture);
        Fill(texture.Width, texture.Height, pixels);
        return id;
    }

    private static void Choose(uint id, Texture texture)
    {
        Gl.BindTexture(TextureTarget.Texture2D, id);
        var filter = texture.IsSmooth ? GLEnum.Linear : GLEnum.Nearest;
        var wrap = texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge;
        // The card sets aside room for the smaller copies at once only if it knows of them before the pixels come.
        Set(TextureParameterName.TextureMinFilter, texture.HasMipmaps ? GLEnum.LinearMipmapNearest : filter);
        Set(TextureParameterName.TextureMagFilter, filter);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);

        static void Set(TextureParameterName name, GLEnum value) => Gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }

    private sealed class Copy(uint id, WeakReference<Texture> texture, bool isTheOnlyOne, (int, int)? sizeToShare)
    {
        public readonly uint Id = id;
        public readonly WeakReference<Texture> Texture = texture;
        public readonly bool IsTheOnlyOne = isTheOnlyOne;
        public readonly (int Width, int Height)? SizeToShare = sizeToShare;
        public int Version;
        public int LastFrame;
    }

    /// <summary>A texture that is there before anybody needs it. Without an id it is still to be made.</summary>
    private sealed class Reserve(int width, int height)
    {
        public readonly (int Width, int Height) Size = (width, height);
        public uint Id;
    }
}
