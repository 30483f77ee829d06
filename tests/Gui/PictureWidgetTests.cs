/*
 * Checks who disposes a picture and when: a widget that owns its sprite releases it on replacement
 * or destruction, and one that does not leaves it alone. A replaced picture is also held back
 * while the screen may still show it, up to a limit. The last test plays a clip from a cloned
 * scene object and expects both to be gone after it ends.
 */
using GameEngine.Resource;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public class PictureWidgetTests
{
    [Fact]
    public void APictureIsCentredAndGivenBackByWhoeverOwnsIt()
    {
        using var game = new GuiGame();
        var resources = ResourceManager.Instance;
        Sprite Make() => resources.CreateSprite(new Texture(200, 100), new Area(10, 20, 100, 60), default, false);
        var first = Make();
        var second = Make();
        var kept = Make();
        var widget = new SpriteWidget(first, isAutoRelease: true);
        // The bounds come from the sprite's area of 100 x 60, not the texture of 200 x 100, and
        // reach half of it to each side.
        Assert.Equal(new Area(-50, -30, 100, 60), widget.BoundsRect);
        widget.Setup(first);
        Assert.Equal(1, widget.GetChildCount());

        widget.SetSprite(second, isAutoRelease: true);
        Assert.Equal((true, false), (first.Texture.IsDisposed, second.Texture.IsDisposed));
        widget.DestroySelf();
        Assert.True(second.Texture.IsDisposed);
        new SpriteWidget(kept, isAutoRelease: false).DestroySelf();
        Assert.False(kept.Texture.IsDisposed);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(100)]
    public void APictureIsKeptWhileTheScreenMayStillShowIt_ButNotForEver(int framesUntilWhole)
    {
        using var game = new GuiGame();
        Sprite Make() => ResourceManager.Instance.CreateSprite(new Texture(8, 8), new Area(0, 0, 8, 8), default, false);
        var first = Make();
        var second = Make();
        var widget = new SpriteWidget();
        widget.ShowPicture(done => done(first));
        widget.ShowPicture(done => done(second));
        int frames = 0;
        for (; !first.Texture.IsDisposed && frames < framesUntilWhole; frames++)
        {
            // Set again before each step, so that none of these frames counts as whole. With 5 the
            // loop ends first and the untouched step below releases the picture; with 100 the
            // picture goes as soon as Screen.LongestWait is reached.
            App.Screen.IsWhole = false;
            game.Step(1);
        }
        Assert.Equal(Math.Min(framesUntilWhole, Screen.LongestWait), frames);
        game.Step(1);
        Assert.Equal((true, false), (first.Texture.IsDisposed, second.Texture.IsDisposed));
    }

    [Fact]
    public void AnAnimationEndsWithItsObject()
    {
        using var game = new GuiGame(
            """
            sym mcHit frames=4 size=10x10
              - rect fill=#ffffff
            """
        );
        var template = SceneObject.Template("hit");
        var player = template.Add<PlaySwfAnimationBehaviour>();
        // The names are set on the template before Clone, so the copy starts with them. Ten steps
        // in all outlast the clip's four frames.
        AuthoredMember.Of(typeof(PlaySwfAnimationBehaviour), "SwfName")!.Set(player, "Test");
        AuthoredMember.Of(typeof(PlaySwfAnimationBehaviour), "LinkageName")!.Set(player, "mcHit");
        var hit = template.Clone();
        game.Step(2);
        Assert.Equal(1, game.Gui.Root_Hud.GetChildCount());
        game.Step(8);
        Assert.Equal((0, false), (game.Gui.Root_Hud.GetChildCount(), hit.IsAlive));
    }
}
