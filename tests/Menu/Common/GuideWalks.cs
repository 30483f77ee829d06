/*
 * Walks a running game through its guide overlays and feature guide pages. Each test starts its
 * own Player, taps by widget name, by text or at a point, and then checks what can be seen, which
 * callbacks ran or which server calls were recorded. Two tests work on GuidesPage in the gallery;
 * the other two start normally and drive the static methods of OpenContentsController.
 */
using Menu;
using Vantrel.DevTools;

namespace Vantrel.Tests.Menu;

public class GuideWalks
{
    private static readonly Vector2 sVeil = new(320, 560);

    [Fact]
    public void ALayerAndTheHighlightLeaveOneThingToTap()
    {
        using var player = Player.InGallery<GuidesPage>();
        player.Picture("page");
        player.Tap("mcLayerBtn");
        player.CannotTap("mcHighlightBtn");
        player.Picture("layer");
        player.Tap("mcTouchEvent");
        player.Sees("案内どおりにタップしました");
        player.Tap("mcHighlightBtn");
        player.CannotTap("mcLayerBtn");
        player.Picture("highlight");
        player.Tap(new Vector2(320, 940));
        player.Sees("ハイライトをタップしました");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheOverlaysLeadThroughTheClubsAndLeaveTheBackKeyAsItWas(bool isByBackKey)
    {
        using var player = Player.InGallery<GuidesPage>();
        int backs = 0;
        player.Finds<GuidesPage>().TakeBackKey(() => backs++);
        // Checks one overlay and leaves it: by Escape when isByBackKey is true, whatever spot
        // says, else by a tap on spot, or on 閉じる when no spot is given.
        void Pass(string sight, Vector2? spot = null)
        {
            player.Sees(sight);
            player.Picture(sight);
            if (isByBackKey)
                player.Escape();
            else if (spot is { } point)
                player.Tap(point);
            else
                player.Tap("閉じる");
        }

        player.Tap("mcOpenBtn");
        Pass("アストロに出よう");
        Pass("クラブ解放！", sVeil);
        player.Tap(sVeil);
        Pass("このボタンから", new Vector2(550, 50));
        player.Sees("希望する時間");
        player.Tap("決定");
        Pass("クラブに入ろう");
        player.Sees("クラブの案内が終わりました");

        player.Tap("mcJoinBtn");
        Pass("クラブへようこそ！", sVeil);
        Pass("アストロ参戦！", sVeil);
        // Each Escape so far had to end at an overlay. Only with none left may the next one reach
        // the callback taken at the start.
        Assert.Equal(0, backs);
        player.Escape();
        Assert.Equal(1, backs);
    }

    [Fact]
    public void EveryFeatureShowsItsOwnPageOnce()
    {
        using var player = Player.Start();
        var titles = new HashSet<string>();
        int entered = 0;
        foreach (var feature in Enum.GetValues<OpenContentsType>())
        {
            OpenContentsController.ShowNaviOnce(feature, () => entered++);
            player.Sees("mcHeading");
            player.Picture($"{feature}");
            // Add returns false for a heading already met, so two features with one page fail
            // here. It also makes titles.Count the number of features done.
            Assert.True(titles.Add(player.Reads("mcHeading/txtMain")));
            player.ScrollTo("案内係からひとこと");
            player.Tap("閉じる");
            player.SeesNo("案内係からひとこと");
            // The second request must run its callback without a page to close, so entered grows
            // by two per feature: 6 after the third.
            OpenContentsController.ShowNaviOnce(feature, () => entered++);
            Assert.Equal(2 * titles.Count, entered);
        }
        Assert.Single(player.Calls, call => call.EndsWith("showNaviMall"));
    }

    [Fact]
    public void TheEndOfTheGuildTutorialIsReportedOnceAndAnnouncedOnce()
    {
        using var player = Player.Start();
        player.WaitsUntil(() => OpenContentsController.IsGvgTutorialFinished);
        OpenContentsController.ShowGvgTutorialWebView(null);
        player.Sees("アストロとは");
        player.Escape();
        // Progress is put back to 0 so that there is an end to report; two requests in a row must
        // still make one clearGvgTutorial call.
        OpenContentsController.SharedData.GvgTutorialProgress = 0;
        OpenContentsController.RequestEndGvgTutorial();
        OpenContentsController.RequestEndGvgTutorial();
        player.WaitsUntil(() => OpenContentsController.SharedData.ShowMessageGvgEdit == 1);
        OpenContentsController.CheckAstroContentOpenMessage();
        player.Sees("が解放されました。");
        player.Escape();
        OpenContentsController.CheckAstroContentOpenMessage();
        player.SeesNo("が解放されました。");
        Assert.Single(player.Calls, call => call.EndsWith("clearGvgTutorial"));
        Assert.Single(player.Calls, call => call.EndsWith("showMessageGvgEdit"));
    }
}
