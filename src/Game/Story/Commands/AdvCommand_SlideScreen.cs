/*
 * Moves a sprite wider than the screen between a covering place and one just beyond the right
 * edge. Both directions hide the screen fader while the curtain is there, and OnEnd brings it back
 * in black only after the curtain has closed.
 */
using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>Draws a dark curtain over the screen from the right, or takes it away again.</summary>
public sealed class AdvCommand_SlideScreen(bool isIn) : AdvCommand
{
    private const string Picture = "Adventure/Grade0000";
    private const float InSeconds = 0.15f;
    private const float OutSeconds = 0.3f;
    private const float WidthInScreens = 1.5f;

    private SpriteWidget? mTarget;

    /// <summary>
    /// False while mTarget is null, so the command cannot count as over before it has begun.
    /// </summary>
    public override bool IsFinished => mTarget is { IsActiveMoveToAnimator: false };

    public override bool IsEndable => true;

    public override void OnBegin()
    {
        var screen = MovieClipOverlayCameraBehaviour.ScreenRectToUi();
        var size = new Vector2(screen.Width * WidthInScreens, screen.Height);
        var covering = new Vector2(screen.X, screen.Y) + size / 2;
        // For a screen 1000 wide starting at 0, the curtain spans 0 to 1500 when covering and 1000
        // to 2500 when away.
        var away = covering with { X = covering.X + screen.Width };
        mTarget = new SpriteWidget(ResourceManager.Instance.LoadSimpleObject<Sprite>(Picture), true)
        {
            Position = isIn ? covering : away,
        };
        if (mTarget.TargetSprite is { Rect: var rect })
            mTarget.Scale = size / new Vector2(rect.Width, rect.Height);
        Stage.BaseRoot.AddChild(mTarget);
        Stage.ScreenFader.IsVisible = false;
        // Until it is painted, nothing would hide the stage.
        App.Screen.TurnPage();
        mTarget.MoveTo(isIn ? away : covering, isIn ? InSeconds : OutSeconds);
    }

    public override void OnEnd()
    {
        Stage.BaseRoot.RemoveChild(mTarget, true);
        if (isIn)
            return;
        // The black plate takes over from the removed curtain, so the stage stays hidden.
        Stage.ScreenFader.FinishColorTo(Colour.Black);
        Stage.ScreenFader.IsVisible = true;
    }
}
