namespace Vantrel.Adventure;

/// <summary>What the caller of a story hands over to its player.</summary>
public sealed class AdventureInitializeData
{
    /// <summary>None where the script is missing.</summary>
    public byte[]? AdvbinData { get; set; }
    public int StartTurn { get; set; }
    public string? NextSceneName { get; set; }
    public Action? OnFinishedCallback { get; private set; }

    public static AdventureInitializeData CreateAdventureInitializeData(byte[]? advbinData, int startTurn) =>
        new() { AdvbinData = advbinData, StartTurn = startTurn };

    public void ResistOnFinishedCallback(Action? callback) => OnFinishedCallback += callback;

    /// <summary>Takes out the one that was added last.</summary>
    public void UnregistOnFinishedCallback(Action? callback) => OnFinishedCallback -= callback;
}
