namespace Vantrel.Runtime.Clips;

/// <summary>
/// An atlas for pictures that the processor puts together: each region is painted by the thread that first needs it.
/// </summary>
internal sealed class LooseAtlas : Atlas
{
    private readonly Dictionary<Texture, Lazy<byte[]>> mPixels = [];

    /// <summary>Nothing in a finished picture grows any more.</summary>
    public override float LeastDetail => 0.05f;

    /// <summary>Any thread may take them.</summary>
    public Lazy<byte[]> PixelsOf(Texture texture) => mPixels.GetValueOrDefault(texture) ?? new(texture.Pixels);

    protected override void Order(PaintJob job) => mPixels[job.Region.Texture] = new(() => job.Run().Pixels);

    protected override bool NeedsOwnPage(int width, int height) => true;
}
