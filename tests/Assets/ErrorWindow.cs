namespace Vantrel.Tests.Assets;

/// <summary>The window that says that the connection failed.</summary>
internal static class ErrorWindow
{
    public static void Retry(AssetGame game) => game.Step(100);
}
