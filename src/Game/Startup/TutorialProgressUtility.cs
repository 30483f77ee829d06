using GameEngine.SharedData;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Startup;

/// <summary>Reads and moves on the player's way through the tutorial, which the server keeps.</summary>
public static class TutorialProgressUtility
{
    public static ETutorialProgress GetProgress() => RuntimeData.Get(SharedDataKey.TutorialProgress, ETutorialProgress.OP0);

    /// <summary>Stores a step here at once and then on the server.</summary>
    public static void UpdateProgress(ETutorialProgress progress, Action<bool, object?>? onFinished = null)
    {
        RuntimeData.Set(SharedDataKey.TutorialProgress, (int)progress);
        HttpRequest_Vantrel.Put(
            HostConfig.Instance.HttpDomain + "/api/menuTutorial/updateProgress",
            new TutorialProgressDataGenerator { Progress = (int)progress },
            (isOk, data) =>
            {
                UpdateSpecialKeyEnable(progress);
                onFinished?.Invoke(isOk, data);
            });
    }

    /// <summary>The back key works only once the tutorial is over.</summary>
    public static void UpdateSpecialKeyEnable(ETutorialProgress progress)
    {
        if (ServiceLocator.Get<InputManager>() is { } input)
            input._SpecialKeyManager.EnableCallback = progress >= ETutorialProgress.Finished;
    }

    private static SharedData RuntimeData => ServiceLocator.Get<SharedDataManager>()!.RuntimeData;
}
