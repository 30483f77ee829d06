/*
 * Walks through the gallery's page of lists as a player would, by visible text and widget names,
 * and compares pictures and scroll positions on the way. Both tests open the page afresh through
 * Player and look into a list's ScrollArea where text alone proves too little.
 */
using Menu;
using Vantrel.Assets;
using Vantrel.DevTools;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public class ListWalks
{
    [Fact]
    public void ThroughListsOfEveryShape()
    {
        using var player = Player.InGallery<ListsPage>();
        player.Picture("long");
        player.ScrollTo("No.23", "mcList");
        player.Tap("詳細", beside: "No.23");
        player.Sees("No.23 の詳細");
        player.Flick("mcList", Way.Up);
        player.Picture("flicked");
        player.Sees("No.23 の詳細");
        var list = player.Finds<ListWidget<int>>("mcList").ScrollArea;
        // Kept from the long list after its flick. The grid, the short and the empty list follow
        // in the same widget, so the last check holds only if the position is stored for each tab.
        float left = list.ScrollPosition_ScrollDirection;

        player.Tap("グリッド");
        player.Wheel("mcList", -2);
        player.Picture("grid");
        player.Tap("短い");
        player.Sees("ごほうび その2");
        player.Picture("short");
        player.Tap("からっぽ");
        player.Sees("表示できるものがありません");
        player.Flick("mcAcross", Way.Left);
        player.Flick("mcPages", Way.Left);
        player.Sees("2ページ目");
        player.Picture("empty");
        player.Tap("1,000行");
        Assert.Equal(left, list.ScrollPosition_ScrollDirection);
    }

    [Fact]
    public void ARecycledRowShowsItsOwnIconHoweverLateTheOthersCome()
    {
        using var player = Player.InGallery<ListsPage>();
        player.Flick("mcAcross", Way.Left);
        player.Wheel("mcAcross", -12);
        var list = player.Finds<ListWidget<int>>("mcAcross").ScrollArea;
        var shown = list.ItemList.Where(item => item.ReferenceItemWidget != null).ToList();
        Assert.True((int)shown[0].Reference > 10);
        foreach (var item in shown)
        {
            // Declared inside the loop, so a sprite that comes late can't land in another item's
            // variable. Assert.Same needs Load to hand out the very sprite the row shows.
            Sprite? own = null;
            Icon.Film((int)item.Reference).Load(sprite => own = sprite);
            player.WaitsUntil(() => own != null);
            var picture = (SpriteWidget)item.ReferenceItemWidget!.Bind<FrameImage>("mcIcon").GetChildAtIndex(0)!;
            Assert.Same(own, picture.TargetSprite);
        }
    }
}
