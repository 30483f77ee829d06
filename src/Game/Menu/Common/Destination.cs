/*
 * Turns a destination, with the event number of a banner if there is one, into the step that takes
 * the player there. To asks WayTo for an action and runs it, and the action changes scene, opens a
 * popup or shows a web page. CommonUtility.GoTo carries only a scene name, so helpers such as
 * ToMall and ToEvent save what the scene should show before they call it. Destinations that need a
 * club hand their step to Bars.DemandClub.
 */
using GameEngine.SharedData;
using Vantrel.Records;
using Vantrel.Rooms;
using Vantrel.Social;
using static Vantrel.Records.DestinationType;

namespace Menu;

/// <summary>Takes the player where a banner or a mission points.</summary>
public static class Destination
{
    /// <summary>
    /// Looked up at each use, so this class keeps no reference to a service that may be replaced.
    /// </summary>
    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    /// <summary>
    /// Reached through the footer, even for the destinations whose names begin with Header.
    /// </summary>
    private static HeaderGlobalMenuPopup GlobalMenu => Bars.Footer.globalMenu;

    /// <summary>A number that names no destination leads nowhere. Without a banner, events and notices are number 0.</summary>
    public static void To(DestinationType destination, BannerItem? banner = null) =>
        WayTo(destination, banner?.EventId ?? 0)?.Invoke();

    /// <summary>Keeps which event is open, so that its quests find back to it even after a restart.</summary>
    public static void SetEventCommonData(int eventId, string sceneName) =>
        SavedJson.Save(SharedDataKey.SaveData.EventCommonData, new EventCommonData { eventId = eventId, sceneName = sceneName });

    public static EventCommonData GetEventCommonData() => SavedJson.Load<EventCommonData>(SharedDataKey.SaveData.EventCommonData);

    public static void ShowHelp() => WebViewClosePopupWidget.ShowWebViewClosePopup("/html/help/helpTop.html", null);

    public static void ShowEventNotice(int eventId) => ShowNotice("eventId", eventId);

    /// <summary>
    /// Returns an action and does not act itself, so null can stand for an unknown number. Only the
    /// event and notice entries use eventId. Members such as DestinationType.MenuQuest are written
    /// in full because the bare name would mean the class MenuQuest of this namespace, which is
    /// found before the static import.
    /// </summary>
    private static Action? WayTo(DestinationType destination, int eventId) =>
        destination switch
        {
            DestinationType.MenuQuest or PinoQuest => () => CommonUtility.GoTo(MenuQuest.SceneName),
            DailyQuest => ToWeeklyQuests,
            DestinationType.MenuGacha => () => CommonUtility.GoTo(MenuGacha.SceneName),
            MenuGacha_HistoryPopup => ToGachaHistory,
            MenuEnhance => () => ToBehindGuide(OpenContentsType.EnhanceDoll, MenuNewEnhance.SceneName),
            MenuFilm => () => ToBehindGuide(OpenContentsType.EnhanceFilm, MenuNewFilm.SceneName),
            DestinationType.MenuArchive => () => CommonUtility.GoTo(MenuArchive.SceneName),
            MenuGvg => () => Bars.DemandClub(() => CommonUtility.GoTo(MenuArena.SceneName)),
            DestinationType.MenuClub => () => Bars.DemandClub(() => ToRoom(FreeRunInformationData.ConnectionType.Club)),
            MenuPark => () => ToRoom(FreeRunInformationData.ConnectionType.Lobby),
            ReleaseEvent_Top => () => ToEvent(eventId),

            MenuEdit_Quest => () => MenuEdit.Open(EditType.Quest),
            MenuEdit_Gvg => () => MenuEdit.Open(EditType.Gvg),
            MenuEdit_Support => () => MenuEdit.Open(EditType.Support),

            Header_FriendPopup => () => GlobalMenu.friendPopup.OpenPopup(FriendPopupTabType.Message),
            Header_FriendPopup_Search => () => GlobalMenu.friendPopup.OpenPopup(FriendPopupTabType.Search),
            Header_FriendPopup_Fllow => () => GlobalMenu.friendPopup.OpenPopup(FriendPopupTabType.Follow),
            ProfilePopup => () => GlobalMenu.commonProfilePopup.popupProfile.Request(),
            Header_EtcPopup => () => GlobalMenu.menuPopup.OpenPopup(),
            Header_EtcPopup_AccountChangePopup => () => GlobalMenu.menuPopup.AccountChangePopup.OpenPopup(),

            MenuMall_Top => () => ToMall(MallType.top, MallActionType.mallTop),
            MenuMall_ExchangeTop => () => ToMall(MallType.exchange, MallActionType.exchangeTop),
            exchangeAstroPopup => () => ToMall(MallType.exchange, MallActionType.exchangeAstroPopup),
            MenuMall_ExchangeArchivePopup => () => ToMall(MallType.exchange, MallActionType.exchangeArchivePopup),
            MenuMall_ShopTop => () => ToMall(MallType.shop, MallActionType.shopTop),
            MenuMall_ShopPurchasePopup => () => ToMall(MallType.shop, MallActionType.shopPurchasePopup),
            MenuMall_ShopItemPopup => () => ToMall(MallType.shop, MallActionType.shopItemPopup),
            MenuMall_SalonTop => () => ToMall(MallType.salon, MallActionType.salonTop),
            MenuMall_SalonTopsProductionPopup => () => ToMall(MallType.salon, MallActionType.salonTopsProductionPopup),
            MenuMall_SalonBottomsProductionPopup => () => ToMall(MallType.salon, MallActionType.salonBottomsProductionPopup),

            Kiveth_Offer => () => ServiceLocator.Get<KivethOfferService>()?.onClickOffer(),
            Webview_Help => ShowHelp,
            Notice => () => ShowNotice("noticeId", eventId),
            Notice_Gacha => () => ShowNotice("gachaId", eventId),
            Notice_Event => () => ShowEventNotice(eventId),
            Notice_Error => () => ShowNotice("errorId", eventId),
            _ => null,
        };

