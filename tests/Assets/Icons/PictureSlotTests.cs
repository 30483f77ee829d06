/*
 * Checks that a widget used as a picture slot shows the latest request and releases what it no
 * longer needs. The first test keeps the callbacks and answers them by hand, out of order and even
 * after the slot is gone. The second lets a game load real icons and looks at what happens when a
 * row is drawn again.
 */
using GameEngine.Resource;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Tests.Assets;
using Vantrel.Tests.Gui;
using static Vantrel.Tests.Icons.TestPictures;

namespace Vantrel.Tests.Icons;

public class PictureSlotTests
{
    private static Sprite? Shown(Widget slot) => ((SpriteWidget)slot.GetChildAtIndex(0)!).TargetSprite;

    [Fact]
    public void OnlyTheLastRequestIsShownAndEveryPictureIsReleased()
    {
        using var game = new GuiGame();
        var slot = new EmptyWidget();
        // The first request is answered on the spot and adds nothing here. So index 0 belongs to
        // the second request and index 1 to the third.
        var answers = new List<Action<Sprite?>>();
        Sprite[] pictures;
        using (ResourceManager.Instance.InCategory(7))
        {
            pictures = [Plain(Red), Plain(Green), Plain(Blue, 200, 100), Plain(Red)];
            slot.ShowPicture(done => done(pictures[0]));
            slot.ShowPicture(answers.Add, () => Assert.Fail("The row shows something else by now."));
            slot.ShowPicture(answers.Add, size: 50);
        }
        // A new request empties the slot at once, so the old picture does not stand in for one
        // that is still to come.
        Assert.Null(Shown(slot));
        answers[1](pictures[2]);
        // The older answer arrives last. Its picture must be released without being shown, and its
        // own callback must not run.
        answers[0](pictures[1]);
        // Size limits the longer side and the picture is centred: 200 by 100 becomes 50 by 25,
        // starting at -25 and -12.5.
        Assert.Equal((pictures[2], new Area(-25, -12.5f, 50, 25)), (Shown(slot), slot.BoundsRect));
        game.Step();
        Assert.Equal([true, true, false, false], pictures.Select(picture => picture.Texture.IsDisposed));

        using (ResourceManager.Instance.InCategory(7))
            slot.ShowPicture(answers.Add);
        slot.DestroySelf();
        // The slot is destroyed before its answer comes. The late picture has to be disposed all
        // the same, like the one that was on show.
        answers[2](pictures[3]);
        game.Step();
        Assert.All(pictures, picture => Assert.True(picture.Texture.IsDisposed));
    }

    [Fact]
    public void ARowThatIsDrawnAgainKeepsItsIcon()
    {
        using var game = new AssetGame(
            Content("Character/Icon/Cha_1012_Icon_c", "Character/Icon/rare31", "Character/Icon/rare32")
        );
        var slot = new EmptyWidget();
        slot.ShowIcon(Icon.Doll(1012, 31));
        Assert.True(game.RunUntil(() => Shown(slot) != null));
        var first = Shown(slot)!;
        // An equal icon leaves the sprite in place, with no step in between, so a redrawn row does
        // not flicker.
        slot.ShowIcon(Icon.Doll(1012, 31));
        Assert.Equal((first, false), (Shown(slot), first.Texture.IsDisposed));
        slot.ShowIcon(Icon.Doll(1012, 32));
        // With another rarity the old sprite leaves the slot immediately, while its texture may
        // take some frames to be disposed.
        Assert.NotEqual(first, Shown(slot));
        Assert.True(game.RunUntil(() => first.Texture.IsDisposed));
    }
}
