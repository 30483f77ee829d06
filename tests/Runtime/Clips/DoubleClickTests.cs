/*
 * Checks that a click which opens something does not let the next quick click press what has just
 * appeared, while a click that comes late enough counts. Show puts up a symbol whose first child
 * notes its name in mHeard when clicked and may open a second symbol on top. The tests then touch
 * the same point again after various numbers of frames and compare the names heard.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

public sealed class DoubleClickTests : IDisposable
{
    private const string Clips = """
        sym button
          mcBtn area 0,0 100x100
        sym list
          mcRow area 0,0 400x100
        sym page
          mcPage area 0,0 640x1136
        """;

    private readonly ClipGame mGame = new(Clips);
    private readonly List<string> mHeard = [];

    public void Dispose() => mGame.Dispose();

    /// <summary>
    /// Touch runs two more frames after its release, so the second press comes frames + 2 after the
    /// first release. Over the list, 4 frames are too few and 12 are enough. Between two pages, 6
    /// suffice.
    /// </summary>
    [Theory]
    [InlineData("button", "list", 2, "mcBtn")]
    [InlineData("button", "list", 10, "mcBtn mcRow")]
    [InlineData("button", "page", 2, "mcBtn")]
    [InlineData("page", "button", 2, "mcPage")]
    [InlineData("page", "page", 2, "mcPage")]
    [InlineData("page", "page", 4, "mcPage mcPage")] // somebody hurries through them
    [InlineData("button", null, 2, "mcBtn mcBtn")] // a stepper
    public void TheSecondClickDoesNotPressWhatTheFirstHasOpened(string clicked, string? opened, int frames, string heard)
    {
        Show(clicked, opened);
        mGame.Touch(50, 50);
        mGame.Step(frames);
        mGame.Touch(50, 50);
        Assert.Equal(heard, string.Join(" ", mHeard));
    }

    /// <summary>
    /// A round takes 9 frames, 5 in Touch and 4 after it. The fourth press comes 24 frames after
    /// the first release and is still ignored, the fifth comes after 33 and is heard.
    /// </summary>
    [Theory]
    [InlineData(4, "mcBtn")]
    [InlineData(5, "mcBtn mcRow")] // after a second he has read it
    public void NorDoesTheThird(int clicks, string heard)
    {
        Show("button", "list");
        for (int click = 0; click < clicks; click++)
        {
            mGame.Touch(50, 50);
            mGame.Step(4);
        }
        Assert.Equal(heard, string.Join(" ", mHeard));
    }

    [Fact]
    public void ASlowFrameIsNoTimeToRead()
    {
        Show("button", "list");
        mGame.Touch(50, 50);
        // This is one single step, however long, so it must not count as many frames would.
        mGame.Runtime.Step(2);
        mGame.Touch(50, 50);
        Assert.Equal(["mcBtn"], mHeard);
    }

    [Fact]
    public void AWindowThatAsksTheNextQuestionIsNotAnsweredByTheSecondClick()
    {
        var window = Show("button", null);
        // The window stays the same object, so without Renew the second click would count, as it
        // does for the stepper.
        window.Child("mcBtn")!.AddListener(ClipEvent.Click, _ => mGame.Stage.Renew(window));
        mGame.Touch(50, 50);
        mGame.Touch(50, 50);
        Assert.Single(mHeard);
        mGame.Step(10);
        mGame.Touch(50, 50);
        Assert.Equal(2, mHeard.Count);
    }

    [Fact]
    public void AListThatHasJustOpenedCanBeDraggedAtOnce()
    {
        Vector2? grasped = null;
        Show("list", null).Child("mcRow")!.AddListener(ClipEvent.Down, _ => grasped = mGame.Stage.PointerChangedAt);
        var cover = Show("button", null);
        cover.Child("mcBtn")!.AddListener(ClipEvent.Click, _ => cover.Visible = false);
        mGame.Touch(50, 50);
        // The release at y 90 is still on mcRow, so a click would be due. Only the click is
        // withheld: Down arrives at once, with the place where the finger went down.
        mGame.Touch(50, 50, release: new Vector2(50, 90));
        Assert.Equal(new Vector2(50, 50), grasped);
        Assert.Equal(["mcBtn"], mHeard);
    }

    private MovieClip Show(string symbol, string? opened)
    {
        var shown = mGame.Show(symbol);
        var thing = (MovieClip)shown.Children[0];
        shown.MouseEnabled = false;
        thing.MouseEnabled = true;
        thing.AddListener(
            ClipEvent.Click,
            _ =>
            {
                mHeard.Add(thing.Name);
                // Only the first click that is heard opens something, and what it opens gets null
                // and opens nothing further.
                if (opened != null && mHeard.Count == 1)
                    Show(opened, null);
            }
        );
        return shown;
    }
}
