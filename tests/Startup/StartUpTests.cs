/*
 * Starts the game from its built-in start scene and follows it to the logo, with the platform's
 * services replaced by test doubles. Start builds the TestGame and loads the scene, and the tests
 * then step it while a logger and an optional IPermissions record what the game says and asks.
 * Player scripts the permission answers, and CloseDialog presses away the window between two
 * requests.
 */
using Vantrel.Assets;
using Vantrel.Logo;
using Vantrel.Tests.Assets;

namespace Vantrel.Tests.Startup;

public class StartUpTests
{
    private readonly List<string> mLog = [];

    /// <summary>
    /// The caller must dispose of the game. Without an argument each permission is granted, so only
    /// the permission test meets the dialogs.
    /// </summary>
    private TestGame Start(IPermissions? permissions = null)
    {
        var game = new TestGame(
            new Platform
            {
                Content = BuiltInContent.Load(),
                Network = new Network(new Uri("https://test"), () => new ContentServer("{}")),
                Permissions = permissions ?? new EverythingPermitted(),
                LogOutput = mLog.Add,
            }
        );
        App.Scenes.Load(BuiltInContent.StartScene);
        return game;
    }

    private static bool IsLogoShown => App.Scenes.Active.Name == LoadingManager.SceneLogoName;

    [Fact]
    public void TheGameComesUpToItsLogo()
    {
        using var game = Start();
        Assert.True(game.Runtime.RunUntil(() => IsLogoShown, 20));
        Assert.Null(App.Scenes.Get(BuiltInContent.StartScene));
        game.Step(5);
        Assert.IsType<LogoSceneManager>(VantrelSceneManager.CurrentScene);
        Assert.DoesNotContain(mLog, line => line.Contains("The root scene"));
        var canvas = App.Scenes.Find("SystemCanvas")!.Get<CanvasScaler>()!;
        // The canvas is laid out for 640 by 1136, and one scale must make it fill the screen
        // exactly in both directions.
        Assert.Equal(new Vector2(App.Screen.Width, App.Screen.Height), new Vector2(640, 1136) * canvas.Transform.LocalScale.X);
    }

    [Fact]
    public void WithoutThePermissionTheGameAsksAgainAndAgain()
    {
        // The 9 is no defined answer and must be treated like a plain denial. The three answers
        // give three requests, and the last of them turns the next step towards the settings.
        var player = new Player(PermissionAnswer.Denied, (PermissionAnswer)9, PermissionAnswer.DeniedForGood);
        using var game = Start(player);
        for (int i = 0; i < 5; i++)
            CloseDialog(game);
        Assert.Equal("may I? may I? may I? settings", player.Heard);
        // Pausing and resuming stands for the return from the settings, after which the game asks
        // again. The queue is empty by now, so that request stays open until IsWilling is set.
        game.Runtime.Pause(true);
        game.Runtime.Pause(false);
        CloseDialog(game);
        Assert.EndsWith("settings may I?", player.Heard);
        player.IsWilling = true;
        Assert.True(game.Runtime.RunUntil(() => IsLogoShown, 30));
    }

    /// <summary>Presses the only button of the window that explains the question.</summary>
    private static void CloseDialog(TestGame game)
    {
        game.Step(3);
        // Input counts y from the bottom, while the button lies 694 from the top.
        var button = new Vector2(320, App.Screen.Height - 694);
        App.Input.Press(button);
        game.Step(2);
        App.Input.Release(button);
        game.Step(3);
    }

    /// <summary>Gives these answers, and then none until willing.</summary>
    private sealed class Player(params PermissionAnswer[] answers) : IPermissions
    {
        private readonly Queue<PermissionAnswer> mAnswers = new(answers);
        private Action<PermissionAnswer>? mWaiting;

        public string Heard { get; private set; } = "";

        public bool IsWilling
        {
            // Answers the request that is waiting, so Request must have run with an empty queue
            // before; otherwise there is no callback and this throws. Setting false does nothing.
            set
            {
                if (value)
                    mWaiting!(PermissionAnswer.Granted);
            }
        }

        /// <summary>
        /// Stays false even after a grant, so the game can only get on through the answer given to
        /// Request.
        /// </summary>
        public bool IsGranted(string permission) => false;

        public void Request(string permission, Action<PermissionAnswer> onAnswered)
        {
            Note("may I?");
            if (mAnswers.TryDequeue(out var answer))
                onAnswered(answer);
            else
                mWaiting = onAnswered;
        }

        public void OpenSettings() => Note("settings");

        private void Note(string what) => Heard = Heard == "" ? what : $"{Heard} {what}";
    }
}
