namespace Vantrel.Runtime;

/// <summary>The picture that the game draws. Its pixels are the game's own; the window scales them to its size.</summary>
public sealed class Screen
{
    public const int ReferenceWidth = 640;
    public const int ReferenceHeight = 1136;

    /// <summary>
    /// After so many frames a picture with holes is better than an old one. Those in which a page has yet to come count half.
    /// </summary>
    public const int LongestWait = 20;

    /// <summary>What a scene begins with is mostly painted after so many frames.</summary>
    private const int FramesToPaint = 2;

    internal Screen(int width, int height)
    {
        Width = width;
        Height = height;
        SafeArea = new Area(0, 0, width, height);
    }

    public int Width { get; private set; }
    public int Height { get; private set; }
    public float Aspect => (float)Width / Height;

    /// <summary>The part that nothing of the device covers, in the device's own pixels from the bottom left.</summary>
    public Area SafeArea { get; set; }

    /// <summary>Pixels of the window for one pixel of the game, for drawing that must stay crisp.</summary>
    public float WindowScale { get; set; } = 1;

    /// <summary>A loading screen hides all else: the cameras need not draw, and frames need not keep their pace.</summary>
    public bool IsCovered { get; set; }

    /// <summary>The loading screen waits only for the artwork of what it hides, which comes before all else now.</summary>
    public bool AwaitsArtwork { get; set; }

    /// <summary>Whether the last frame has shown all its artwork, or would have without a cover.</summary>
    public bool IsWhole { get; internal set; } = true;

    /// <summary>For so many frames the window keeps its picture, as another page is on its way. 0 in the one that brings it.</summary>
    internal int FramesToPage { get; set; } = -1;

    /// <summary>For so many frames the window keeps its picture, as the next scene is about to begin.</summary>
    internal int FramesToScene { get; set; }

    /// <summary>The window keeps its picture for this frame, until the next page is painted or the next scene begins.</summary>
    internal bool IsHeld { get; set; }

    /// <summary>Loading has its frames faster than the window shows them, and this one is not shown.</summary>
    internal bool RunsAhead { get; set; }

    /// <summary>What is in view makes way for a page that has yet to come. The player sees the last picture meanwhile.</summary>
    public void AwaitPage() => FramesToPage = LongestWait;

    /// <summary>Ends the wait for a page, which is open now and shows as soon as it is painted.</summary>
    public void ShowPage() => FramesToPage = Math.Min(FramesToPage, 0);

    /// <summary>Another page is open already, and shows as soon as it is painted.</summary>
    public void TurnPage() => FramesToPage = 0;

    /// <summary>A scene has ended, and another begins within so many frames, in which the player sees the last picture.</summary>
    public void AwaitScene(int frames) => FramesToScene = frames;

    /// <summary>Ends the wait for a scene, which has begun before its time.</summary>
    public void ShowScene() => FramesToScene = Math.Min(FramesToScene, FramesToPaint);

    public void SetResolution(int width, int height)
    {
        Width = width;
        Height = height;
    }
}
