using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>Its painters are done with small things at once, and with larger ones after ten frames.</summary>
internal sealed class SlowAtlas() : Atlas(usualPages: 2)
{
    public const int Frames = 10;
    private const int Small = 200;

    private int mLeft;

    public override bool Finish(bool waits)
    {
        if (!waits && mLeft-- > 0)
            return false;
        mLeft = 0;
        return base.Finish(waits: true);
    }

    protected override void Order(PaintJob job)
    {
        if (mLeft <= 0 && job.Width > Small)
            mLeft = Frames;
        base.Order(job);
    }
}
