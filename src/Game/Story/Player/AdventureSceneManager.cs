using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Runs the scene that holds nothing but a story.</summary>
public class AdventureSceneManager : VantrelSceneManager
{
    private const int Theatre = 1;

    private AdventureExecutor? mAdventureExecutor;

    /// <summary>The quest that is reported at the end; 0 for none.</summary>
    protected virtual StoryId Reported => 0;

    public override void OnLoaded() { }

    public override bool IsLoadingFinished() => mAdventureExecutor is { IsExecuting: true };

    public override bool IsUnloadingFinished()
    {
        ResourceManager.Instance.RemoveAllResourcesCacheByTag("Global", true);
        return true;
    }

    protected override void OnStart()
    {
        mAdventureExecutor = Object.RequireInChildren<AdventureExecutor>();
        mAdventureExecutor.StartOnScene(Reported);
        if (!mAdventureExecutor.HasScenery)
            PutUpTheatre();
    }

    // A scene that was written to stand over a battle is played on the troupe's own stage.
    private static void PutUpTheatre()
    {
        var theatre = new SpriteWidget { Position = GameConfig.BASE_SCREEN_RESOLUSION / 2 };
        theatre.ShowPicture(done => done(ResourceManager.Instance.GetBackground(Theatre)));
        AdvGuiManager.Current.BaseRoot.AddChildAt(theatre, 0);
    }
}

/// <summary>Runs the scene of a quest that is only a story.</summary>
public sealed class StoryAdventureSceneManager : AdventureSceneManager
{
    protected override StoryId Reported => SceneInitializationData.Get()?.As<StoryAdventureInitializeData>().StoryId ?? 0;
}
