using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Fetches an island and shows it, with the bar above it and all that the bar opens.</summary>
public partial class QuestManager : IService
{
    /// <summary>Leaves it to the server, which knows where the story stands.</summary>
    public const int LAST_ISLAND_ID = -1;

    private readonly QuestSceneDataService mRouting;
    private readonly RequestGuard mRequest = new();

    public QuestManager(QuestSceneDataService routing)
    {
        mRouting = routing;
        var gui = ServiceLocator.Require<GuiManager>();
        islandWidget = new IslandWidget { OnSearchPlaceTapped = ChangeSearchPlace };
        gui.Root_Background.AddChild(islandWidget);
        questUIWidget = new QuestUIWidget(this, routing);
        gui.Root.AddChild(questUIWidget);
    }

    public IslandTop? response { get; private set; }
    public IslandWidget islandWidget { get; }
    public QuestUIWidget questUIWidget { get; }

    /// <summary>The field that a transition has loaded; it goes with the scene.</summary>
    public string fieldSceneName { get; set; } = "";

    /// <summary>After a quest that ends an island's story, that island comes first: the ship leaves from there.</summary>
    public void Request()
    {
        var main = mRouting.questSceneParamMain;
        bool isLeaving = main.clearedIslandId != -1 && main.clearedIslandId != main.nextIslandId;
        int islandId = isLeaving ? main.clearedIslandId : mRouting.sceneData.islandId;
        mRequest.Send(
            Calls.GetIslandTop,
            new() { IslandId = islandId },
            SetView,
            () =>
            {
                // The device may remember an island of another account.
                if (islandId == LAST_ISLAND_ID)
                    return;
                mRouting.Clear();
                Request();
            }
        );
    }

    /// <summary>The old island stays until the new one is there, so a refusal changes nothing.</summary>
    public void ChangeIsland(int islandId) =>
        mRequest.Send(
            Calls.GetIslandTop,
            new() { IslandId = islandId },
            top =>
            {
                mRouting.sceneData.placeId = 0;
                questUIWidget.CloseWorldMap();
                SetView(top);
                new IslandChangeAnimationWidget().Play();
            }
        );

    /// <summary>Opens the list again from which the last quest was started.</summary>
    public void RestorationQuestScene()
    {
        switch (mRouting.sceneData.questType)
        {
            case QuestType.MEMORY:
                questUIWidget.OnQuestTabClicked(QuestTabType.MEMORY);
                break;
            case QuestType.WEEKLY:
                questUIWidget.OnQuestTabClicked(QuestTabType.WEEKLY);
                break;
            case QuestType.DOLL:
                var doll = mRouting.questSceneParamDoll;
                if (doll.isAllClear)
                    questUIWidget.popupPinoQuestWidget.Request();
                else
                    questUIWidget.popupPinoQuestWidget.RequestOpenPinoQuest();
                doll.isLastQuest = false;
                doll.isAllClear = false;
                break;
        }
    }

    public void CloseAll()
    {
        Bars.Hide();
        questUIWidget.IsVisible = false;
        islandWidget.IsVisible = false;
    }

    private void SetView(IslandTop top)
    {
        response = top;
        var sceneData = mRouting.sceneData;
        sceneData.islandId = top.IslandId;
        questUIWidget.SetView(top);
        var place = islandWidget.SetView(top, sceneData.questType == QuestType.SEARCH ? sceneData.placeId : 0);
        if (place != null)
            SelectPlace(place);
        questUIWidget.SetQuestPanel(place);
        Celebrate(top.ClearInfo);
    }

    private void ChangeSearchPlace(PlaceDataModel place)
    {
        SelectPlace(place);
        questUIWidget.ChangeQuestPanel(place);
    }

    private void SelectPlace(PlaceDataModel place)
    {
        mRouting.sceneData.placeId = place.placeData.PlaceId;
        islandWidget.SelectPlace(place.placeData.PlaceId);
    }
}
