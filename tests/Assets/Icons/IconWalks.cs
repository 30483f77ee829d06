/*
 * Opens the gallery page with icons, pages on twice and checks that the slots fill and that
 * earlier pictures are released.
 */
using GameEngine.Resource;
using Vantrel.DevTools;
using Vantrel.Gui;

namespace Vantrel.Tests.Icons;

public class IconWalks
{
    [Fact]
    public void EverySlotFillsAndLetsGoOfWhatItShowedBefore()
    {
        using var player = Player.InGallery<WidgetsPage>();
        player.Provokes($"({IconsPage.UnknownLevel})");
        App.Scenes.Find(nameof(WidgetGallery))!.Get<WidgetGallery>()!.Open(typeof(IconsPage));
        var page = player.Finds<IconsPage>();
        // Picks the slots by their shape: a frame whose only child is a sprite. The count of 62
        // below makes sure that this filter does not quietly miss some, which would weaken the
        // waiting.
        List<SpriteWidget> slots =
        [
            .. Enumerable
                .Range(0, page.GetChildCount())
                .Select(page.GetChildAtIndex)
                .OfType<FrameImage>()
                .Where(slot => slot.GetChildCount() == 1)
                .Select(slot => slot.GetChildAtIndex(0))
                .OfType<SpriteWidget>(),
        ];
        Assert.Equal(62, slots.Count);
        WaitForAll();
        player.Picture("icons");
        // Kept before paging, because afterwards the slot no longer leads to this picture and its
        // disposal could not be checked.
        var badged = slots[1].TargetSprite!;

        player.Tap("mcIcons/mcNextBtn");
        player.Tap("mcIcons/mcNextBtn");
        WaitForAll();
        player.Picture("other icons");
        Assert.True(badged.Texture.IsDisposed);
        Assert.Null(ResourceManager.Instance.GetReferenceItem<Sprite>("Character/Image/Com_1001_Image_f", false));

        void WaitForAll() => player.WaitsUntil(() => slots.TrueForAll(slot => slot.TargetSprite != null));
    }
}