    /// <summary>
    /// A number of 0 opens the page without a query. Others are padded to four digits, so "gachaId"
    /// with 27 adds ?gachaId=0027, while 12345 keeps its five digits.
    /// </summary>
    private static void ShowNotice(string parameter, int id) =>
        WebViewClosePopupWidget.ShowWebViewClosePopup(
            "/html/notice/noticeTop.html" + (id == 0 ? "" : $"?{parameter}={id:D4}"),
            null
        );

    /// <summary>
    /// The change of scene is handed to ShowNaviOnce as a callback, so it begins when that method
    /// calls it and may not have begun when this one returns.
    /// </summary>
    private static void ToBehindGuide(OpenContentsType guide, string scene) =>
        OpenContentsController.ShowNaviOnce(guide, () => CommonUtility.GoTo(scene));

    /// <summary>
    /// Serves both the club and the lobby. It starts no scene change itself but asks for the login
    /// info of the room, and a refusal refreshes the bars.
    /// </summary>
    private static void ToRoom(FreeRunInformationData.ConnectionType room) =>
        FreeRunUtility.RequestGetLoginInfo(room, onRefused: Bars.Refresh);

    private static void ToWeeklyQuests()
    {
        var quests = new QuestSceneDataService();
        // Comes before the type is set, since clearing afterwards could wipe the choice just made.
        quests.Clear();
        quests.sceneData.questType = QuestType.WEEKLY;
        // Saved before the change of scene begins, so that the choice is already stored when the
        // quest scene starts.
        quests.SaveAll();
        CommonUtility.GoTo(MenuQuest.SceneName);
    }

    private static void ToGachaHistory()
    {
        // A mark in the saved data asks for the history, as the scene name alone cannot tell this
        // way from an ordinary visit.
        Stores.SaveData.Set(SharedDataKey.ViewGachaHistory, 1);
        CommonUtility.GoTo(MenuGacha.SceneName);
    }

    private static void ToEvent(int eventId)
    {
        // Stored with the scene's name, so that GetEventCommonData gives back both. Without a
        // banner the number is 0 and is saved like any other.
        SetEventCommonData(eventId, EventRelease.SceneName);
        CommonUtility.GoTo(EventRelease.SceneName);
    }

    /// <summary>
    /// Nothing here checks that the action belongs to the area, so a new entry in WayTo has to pair
    /// them itself, as MallType.shop goes with shopItemPopup.
    /// </summary>
    private static void ToMall(MallType area, MallActionType action)
    {
        var mall = new MallSceneDataService();
        mall.RegistParam(area, action);
        // Has to follow RegistParam and precede GoTo. GoTo does nothing if the mall is on its way
        // already, but the area and action are saved even then.
        mall.Save();
        CommonUtility.GoTo(MenuMall.SceneName);
    }
}
