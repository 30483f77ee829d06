using Vantrel.Runtime.Movies;

namespace Vantrel.Media;

/// <summary>
/// Plays a movie into a texture that the interface can show, and tells when it has ended. Its owner updates it.
/// </summary>
public class MoviePlayer
{
    private Movie? mManaPlayer;
    private MovieStatus mOldStatus;
    private bool mUnpauseOnApplicationUnpause;
    private Action? mEndPlaybackAction;

    /// <param name="filePath">A downloaded file, or one that came with the game.</param>
    public MoviePlayer(string filePath, int width, int height)
    {
        var files = App.Files;
        var readBuiltIn = GameRuntime.Current.Platform.ReadBuiltIn;
        mManaPlayer = new Movie(filePath, () => files.Exists(filePath) ? files.Read(filePath) : readBuiltIn(filePath));
        MovieTexture = new Texture(width, height, isRenderTarget: true);
        SetVolume(SoundConfig.MusicVolume);
    }

    public Texture MovieTexture { get; }

    /// <summary>A note of its owner's; the movie itself is chosen when the player is made.</summary>
    public string FilePath { get; set; } = "";

    public bool IsPaused => mManaPlayer is { IsPaused: true };

    public bool IsLoop
    {
        get => mManaPlayer is { Loops: true };
        set
        {
            if (mManaPlayer != null)
                mManaPlayer.Loops = value;
        }
    }

    public void Play(Action? endPlaybackaction)
    {
        mEndPlaybackAction = endPlaybackaction;
        mManaPlayer?.Start();
        mOldStatus = MovieStatus.Playing;
    }

    /// <summary>Plays on from a frame, also after the end, which is then told again.</summary>
    public void Seek(int frame)
    {
        mManaPlayer?.Seek(frame);
        mOldStatus = MovieStatus.Playing;
    }

    /// <summary>Ends the movie without telling anybody.</summary>
    public void Stop() => mManaPlayer?.Stop();

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    /// <summary>Without this the movie is as loud as the player wants music to be.</summary>
    public void SetVolume(float volume)
    {
        if (mManaPlayer != null)
            mManaPlayer.Volume = volume;
    }

    /// <summary>Microseconds since the beginning.</summary>
    public long GetPlaybackTime() => mManaPlayer?.TimeMicroseconds ?? 0;

    public void Update()
    {
        if (mManaPlayer is not { } movie)
            return;
        if (movie.Update(App.Clock.UnscaledDelta))
            movie.Draw(MovieTexture);
        bool hasEnded = movie.Status == MovieStatus.PlayEnd && mOldStatus == MovieStatus.Playing;
        mOldStatus = movie.Status;
        if (hasEnded)
            mEndPlaybackAction?.Invoke();
    }

    /// <summary>Holds the movie while the game is in the background; one that was held before stays so.</summary>
    public void OnApplicationPause(bool isAppPause)
    {
        if (isAppPause)
        {
            mUnpauseOnApplicationUnpause = !IsPaused;
            Pause();
        }
        else if (mUnpauseOnApplicationUnpause)
        {
            Resume();
            mUnpauseOnApplicationUnpause = false;
        }
    }

    public void Destroy()
    {
        mManaPlayer?.Dispose();
        MovieTexture.Dispose();
        mManaPlayer = null;
        mEndPlaybackAction = null;
    }

    private void SetPaused(bool isPaused)
    {
        if (mManaPlayer != null)
            mManaPlayer.IsPaused = isPaused;
    }
}
