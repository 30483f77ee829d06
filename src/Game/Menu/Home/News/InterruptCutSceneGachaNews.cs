/*
 * Runs the news show on a stage scene of its own. Show puts up a cover that takes taps and the
 * back key, registers the materials and loads the stage; when the materials are there, Begin hides
 * the home screen and plays the entrance. Each segment calls Present when it ends, which takes the
 * next entry from the queue or, when none is left, plays the farewell that leads to ShowNext.
 * Abandon undoes the set-up at whatever point the show has reached, and ShowNext also tells the
 * caller to go on.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The show that presents what is new in the gacha. A tap skips a segment, the back key all that is left.</summary>
public class InterruptCutSceneGachaNews(IEnumerable<GachaNewsInfoBase> entries) : IInterruptView
{
    private const string StageName = "Fie_6004";

    /// <summary>
    /// Entries of an undefined type are dropped here. If none remain, the entrance is followed
    /// directly by the farewell.
    /// </summary>
    private readonly Queue<GachaNewsInfoBase> mEntries = new(entries.Where(entry => Enum.IsDefined((GachaNewsType)entry.Type)));
    private readonly CutSceneGachaNewMaterials mMaterials = new();

    private Scene? mStage;
    private Camera? mMainCamera;
    private GachaNewsSegment? mSegment;
    private bool mIsOver;

    public Action? cbNextShowEvent { get; set; }

    private FrameImage Cover => field ??= new FrameImage("NewPino.swf:mcCover") { MouseEnabled = true };

    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    public void Show()
    {
        Cover.SetVisible("mcCaption", false);
        Cover.SetVisible("mcFarewell", false);
        Cover.OnMouseUpCallback = _ => mSegment?.OnSkip();
        Cover.TakeBackKey(ShowNext);
        Gui.Root_CutIn.AddChild(Cover);
        ServiceLocator.RegisterService(mMaterials);
        CommonUtility.LoadSceneAsync(StageName, OnStageLoaded);
    }

    public void ShowNext()
    {
        Abandon();
        cbNextShowEvent?.Invoke();
    }

    public void Abandon()
    {
        if (mIsOver)
            return;
        mIsOver = true;
        mSegment?.Stop();
        Cover.Parent?.RemoveChild(Cover, isDestroy: true);
        ServiceLocator.UnregisterService<CutSceneGachaNewMaterials>();
        // The camera is set only in Begin. If the show ends before that, the home screen was never
        // hidden and needs no restoring.
        if (mMainCamera.Exists())
            ShowHome(true);
        if (App.Scenes.Get(MenuMain.FieldSceneName) is { } field)
            App.Scenes.SetActive(field);
        // Null while the stage is still loading; OnStageLoaded then finds mIsOver set and unloads
        // the stage itself.
        if (mStage != null)
            App.Scenes.UnloadAsync(mStage);
    }

    private void OnStageLoaded(Scene stage)
    {
        mStage = stage;
        if (mIsOver)
            App.Scenes.UnloadAsync(stage);
        else
            mMaterials.Load(stage, () => Begin(stage));
    }

    private void Begin(Scene stage)
    {
        // With materials missing the show is left out, but the caller still hears that it may go
        // on.
        if (!mMaterials.IsAllLoaded)
        {
            ShowNext();
            return;
        }
        // Has to be set before ShowHome, which switches this camera off and later on again.
        mMainCamera = Camera.Main;
        ShowHome(false);
        App.Scenes.SetActive(stage);
        AdventureUtil.SetActiveScene(StageName, true);
        mMaterials.CutSceneCameraObject.SetActive(true);
        Cover.SetVisible("mcCaption", true);
        Play(new CutSceneGachaNewsBegin(mMaterials), Present);
    }

    private void Present()
    {
        // Checked before the next entry is taken: with two entries the count is 2, then 1, then 0,
        // so the caption appears only with the farewell.
        Cover.SetVisible("mcFarewell", mEntries.Count == 0);
        if (mEntries.TryDequeue(out var entry))
            Play(new CutSceneGachaNewsProgress(mMaterials, entry), Present);
        else
            Play(new CutSceneGachaNewsEnd(mMaterials), ShowNext);
    }

    private void Play(GachaNewsSegment segment, Action then)
    {
        mSegment = segment;
        segment.StartCutScene(then);
    }

    // The bars are only covered, so that they come back as locked as they were.
    private void ShowHome(bool isShown)
    {
        mMainCamera?.Enabled = isShown;
        Gui.Root_HeaderFooter.IsVisible = isShown;
        ServiceLocator.Get<MyPageResourcesManager>()?.MainTopUi?.IsVisible = isShown;
        MenuMain.ShowField(isShown);
    }
}
