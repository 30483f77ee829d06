/*
 * Checks the widget gallery in two ways: by paging through it after sign-in, and by operating the
 * widgets of its first page with taps and drags. The second test is a single sequence in which
 * each action builds on the state left by the one before, and the report text tells whether an
 * action had an effect.
 */
using GameEngine.Resource;
using Vantrel.DevTools;
using Vantrel.Gui;
using Vantrel.Runtime.Clips;
using TextField = Vantrel.Gui.TextField;

namespace Vantrel.Tests.Gui;

public class WidgetGalleryTests
{
    [Fact]
    public void TheGallerySignsInAndItsArrowLeadsThroughEveryPage()
    {
        using var gallery = new GalleryGame<WidgetsPage>();
        Assert.True(AssetBundleManager.Instance.IsInitialized);
        var seen = new HashSet<Type>();
        foreach (var _ in WidgetGallery.Pages)
        {
            // Taps the arrow once for each page. As many different types as pages means that none
            // was skipped or shown twice, and the round ends on the page where it began.
            gallery.Game.Tap(new Vector2(588, 48));
            seen.Add(gallery.Gallery.Page!.GetType());
        }
        Assert.Equal(WidgetGallery.Pages.Count, seen.Count);
        Assert.IsType<WidgetsPage>(Assert.Single(ServiceLocator.Require<GuiManager>().Root_Hud.GetAllObjectsOfType<DisplayObject>()).UserData);
    }

    /// <summary>With the game's own artwork, so that a changed symbol that no longer fits its widget is found.</summary>
    [Fact]
    public void EveryWidgetOfTheGalleryAnswersTheFinger()
    {
        using var game = new GuiGame();
        var screen = new WidgetsPage();
        game.Gui.Root_Hud.AddChild(screen);
        var report = (TextField)screen.GetChildObjectByName("txtReport")!.UserData!;
        var life = (ProgressBar)screen.GetChildObjectByName("mcLife")!.UserData!;
        // The order matters. After mcToggle the buttons are off, so the next two taps leave the
        // text as it was. The open popup then keeps a tap from mcPressBtn until the back key
        // closes it, and only then can mcToggle turn the buttons on again.
        var steps = new (Action Do, string Expected)[]
        {
            (() => Tap("mcPressBtn"), "ボタンが押されました"),
            (() => Tap("mcToggle"), "ボタンを使えません"),
            (() => Tap("mcPressBtn"), "ボタンを使えません"),
            (() => Tap("mcMinusBtn"), "ボタンを使えません"),
            (() => Tap("mcTouch"), "タッチが終わりました"),
            (() => Tap("mcPopupBtn"), "タッチが終わりました"),
            (() => Tap("mcPressBtn"), "タッチが終わりました"),
            (game.PressBackKey, "戻るキーで閉じました"),
            (() => Tap("mcToggle"), "ボタンを使えます"),
            (() => Drag("mcStar", "mcRow0"), "星は元の場所へ帰りました"),
            (() => Drag("mcStar", "mcPlace"), "星が輝いています"),
        };
        foreach (var (act, expected) in steps)
        {
            act();
            game.Step(10);
            Assert.Equal(expected, report.Text);
        }
        // The popup layer must be empty again at the end.
        Assert.Equal((2850, 0), (life.CurrentValue, game.Gui.Root_Popup.GetChildCount()));

        void Tap(string name) => Drag(name, name);

        void Drag(string from, string to)
        {
            // Both points are measured before the press, because the dragged object moves
            // afterwards.
            Vector2 start = MiddleOf(from), end = MiddleOf(to);
            game.Press(start.X, start.Y);
            // Without a move, press and release at the same point make a tap.
            if (from != to) game.Move(end.X, end.Y);
            game.Release(end.X, end.Y);
        }

        Vector2 MiddleOf(string name)
        {
            var target = screen.GetChildObjectByName(name)!;
            // Bounds are local to the target, so their middle has to be converted to the stage
            // coordinates that touches use.
            return target.LocalToGlobal(new Vector2(target.Bounds.X + target.Bounds.Width / 2, target.Bounds.Y + target.Bounds.Height / 2));
        }
    }
}
