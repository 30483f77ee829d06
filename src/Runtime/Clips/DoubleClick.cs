namespace Vantrel.Runtime.Clips;

/// <summary>
/// Whoever clicks twice means one thing. What the first click has brought under his hand is not pressed by the second.
/// </summary>
internal sealed class DoubleClick(Stage stage)
{
    /// <summary>From the release to the next press.</summary>
    private const float LongestPause = 0.3f;

    /// <summary>The same where one page follows another: whoever hurries through them waits no longer.</summary>
    private const float LongestPauseOnPages = 0.15f;

    /// <summary>From the first release. Whoever goes on clicking for so long has seen what lies there.</summary>
    private const float LongestRun = 1;

    /// <summary>However long a frame takes, the player has seen only one more picture.</summary>
    private const float LongestFrame = 0.1f;

    /// <summary>A hand that means to stay moves no further, be it a finger, or a mouse over a small window.</summary>
    private const float Reach = 16;

    /// <summary>Of the screen. What covers as much is a page, which takes taps wherever they land.</summary>
    private const float ShareOfPage = 0.75f;

    private DisplayObject? mClicked;
    private bool mIsPage;
    private Vector2 mPlace;
    private float mPause = LongestPause;
    private float mRun;

    private bool IsRunning => mPause < LongestPause && mRun < LongestRun;

    public void Update()
    {
        // The player still sees what he has clicked.
        if (App.Screen.IsHeld)
            return;
        float seconds = MathF.Min(App.Clock.UnscaledDelta, LongestFrame);
        mPause += seconds;
        mRun += seconds;
        if (!IsRunning)
            mClicked = null;
    }

    public void Begin(DisplayObject clicked, Vector2 place)
    {
        mClicked = clicked;
        mIsPage = IsPage(clicked);
        mPlace = place;
        mPause = 0;
        mRun = 0;
    }

    /// <summary>A window opens, and its buttons mean something else than those that were clicked in it.</summary>
    public void Renew(DisplayObject window)
    {
        for (var at = mClicked; at != null; at = at.Parent)
            if (at == window)
                mClicked = null;
    }

    /// <summary>Whether a press belongs to the click before it.</summary>
    public bool Includes(Vector2 place) => IsRunning && IsNear(place);

    /// <summary>Whether it therefore is not meant for what it finds.</summary>
    public bool IsMeantForAnother(DisplayObject pressed, Vector2 place) =>
        Includes(place) && pressed != mClicked && (mPause < LongestPauseOnPages || !mIsPage || !IsPage(pressed));

    /// <summary>Whoever clicks a third time has not looked either. Only through pages does he hurry on purpose.</summary>
    public void Prolong(DisplayObject pressed)
    {
        if (!mIsPage || !IsPage(pressed))
            mPause = 0;
    }

    public bool IsNear(Vector2 place) => Vector2.Distance(place, mPlace) < Reach;

    private bool IsPage(DisplayObject thing)
    {
        var seen = thing.Bounds;
        for (var at = thing; at != null; at = at.Parent)
            seen = seen.Transform(at.Matrix);
        var screen = stage.Mapping.ScreenSize * stage.Mapping.DeviceRatio;
        seen = seen.Intersect(new Area(0, 0, screen.X, screen.Y));
        return seen.Width * seen.Height > screen.X * screen.Y * ShareOfPage;
    }
}
