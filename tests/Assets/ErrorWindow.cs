namespace Vantrel.Tests.Assets;

/// <summary>The window that says that the connection failed.</summary>
internal static class ErrorWindow
{
    public static void Retry(AssetGame game)
    {
        game.Step(20);
        var pixel = new Vector2(200, App.Screen.Height - 694);
        App.Input.Press(pixel);
        game.Step(2);
        App.Input.Release(pixel);
        game.Step(2);
    }
}
