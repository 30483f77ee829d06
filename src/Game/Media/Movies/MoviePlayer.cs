using Vantrel.Runtime.Movies;

namespace Vantrel.Media;

/// <summary>
/// Plays a movie into a texture that the interface can show, and tells when it has ended. Its owner updates it.
/// </summary>
public class MoviePlayer
{
    private Movie? ManaPlayer;
    private MovieStatus mOldStatus;
    private bool mUnpauseOnApplicationUnpause;
    private Action? mEndPlaybackAction;

    /// <param name="filePath">A downloaded file, or one that came with the game.</param>
    public MoviePlayer(string filePath, int width, int height)
    {
        var (files, readBuiltIn) = (App.Files, GameRuntime.Current.Platform.ReadBuiltIn);
        ManaPlayer = new Movie(filePath, () => files.Exists(filePath) ? files.Read(filePath) : readBuiltIn(filePath));
        MovieTexture = new Texture(width, height, isRenderTarget: true);
        SetVolume(SoundConfig.MusicVolume);
    }

    public Texture? MovieTexture { get; private set; }

    public bool IsPaused => ManaPlayer is { IsPaused: true };

    public bool IsLoop
    {
        get => ManaPlayer is { Loops: true };
        set
        {
            if (ManaPlayer != null)
                ManaPlayer.Loops = value;
        }
    }

    public void Play(Action? endPlaybackaction)
    {
        mEndPlaybackAction = endPlaybackaction;
        ManaPlayer?.Start();
        mOldStatus = MovieStatus.Playing;
    }

    /// <summary>Plays on from a frame, also after the end, which is then told again.</summary>
    public void Seek(int frame)
    {
        ManaPlayer?.Seek(frame);
        mOldStatus = MovieStatus.Playing;
    }

    /// <summary>Ends the movie without telling anybody.</summary>
    public void Stop() => ManaPlayer?.Stop();

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    /// <summary>Without this the movie is as loud as the player wants music to be.</summary>
    public void SetVolume(float volume)
    {
        if (ManaPlayer != null)
            ManaPlayer.Volume = volume;
    }

    /// <summary>Microseconds since the beginning.</summary>
    public long GetPlaybackTime() => ManaPlayer?.TimeMicroseconds ?? 0;

    public void Update()
    {
        if (ManaPlayer is not { } movie)
            return;
        if (movie.Update(App.Clock.UnscaledDelta))
            movie.Draw(MovieTexture!);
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
        ManaPlayer?.Dispose();
        MovieTexture?.Dispose();
        (ManaPlayer, MovieTexture, mEndPlaybackAction) = (null, null, null);
    }

    private void SetPaused(bool isPaused)
    {
        if (ManaPlayer != null)
            ManaPlayer.IsPaused = isPaused;
    }
}
