namespace Vantrel.Runtime;

/// <summary>
/// A picture that can be drawn. Its rows run from the bottom up. The device keeps a copy that follows
/// each <see cref="Apply"/>; a render texture is filled by the device instead and has no bytes here.
/// </summary>
public sealed class Texture : IDisposable
{
    /// <summary>
    /// The last pixels that only the device still needs. Of many pictures in a row, as of a room's avatars, each can take
    /// over those of the one before, while fresh memory would cost more than the painting.
    /// </summary>
    private static WeakReference<byte[]>? sLetGo;

    private readonly int mSize;
    private byte[]? mPixels;
    private Task? mPainting;
    private Action<byte[]>? mPaint;
    private List<TexturePatch>? mPatches;

    public Texture(int width, int height, TextureFormat format = TextureFormat.Rgba32, bool isRenderTarget = false)
    {
        Width = width;
        Height = height;
        Format = format;
        IsRenderTarget = isRenderTarget;
        IsBlank = !isRenderTarget;
        var block = TextureBlock.Of(format);
        mSize = isRenderTarget ? 0 : block.Covering(width) * block.Covering(height) * block.Bytes;
    }

    public int Width { get; }
    public int Height { get; }
    public TextureFormat Format { get; }
    public bool IsRenderTarget { get; }

    /// <summary>Whoever asks for them waits until they are painted.</summary>
    public byte[] Pixels
    {
        get
        {
            if (mPainting is { } painting)
                Finish(painting);
            return Bytes;
        }
    }

    /// <summary>
    /// Asking for the pixels now would hold up a frame that somebody waits for. Never where the time is stepped.
    /// </summary>
    public bool IsBeingPainted =>
        mPainting is { IsCompleted: false, Status: not TaskStatus.Created }
        && GameRuntime.Current.Platform.Time == TimeProvider.System;

    /// <summary>Its pixels were dropped, and nobody has asked for them since.</summary>
    internal bool IsDropped => mPainting is { Status: TaskStatus.Created };

    /// <summary>Smooth between pixels, or keep them sharp squares.</summary>
    public bool IsSmooth { get; init; } = true;

    /// <summary>
    /// Whether a camera that draws into this render texture smooths edges, which costs the more the larger it is.
    /// </summary>
    public bool SmoothsEdges { get; init; } = true;

    public bool HasMipmaps { get; init; }

    /// <summary>Repeat the picture beyond its edges instead of holding the edge.</summary>
    public bool Repeats { get; init; }

    /// <summary>Whether the colours are multiplied by their opacity already.</summary>
    public bool IsPremultiplied { get; init; }

    /// <summary>Nobody will ask for the pixels once they were shown, so the device alone keeps them from then on.</summary>
    public bool IsOnlyShown { get; set; }

    /// <summary>Nobody has asked for its pixels yet, so there is nothing to see.</summary>
    internal bool IsBlank { get; private set; }

    /// <summary>Grows with every change of the pixels, so that the device knows when its copy is old.</summary>
    public int Version { get; private set; }

    /// <summary>The rows that changed since the device last took them over.</summary>
    internal (int First, int End) ChangedRows { get; set; }

    public bool IsDisposed { get; private set; }

    private byte[] Bytes
    {
        get
        {
            IsBlank = false;
            return mPixels ?? Interlocked.CompareExchange(ref mPixels, Blank(mSize), null) ?? mPixels;
        }
    }

    /// <summary>A render texture that is made anew when it does not have this size.</summary>
    internal static Texture Sized(ref Texture? kept, int width, int height)
    {
        if (kept != null && (kept.Width, kept.Height) == (width, height))
            return kept;
        kept?.Dispose();
        kept = new Texture(width, height, isRenderTarget: true);
        return kept;
    }

    /// <summary>
    /// Paints the first pixels on another thread, while the game goes on. Without a window only once they are asked for.
    /// </summary>
    /// <param name="canRepeat">The painting may run again, so the pixels need not be kept beside the device's copy.</param>
    internal void PaintAside(Action<byte[]> paint, bool canRepeat = false)
    {
        IsBlank = false;
        mPaint = canRepeat ? paint : null;
        mPainting = new Task(() => paint(Bytes));
        if (!GameRuntime.IsRunning || App.Graphics.IsVisible)
            mPainting.Start(Aside.Scheduler);
    }

