using System.Collections;
using Vantrel.Adventure;
using Vantrel.Assets;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The place of a limited-time event: a story that is due, or else the top that fits the date.</summary>
public class EventRelease : FrontScreen, ISplitInitialize
{
    [SceneEntry(ESceneCategory.None, SwfName, "MenuQuest.swf", "MallPopup.swf")]
    public const string SceneName = "EventRelease";
    public const string SwfName = "EventRelease.swf";
    public const string OpenFieldSceneName = "Fie_1061";
    public const string CloseFieldSceneName = "Fie_1064";

    private const int Music = 3;

    private readonly RequestGuard mRequest = new();

    public static void PlayMusic() => ServiceLocator.Require<SoundManager>().PlayMusic(Music);

    public static void GoHome() => CommonUtility.GoTo(MenuMain.SceneName);

    private static EventReleaseStorage Storage => ServiceLocator.Require<EventReleaseStorage>();

    public override void LoadingFadeInStarted() => mRequest.Abandon();

    /// <summary>Shows the field, for which the curtain waits.</summary>
    public IEnumerator SplitInitialize()
    {
        // A field that arrived after the scene had gone would never be unloaded.
        IsReadyFinishedProcess = false;
        yield return StartFieldInitialize(Storage.FieldSceneName);
        IsReadyFinishedProcess = true;
    }

    protected override void TakeDown()
    {
        ServiceLocator.UnregisterService<QuestHelper>();
        UnregisterServices();
    }

    protected override IEnumerator? MenuStart()
    {
        SetCategory(EResourceCategory.Event);
        var storage = Register(new EventReleaseStorage());
        Register(new EventExchangeManager(storage));
        Register(QuestSceneDataService.StartAfresh());
        Register(new GenericItemIconCacheService());
        // A quest's panel asks the header for the AP, so it is made although it stays away.
        Bars.Show(header: false, footer: false);
        PlayMusic();
        mRequest.Send(Calls.GetEventTop, storage.EventIdGenerator, Initialize, GoHome);
        return null;
    }

    private void Initialize(EventReleaseTopInfo top)
    {
        Storage.getData = top;
        if (top.StoryId != 0)
            StoryRequest(top.StoryId);
        else
            ShowTop();
    }

    // The server names a story until it is finished, so one that cannot be played must not be entered.
    private void StoryRequest(int masterStoryId)
    {
        var story = StoryId.FromMaster(masterStoryId);
        if (ResourceManager.Instance.LoadAdventureData(story, EAdventureDataSequenceId.StoryBegin, 0) == null)
        {
            App.Log.Write($"The event's story {story} cannot be loaded.");
            ShowTop();
            return;
        }
        mRequest.Send(
            Calls.GetInitializeData,
            new() { StoryId = masterStoryId },
            _ => AdventureUtility.PlayStoryQuest(story, SceneName),
            ShowTop
        );
    }

    private void ShowTop()
    {
        var storage = Storage;
        bool hasEnded = CommonFrontDateUtil.IsTimeOver(storage.getData.EventEndDate);
        storage.state = hasEnded ? EventState.end : EventState.open;
        RegisterSplitInitialize(this);
        EventTopBase top = hasEnded ? new EventReleaseCloseTop(storage) : new EventReleaseTop(storage);
        top.Open(QuestUtilty.TakeEventReturn());
    }
}
