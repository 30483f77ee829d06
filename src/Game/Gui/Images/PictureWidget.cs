using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>Shows a part of a texture, its middle on the widget's own place.</summary>
public abstract class PictureWidget() : FrameImage(new CustomMovieClip(true))
{
    private Bitmap? mBitmap;

    /// <summary>Whether the widget gives the picture back when it ends.</summary>
    protected bool mIsAutoRelease { get; set; }

    public void DestroyBitmap()
    {
        if (mBitmap == null) return;
        mBitmap.Destroy();
        mMovieClip!.RemoveChild(mBitmap);
        mBitmap = null;
    }

    /// <param name="part">In pixels of the texture from its bottom left.</param>
    protected void Show(Texture texture, Area part)
    {
        DestroyBitmap();
        var source = part with { Y = texture.Height - part.Bottom };
        mBitmap = new Bitmap(texture, source, part.Width, part.Height) { Position = new Vector2(-part.Width / 2, -part.Height / 2) };
        mMovieClip!.AddChild(mBitmap);
    }
}
