namespace Vantrel.Gui;

/// <summary>A widget over a clip whose frames show its states.</summary>
public class FrameImage : Widget
{
    /// <summary>Stands for the last frame of any clip.</summary>
    public static readonly int LastFrame = int.MaxValue;

    public Action<FrameImage>? OnChangedFrameCallback;

    public FrameImage() { }

    public FrameImage(string path)
        : this(new CustomMovieClip(path)) { }

    public FrameImage(CustomMovieClip clip)
        : base(clip) { }

    public CustomMovieClip? mMovieClip => mDisplayObject as CustomMovieClip;

    /// <summary>The same for those that are not bound to a text or picture.</summary>
    public CustomMovieClip Clip => mMovieClip ?? throw new InvalidOperationException($"{this} shows no clip.");

    /// <summary>The frame that is shown, from 0. Setting it stops the clip. Texts and pictures have a single one.</summary>
    public virtual int CurrentFrame
    {
        get => mMovieClip?.CurrentFrame - 1 ?? 0;
        set
        {
            if (mMovieClip is not { } clip)
                return;
            int frame = Math.Clamp(value, 0, TotalFrames - 1);
            if (frame == CurrentFrame && clip.PlayState == Runtime.Clips.PlayState.Stopped)
                return;
            clip.Stop();
            clip.CurrentFrame = frame + 1;
            Multicast.Raise(OnChangedFrameCallback, this);
        }
    }

    public int TotalFrames => mMovieClip?.TotalFrames ?? 1;

    /// <summary>How many frames the clip goes on at a time.</summary>
    public int PlaySpeed
    {
        get => Clip.PlaySpeed;
        set => Clip.PlaySpeed = value;
    }

    /// <summary>Whether the clip itself takes touches.</summary>
    public bool MouseEnabled
    {
        get => Clip.MouseEnabled;
        set => Clip.MouseEnabled = value;
    }

    /// <summary>Whether what lies in the clip takes touches.</summary>
    public bool MouseChildrenEnabled
    {
        get => Clip.MouseChildrenEnabled;
        set => Clip.MouseChildrenEnabled = value;
    }

    /// <summary>Lets a clip answer taps whose frames, unlike a button's, tell something of their own.</summary>
    public void OnTap(Action onTap)
    {
        MouseEnabled = true;
        OnMouseClickCallback += _ => onTap();
    }

    public void OnTap(int soundId, Action onTap) =>
        OnTap(() =>
        {
            Media.SystemSound.Play(soundId);
            onTap();
        });

    public void StopAll() => Clip.StopAll();

    protected override void OnInitialize() => CurrentFrame = 0;
}

/// <summary>An empty place for other widgets.</summary>
public class EmptyWidget() : FrameImage(new CustomMovieClip(false))
{
    /// <summary>Gives the empty place a size of its own, so that it can be touched.</summary>
    public Area FixedLocalBoundsRect
    {
        get => Clip.FixedBounds;
        set => Clip.FixedBounds = value;
    }
}
