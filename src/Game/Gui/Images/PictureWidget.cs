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
        if (mBitmap == null)
            return;
        mBitmap.Destroy();
        Clip.RemoveChild(mBitmap);
        mBitmap = null;
    }

    /// <summary>Another picture is coming. Until then, the last one stays with all that it belongs to.</summary>
    protected void AwaitNext(float size)
    {
        if (mBitmap == null)
            Add(new Bitmap(null, default, size, size));
        mBitmap!.IsOutdated = true;
    }

    /// <param name="part">In pixels of the texture from its bottom left.</param>
    protected void Show(Texture texture, Area part, float scale = 1)
    {
        DestroyBitmap();
        var source = part with { Y = texture.Height - part.Bottom };
        // The outer half of an edge pixel is blended with what lies beside it in the texture.
        if (part.Width < texture.Width)
            source = source with { X = source.X + 0.5f, Width = source.Width - 1 };
        if (part.Height < texture.Height)
            source = source with { Y = source.Y + 0.5f, Height = source.Height - 1 };
        var size = new Vector2(part.Width, part.Height) * scale;
        Add(new Bitmap(texture, source, size.X, size.Y));
    }

    private void Add(Bitmap bitmap)
    {
        mBitmap = bitmap;
        bitmap.Position = -new Vector2(bitmap.SrcWidth, bitmap.SrcHeight) / 2;
        Clip.AddChild(bitmap);
    }
}
