/*
 * Walks a simulated player through the developers' menu and its error scene, and checks that a
 * start without developer tools reaches neither. Each walk opens its own Player in the menu, taps
 * buttons by name, and looks at the screen, the overlay's lines or the account on the player's
 * server. The player is disposed when the walk ends, so no walk builds on another. A fault caused
 * on purpose is either announced with Provokes beforehand or caught as a WalkFailure.
 */
using Vantrel.Account;
using Vantrel.DevTools;
using Vantrel.Tests.Rooms;
using static Vantrel.DevTools.DeveloperScenes;
using Calls = Vantrel.Records.Calls;

namespace Vantrel.Tests.DevTools;

/// <summary>The developers' menu, the scene of the errors, and the gate before both.</summary>
public sealed class DevMenuWalks
{
    [Fact]
    public void TheMenuLiesUnderTheOverlayAndLeadsToPagesAndTheName()
    {
        using var player = Player.InDevMenu("veteran");
        player.Sees($"30.0fps {player.Server.With(account => account.Id)}  2027-01-06 12:00:");
        player.Sees("Product http ↑0 ↓0");
        player.Sees(" msec");
        player.Picture("menu");
        string[] secrets = [AccountManager_Vantrel.GetToken(), AccountManager_Vantrel.GetServerId()];
        // The overlay shows the account's id openly, so its lines are searched for the token and
        // the server id as well; one line that contains either fails the walk.
        Assert.DoesNotContain(DevSteps.Overlay, line => secrets.Any(line.Contains));

        foreach (
            var (button, scene, close) in new[] { ("WebViewTest", WebView, "Close"), ("WebviewPopup", WebViewPopup, "mcRedBtn") }
        )
        {
            player.Opens(button, scene);
            player.Sees("お知らせ");
            player.Picture(button);
            player.Opens(close, DebugMenu);
        }
        player.Opens("Register", "MenuUserRegister");
        player.Sees("mcInputTouchArea");
        player.Sees(" msec");
        player.Picture("register");
    }

    [Fact]
    public void AfterResetAPlainStartBeginsThePrologueAndKnowsNoneOfThis()
    {
        using var player = Player.InDevMenu("veteran");
        player.Tap("Reset");
        // The tap only sets the reset going. The server's progress is worth reading once an http
        // line no longer shows ↑0, because a request has gone out by then.
        player.WaitsUntil(() => DevSteps.Overlay.Any(line => line.Contains("http") && !line.Contains("↑0")));
        Assert.Equal(0, player.Server.With(account => account.Player.Progress));

        player.RestartsWithoutDev();
        new Startup.Newcomer(player).PlaysUntil(() => Sight.Scene == "ScenePrologue");
        player.SeesNo(" msec");
        Assert.DoesNotContain(App.Scenes.Get(RootScene.Name)!.Roots, root => root.Name == "DebugInfo");
        // The root scene exists in an ordinary start too, as the line above shows, so it is left
        // out together with the logo. The other developers' scenes must be missing in two ways:
        // LoadAsync gives null, and no bundle name contains the scene, in upper or lower case.
        foreach (string scene in All().Keys.Except([RootScene.Name, LoadingManager.SceneLogoName]))
        {
            Assert.Null(App.Scenes.LoadAsync(scene));
            Assert.DoesNotContain(
                GameEngine.Resource.AssetBundleManager.Instance.BundleNames,
                name => name.Contains($"/{scene}.", StringComparison.OrdinalIgnoreCase)
            );
        }
    }

