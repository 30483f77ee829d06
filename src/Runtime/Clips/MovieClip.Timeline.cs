namespace Vantrel.Runtime.Clips;

/// <summary>Whether and where to a clip plays.</summary>
public enum PlayState
{
    Stopped = 0,
    Forwards = 1,
    Backwards = 2,
}

public partial class MovieClip
{
    /// <summary>One object per placement for the clip's whole life; frames only put it in and take it out.</summary>
    private readonly DisplayObject?[] mPlaced;

    /// <summary>Stands for a placed object that the game took away, so that no frame brings it back.</summary>
    private static readonly DisplayObject sTaken = new TakenObject();
    private Dictionary<int, Action<MovieClip>>? mScripts;
    private int mFrame;

    public int TotalFrames => mSymbol.Frames;

    /// <summary>
    /// The frame that the clip shows, from 1. Setting it shows the frame's content at once, also while the clip is
    /// hidden, and runs no script. Frames beyond the ends mean the first and the last.
    /// </summary>
    public int CurrentFrame
    {
        get => mFrame + 1;
        set => ShowFrame(Math.Clamp(value, 1, TotalFrames) - 1);
    }

    public PlayState PlayState { get; set; }
    public bool Loop { get; set; }

    /// <summary>Frames for one step; below 1 counts as 1.</summary>
    public int PlaySpeed { get; set; }

    /// <summary>Steps for one frame of the stage; below 1 counts as 1.</summary>
    public int UpdateSpeedRate { get; set; }

    public void Play() => PlayState = PlayState.Forwards;

    public void Stop() => PlayState = PlayState.Stopped;

    /// <summary>
    /// Plays the clip and all clips in it. Those that show a state by their frame, such as buttons, stand still; those
    /// that have reached their end begin again.
    /// </summary>
    public void PlayAll()
    {
        if (!mSymbol.ShowsState && !mSymbol.FollowsParent)
        {
            if (mFrame == TotalFrames - 1 && mFrame > 0)
                ShowFrame(0);
            Play();
        }
        foreach (var child in Children)
            (child as MovieClip)?.PlayAll();
    }

    public void StopAll()
    {
        Stop();
        foreach (var child in Children)
            (child as MovieClip)?.StopAll();
    }

    /// <summary>Runs an action whenever playback enters a frame, counted from 1.</summary>
    public void AddFrameScript(int frame, Action<MovieClip> script)
    {
        mScripts ??= [];
        mScripts[frame] = mScripts.GetValueOrDefault(frame) + script;
    }

    public void RemoveFrameScript(int frame) => mScripts?.Remove(frame);

    public override void RemoveChild(DisplayObject? child)
    {
        int place = child?.Parent == this ? Array.IndexOf(mPlaced, child) : -1;
        if (place >= 0)
            mPlaced[place] = sTaken;
        base.RemoveChild(child);
    }

    protected internal override void UpdateFrame()
    {
        if (!Visible || Alpha == 0)
            return;
        int steps = Math.Max(UpdateSpeedRate, 1);
        for (int i = 0; i < steps; i++)
            UpdateStep();
    }

    /// <summary>Advances the clip, tells its listeners, and updates what is in it.</summary>
    protected virtual void UpdateStep()
    {
        int frames = Math.Max(PlaySpeed, 1);
        for (int i = 0; i < frames && PlayState != PlayState.Stopped; i++)
            Advance();
        Raise(ClipEvent.EnterFrame);
        UpdateChildren();
    }

    private void Advance()
    {
        int next = mFrame + (PlayState == PlayState.Forwards ? 1 : -1);
        if (next < 0 || next >= TotalFrames)
        {
            if (!Loop)
            {
                PlayState = PlayState.Stopped;
                return;
            }
            next = next < 0 ? TotalFrames - 1 : 0;
        }
        ShowFrame(next);
        if (mScripts != null && mScripts.TryGetValue(next + 1, out var script))
            Run(script, this);
    }

    private void ShowFrame(int frame, bool isFirst = false)
    {
        if (frame == mFrame && !isFirst)
            return;
        mFrame = frame;
        foreach (int changing in isFirst ? mSymbol.AllPlacements : mSymbol.ChangingPlacements)
            Place(changing, isFirst);
    }

    private void Place(int index, bool isFirst)
    {
        var placement = mSymbol.Placements[index];
        var thing = mPlaced[index];
        if (!placement.IsOn(mFrame))
        {
            if (thing?.Parent == this)
                base.RemoveChild(thing);
            return;
        }
        if (thing == sTaken)
            return;
        if (thing == null)
        {
            thing = Make(placement);
            mPlaced[index] = thing;
            isFirst = true;
        }
        if (thing.Parent != this)
            AddChildAt(thing, DepthOf(index));
        if (isFirst || placement.IsKeyed)
            thing.Follow(placement.PoseAt(mFrame));
        if (thing is Shape shape)
            shape.Frame = mFrame;
        if (thing is TextField text)
            text.Frame = mFrame;
        if (thing is MovieClip { mSymbol.FollowsParent: true } part)
            part.ShowFrame(mFrame);
    }

    private DisplayObject Make(Placement placement)
    {
        var thing = placement.Make(this);
        thing.Name = placement.Name;
        return thing;
    }

    // Above everything that the symbol lists earlier; what code added keeps its place.
    private int DepthOf(int index)
    {
        for (int below = index - 1; below >= 0; below--)
            if (mPlaced[below] is { } thing && thing.Parent == this)
                return IndexOf(thing) + 1;
        return 0;
    }

    private sealed class TakenObject : DisplayObject
    {
        public override Area Bounds => default;

        protected internal override void Draw(DrawList list, in DrawState state) { }
    }
}
