namespace Vantrel.Tests.Engine;

/// <summary>A game with nothing but its input; a press counts as one on the background when the test says so.</summary>
public sealed class InputFixture : IDisposable
{
    private readonly TestGame mGame = new();
    private readonly Action? mUpdate;

    public InputFixture()
    {
        Parameter = new BackgroundPress(ref mUpdate);
        Manager = new InputManager(Parameter);
    }

    public BackgroundPress Parameter { get; }
    public InputManager Manager { get; }

    public void Dispose() => mGame.Dispose();

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            mGame.Step();
            mUpdate!();
        }
    }

    /// <summary>Moves the pointer through points, one a frame, with the first press and the last release.</summary>
    public void Stroke(params Vector2[] points)
    {
        App.Input.Press(points[0]);
        Step(2);
        foreach (var point in points[1..])
        {
            App.Input.Move(point);
            Step();
        }
        App.Input.Release(points[^1]);
        Step();
    }

    public sealed class BackgroundPress(ref Action? onUpdate) : InputManagerParameter(ref onUpdate)
    {
        public bool IsOnBackground { get; set; }

        public override bool IsMouseDown() => IsOnBackground && App.Input.Pointer.IsDown;

        public override bool IsMouseUp() => App.Input.Pointer.IsUp;
    }
}
