namespace Vantrel.Gui;

/// <summary>Shows a sprite in the interface, as an icon or a portrait.</summary>
public class SpriteWidget : PictureWidget
{
    public SpriteWidget() { }

    /// <param name="isAutoRelease">The widget gives the sprite back to the resource manager when it ends.</param>
    public SpriteWidget(Sprite? sprite, bool isAutoRelease)
    {
        if (sprite == null) return;
        Setup(sprite);
        mIsAutoRelease = isAutoRelease;
    }

    public Sprite? TargetSprite { get; set; }

    public void Setup(Sprite? sprite)
    {
        if (sprite == null) return;
        Show(sprite.Texture, sprite.Rect);
        TargetSprite = sprite;
    }

    /// <summary>Shows another sprite, and gives back the last one if that is the widget's business.</summary>
    public void SetSprite(Sprite? sprite, bool isAutoRelease)
    {
        DestroyBitmap();
        if (mIsAutoRelease) DestroySprite();
        Setup(sprite);
        mIsAutoRelease = isAutoRelease;
    }

    public void DestroySprite()
    {
        ResourceManager.Instance.UnloadSimpleObject(TargetSprite);
        TargetSprite = null;
    }

    protected override void OnDestroy()
    {
        DestroyBitmap();
        if (mIsAutoRelease) DestroySprite();
    }
}
