/*
 * Walks through the widget gallery as a player would, by the names of controls and the texts on
 * screen. Each test starts on WidgetsPage and moves on with mcNextBtn. One visits all pages, one
 * lets a Tapper tap about on chosen pages, and one works the controls of the first page step by
 * step.
 */
using GameEngine.Resource;
using Vantrel.DevTools;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

/// <summary>With the game's own artwork, so that a changed symbol that no longer fits its widget is found.</summary>
public class GalleryWalks
{
    [Fact]
    public void ThroughEveryPage()
    {
        using var player = Player.InGallery<WidgetsPage>();
        Assert.True(AssetBundleManager.Instance.IsInitialized);
        ExpectFallbacks(player);
        var seen = new HashSet<Type>();
        // As many taps as there are pages, so the walk ends where it began. The count of distinct
        // types matches only if no page comes twice.
        foreach (var _ in WidgetGallery.Pages)
        {
            player.Tap("mcBar/mcNextBtn");
            var page = player.Finds<GalleryPage>().GetType();
            player.Picture(page.Name);
            seen.Add(page);
        }
        Assert.Equal(WidgetGallery.Pages.Count, seen.Count);
        // A page that is left must go from the HUD; only one child may remain.
        Assert.Equal(1, ServiceLocator.Require<GuiManager>().Root_Hud.GetChildCount());
    }

    [Theory]
    [InlineData(typeof(ListsPage))]
    [InlineData(typeof(TextPage))]
    [InlineData(typeof(GuidesPage))]
    [InlineData(typeof(PopupsPage))]
    public void TheTapperFindsNothingFrom(Type page)
    {
        using var player = Player.InGallery<WidgetsPage>();
        ExpectFallbacks(player);
        // The loop has no limit of its own, so the given type has to be a page that mcNextBtn
        // reaches.
        while (player.Finds<GalleryPage>().GetType() != page)
            player.Tap("mcBar/mcNextBtn");
        // The fixed seed is there to make a failing run repeatable.
        new Tapper(player, seed: 1).Play(taps: 150);
    }

    [Fact]
    public void EveryWidgetAnswersTheFinger()
    {
        using var player = Player.InGallery<WidgetsPage>();
        player.Tap("mcPressBtn");
        player.Sees("ボタンが押されました");
        player.Hold("mcPressBtn");
        player.Sees("ボタンが長押しされました");
        // The toggle locks mcPressBtn, and the second tap frees it again for the steps that
        // follow.
        player.Tap("mcToggle");
        player.CannotTap("mcPressBtn");
        player.Tap("mcToggle");

        player.Tap("mcMinusBtn");
        Assert.Equal(2850, player.Finds<ProgressBar>("mcLife").CurrentValue);
        player.Tap("mcTouch");
        player.Sees("タッチが終わりました");
        player.Flick("mcTouch", Way.Left);
        player.Sees("フリック ←");

        player.Tap("mcPopupBtn");
        // The open popup covers the page until Escape closes it.
        player.CannotTap("mcPressBtn");
        player.Picture("popup");
        player.Escape();
        player.Sees("戻るキーで閉じました");
        player.SeesNo<GalleryPopup>();

        // Refused first: the star returns home, so the next drag can pick it up there.
        player.Drag("mcStar", onto: "mcRow0");
        player.Sees("星は元の場所へ帰りました");
        player.Drag("mcStar", onto: "mcPlace");
        player.Sees("星が輝いています");
    }

    /// <summary>Two pages show on purpose what stands in for a missing figure or badge.</summary>
    private static void ExpectFallbacks(Player player)
    {
        player.Provokes($"({FiguresPage.UnknownId})");
        player.Provokes($"({IconsPage.UnknownLevel})");
    }
}
