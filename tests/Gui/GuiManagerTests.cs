/*
 * Tests the services around the interface: who hears a touch, what a reset clears, how a taller
 * screen is fitted, and when the spacers and the busy sign show. Each test builds its own GuiGame,
 * because the library and the window height differ. Some use a text library, while those that need
 * the game's own artwork pass none.
 */
using Vantrel.Common;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public class GuiManagerTests
{
    [Fact]
    public void OnlyATouchThatNoWidgetTakesReachesTheWorld()
    {
        using var game = new GuiGame("sym mcButton states=3 size=100x100 bounds=0,0,w,h");
        game.Show<ButtonWidget>("mcButton");
        var heard = new List<string>();
        var input = ServiceLocator.Require<InputManager>();
        input.OnMouseDownCallback += _ => heard.Add("world");
        input.OnMouseDownAnyCallback += _ => heard.Add("any");
        game.Tap(50, 50);
        game.Tap(300, 300);
        game.Gui.IsTapEnabled = false;
        game.Tap(300, 300);
        // The tap on the button gives only "any", the tap beside it "any" and "world". With
        // IsTapEnabled off, the same place gives "any" alone.
        Assert.Equal(["any", "any", "world", "any"], heard);
    }

    [Fact]
    public void TheWorldHearsOfBothEndsOfAStrokeThatFollowsAClickAtOnce()
    {
        using var game = new GuiGame("sym mcButton states=3 size=100x100 bounds=0,0,w,h");
        var button = game.Show<ButtonWidget>("mcButton");
        // The button hides itself during its own click, so the next press at that place has no
        // widget to meet. No extra frame is run between, and the world must still get both down
        // and up.
        button.OnButtonClickedCallback += _ => button.IsVisible = false;
        game.Tap(50, 50);
        // Subscribed only after the tap, so the list holds the stroke alone.
        var heard = new List<string>();
        var input = ServiceLocator.Require<InputManager>();
        input.OnMouseDownCallback += _ => heard.Add("down");
        input.OnMouseUpCallback += _ => heard.Add("up");
        game.Press(50, 50);
        game.Move(50, 90);
        game.Release(50, 90);
        Assert.Equal(["down", "up"], heard);
    }

    [Fact]
    public void AResetEmptiesTheScreenAndUnloadsWhatNobodyKeeps()
    {
        using var game = new GuiGame("sym mcPart size=10x10");
        game.Gui.IgnoreSwfList = ["CommonPopup.swf"];
        game.Gui.PreloadData("Test.swf");
        // A library that does not exist counts as loading too, but must not keep the number above
        // 0.
        game.Gui.PreloadData("Missing.swf");
        Assert.Equal(2, game.Gui.LoadingDataNumber);
        game.Step();
        Assert.Equal(0, game.Gui.LoadingDataNumber);
        var stays = Widget.CreateWidget<FrameImage>("Test.swf:mcPart");
        game.Gui.Root_DontDestroyOnReset.AddChild(stays);
        var goes = game.Show<FrameImage>("mcPart");
        game.Gui.SetGuiFps(45);
        // Reset takes goes off the HUD, spares what hangs under Root_DontDestroyOnReset and sets
        // the 45 frames back to 30. Test.swf stays loaded because it was preloaded.
        game.Gui.Reset();
        Assert.True(App.Clips.IsLoaded("Test.swf"));
        Assert.Equal(
            (game.Gui.Root_DontDestroyOnReset, null, 30),
            (stays.Parent, goes.Parent, MovieClipOverlayCameraBehaviour.instance.Fps)
        );
        // Only with the preload list emptied does the next Reset unload the library.
        game.Gui.ResetPreloadSwfList();
        game.Gui.Reset();
        Assert.False(App.Clips.IsLoaded("Test.swf"));
    }

    /// <summary>
    /// 1336 is 200 more than 1136, so the interface starts 100 down and the screen's top lies at
    /// -100. The field of view grows by its tangent: 2 * atan(tan(30°) * 1336 / 1136) is about 68.4
    /// degrees.
    /// </summary>
    [Theory]
    [InlineData(1136, 0, 0, 60)]
    [InlineData(1336, 100, -100, 68.4f)]
    public void TheInterfaceStandsInTheMiddleOfATallerScreen(int height, float top, float screenTop, float fieldOfView)
    {
        using var game = new GuiGame("", height);
        Assert.Equal(top, game.Gui.Root_Hud.LocalToGlobal(Vector2.Zero).Y);
        Assert.Equal(screenTop, game.Gui.ScreenToUi(Vector2.Zero).Y);
        Assert.Equal(fieldOfView, GuiManager.ConvertFieldOfViewForScreenFit(60), 1);
    }

    [Fact]
    public void TheBandsOfATallerScreenShowAsTheScreenWants()
    {
        using var game = new GuiGame(null, 1336);
        var spacers = ServiceLocator.Require<SpacerManager>();
        var strips = game.Gui.Root_DontDestroyOnReset;
        // Reads the strips anew at each call, the header first and the footer second.
        string Shown() =>
            string.Join(' ', Enumerable.Range(0, strips.GetChildCount()).Select(i => strips.GetChildAtIndex(i)!.IsVisible));
        Assert.Equal("False False", Shown());
        spacers.SetSpacerVisible(true, false);
        Assert.Equal(("True False", SpacerType.HeaderOnly), (Shown(), spacers._SpacerType));
        // The property and SetSpacerVisible work on the same state, so either one may set it.
        spacers._SpacerType = SpacerType.Both;
        Assert.Equal("True True", Shown());
    }

    [Fact]
    public void TheBusySignStaysUntilNothingIsAwaitedAnyMore()
    {
        using var game = new GuiGame();
        var busy = ServiceLocator.Require<BusyIconManager>();
        var icon = BusyIcon.Instance!;
        int touches = 0;
        game.Gui.Root_Background.OnMouseDownCallback += _ => touches++;
        // A Close without an Open must leave no debt that later swallows one.
        busy.Close(BusyIconManager.Category.HTTP);
        busy.Open(BusyIconManager.Category.HTTP);
        busy.Open(BusyIconManager.Category.HTTP);
        busy.Open(BusyIconManager.Category.WebSocket);
        game.Step(20);
        Assert.Equal((true, 14), (icon.IsVisible, icon.CurrentFrame));
        game.Tap(300, 300);
        // While the sign shows, it keeps taps from the background.
        Assert.Equal(0, touches);
        busy.Close(BusyIconManager.Category.HTTP);
        busy.Close(BusyIconManager.Category.HTTP);
        // Both HTTP waits are over, but the WebSocket one still holds the sign. Its Close hides
        // the sign at once, without a frame.
        Assert.True(icon.IsVisible);
        busy.Close(BusyIconManager.Category.WebSocket);
        Assert.False(icon.IsVisible);
        game.Step(10);
        game.Tap(300, 300);
        Assert.Equal(1, touches);
    }
}
