using Vantrel.DevTools;

namespace Vantrel.Tests;

// A game that was started with ./play --dev.
internal sealed partial class Player
{
    /// <summary>A developer before his menu.</summary>
    public static Player InDevMenu(string beginning = "ready", int seed = 1) =>
        Begin(
            new(beginning, seed),
            new(DeveloperScenes.All()) { SurvivesErrors = true },
            seed,
            player =>
            {
                player.RestartsServer(hasDevTools: true);
                player.ComesToDevMenu();
            }
        );

    /// <summary>From the logo.</summary>
    public void ComesToDevMenu()
    {
        Reaches(LoadingManager.SceneLogoName);
        GoIn();
        Reaches(DeveloperScenes.DebugMenu);
    }

    /// <summary>Quits, and starts game and server as a player does.</summary>
    public void RestartsWithoutDev()
    {
        RestartsServer(hasDevTools: false);
        mOpening.Scenes.Clear();
        KillAndRestart();
    }

    private void RestartsServer(bool hasDevTools)
    {
        Server.HasDevTools = hasDevTools;
        KillServer();
        StartServer();
    }
}
