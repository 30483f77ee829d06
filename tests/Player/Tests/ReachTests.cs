/*
 * Checks that taps land only where a finger could, on a screen whose buttons are free, disabled,
 * covered, off the screen or scrolled away. Screen builds it from Clips and has each button write
 * its name into txtTapped, which is how the tests learn what was really hit. The last test leaves
 * those buttons alone and touches an object in the 3D field instead.
 */
using Menu;
using Vantrel.Gui;

namespace Vantrel.Tests;

/// <summary>A player reaches what a finger reaches, and nothing else.</summary>
public sealed class ReachTests
{
    /// <summary>
    /// The cover reaches from 290 to 450. It hides mcCovered, from 300 to 374, but leaves the
    /// lowest 24 of mcHalf, which ends at 474. A row is 90 high and the list 400, so only four rows
    /// and a bit fit at a time.
    /// </summary>
    private const string Clips = """
        sym mcMain
          txtTapped  text 20,20 400x30 size=24
          mcFree     btn  20,100 250x74 "自由"
          mcOff      btn  20,200 250x74 "休み"
          mcCovered  btn  20,300 250x74 "下"
          mcHalf     btn  20,400 250x74
          mcCover    area 0,290 640x160
          mcOutside  btn  700,100 250x74
          mcList     list 20,600 520x400

        sym mcRow size=500x90 bounds
          txtName text 10,30 200x30 size=24
          mcBuyBtn btn 300,8 180x74 "買う"
        """;

    /// <summary>
    /// Things are named by label, by instance or by path. The last path fails although both names
    /// exist, because mcFree does not lie in the list.
    /// </summary>
    [Theory]
    [InlineData("休み")]
    [InlineData("mcCovered")]
    [InlineData("下")]
    [InlineData("mcOutside")]
    [InlineData("品30")]
    [InlineData("mcList/mcFree")]
    public void AThingOutOfReachIsNotTappedAndHeSaysWhatHeSees(string name)
    {
        using var player = Player.Before(Screen, Clips);
        var failure = Assert.Throws<WalkFailure>(() => player.Tap(name, within: 2));
        Assert.Contains("To tap: mcMain/mcFree \"自由\"", failure.Message);
        Assert.Contains("休み | 下", failure.Message);
        Assert.Equal("", player.Finds<FrameImage>("mcMain").Bind<TextField>("txtTapped").Text);
    }

    [Fact]
    public void HeFindsTheEdgeOfAButtonAndTheRowOfAList()
    {
        using var player = Player.Before(Screen, Clips);
        player.Tap("mcHalf");
        player.Sees("txtTapped", "mcHalf");
        // The rows lead down, to the very end and back up. Each has the same buy button, so only
        // the row beside it tells which one is meant.
        foreach (string row in (string[])["品30", "品39", "品2"])
        {
            player.ScrollTo(row);
            player.Tap("買う", beside: row);
            player.Sees("txtTapped", row);
        }
        player.Wheel("mcList", -8);
        player.CannotTap("mcOff");
        Assert.NotEqual("品2", player.Reads("txtName"));
        // The rows end at 品39, so he scrolls to the end in vain.
        Assert.Contains("scrolled through", Assert.Throws<WalkFailure>(() => player.ScrollTo("品40")).Fault);
    }

    [Fact]
    public void HeTapsAnObjectOfTheFieldWhereTheCameraShowsIt()
    {
        using var player = Player.Before(() => new FrameImage("Test.swf:mcMain"), Clips);
        var eye = Camera.Main!.Transform;
        var box = new SceneObject("Box").Add<BoxCollider>();
        // The offset is given in the camera's own space and turned into a place in the world, so
        // the box stays in view wherever the camera stands.
        box.Transform.Position = Vector3.Transform(new Vector3(2, 4, 10), eye.ToWorld);
        SceneObject? touched = null;
        ServiceLocator.Require<InputManager>()._Touch3dManager.OnTouchUpCallback = thing => touched = thing;
        player.TapField("Box");
        Assert.Same(box.Object, touched);
    }

    private static Widget Screen()
    {
        var screen = new FrameImage("Test.swf:mcMain");
        foreach (string name in (string[])["mcFree", "mcOff", "mcCovered", "mcHalf", "mcOutside"])
            screen.BindButton(name, () => screen.SetText("txtTapped", name)).IsButtonEnabled = name != "mcOff";
        // The cover must take the mouse itself to keep a tap from the buttons beneath it.
        screen.Bind<FrameImage>("mcCover").MouseEnabled = true;
        var list = screen.Bind<ListWidget<string>>("mcList");
        // The callback is assigned and not added, so a row that is filled again buys only under
        // its latest name.
        list.Rows.Add<FrameImage>(
            "Test.swf:mcRow",
            (row, name) =>
            {
                row.SetText("txtName", name);
                row.Bind<ButtonWidget>("mcBuyBtn").OnButtonClickedCallback = _ => screen.SetText("txtTapped", name);
            }
        );
        list.Show(Enumerable.Range(0, 40).Select(number => $"品{number}"));
        return screen;
    }
}
