namespace Vantrel.Gui;

/// <summary>Shows a texture in the interface, or a part of it.</summary>
public class TextureWidget : PictureWidget
{
    public TextureWidget() { }

    /// <param name="isAutoRelease">The widget gives the texture back to the resource manager when it ends.</param>
    public TextureWidget(Texture? texture, bool isAutoRelease)
    {
        if (texture == null)
            return;
        Setup(texture, default);
        mIsAutoRelease = isAutoRelease;
    }

    public Texture? TargetTexture { get; set; }

    /// <summary>An empty part stands for the whole texture.</summary>
    public void Setup(Texture? texture, Area part)
    {
        if (texture == null)
            return;
        Show(texture, part.IsEmpty ? new Area(0, 0, texture.Width, texture.Height) : part);
        TargetTexture = texture;
    }

    /// <summary>Shows another texture. The last one stays with its owner.</summary>
    public void SetTexture(Texture? texture, Area part, bool isAutoRelease)
    {
        DestroyBitmap();
        Setup(texture, part);
        mIsAutoRelease = isAutoRelease;
    }

    public void DestroyTexture()
    {
        ResourceManager.Instance.UnloadSimpleObject(TargetTexture);
        TargetTexture = null;
    }

    protected override void OnDestroy()
    {
        DestroyBitmap();
        if (mIsAutoRelease)
            DestroyTexture();
    }
}
