using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Runs the scene that holds nothing but a story.</summary>
public class AdventureSceneManager : VantrelSceneManager
{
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
        mAdventureExecutor = Object.GetInChildren<AdventureExecutor>()!;
        mAdventureExecutor.StartOnScene(Reported);
    }
}

/// <summary>Runs the scene of a quest that is only a story.</summary>
public sealed class StoryAdventureSceneManager : AdventureSceneManager
{
    protected override StoryId Reported => SceneInitializationData.Get()?.As<StoryAdventureInitializeData>().StoryId ?? 0;
}
