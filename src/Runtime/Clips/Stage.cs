namespace Vantrel.Runtime.Clips;

/// <summary>Shows a tree of clips over the game's picture, and passes touches and frames on to it.</summary>
public sealed class Stage : Component
{
    private const int MostStepsPerFrame = 5;

    // A frame of the game that comes a little early still counts, or the clips would stutter.
    private const double EarlyShare = 0.25;

    private static readonly PerGame<List<Stage>> sAll = new(() => []);

    private readonly StagePointer mPointer;
    private readonly SteadyPicture mPicture = new();
    private double mWaiting;

    public Stage()
    {
        Root = new StageRoot(this);
        mPointer = new StagePointer(this);
        Mapping = UiMapping.Of(Screen.ReferenceWidth, Screen.ReferenceHeight, App.Screen);
    }

    /// <summary>All stages that are shown, the lowest first.</summary>
    internal static List<Stage> All => sAll.Value;

    /// <summary>What the last pictures of all stages were made of.</summary>
    internal static IReadOnlyCollection<Texture> ShownTextures =>
        [.. All.SelectMany(static stage => stage.mPicture.Last.Batches).Select(static batch => batch.Texture)];

    /// <summary>Everything on the stage. Its user data names the root widget.</summary>
    public MovieClip Root { get; }

    /// <summary>How the interface lies on the game's screen.</summary>
    public UiMapping Mapping { get; private set; }

    /// <summary>Frames of the clips for one second of real time.</summary>
    public int Fps { get; private set; } = 30;

    /// <summary>Without both of them no clip hears of the mouse or a finger.</summary>
    public bool IsMouseEnabled { get; set; } = true;
    public bool IsTouchEnabled { get; set; } = true;

    /// <summary>The pointer in the coordinates of the stage.</summary>
    public Vector2 PointerPosition => Mapping.PixelToStage(App.Input.Pointer.Position);

    /// <summary>Where the pointer last touched down or was lifted, in the coordinates of the stage.</summary>
    public Vector2 PointerChangedAt => Mapping.PixelToStage(App.Input.Pointer.ChangedAt);

    /// <summary>What the held pointer has touched down on.</summary>
    public DisplayObject? Pressed => mPointer.Pressed;

    /// <summary>The press that has just begun is the second half of a double click.</summary>
    public bool IsSecondClick => mPointer.IsSecondClick;

    /// <summary>Takes the press away from what it began on, so that it ends in no click.</summary>
    public void CancelPress() => mPointer.CancelPress();

    /// <summary>
    /// To be called when a window opens, perhaps where it has lain before: who has just clicked in it does not mean its new
    /// buttons.
    /// </summary>
    public void Renew(DisplayObject window) => mPointer.Renew(window);

    public void UpdateFps(int framesPerSecond) => Fps = Math.Max(framesPerSecond, 1);

    /// <summary>Fits an interface of this size into the game's screen.</summary>
    public void SetUiResolution(int width, int height) => Mapping = UiMapping.Of(width, height, App.Screen);

    /// <summary>The topmost object that takes touches at a point of the stage.</summary>
    public DisplayObject? ObjectAt(Vector2 point) => Root.FindTouched(point);

    /// <summary>Everything that the stage shows now, in pixels of the window.</summary>
    public DrawList DrawPicture()
    {
        var scale = new Vector2(App.Screen.WindowScale) / Mapping.DeviceRatio;
        App.Clips.Atlas.Begin(scale.Y);
        var window = new Area(0, 0, Mapping.ScreenSize.X * App.Screen.WindowScale, Mapping.ScreenSize.Y * App.Screen.WindowScale);
        return mPicture.Show(Root, new DrawState(Matrix3x2.CreateScale(scale), Colour.White, window));
    }

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);

    // After the updates, in which the game notes where the pointer is and what a release meant: clips ask for both.
    protected override void Animate()
    {
        mPointer.Update();
        AdvanceFrames();
    }

    private void AdvanceFrames()
    {
        double interval = 1.0 / Fps;
        mWaiting = Math.Min(mWaiting + App.Clock.UnscaledDelta, interval * MostStepsPerFrame);
        for (; mWaiting >= interval * (1 - EarlyShare); mWaiting -= interval)
            Root.UpdateFrame();
    }
}

/// <summary>The top of a stage's tree.</summary>
internal sealed class StageRoot : MovieClip
{
    public StageRoot(Stage owner)
    {
        Owner = owner;
        MouseEnabled = false;
    }

    public Stage Owner { get; }
}
