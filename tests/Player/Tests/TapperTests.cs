/*
 * Lets the tapper loose on the real game and on a screen that keeps asking a dangerous question.
 * The first test goes through TapperOptions and TapperRun as the command does, the second drives a
 * Tapper directly.
 */
using Vantrel.Common;

namespace Vantrel.Tests;

public sealed class TapperTests
{
    /// <summary>A failure names the command that brings it back.</summary>
    [Theory]
    [InlineData("--as new --seed 1")]
    [InlineData("--as ready --seed 2")]
    [InlineData("--after ThroughTheTitleMenuAndHome --seed 3")]
    [InlineData("--after InABattle --seed 4")]
    public void TheGameStandsHim(string arguments)
    {
        // With 250 taps, fewer than the 10000 of one player, there is a single round that keeps
        // the given seed. The report serves as the message of a failure, and its last line shows
        // that he did not stop early.
        var report = new StringWriter();
        int faults = new TapperRun(report).Play(TapperOptions.Parse([.. arguments.Split(' '), "--taps", "250"]));
        Assert.True(faults == 0, $"{report}");
        Assert.EndsWith("\n250 taps, 0 faults\n", $"{report}");
    }

    [Theory]
    [InlineData("オンブリヴァンを終了しますか？")]
    [InlineData("アカウントを\n削除しますか？")]
    public void HeNeverAgreesToTheEnd(string question)
    {
        // Counts the answers, since a tapper who never met the popup would pass without proving
        // anything.
        int asked = 0;
        using var player = Player.Before(
            () =>
            {
                var screen = new Vantrel.Gui.FrameImage("Test.swf:mcMain");
                screen.BindButton(
                    "mcBtn",
                    () =>
                        ErrorPopup.ShowYesNoPopup(
                            question,
                            "15x3",
                            "はい",
                            "いいえ",
                            null,
                            isYes =>
                            {
                                // Runs whenever the popup is answered, so a single yes among the
                                // 200 taps fails the test.
                                Assert.False(isYes);
                                asked++;
                            },
                            ErrorPopup.BackKeyButton.RedButton
                        )
                );
                return screen;
            },
            "sym mcMain\n  mcBtn btn 336,660 222x74"
        );
        new Tapper(player, seed: 1).Play(taps: 200);
        Assert.True(asked > 20);
    }
}
