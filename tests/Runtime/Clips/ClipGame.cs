using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>A game whose clip libraries are texts of the test.</summary>
internal sealed class ClipGame : IDisposable
{
    private readonly TestGame mGame;

    /// <param name="text">The library "Test"; further ones follow by name.</param>
    public ClipGame(string text, params (string Name, string Text)[] others)
    {
        var texts = others.ToDictionary(other => other.Name, other => other.Text);
        texts["Test"] = text;
        mGame = new TestGame(new Platform { ReadClips = texts.GetValueOrDefault, LogOutput = Log.Add });
        Stage = new SceneObject("Stage").Add<Stage>();
    }

    public List<string> Log { get; } = [];
    public Stage Stage { get; }
    public GameRuntime Runtime => mGame.Runtime;

    /// <summary>Makes a clip of the library and shows it.</summary>
    public MovieClip Show(string symbol)
    {
        var clip = App.Clips.Create($"Test.swf:{symbol}");
        Stage.Root.AddChild(clip);
        return clip;
    }

    public void Step(int frames = 1) => mGame.Step(frames);

    /// <summary>Touches a point of the interface, holds it for some frames, and lets go at another.</summary>
    public void Touch(float x, float y, Vector2? release = null)
    {
        Runtime.Input.Press(Pixel(new Vector2(x, y)));
        Step(2);
        if (release is { } end)
            Runtime.Input.Move(Pixel(end));
        Step();
        Runtime.Input.Release(Pixel(release ?? new Vector2(x, y)));
        Step(2);
    }

    public void Dispose() => mGame.Dispose();

    private static Vector2 Pixel(Vector2 point) => point with { Y = App.Screen.Height - point.Y };
}
