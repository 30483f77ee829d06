namespace Vantrel.Common;

/// <summary>Tells the player what went wrong.</summary>
public static class ErrorPopup
{
    private const float SecondsBeforeRetry = 3;

    /// <summary>Until there is a window for it, the game tries again by itself.</summary>
    public static void ShowCommError(Action onRetry) => GameManager.Instance.After(onRetry, SecondsBeforeRetry);
}
