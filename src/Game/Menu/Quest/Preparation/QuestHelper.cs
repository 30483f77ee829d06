using Vantrel.Adventure;
using Vantrel.Battle.Quest;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The popups between a quest's panel and its battle.</summary>
public class QuestHelper : IService
{
    private readonly VantrelSceneManager? mScene = VantrelSceneManager.CurrentScene;

    public QuestSceneDataService Routing { get; } = ServiceLocator.Get<QuestSceneDataService>() ?? new();
    public PopupSelectDeck popupSelectDeck => field ??= new();
    public PopupHelperWidget popupHelperWidget => field ??= new();
    public PopupMissionWidet popupMissionWidet => field ??= new();
    public PopupSynopsisWidet popupSynopsisWidet => field ??= new();

    /// <summary>Every scene that shows a quest's panel gets its own when it first asks; one of an earlier scene goes.</summary>
    public static QuestHelper OfThisScene()
    {
        if (ServiceLocator.Get<QuestHelper>()?.mScene != VantrelSceneManager.CurrentScene)
            ServiceLocator.UnregisterService<QuestHelper>();
        return ServiceLocator.GetOrRegister(() => new QuestHelper());
    }

    /// <summary>Saves the way back and leaves for the battle, by way of a story.</summary>
    /// <param name="storyId">None where the story is left out.</param>
    public void StartBattle(QuestBattleInitializeData setUp, int? storyId)
    {
        QuestEntry.Prepare(setUp);
        if (Routing.sceneData.questType == QuestType.EVENT)
        {
            Routing.sceneData.sceneName = Destination.GetEventCommonData().sceneName;
            Routing.SaveParam();
        }
        else
            Routing.SaveAll();
        ServiceLocator.Require<SoundManager>().StopMusic(true);
        if (storyId == null)
            CommonUtility.GoTo(QuestBattleSceneManager.SceneName);
        else
            AdventureUtility.PlayThenGoTo(
                StoryId.FromMaster(storyId.Value),
                EAdventureDataSequenceId.StoryBegin,
                QuestBattleSceneManager.SceneName
            );
    }
}
