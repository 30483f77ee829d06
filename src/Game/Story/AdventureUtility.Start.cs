using GameEngine.SharedData;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>The ways into a story: in a scene of its own, or over the one that is running.</summary>
public static partial class AdventureUtility
{
    /// <summary>The templates of a story are kept under this tag.</summary>
    public const string TAG_NAME = "AdventureExecutor";

    private const string Template = Folder + "AdventureExecutor";

    [Menu.SceneEntry(Menu.ESceneCategory.Menu)]
    public const string PlainScene = "SceneAdventure";

    [Menu.SceneEntry(Menu.ESceneCategory.Menu)]
    public const string QuestScene = "SceneStoryAdventure";

    /// <summary>Plays a quest that is only a story, reports it, and goes on to a scene.</summary>
    public static void PlayStoryQuest(StoryId storyId, string nextScene, Action? onFinished = null)
    {
        HandOver(Load(storyId, EAdventureDataSequenceId.StoryBegin), onFinished).NextSceneName = nextScene;
        byte[] quest = AdventureScript.BytesOf(new StoryAdventureInitializeDataGenerator { StoryId = storyId });
        SceneInitializationData.Set(new StoryAdventureInitializeData(quest, 0));
        GoTo(QuestScene);
    }

    /// <summary>Goes to a scene by way of the story before or after a battle, if there is one.</summary>
    public static void PlayThenGoTo(StoryId storyId, int sequenceId, string nextScene)
    {
        byte[]? script = Load(storyId, sequenceId);
        if (script != null)
            HandOver(script, null).NextSceneName = nextScene;
        GoTo(script != null ? PlainScene : nextScene);
    }

    /// <summary>Lets a piece of a quest's story interrupt its battle, if there is one.</summary>
    public static void PlayInBattle(StoryId storyId, int sequenceId, Action onFinished)
    {
        if (Load(storyId, sequenceId) is { } script)
        {
            App.Screen.AwaitScene(Screen.LongestWait);
            CreateAdventure(HandOver(script, onFinished)).Execute();
        }
        else
            onFinished();
    }

    /// <summary>Plays a story in a scene of its own, from which the caller must lead on.</summary>
    public static void StartSceneAdventure(string advName, Action? onFinished)
    {
        HandOver(ResourceManager.Instance.LoadAdventureData(advName), ResetSceneAdventure + onFinished);
        ServiceLocator.Require<LoadingManager>().StartLoading(PlainScene, ELoadingEffectType.Type0);
    }

    public static void StartSceneAdventureList(IReadOnlyList<string> advNameList, Action? onFinished)
    {
        GDebug.Assert(advNameList.Count > 0, "StartSceneAdventureList(): empty advNameList");
        if (advNameList.Count == 0)
            return;
        string[] rest = [.. advNameList.Skip(1)];
        StartSceneAdventure(advNameList[0], rest.Length == 0 ? onFinished : () => StartSceneAdventureList(rest, onFinished));
    }

    /// <summary>Plays a story over the current scene.</summary>
    public static void StartAdventure(string advName, Action? onFinished, bool isNotErasedFinished = false) =>
        ResourceManager.Instance.LoadAdventureDataAsync(
            advName,
            script =>
            {
                var story = CreateAdventure(HandOver(script, onFinished));
                story.Executor.IsNotErasedFinished = isNotErasedFinished;
                story.Execute();
            }
        );

    /// <summary>Makes a story ready over the current scene. Its object ends when it leaves the screen.</summary>
    public static AdventureExecutableComponent CreateAdventure(AdventureInitializeData initializeData)
    {
        Store(initializeData);
        SceneObject story;
        using (ResourceManager.Instance.For(TAG_NAME))
            story = ResourceManager.Instance.LoadPrototype<SceneObject>(Template)!.Clone();
        // The active scene may be a field that goes while the story plays.
        App.Scenes.Persist(story);
        story.SetActive(false);
        var handle = story.Require<AdventureExecutableComponent>();
        handle.Executor.OnRemoved = story.Destroy;
        handle.Executor.Initialize();
        return handle;
    }

    /// <summary>A copy of a template that is let go of with the story.</summary>
    internal static SceneObject? CreateObject(string path)
    {
        using (ResourceManager.Instance.For(TAG_NAME))
            return ResourceManager.Instance.CreateGameObject(path);
    }

    private static byte[]? Load(StoryId storyId, int sequenceId) =>
        ResourceManager.Instance.LoadAdventureData(storyId, sequenceId, 0);

    private static AdventureInitializeData HandOver(byte[]? script, Action? onFinished)
    {
        var data = AdventureInitializeData.CreateAdventureInitializeData(script, 0);
        data.ResistOnFinishedCallback(onFinished);
        Store(data);
        return data;
    }

    private static void Store(AdventureInitializeData data) =>
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.AdventureInitializeData, data);

    private static void GoTo(string scene) => Menu.CommonUtility.StartPreloadChangeScene(scene, true, ELoadingEffectType.Type0);

    private static void ResetSceneAdventure() => ServiceLocator.Require<GuiManager>().Reset();
}
