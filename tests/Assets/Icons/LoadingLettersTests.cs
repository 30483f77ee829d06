/*
 * Checks the loading animation frame by frame: which letter is at the top and which pose of the
 * doll is visible.
 */
using Vantrel.Common;
using Vantrel.Gui;

namespace Vantrel.Tests.Icons;

public class LoadingLettersTests
{
    /// <summary>
    /// The top moves on by one letter every two frames, from letter 0 at frame 5 to letter 10 at
    /// frame 25. By frame 40 the picture is that of frame 5 again.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 1)]
    [InlineData(15, 5, 7)]
    [InlineData(25, 10, 4)]
    [InlineData(40, 0, 1)]
    public void OneLetterAfterTheOtherReachesTheTopWhileTheDollMoves(int frame, int highest, int pose)
    {
        using var game = new TestGame();
        var loading = Widget.CreateWidget<NowLoadingAnimation>("NowLoading.swf:mcLetters");
        var letters = Enumerable.Range(0, 11).Select(i => loading.Bind<FrameImage>($"mcNowLoading{i:D4}")).ToList();
        float ground = letters[0].Position.Y;
        loading.UpdateAnimation();
        // Reset must undo the update above, as counting starts here: frame 5 is reached after six
        // updates.
        loading.Reset();
        for (int i = 0; i <= frame; i++)
            loading.UpdateAnimation();
        Assert.Equal(highest, letters.FindIndex(letter => letter.Position.Y == ground - 24));
        Assert.Equal([pose], Enumerable.Range(0, 8).Where(i => loading.Bind<FrameImage>($"mcCha{i:D4}").IsVisible));
    }
}
