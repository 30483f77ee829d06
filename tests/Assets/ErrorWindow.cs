using Vantrel.Tests.Gui;

namespace Vantrel.Tests.Assets;

/// <summary>The window that says that the connection failed.</summary>
internal static class ErrorWindow
{
    public static void Retry(AssetGame game)
    {
        Assert.True(game.RunUntil(() => ShownPopup.Find() != null));
        var button = ShownPopup.Find()!.RedButton;
        button.OnButtonClickedCallback!(button);
    }
}
