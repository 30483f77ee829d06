using GameEngine.SharedData;
using Vantrel.Records;
using Vantrel.Rooms;
using Vantrel.Social;
using Vantrel.Title;
using static Vantrel.Records.DestinationType;

namespace Menu;

/// <summary>Takes the player where a banner or a mission points.</summary>
public static class Destination
{
    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    private static HeaderGlobalMenuPopup GlobalMenu => Bars.Footer.globalMenu;

    /// <summary>A number that names no destination leads nowhere. Without a banner, events and notices are number 0.</summary>
    public static void To(DestinationType destination, BannerItem? banner = null)
    {
        int eventId = banner?.EventId ?? 0;
        switch (destination)
        {
            case DestinationType.MenuQuest or PinoQuest:
                CommonUtility.GoTo("MenuQuest");
                break;
            case DailyQuest:
                ToWeeklyQuests();
                break;
            case DestinationType.MenuGacha:
                CommonUtility.GoTo("MenuGacha");
                break;
            case MenuGacha_HistoryPopup:
                ToGachaHistory();
                break;
            case MenuEnhance:
                ToBehindGuide(OpenContentsType.EnhanceDoll, "MenuNewEnhance");
                break;
            case MenuFilm:
                ToBehindGuide(OpenContentsType.EnhanceFilm, "MenuFilm");
                break;
            case DestinationType.MenuArchive:
                CommonUtility.GoTo("MenuArchive");
                break;
            case MenuGvg:
                ForClubMembers(() => CommonUtility.GoTo("MenuArena"));
                break;
            case DestinationType.MenuClub:
                ForClubMembers(() => ToRoom(FreeRunInformationData.ConnectionType.Club));
                break;
            case MenuPark:
                ToRoom(FreeRunInformationData.ConnectionType.Lobby);
                break;
            case ReleaseEvent_Top:
                ToEvent(eventId);
                break;

            case MenuEdit_Quest:
                MenuEdit.Open(EditType.Quest);
                break;
            case MenuEdit_Gvg:
                MenuEdit.Open(EditType.Gvg);
                break;
            case MenuEdit_Support:
                MenuEdit.Open(EditType.Support);
                break;

            case Header_FriendPopup:
                GlobalMenu.friendPopup.OpenPopup(FriendPopupTabType.Message);
                break;
            case Header_FriendPopup_Search:
                GlobalMenu.friendPopup.OpenPopup(FriendPopupTabType.Search);
                break;
            case Header_FriendPopup_Fllow:
                GlobalMenu.friendPopup.OpenPopup(FriendPopupTabType.Follow);
                break;
            case ProfilePopup:
                GlobalMenu.commonProfilePopup.popupProfile.Request();
                break;
            case Header_EtcPopup:
                GlobalMenu.menuPopup.OpenPopup();
                break;
            case Header_EtcPopup_AccountChangePopup:
                GlobalMenu.menuPopup.AccountChangePopup.OpenPopup();
                break;

            case MenuMall_Top:
                ToMall(MallType.top, MallActionType.mallTop);
                break;
            case MenuMall_ExchangeTop:
                ToMall(MallType.exchange, MallActionType.exchangeTop);
                break;
            case exchangeAstroPopup:
                ToMall(MallType.exchange, MallActionType.exchangeAstroPopup);
                break;
            case MenuMall_ExchangeArchivePopup:
                ToMall(MallType.exchange, MallActionType.exchangeArchivePopup);
                break;
            case MenuMall_ShopTop:
                ToMall(MallType.shop, MallActionType.shopTop);
                break;
            case MenuMall_ShopPurchasePopup:
                ToMall(MallType.shop, MallActionType.shopPurchasePopup);
                break;
            case MenuMall_ShopItemPopup:
                ToMall(MallType.shop, MallActionType.shopItemPopup);
                break;
            case MenuMall_SalonTop:
                ToMall(MallType.salon, MallActionType.salonTop);
                break;
            case MenuMall_SalonTopsProductionPopup:
                ToMall(MallType.salon, MallActionType.salonTopsProductionPopup);
                break;
            case MenuMall_SalonBottomsProductionPopup:
                ToMall(MallType.salon, MallActionType.salonBottomsProductionPopup);
                break;

            case Kiveth_Offer:
                ServiceLocator.Get<KivethOfferService>()?.onClickOffer();
                break;
            case Webview_Help:
                ShowHelp();
                break;
            case Notice:
                ShowNotice("noticeId", eventId);
                break;
            case Notice_Gacha:
                ShowNotice("gachaId", eventId);
                break;
            case Notice_Event:
                ShowEventNotice(eventId);
                break;
            case Notice_Error:
                ShowNotice("errorId", eventId);
                break;
        }
    }

    /// <summary>Keeps which event is open, so that its quests find back to it even after a restart.</summary>
    public static void SetEventCommonData(int eventId, string sceneName) =>
        SavedJson.Save(SharedDataKey.SaveData.EventCommonData, new EventCommonData { eventId = eventId, sceneName = sceneName });

    public static EventCommonData GetEventCommonData() => SavedJson.Load<EventCommonData>(SharedDataKey.SaveData.EventCommonData);

    public static void ShowHelp() => WebViewClosePopupWidget.ShowWebViewClosePopup("/html/help/helpTop.html", null);

    public static void ShowEventNotice(int eventId) => ShowNotice("eventId", eventId);

    private static void ShowNotice(string parameter, int id) =>
        WebViewClosePopupWidget.ShowWebViewClosePopup(
            "/html/notice/noticeTop.html" + (id == 0 ? "" : $"?{parameter}={id:D4}"),
            null
        );

    private static void ToBehindGuide(OpenContentsType guide, string scene) =>
        OpenContentsController.ShowNaviOnce(guide, () => CommonUtility.GoTo(scene));

    private static void ForClubMembers(Action go)
    {
        if (Bars.Header.OpenJoinClubPopup())
            go();
    }

    private static void ToRoom(FreeRunInformationData.ConnectionType room) => FreeRunUtility.RequestGetLoginInfo(room);

    private static void ToWeeklyQuests()
    {
        var quests = new QuestSceneDataService();
        quests.Clear();
        quests.sceneData.questType = QuestType.WEEKLY;
        quests.SaveAll();
        CommonUtility.GoTo("MenuQuest");
    }

    private static void ToGachaHistory()
    {
        Stores.SaveData.Set(SharedDataKey.ViewGachaHistory, 1);
        CommonUtility.GoTo("MenuGacha");
    }

    private static void ToEvent(int eventId)
    {
        SetEventCommonData(eventId, EventRelease.SceneName);
        CommonUtility.GoTo(EventRelease.SceneName);
    }

    private static void ToMall(MallType area, MallActionType action)
    {
        var mall = new MallSceneDataService();
        mall.RegistParam(area, action);
        mall.Save();
        CommonUtility.GoTo("MenuMall");
    }
}

/// <summary>The event that the player has opened, and the scene that shows it.</summary>
public class EventCommonData
{
    public int eventId;
    public string sceneName = "";
}
