namespace Vantrel.Media;

/// <summary>A movie as a part of a template. It ends when its object is switched off.</summary>
public sealed class VideoPlayer : Component
{
    /// <summary>The file, below the folder of sounds.</summary>
    [Authored]
    private string mMovie = "";

    private MoviePlayer? mPlayer;

    /// <summary>Begins, and returns the texture that shows it in the size of the interface.</summary>
    public Texture Play(Action onEndReached)
    {
        mPlayer?.Destroy();
        mPlayer = new MoviePlayer(
            SoundManager.PathOf(mMovie),
            (int)GameConfig.BASE_SCREEN_WIDTH,
            (int)GameConfig.BASE_SCREEN_HEIGHT
        );
        mPlayer.Play(onEndReached);
        return mPlayer.MovieTexture;
    }

    public void Seek(int frame) => mPlayer?.Seek(frame);

    protected override void Update() => mPlayer?.Update();

    protected override void OnPause(bool paused) => mPlayer?.OnApplicationPause(paused);

    protected override void OnDisable()
    {
        mPlayer?.Destroy();
        mPlayer = null;
    }
}
