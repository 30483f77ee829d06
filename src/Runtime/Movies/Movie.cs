using Vantrel.Runtime.Audio;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Movies;

public enum MovieStatus
{
    Stopped,
    Playing,
    PlayEnd,
}

/// <summary>
/// Plays one movie: a clip that runs from its first frame to its last, and its sound. A movie that cannot be read ends as
/// soon as it has begun, so that whoever waits for its end goes on.
/// </summary>
public sealed class Movie : IDisposable
{
    private const int Important = int.MaxValue;

    private readonly MovieFile? mFile;
    private readonly SteadyPicture mPicture = new();
    private MovieClip? mClip;
    private Voice? mVoice;
    private double mTime;
    private int mFrame;
    private bool mIsPaused;
    private float mVolume = 1;

    /// <param name="read">Reads the file, or fails.</param>
    public Movie(string name, Func<byte[]> read)
    {
        try
        {
            mFile = MovieFile.Parse(name, read());
        }
        catch (Exception error)
            when (error
                    is IOException
                        or UnauthorizedAccessException
                        or InvalidDataException
                        or FormatException
                        or ArgumentException
                        or OverflowException
                        or IndexOutOfRangeException
            )
        {
            App.Log.Write($"The movie {name} cannot be played: {error.Message}");
        }
    }

    public MovieStatus Status { get; private set; }
    public bool Loops { get; set; }
    public long TimeMicroseconds => (long)(mTime * 1e6);

    public bool IsPaused
    {
        get => mIsPaused;
        set
        {
            mIsPaused = value;
            if (mVoice != null)
                mVoice.IsPaused = value;
        }
    }

    public float Volume
    {
        get => mVolume;
        set
        {
            mVolume = value;
            if (mVoice != null)
                mVoice.Gain = (value, value);
        }
    }

    public void Start()
    {
        Stop();
        Status = MovieStatus.Playing;
        mTime = 0;
        mFrame = 0;
        if (mFile == null)
            return;
        mClip = new MovieClip(mFile.Clip);
        mClip.PlayAll();
        if (mFile.Sound == null)
            return;
        mVoice = new Voice(mFile.Sound, false, Important) { IsPaused = mIsPaused, Gain = (mVolume, mVolume) };
        App.Audio.Mixer.Add(mVoice);
    }

    /// <summary>Plays on from a frame. The sound cannot begin in its middle, so it comes again only with the first.</summary>
    public void Seek(int frame)
    {
        Start();
        if (frame <= 0 || mClip == null || mFile == null)
            return;
        mVoice?.Stop(0);
        mTime = (double)Math.Min(frame, mClip.TotalFrames - 1) / mFile.Fps;
    }

    public void Stop()
    {
        mVoice?.Stop(0);
        mVoice = null;
        Status = MovieStatus.Stopped;
    }

    /// <summary>Lets real time pass; true when there is a new picture.</summary>
    public bool Update(float seconds)
    {
        if (Status != MovieStatus.Playing || mIsPaused)
            return false;
        mTime += seconds;
        int due = mFile == null ? 0 : (int)(mTime * mFile.Fps);
        if (mClip == null || due >= mClip.TotalFrames)
        {
            if (Loops && mClip != null)
                Start();
            else
                Status = MovieStatus.PlayEnd;
            return Status == MovieStatus.Playing;
        }
        bool isNew = mFrame < due;
        for (; mFrame < due; mFrame++)
            mClip.UpdateFrame();
        return isNew || due == 0;
    }

    /// <summary>Draws the current picture over all of a render texture.</summary>
    public void Draw(Texture target)
    {
        if (mClip == null || mFile == null || !App.Graphics.IsVisible)
            return;
        var place = Matrix3x2.CreateScale(new Vector2(target.Width, target.Height) / mFile.Size);
        var state = new DrawState(place, Colour.White, new Area(0, 0, target.Width, target.Height));
        App.Graphics.Draw(mPicture.Show(mClip, state), target);
    }

    public void Dispose() => Stop();
}
