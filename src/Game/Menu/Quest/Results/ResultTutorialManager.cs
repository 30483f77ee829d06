using GameEngine.SharedData;

namespace Menu;

/// <summary>Knows where the player stood in the tutorial when the scene of a result began.</summary>
public class ResultTutorialManager : IService
{
    public ETutorialProgress tutorialProgress { get; set; } =
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Get(SharedDataKey.TutorialProgress, ETutorialProgress.OP0);

    public bool isTutorial { get; set; }
}
