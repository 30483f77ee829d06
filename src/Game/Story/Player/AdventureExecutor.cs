using GameEngine.SharedData;
using Vantrel.Common;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>
/// Plays the story that was handed over in the runtime store. It is a service for as long as that story is on the screen.
/// </summary>
public sealed partial class AdventureExecutor : Component, IService
{
    private const int Category = (int)EResourceCategory.Adventure;

    private readonly List<Texture> mUnprepared = [];

    private AdventureInitializeData mInitializeData = new();
    private AdventureData mAdvData = new();
    private AdvLogPopup mAdvLogPopup = null!;
    private AdvSkipPopup? mAdvSkipPopup;
    private SpacerType mLastSpacerType;
    private int mLastCategory;
    private bool mWaitsForPictures;

    /// <summary>0 for a story that is not reported.</summary>
    private StoryId mStoryId;

    public AdvTurnList TurnList { get; private set; } = null!;
    public AdvTalkController TalkController { get; private set; } = null!;
    public AdvCharacterController CharacterController { get; private set; } = null!;
    public AdvRepeatSEController RepeatSEController => field ??= new(this);

    public bool IsExecuting { get; private set; }
    public bool IsFinished { get; private set; }

    /// <summary>Whether the script brings anything to stand in: a background, a movie or a cut scene.</summary>
    public bool HasScenery =>
        mAdvData
            .TurnList.SelectMany(turn => turn.CommandList)
            .Any(command =>
                AdvCommandList.CommandExecList.ElementAtOrDefault(command.Id)?.Word is "background" or "movie" or "cutscene"
            );

    /// <summary>Keeps the last picture until the next change of scene has covered it.</summary>
    public bool IsNotErasedFinished { get; set; }

    /// <summary>The story has left the screen, however it ended.</summary>
    public Action? OnRemoved { get; set; }

    private static LoadingManager Loading => ServiceLocator.Require<LoadingManager>();
    private static AdvGuiManager Stage => AdvGuiManager.Current;

    public void StartOnScene(StoryId storyId)
    {
        mStoryId = storyId;
        Initialize();
        Execute();
    }

    /// <summary>Builds the stage and loads what the script asks for; nothing plays yet.</summary>
    public void Initialize()
    {
        ServiceLocator.Get<AdventureExecutor>()?.OnFinishUnregisterService();
        var runtimeData = ServiceLocator.Require<SharedDataManager>().RuntimeData;
        mInitializeData = runtimeData.Get<AdventureInitializeData?>(SharedDataKey.AdventureInitializeData, null) ?? new();
        runtimeData.DeleteKey(SharedDataKey.AdventureInitializeData);
        mAdvData = AdventureScript.Open(mInitializeData.AdvbinData);
        mLastCategory = ResourceManager.Instance.GetResourceCategory();
        ResourceManager.Instance.SetResourceCategory(Category);

        var scenes = new ScenePreloader();
        var stage = new AdvGuiManager();
        ServiceLocator.RegisterService(stage);
        ServiceLocator.RegisterService(scenes);
        ServiceLocator.RegisterService(new AdventureCutScenePlayer(stage, scenes));
        ServiceLocator.RegisterService(this);
        Preload(scenes);

        mAdvLogPopup = new AdvLogPopup();
        TalkController = new AdvTalkController(this, stage.TalkRoot);
        CharacterController = new AdvCharacterController(stage.CharacterRoot);
        TurnList = new AdvTurnList(this, mAdvData, stage.CharacterRoot) { OnFinished = OnFinished };
    }

    /// <summary>
    /// Whether to begin now would hold up a frame that somebody sees. Once one picture is waited for, so are all others.
    /// </summary>
    public bool MustWait()
    {
        mWaitsForPictures = !App.Screen.IsCovered && mUnprepared.Exists(picture => mWaitsForPictures || picture.IsBeingPainted);
        return mWaitsForPictures;
    }

    public void Execute()
    {
        AdvTalkBalloonWidget.ReserveMessageBalloons();
        var spacers = ServiceLocator.Require<SpacerManager>();
        mLastSpacerType = spacers._SpacerType;
        TurnList.SkipTurnTo(mInitializeData.StartTurn);
        spacers._SpacerType = SpacerType.Both;
        IsExecuting = true;
        TurnList.Update();
        // The first turn begins at once too, or the empty stage would show for a frame.
        TurnList.Update();
    }

    public void AddLogText(string speakerName, string text) => mAdvLogPopup.Add(speakerName, text);

    public void OnRegisteredByServiceLocator()
    {
        var root = Stage.BaseRoot;
        root.TouchArea.OnMouseClickCallback += _ => WhilePlaying(() => TurnList.NotifyClicked());
        root.SkipBtn.OnButtonClickedCallback += _ => WhilePlaying(OpenSkip);
        root.LogBtn.OnButtonClickedCallback += _ => WhilePlaying(OpenLog);
        root.TakeBackKey(() => WhilePlaying(OpenLog));
        // Also the way back to the logo takes a story with it.
        Loading.OnFadeInFinishPermanentCallback += OnFinishUnregisterService;
    }

    public void OnUnregisteredByServiceLocator() => Loading.OnFadeInFinishPermanentCallback -= OnFinishUnregisterService;

    protected override void Update()
    {
        if (!mIsFinishTriggered)
            PrepareNextPicture();
        WhilePlaying(TurnList.Update);
    }

    // Each lasts as long as the story, and is painted aside until its turn comes.
    private void Preload(ScenePreloader scenes)
    {
        var resources = ResourceManager.Instance;
        mUnprepared.AddRange(Stage.CharacterRoot.Slots.Select(slot => slot._RenderTexture));
        foreach (string file in AdventureScript.PreloadFilesOf(mAdvData))
        {
            if (file.EndsWith(AdventureScript.SceneEnding, StringComparison.Ordinal))
                scenes.PreloadSceneAsync(file[..^AdventureScript.SceneEnding.Length]);
            else if (
                (resources.LoadSimpleObject<Sprite>(file)?.Texture ?? resources.LoadSimpleObject<Texture>(file)) is { } picture
            )
                mUnprepared.Add(picture);
            else
                resources.LoadSimpleObject<SceneObject>(file);
        }
    }

    // One in each frame, so that no change of turn has to wait for the device.
    private void PrepareNextPicture()
    {
        int next = mUnprepared.FindIndex(picture => !picture.IsBeingPainted);
        if (next < 0)
            return;
        var picture = mUnprepared[next];
        mUnprepared.RemoveAt(next);
        App.Graphics.Prepare(picture);
    }

    private void WhilePlaying(Action action)
    {
        if (!IsExecuting || mIsFinishTriggered)
            return;
        try
        {
            action();
        }
        catch (Exception error) when (App.Survives(error, "The story cannot go on"))
        {
            OnFinished();
        }
    }

    private void OpenSkip()
    {
        TalkController.CurrentWidget?.FinishMessage();
        (mAdvSkipPopup ??= new AdvSkipPopup(mAdvData.Summary, OnFinished)).Open();
    }

    private void OpenLog()
    {
        TalkController.CurrentWidget?.FinishMessage();
        mAdvLogPopup.Open();
    }
}
