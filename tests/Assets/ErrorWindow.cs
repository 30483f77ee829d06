namespace Vantrel.Tests.Assets;

/// <summary>The window that says that the connection failed.</summary>
internal static class ErrorWindow
{
    public static void Retry(AssetGame game) => Press(game, new Vector2(200, 694));

    public static void GoToTop(AssetGame game) => Press(game, new Vector2(440, 694));

    private static void Press(AssetGame game, Vector2 place)
    {
        game.Step(20);
        var pixel = place with { Y = App.Screen.Height - place.Y };
        App.Input.Press(pixel);
        game.Step(2);
        App.Input.Release(pixel);
        game.Step(2);
    }
}
