/*
 * Runs movies frame by frame and counts how often they report their end. Start builds a game whose
 * platform serves two tiny movies from memory and all other paths from disk; Play then steps the
 * game and updates the movie by hand. The callback given to MoviePlayer.Play is what the tests
 * watch.
 */
using Vantrel.Media;

namespace Vantrel.Tests.Media;

public class MovieTests
{
    private const string Clip = """
        sym mcStar frames=6
          - rect 0,0 10x10 fill=#ffffff
        """;

    private static TestGame Start()
    {
        var game = new TestGame(
            new Platform
            {
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
                ReadClips = name => name == "Test" ? Clip : Platform.ReadClipFile(name),
                ReadBuiltIn = path =>
                    path switch
                    {
                        "star.usm" => "clip Test.swf:mcStar\nfps 30\n"u8.ToArray(),
                        "frozen.usm" => "clip Test.swf:mcStar\nfps 0\n"u8.ToArray(),
                        _ => File.ReadAllBytes(path),
                    },
            }
        );
        App.Scenes.Load(RootScene.Name);
        game.Step(2);
        return game;
    }

    /// <summary>
    /// The game steps first, so that the clock has moved on when the movie looks at it.
    /// </summary>
    private static int Play(TestGame game, MoviePlayer movie, int frames)
    {
        int before = game.Runtime.Clock.Frame;
        for (int i = 0; i < frames; i++)
        {
            game.Step();
            movie.Update();
        }
        return game.Runtime.Clock.Frame - before;
    }

    [Theory]
    [InlineData("star.usm", 6)]
    [InlineData("frozen.usm", 1)]
    [InlineData("missing.usm", 1)] // Whoever waits for the end goes on.
    public void AMovieTellsOnceThatItHasEnded(string file, int frames)
    {
        using var game = Start();
        var movie = new MoviePlayer(file, 64, 64);
        int ends = 0;
        movie.Play(() => ends++);
        // One step short of the end nothing may be reported. Where frames is 1 this runs no step
        // at all, and shows only that Play itself does not call back.
        Play(game, movie, frames - 1);
        Assert.Equal(0, ends);
        Play(game, movie, 5);
        Assert.Equal(1, ends);
    }

    public static TheoryData<string> Shipped =>
        [
            .. Directory.GetFiles(
                Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets"),
                "*.usm",
                SearchOption.AllDirectories
            ),
        ];

    [Theory, MemberData(nameof(Shipped))]
    public void EveryMovieRunsForAWhileAndEnds(string file)
    {
        using var game = Start();
        bool hasEnded = false;
        var movie = new MoviePlayer(file, 64, 64);
        movie.Play(() => hasEnded = true);
        // An end within the first 300 frames is too early, and one after more than 900 is too
        // late.
        Play(game, movie, 300);
        Assert.False(hasEnded);
        Play(game, movie, 600);
        Assert.True(hasEnded);
    }

    [Fact]
    public void AStoppedHeldOrRepeatedMovieDoesNotEnd()
    {
        using var game = Start();
        int ends = 0;
        var movie = new MoviePlayer("star.usm", 64, 64) { IsLoop = true };
        movie.Play(() => ends++);
        // Twenty frames are more than three rounds of the six-frame clip, so a loop that reported
        // its rounds would be caught.
        Play(game, movie, 20);
        // Without the loop only the pause can hold back the end.
        movie.IsLoop = false;
        movie.Pause();
        movie.OnApplicationPause(true);
        // The return of the application must not wake a movie that was paused by hand before it
        // left.
        movie.OnApplicationPause(false);
        Assert.True(movie.IsPaused);
        Play(game, movie, 20);
        movie.Resume();
        movie.Stop();
        Play(game, movie, 20);
        Assert.Equal(0, ends);
        movie.Destroy();
    }
}