    /// <param name="taps">What leads out of the error.</param>
    [Theory]
    [InlineData("CommError", "通信", 3, ErrorPopups, "mcRedBtn", "mcRedBtn", "mcEnterBtn")]
    [InlineData("DataError", "Status 404", 3, ErrorPopups, "mcEnterBtn", "mcEnterBtn", "mcEnterBtn")]
    [InlineData("VersionError", "バージョン", 1, DebugMenu, "mcEnterBtn")]
    [InlineData("UserError", "mcSplashLogo", 1, DebugMenu)]
    [InlineData("Maintenance", "メンテナンス", 1, DebugMenu, "もう一度ためす")]
    [InlineData("ItemExpiredError", "期限", 1, ErrorPopups, "mcEnterBtn")]
    public void EveryStatusShowsItsErrorAndLeadsBack(string button, string seen, int requests, string scene, params string[] taps)
    {
        using var player = Player.InDevMenu();
        player.Provokes(Calls.DebugHttpStatus.Path);
        player.Opens("ErrorPopup", ErrorPopups);
        player.Tap(button);
        player.Sees(seen);
        player.Picture(button);
        // In the CommError row the button sends the first request, the two taps on mcRedBtn send
        // the second and third, and mcEnterBtn leaves: 3 in all. UserError has no taps, so the
        // loop is skipped and the way back must come by itself.
        foreach (string tap in taps)
            player.Tap(tap);
        // Where the error itself ends in the menu, the walk only waits for it. Otherwise the
        // player is still in the error scene, and its BackToMenu must work.
        if (scene == DebugMenu)
            player.ComesToDevMenu();
        else
            player.Opens("BackToMenu", DebugMenu);
        Assert.Equal(requests, player.Calls.Count(Calls.DebugHttpStatus.Path.Equals));
    }

    [Fact]
    public void TheGameGoesOnAfterMessagesMissingAssetsAndAnException()
    {
        using var player = Player.InDevMenu();
        player.Opens("ErrorPopup", ErrorPopups);
        foreach (var (answer, message) in new[] { ("mcGreenBtn", "Resume!"), ("mcRedBtn", "Abort!") })
        {
            player.Tap("ResumeQuest");
            player.Tap(answer);
            player.Sees(message);
            player.Tap("mcEnterBtn");
        }
        foreach (string button in (string[])["GachaNotice", "ChargeLimitError"])
        {
            player.Tap(button);
            player.Picture(button);
            player.Tap("mcEnterBtn");
        }
        // The exception comes out of Tap as a WalkFailure. Catching it here lets the same player
        // walk on, which shows that the game survived it.
        Assert.Contains("NullReferenceException", Assert.Throws<WalkFailure>(() => player.Tap("NullReference")).Fault);

        player.Provokes("An asset is missing");
        player.Tap("DummyDataTest");
        player.Sees("load art failed: 99999");
        player.Picture("log");
        player.Opens("BackToMenu", DebugMenu);
        player.Sees("load art icon failed: 99999");
        // The message outlives the change of scene, as the line before shows, but it must not stay
        // for good.
        player.Idles(5);
        Assert.Empty(new Sight().Showing("load art"));
    }

    [Fact]
    public void EveryGetterDeliversItsPlaceholder()
    {
        using var player = Player.InDevMenu();
        player.Provokes("An asset is missing");
        Dictionary<string, object?> delivered = [];
        // Add throws on a key that is already there, so a second delivery cannot overwrite the
        // first. A null is stored like any other value and is found by the check below.
        DummyAssets.AskForAll(delivered.Add);
        player.WaitsUntil(() => delivered.Count == DummyAssets.Getters.Count());
        Assert.Empty(delivered.Where(getter => getter.Value == null).Select(getter => getter.Key));
        player.Idles(0.1f);
        // A delivered figure passes if it has been destroyed or is inactive; none may be left
        // standing in the scene.
        Assert.DoesNotContain(delivered.Values.OfType<SceneObject>(), figure => figure.Exists() && figure.ActiveInHierarchy);
    }

    [Fact]
    public void TheLobbyShowsItsCounters()
    {
        using var player = Player.InDevMenu("veteran");
        player.Opens("Main", "SceneTitle");
        player.GoIn();
        player.EntersPark();
        player.Sees("Avatar : 1");
        player.Sees("ws ↑");
        player.Picture("lobby");
    }
}
