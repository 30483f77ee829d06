/*
 * Follows the jumps that Destination makes to scenes and popups. The walks check that the bars are
 * right on arrival, that a scene's data is stored before it opens, and that notices are asked for
 * with the right query. Stored data outlasts a scene, so the order of jumps matters: some
 * assertions read what the jump before left behind.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.DevTools;
using Vantrel.Records;
using Vantrel.Tests.Rooms;
using static Vantrel.Records.DestinationType;

namespace Vantrel.Tests.Menu;

public class DestinationWalks
{
    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    /// <summary>
    /// Writes the record with its generator and reads it back from offset 0, since a BannerItem is
    /// a view of binary data.
    /// </summary>
    private static BannerItem Banner(int eventId)
    {
        var writer = new ByteBufferWriter();
        new BannerItemGenerator { EventId = eventId }.Generate(writer);
        return new BannerItem(writer.Buffer, 0);
    }

    [Fact]
    public void EveryDestinationLeadsSomewhereWithItsBars()
    {
        using var player = Player.Start("veteran");
        // MenuPark and MenuClub are left for the end of this walk, and ReleaseEvent_Top is tried
        // with a banner in the next one.
        foreach (
            var destination in Enum.GetValues<DestinationType>()
                .Except([Kiveth_Offer, ReleaseEvent_Top, DestinationType.MenuClub, MenuPark])
        )
        {
            Destination.To(destination);
            if (ServiceLocator.Require<LoadingManager>().NextScene is { } scene)
            {
                player.Reaches(scene);
                player.Sees("mcFooter");
                // The history lies over its scene and has to be closed before the next jump.
                if (destination == MenuGacha_HistoryPopup)
                    player.Tap("閉じる");
                if (Bars.Header.IsShown)
                    player.Sees("txtPlayerName", "セシリア");
                continue;
            }
            // No scene is being loaded, so this destination is a popup over the present one, and
            // it must block the home button until it is closed.
            player.CannotTap("mcHomeBtn");
            player.Tap("閉じる");
            player.SeesNo("閉じる");
        }
        // The last number is one past the highest defined. These jumps must do no harm, which
        // shows in the next jump still working.
        foreach (int nowhere in new[] { -1, 0, 7, 8, 35, Enum.GetValues<DestinationType>().Max(type => (int)type) + 1 })
            Destination.To((DestinationType)nowhere);
        Destination.To(MenuPark);
        player.Sees("フリー広場");
        player.HadClubWelcome();
        Destination.To(DestinationType.MenuClub);
        player.Reaches("MenuClub");
        player.Sees("txtPlayerName", "セシリア");
        player.Tap("mcHomeBtn");
    }

    [Fact]
    public void ADestinationHandsOnWhatItsSceneNeeds()
    {
        using var player = Player.InGallery<PopupsPage>();
        Assert.Equal(0, Destination.GetEventCommonData().eventId);
        player.Tap("MenuEnhance");
        player.Tap("mcPopupEtcWebView00/mcRedBtn");
        player.Reaches("MenuNewEnhance");

        Destination.To(MenuGvg);
        player.Sees("クラブ探し");
        player.Escape();

        Destination.To(MenuMall_SalonBottomsProductionPopup);
        // Read before the scene is reached, because the jump itself must have stored the data by
        // then.
        var mall = new MallSceneDataService().sceneData;
        Assert.Equal((2, 3002), ((int)mall.mallType, (int)mall.mallActionType));
        player.Reaches("MenuMall");

        Destination.To(ReleaseEvent_Top, Banner(4));
        player.SkipsStory();
        player.Reaches("EventRelease");
        Assert.Equal(
            """{"eventId":4,"sceneName":"EventRelease"}""",
            Stores.SaveData.Get(SharedDataKey.SaveData.EventCommonData, "")
        );

        Destination.To(DailyQuest);
        var quests = new QuestSceneDataService();
        player.Reaches("MenuQuest");
        // The scene name is the one the jump started from, left over from the release event above.
        Assert.Equal(
            ("EventRelease", QuestType.WEEKLY, -1, WeekType.NONE),
            (
                quests.sceneData.sceneName,
                quests.sceneData.questType,
                quests.sceneData.islandId,
                quests.questSceneParamWeek.WeekType
            )
        );

        player.Provokes("damaged");
        // A stored null must not come through: the service puts in MenuQuest, the scene the player
        // is in.
        Stores.SaveData.Set(SharedDataKey.SaveData.QuestSceneData, """{"sceneName":null}""");
        Assert.Equal("MenuQuest", new QuestSceneDataService().sceneData.sceneName);
    }

    [Fact]
    public void ANoticeIsAskedForByItsNumber()
    {
        using var player = Player.Start();
        var asked = new List<string>();
        // Every request is still served; the hook only notes the query of the notice page.
        player.Server.Fault = (context, serve) =>
        {
            if (context.Request.Path.Value!.EndsWith("noticeTop.html"))
                asked.Add(context.Request.QueryString.ToString());
            return serve(context);
        };
        // Id 0 gives no query at all. A gacha id is padded to four digits, so 7 becomes 0007,
        // while 12345 is passed whole.
        foreach (var (destination, id) in new[] { (Notice, 0), (Notice_Gacha, 7), (Notice_Event, 12345) })
        {
            Destination.To(destination, Banner(id));
            player.Sees("劇場、開幕！");
            player.Escape();
            player.SeesNo<WebViewClosePopupWidget>();
        }
        Assert.Equal(["", "?gachaId=0007", "?eventId=12345"], asked);
    }
}
