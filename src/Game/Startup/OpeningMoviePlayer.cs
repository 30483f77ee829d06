using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Title;

/// <summary>Shows the opening movie over the whole screen: the downloaded one, or that which came with the game.</summary>
public class OpeningMoviePlayer
{
    private const int Width = 640, Height = 1136;

    private MoviePlayer? mPlayer;
    private TextureWidget? mPicture;
    private HorzMovieSkipWidget? mSkip;
    private SpacerType mSpacerType;

    public Action? OnAnimationFinishedCallback { get; set; }

    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    private static SpacerManager Spacers => ServiceLocator.Require<SpacerManager>();

    public void Play()
    {
        mPlayer = new MoviePlayer(SoundManager.PathOf("Movie/Opening.usm"), Width, Height);
        mPicture = new TextureWidget(mPlayer.MovieTexture, false) { Position = new Vector2(Width, Height) / 2 };
        Gui.Root_Background.AddChild(mPicture);
        mSkip = new HorzMovieSkipWidget { OnSkipButtonClickCallback = SkipMovie };
        Gui.Root_Hud.AddChild(mSkip);
        mSpacerType = Spacers._SpacerType;
        Spacers._SpacerType = SpacerType.None;
        Camera.Main?.ClearMode = ClearMode.SolidColour;
        ServiceLocator.Require<SoundManager>().StopMusic(true);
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
        if (mPlayer == null) return;
        LetGo();
        OnAnimationFinishedCallback?.Invoke();
    }

    /// <summary>Ends the movie without telling anybody, as the scene around it ends.</summary>
    public void LetGo()
    {
        if (mPlayer == null) return;
        mPlayer.Destroy();
        mPicture!.RemoveFromParent();
        mSkip!.RemoveFromParent();
        (mPlayer, mPicture, mSkip) = (null, null, null);
        Camera.Main?.ClearMode = ClearMode.Skybox;
        Spacers._SpacerType = mSpacerType;
    }
}
