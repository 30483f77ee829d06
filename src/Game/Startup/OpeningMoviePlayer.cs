using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Title;

/// <summary>
/// Shows a movie over the whole screen, with a button that skips it: its download, or the file that came with the game.
/// </summary>
public class ScreenMovie<TSkip>(string file)
    where TSkip : MovieSkipWidget, new()
{
    /// <summary>As the movies are made. On the screen they keep their shape, and are a little narrower than it.</summary>
    public static readonly Vector2 BaseMovieSize = new(720, 1280);

    private static readonly Vector2 sSize = BaseMovieSize * GameConfig.BASE_SCREEN_RESOLUSION.Y / BaseMovieSize.Y;

    private MoviePlayer? mPlayer;
    private TextureWidget? mPicture;
    private TSkip? mSkip;

    public Action? OnAnimationFinishedCallback { get; set; }

    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    public virtual void Play()
    {
        mPlayer = new MoviePlayer(SoundManager.PathOf(file), (int)sSize.X, (int)sSize.Y);
        mPicture = new TextureWidget(mPlayer.MovieTexture, false) { Position = GameConfig.BASE_SCREEN_RESOLUSION / 2 };
        Gui.Root_Background.AddChild(mPicture);
        mSkip = new TSkip { OnSkipButtonClickCallback = SkipMovie };
        Gui.Root_Hud.AddChild(mSkip);
        Camera.Main?.ClearMode = ClearMode.SolidColour;
        mPlayer.Play(OnAnimationFinished);
    }

    public void Update() => mPlayer?.Update();

    public void SkipMovie()
    {
        mPlayer?.Stop();
        OnAnimationFinished();
    }

    public void OnAnimationFinished()
    {
        if (mSkip?.Parent == null)
            return;
        mSkip.RemoveFromParent();
        OnEnded();
        OnAnimationFinishedCallback?.Invoke();
    }

    /// <summary>Ends the movie without telling anybody, as the scene around it ends.</summary>
    public void LetGo()
    {
        if (mPlayer == null || mPicture == null || mSkip == null)
            return;
        mPlayer.Destroy();
        mPicture.RemoveFromParent();
        mSkip.RemoveFromParent();
        mPlayer = null;
        mPicture = null;
        mSkip = null;
        Camera.Main?.ClearMode = ClearMode.Skybox;
        OnGone();
    }

    /// <summary>As it stands, the last picture stays until the movie is let go.</summary>
    protected virtual void OnEnded() { }

    protected virtual void OnGone() { }
}

/// <summary>The opening movie, which has the screen and the sound to itself.</summary>
public class OpeningMoviePlayer() : ScreenMovie<HorzMovieSkipWidget>("Movie/Opening.usm")
{
    private SpacerType mSpacerType;

    private static SpacerManager Spacers => ServiceLocator.Require<SpacerManager>();

    public override void Play()
    {
        mSpacerType = Spacers._SpacerType;
        Spacers._SpacerType = SpacerType.None;
        ServiceLocator.Require<SoundManager>().StopMusic(true);
        base.Play();
    }

    protected override void OnEnded() => LetGo();

    protected override void OnGone() => Spacers._SpacerType = mSpacerType;
}
