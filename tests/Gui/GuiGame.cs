/*
 * Starts a game for the tests and turns simple calls into input and frames. The constructor loads
 * the root scene and runs until the BusyIcon service exists, so the managers are ready before a
 * test touches them. Show puts a widget on the HUD, and the finger methods send a pixel position
 * and then run frames, so that the game has reacted when they return.
 */
using Vantrel.Common;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

/// <summary>A whole game without a window, with clip libraries that are texts of the test.</summary>
public sealed class GuiGame : IDisposable
{
    private readonly TestGame mGame;

    /// <param name="text">The library "Test"; without one the game's own libraries serve.</param>
    public GuiGame(string? text = null, int height = 1136, int width = 640)
    {
        // Reads the real libraries; only the name "Test" is answered from the given text.
        var platform = new Platform();
        mGame = new TestGame(
            new Platform
            {
                ScreenWidth = width,
                ScreenHeight = height,
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
                ReadClips = name => text != null && name == "Test" ? text : platform.ReadClips(name),
            }
        );
        App.Scenes.Load(RootScene.Name);
        mGame.Runtime.RunUntil(() => ServiceLocator.Get<BusyIcon>() != null);
    }

    public GuiManager Gui => ServiceLocator.Require<GuiManager>();

    public void Dispose() => mGame.Dispose();

    public void Step(int frames = 1) => mGame.Step(frames);

    /// <summary>Makes a widget of the library and shows it.</summary>
    public T Show<T>(string symbol)
        where T : Widget, new()
    {
        var widget = Widget.CreateWidget<T>($"Test.swf:{symbol}");
        Gui.Root_Hud.AddChild(widget);
        return widget;
    }

    /// <summary>
    /// Coordinates count from the top left of the window. In a window taller than the interface,
    /// callers add the upper band to y.
    /// </summary>
    public void Press(float x, float y)
    {
        App.Input.Press(Pixel(x, y));
        Step(2);
    }

    public void Move(float x, float y)
    {
        App.Input.Move(Pixel(x, y));
        Step();
    }

    public void Release(float x, float y)
    {
        App.Input.Release(Pixel(x, y));
        Step(2);
    }

    public void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    public void PressBackKey()
    {
        // Press and release fall into one frame, so the stroke must not get lost there.
        App.Input.Press(Key.Escape);
        App.Input.Release(Key.Escape);
        Step(3);
    }

    /// <summary>
    /// Input counts y from the bottom. At a ratio of 1 and a height of 1136, (200, 140) becomes
    /// (200, 996).
    /// </summary>
    private static Vector2 Pixel(float x, float y)
    {
        var pixel = new Vector2(x, y) / MovieClipOverlayCameraBehaviour.instance.Mapping.DeviceRatio;
        return pixel with { Y = App.Screen.Height - pixel.Y };
    }
}
