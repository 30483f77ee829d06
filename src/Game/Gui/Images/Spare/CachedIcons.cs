/*
 * Both overloads wrap a cache lookup as a load request and pass it to one private method. That
 * method hides the widget, starts the load and, when the picture arrives, shows the widget before
 * running the caller's callback.
 */
using Vantrel.Assets;

namespace Vantrel.Gui;

/// <summary>Shows icons out of a scene's caches. The widget is hidden until its icon is there.</summary>
public static class CachedIcons
{
    public static void UpdateSprite(
        this AvatarSmallIconCacheService icons,
        SpriteWidget widget,
        int iconId,
        int qualityValue,
        Action? onLoadedCallback = null
    ) => Update(widget, done => icons.Get(iconId, qualityValue, done), onLoadedCallback);

    public static void UpdateSprite(
        this GenericItemIconCacheService icons,
        SpriteWidget widget,
        int genericItemType,
        int iconId,
        Action? onLoadedCallback = null
    ) => Update(widget, done => icons.Get(genericItemType, iconId, done), onLoadedCallback);

    private static void Update(SpriteWidget widget, PictureLoad load, Action? onLoaded)
    {
        // This has to precede ShowPicture: if the load answers at once, the callback has already
        // shown the widget, and hiding it afterwards would leave it hidden.
        widget.IsVisible = false;
        widget.ShowPicture(
            load,
            () =>
            {
                widget.IsVisible = true;
                onLoaded?.Invoke();
            }
        );
    }
}
