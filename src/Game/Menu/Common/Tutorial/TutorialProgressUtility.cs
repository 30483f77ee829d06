using GameEngine.SharedData;
using Vantrel.Common;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Reads and moves on the player's way through the tutorial, which the server keeps.</summary>
public static class TutorialProgressUtility
{
    public static ETutorialProgress GetProgress() => RuntimeData.Get(SharedDataKey.TutorialProgress, ETutorialProgress.OP0);

    /// <summary>Stores a step here at once and then on the server. If that has another, the start leads to where it is.</summary>
    public static void UpdateProgress(ETutorialProgress progress, Action? onFinished = null, Action? onRefused = null)
    {
        RuntimeData.Set(SharedDataKey.TutorialProgress, (int)progress);
        Calls.UpdateProgress.Send(
            new() { Progress = (int)progress },
            () =>
            {
                UpdateSpecialKeyEnable(progress);
                onFinished?.Invoke();
            },
            onRefused ?? ErrorPopup.GotoTop
        );
    }

    /// <summary>The back key works only once the tutorial is over.</summary>
    public static void UpdateSpecialKeyEnable(ETutorialProgress progress)
    {
        if (ServiceLocator.Get<InputManager>() is { } input)
            input._SpecialKeyManager.EnableCallback = progress >= ETutorialProgress.Finished;
    }

    private static SharedData RuntimeData => ServiceLocator.Require<SharedDataManager>().RuntimeData;
}