    /// <summary>Whether there are pixels to begin the device's copy with, apart from patches.</summary>
    internal bool HasPixels => mPixels != null || mPainting != null || !(IsOnlyShown || IsRenderTarget);

    /// <summary>The device has the pixels now; those that nobody needs or that can be painted again are not kept twice.</summary>
    /// <returns>Whether they were let go of.</returns>
    internal bool HandOver()
    {
        if (IsOnlyShown)
        {
            if (mPixels != null)
                sLetGo = new WeakReference<byte[]>(mPixels);
            mPixels = null;
        }
        else
            LetGo();
        return mPixels == null;
    }

    /// <summary>Drops pixels that can be painted again, until somebody asks for them.</summary>
    internal void LetGo()
    {
        if (mPaint is { } paint && Version == 0 && mPainting is not { IsCompleted: false })
        {
            mPixels = null;
            mPainting = new Task(() => paint(Bytes));
        }
    }

    /// <summary>Has pixels that were dropped painted aside, for somebody who is about to ask for them.</summary>
    public void PaintAhead()
    {
        if (IsDropped && App.Graphics.IsVisible)
            mPainting!.Start(Aside.Scheduler);
    }

    /// <summary>Has it painted before what nobody sees yet.</summary>
    public void Hurry()
    {
        if (mPainting is { Status: TaskStatus.WaitingToRun } painting)
            Aside.Hurry(painting);
    }

    /// <summary>Replaces a rectangle of the device's copy.</summary>
    internal void Add(TexturePatch patch)
    {
        IsBlank = false;
        (mPatches ??= []).Add(patch);
        Version++;
    }

    internal List<TexturePatch>? TakePatches() => Interlocked.Exchange(ref mPatches, null);

    /// <summary>Makes changed pixels visible.</summary>
    public void Apply() => Apply(0, Height);

    /// <summary>Makes changes in a range of rows visible.</summary>
    public void Apply(int firstRow, int rows)
    {
        var (first, end) = ChangedRows;
        ChangedRows = first == end ? (firstRow, firstRow + rows) : (Math.Min(first, firstRow), Math.Max(end, firstRow + rows));
        Version++;
    }

    /// <summary>
    /// Takes over a rectangle of a render texture, as much of it as lies within both. <see cref="Apply()"/> shows it.
    /// </summary>
    public void CopyFrom(Texture source, int x, int y, int width, int height, int toX = 0, int toY = 0)
    {
        if (Format != TextureFormat.Rgba32 || IsRenderTarget)
            throw new InvalidOperationException("Only plain colour textures can take over pixels.");
        width = Math.Min(width, Math.Min(source.Width - x, Width - toX));
        height = Math.Min(height, Math.Min(source.Height - y, Height - toY));
        if (width <= 0 || height <= 0 || x < 0 || y < 0 || toX < 0 || toY < 0)
            return;
        var pixels = new byte[width * height * 4];
        App.Graphics.Read(source, x, y, width, height, pixels);
        for (int row = 0; row < height; row++)
            pixels.AsSpan(row * width * 4, width * 4).CopyTo(Pixels.AsSpan(((toY + row) * Width + toX) * 4));
    }

    public void Dispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        if (GameRuntime.IsRunning)
            App.Graphics.Forget(this);
    }

    private static byte[] Blank(int size)
    {
        var letGo = sLetGo;
        if (letGo == null || !letGo.TryGetTarget(out var used) || used.Length != size)
            return new byte[size];
        if (Interlocked.CompareExchange(ref sLetGo, null, letGo) != letGo)
            return new byte[size];
        Array.Clear(used);
        return used;
    }

    private void Finish(Task painting)
    {
        mPainting = null;
        try
        {
            if (painting.Status == TaskStatus.Created)
                painting.RunSynchronously(TaskScheduler.Default);
            painting.GetAwaiter().GetResult();
        }
        catch (Exception error) when (App.Survives(error, "A picture could not be painted")) { }
    }
}

/// <summary>New pixels of four bytes each for a rectangle of a texture.</summary>
internal readonly record struct TexturePatch(int X, int Y, int Width, int Height, byte[] Pixels);
