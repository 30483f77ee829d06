namespace Vantrel.Engine;

/// <summary>What a game adds to the start of the engine. Each stage calls back when it is done.</summary>
public abstract class OnGameInitialized : Component
{
    /// <summary>The engine's services are there, but nothing is shown yet.</summary>
    public abstract void OnPreInitialized(Action onFinished);

    /// <summary>The interface is there; may take several frames.</summary>
    public abstract void OnPreInitialized2(Action onFinished);

    /// <summary>The logo is shown.</summary>
    public abstract void OnInitialized(Action? onFinished);
}
