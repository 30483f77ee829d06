using System.Collections;
using Vantrel.Assets;

namespace Vantrel.Gui;

/// <summary>Shows a sprite in the interface, as an icon or a portrait. <see cref="PictureSlots"/> loads one into it.</summary>
public class SpriteWidget : PictureWidget
{
    /// <summary>Grows with everything that makes an answer on its way stale.</summary>
    private int mRequest;
    private Loaded? mLoaded;

    public SpriteWidget() { }

    /// <param name="isAutoRelease">The widget gives the sprite back to the resource manager when it ends.</param>
    public SpriteWidget(Sprite? sprite, bool isAutoRelease)
    {
        if (sprite == null)
            return;
        Setup(sprite);
        mIsAutoRelease = isAutoRelease;
    }

    public Sprite? TargetSprite { get; set; }

    /// <summary>How large the picture is by itself; zero without one.</summary>
    public Vector2 PictureSize => TargetSprite is { Rect: var part } ? new(part.Width, part.Height) : Vector2.Zero;

    public void Setup(Sprite? sprite)
    {
        if (sprite == null)
            return;
        Show(sprite.Texture, sprite.Rect);
        TargetSprite = sprite;
    }

    /// <summary>Shows another sprite, and gives back the last one if that is the widget's business.</summary>
    public void SetSprite(Sprite? sprite, bool isAutoRelease)
    {
        Empty()?.Release();
        Setup(sprite);
        mIsAutoRelease = isAutoRelease;
    }

    public void DestroySprite()
    {
        if (mLoaded is { } loaded)
        {
            Empty();
            loaded.Release();
        }
        else
            ResourceManager.Instance.UnloadSimpleObject(TargetSprite);
        TargetSprite = null;
    }

    /// <param name="key">Equal for requests that bring the same picture; none where that is not known.</param>
    internal void Load(PictureLoad load, Action? onShown, float size, object? key)
    {
        if (mLoaded is { Key: not null, Sprite.Texture.IsDisposed: false } same && same.Key.Equals(key))
        {
            Show(same, size, onShown);
            return;
        }
        var last = Empty(isFollowed: true);
        AwaitNext(size);
        TargetSprite = null;
        mIsAutoRelease = false;
        int request = mRequest;
        int category = ResourceManager.Instance.GetResourceCategory();
        load(sprite =>
        {
            var loaded = new Loaded(sprite, category, key);
            if (request == mRequest)
                Show(loaded, size, onShown);
            else
                loaded.Release();
            if (last != null)
                ResourceManager.Instance.RunAsyncTask(ReleaseUnseen(last));
        });
    }

    protected override void OnDestroy() => Empty()?.Release();

    /// <summary>A list shows its old pictures until all new ones are there, and may ask for one of them again meanwhile.</summary>
    private static IEnumerator ReleaseUnseen(Loaded last)
    {
        int frames = 0;
        do yield return null;
        while (!App.Screen.IsWhole && ++frames < Screen.LongestWait);
        last.Release();
    }

    private void Show(Loaded loaded, float size, Action? onShown)
    {
        mLoaded = loaded;
        TargetSprite = loaded.Sprite;
        if (loaded.Sprite is { } sprite)
            Show(sprite.Texture, sprite.Rect, size > 0 ? size / Math.Max(sprite.Rect.Width, sprite.Rect.Height) : 1);
        else
            DestroyBitmap();
        onShown?.Invoke();
    }

    /// <summary>Shows nothing and waits for nothing any more; returns what is left to be released.</summary>
    /// <param name="isFollowed">Another picture is coming.</param>
    private Loaded? Empty(bool isFollowed = false)
    {
        mRequest++;
        if (!isFollowed)
            DestroyBitmap();
        var held =
            mLoaded ?? (mIsAutoRelease ? new Loaded(TargetSprite, ResourceManager.Instance.GetResourceCategory(), null) : null);
        if (held != null)
        {
            mLoaded = null;
            TargetSprite = null;
        }
        return held;
    }

    /// <summary>One use of a sprite, counted for the category that asked for it.</summary>
    private sealed record Loaded(Sprite? Sprite, int Category, object? Key)
    {
        public void Release()
        {
            using (ResourceManager.Instance.InCategory(Category))
                ResourceManager.Instance.UnloadSimpleObject(Sprite);
        }
    }
}
