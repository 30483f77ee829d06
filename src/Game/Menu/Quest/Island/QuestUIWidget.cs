/*
 * Shows the chosen place's quest panel over the island, together with the badges, boost marks and
 * buttons that an island answer fills in. QuestManager calls SetView and SetQuestPanel for a new
 * island, and ChangeQuestPanel when another search place is tapped. The buttons lead to popups
 * that are built on first use and fetch their own data. The popups share the routing data or the
 * manager given to the constructor.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The lists that the quest menu opens.</summary>
public enum QuestTabType
{
    MAIN = 0,
    MEMORY = 1,
    PINO = 2,
    WEEKLY = 3,
}

/// <summary>What lies over the island: the chosen place's quest, and the buttons of the map and the lists.</summary>
public class QuestUIWidget : FrameImage
{
    private const string Slide = "mcQuestPnlPosition";
    /// <summary>
    /// The slide runs from frame 0 to 7 with the old panel and from 7 to 14 with the new one.
    /// </summary>
    private const int SlidOut = 7;
    private const int SlidIn = 14;
    private const int BoostTargets = 4;

    private readonly QuestManager mManager;
    private readonly QuestSceneDataService mRouting;

    public QuestUIWidget(QuestManager manager, QuestSceneDataService routing)
        : base($"{MenuQuest.SwfName}:mcQuestTop")
    {
        mManager = manager;
        mRouting = routing;
        // The lambda reads the property at the tap, so building this widget does not build the
        // map.
        BindButton("mcWorldBtn", SystemSound.Confirm, () => popupWorldMapWidget.Request());
        BindButton("mcClearBtn", SystemSound.Confirm, () => OnQuestTabClicked(QuestTabType.MEMORY));
        BindButton("mcPinoBtn", SystemSound.Confirm, () => OnQuestTabClicked(QuestTabType.PINO));
        BindButton("mcWeekBtn", SystemSound.Confirm, () => OnQuestTabClicked(QuestTabType.WEEKLY));
        BindButton("mcSpecialMission/mcMissionBtn", () => limitedMissionPopup.OpenPopup());
        // Hidden until SetView brings a count that tells whether there is a campaign.
        SetVisible("mcSpecialMission", false);
        foreach (string badge in new[] { "mcWorldBadge", "mcPinoBadge", "mcWeekBadge" })
            Bind<BadgeWidget>(badge);
        TakeBackKey(() => CommonUtility.GoTo(MenuMain.SceneName));
    }

    /// <summary>
    /// Built at the first access and then kept, so its state lasts from one opening to the next.
    /// QuestManager also uses it directly to return to a doll's quest.
    /// </summary>
    public PopupPinoQuestWidget popupPinoQuestWidget => field ??= new(mRouting);

    private PopupWorldMapWidget popupWorldMapWidget => field ??= new(mManager);
    private PopupMemoryQuestWidget popupMemoryQuestWidget => field ??= new(mRouting);
    private PopupWeekWidet popupWeekWidet => field ??= new(mRouting);
    /// <summary>
    /// The popup reports its count through the same method as the island answer, so button and
    /// badge follow without another fetch.
    /// </summary>
    private LimitedMissionPopup limitedMissionPopup => field ??= new() { cbMissionBadgeCount = SetLimitedMissionBadge };

    public void SetView(IslandTop top)
    {
        Bind<BadgeWidget>("mcWorldBadge").AddNumber(top.WorldBadge);
        Bind<BadgeWidget>("mcPinoBadge").AddNumber(top.PinoQuestBadge);
        Bind<BadgeWidget>("mcWeekBadge").AddNumber(top.WeekQuestBadge);
        SetLimitedMissionBadge(top.LimitedMissionBadgeCount);
        for (int target = 1; target <= BoostTargets; target++)
        {
            // Targets count from 1 but the marks from 00, so target 1 goes to mcCPposition00 and
            // target 4 to mcCPposition03. A target without a boost passes null on, and of several
            // boosts the first counts.
            var boost = top
                .QuestBoostListList.FirstOrDefault(entry => entry.QuestTarget == target)
                ?.BoostListList.FirstOrDefault();
            BoostMark.Show(Bind<FrameImage>($"mcCPposition{target - 1:D2}"), "mcCPmarkButton", boost);
        }
    }

    public void SetQuestPanel(PlaceDataModel? place)
    {
        var holder = Bind<FrameImage>($"{Slide}/mcPnlAnime");
        // The old panel goes even when place is null, which leaves the holder empty.
        holder.RemoveAllChildren(isDestroy: true);
        if (place == null)
            return;
        QuestPanelBaseWidget panel = place.type switch
        {
            QuestType.ADV => new StoryPanelWidget(),
            QuestType.SEARCH => new SearchPanelWidget(),
            _ => new QuestPanelWidget(),
        };
        panel.SetView(place.placeData.Story);
        holder.AddChild(panel);
    }

    public void ChangeQuestPanel(PlaceDataModel place)
    {
        var slide = Bind<AnimationWidget>(Slide);
        // The exchange waits for frame 7, between the two halves, so the old panel leaves and the
        // new one arrives.
        slide.PlayThen(
            0,
            SlidOut,
            () =>
            {
                SetQuestPanel(place);
                slide.PlayAnimation(SlidOut, SlidIn);
            }
        );
    }

    public void OnQuestTabClicked(QuestTabType tab)
    {
        // A tab without a case, such as MAIN, does nothing. The doll and weekly lists pass their
        // request to ShowNaviOnce as its follow-up, while the memories are requested at once.
        switch (tab)
        {
            case QuestTabType.MEMORY:
                popupMemoryQuestWidget.Request();
                break;
            case QuestTabType.PINO:
                OpenContentsController.ShowNaviOnce(OpenContentsType.Quest_Pino, popupPinoQuestWidget.Request);
                break;
            case QuestTabType.WEEKLY:
                OpenContentsController.ShowNaviOnce(OpenContentsType.Quest_Weekly, popupWeekWidet.Request);
                break;
        }
    }

    public void CloseWorldMap() => popupWorldMapWidget.HidePopup();

    private void SetLimitedMissionBadge(int count)
    {
        // NoCampaign is a special count that hides the button together with its badge; any other
        // count shows it.
        SetVisible("mcSpecialMission", count != LimitedMissionPopup.NoCampaign);
        Bind<BadgeWidget>("mcSpecialMission/mcBadge").AddNumber(count);
    }
}
