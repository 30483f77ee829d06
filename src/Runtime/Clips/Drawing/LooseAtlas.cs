namespace Vantrel.Runtime.Clips;

/// <summary>
/// An atlas for pictures that the processor puts together: each region is painted by the thread that first needs it.
/// </summary>
internal sealed class LooseAtlas() : Atlas(usualPages: 2)
{
    private readonly Dictionary<Texture, Lazy<byte[]>> mPixels = [];

    /// <summary>Any thread may take them, also once the atlas has been cleared.</summary>
    public Lazy<byte[]> PixelsOf(Texture texture) => mPixels.GetValueOrDefault(texture) ?? new(texture.Pixels);

    public override void Clear()
    {
        base.Clear();
        mPixels.Clear();
    }

    protected override void Order(PaintJob job) => mPixels[job.Region.Texture] = new(() => job.Run().Pixels);

    protected override bool NeedsOwnPage(int width, int height) => true;
}
