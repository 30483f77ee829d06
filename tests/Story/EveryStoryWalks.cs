/*
 * Plays the scripts that FindAdventureData names from start to end, and checks their texts,
 * backgrounds, choices and commands on the way. The first test reads a script again and again
 * through Reading, taking another answer at a choice with each visit, until the answers have been
 * used up; what it finds is gathered and judged after the last script. The other two tests play
 * nothing: they parse the same packed data and look at its turns. Even so they start a Player
 * first and keep it until they end, as does the walk.
 */
using Vantrel.Adventure;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Tests.Story;

public class EveryStoryWalks
{
    /// <summary>
    /// A full walk over the scripts. Sets for commands, large texts and dark backgrounds outlive
    /// the loop, while the record of answers and of turns seen starts afresh with each script.
    /// </summary>
    [Fact]
    public void AllArePlayedAlongEveryChoiceAndFitTheirBalloons()
    {
        using var player = Player.Start();
        var commands = new HashSet<int>();
        var tooLarge = new SortedSet<string>();
        var dark = new SortedSet<string>();
        foreach (string name in AdventureUtility.FindAdventureData())
        {
            var script = new AdventureData(Reading.Packed(name), 0);
            var summary = new FrameImage("AdvBase.swf:mcSkipPopup").Bind<RubyedTextField>("mcPopupStory/txtStory");
            summary.Show(new TextCommandParser().Parse(RubyedTextField.FONT_M, script.Summary));
            if (script.Summary == "" || Overflows(summary))
                tooLarge.Add($"the summary of {name}");

            // One counter for each turn, in the order of TurnList, so that Reading.Turn can serve
            // as index. It is kept across the readings of a script, which is how a later reading
            // knows which answers are used up.
            var taken = script.TurnList.Select(_ => 0).ToArray();
            var seen = new HashSet<int>();
            // The first reading takes place even if the script has no choice. With one choice of
            // three answers met once in each reading, its counter goes 1, 2, 3, and the loop ends
            // after the third.
            for (int readings = 0; readings == 0 || IsAnAnswerLeft(script, taken); readings++)
            {
                // A choice that no reading meets keeps its counter at 0 and would hold the loop
                // forever, so the twenty-first attempt fails instead.
                Assert.True(readings < 20, $"A choice of {name} is never reached.");
                var reading = new Reading(player, script.GetByteData());
                // Hands out the answers in turn: with three of them, successive visits give 0, 1,
                // 2 and then 0 again. The modulo matters when a story comes back to a choice more
                // often than it has answers.
                reading.Choose = count => taken[reading.Turn]++ % count;
                // Called once before each tap. It returns false on both paths, so it only
                // observes, and the reading goes on until the story ends.
                reading.ReadOn(() =>
                {
                    if (reading.Story.TurnList.CurrentTurn?.Data is not { } turn)
                        return false;
                    seen.Add(turn.BaseOffset);
                    commands.UnionWith(turn.CommandList.Select(command => command.Id));
                    if (FieldsOf(reading.Story.TalkController.CurrentWidget!).Any(Overflows))
                        tooLarge.Add(turn.Comment);
                    // Looked at only once the turn is finished, so a fade that is still running,
                    // or is undone within the same turn, does not count.
                    if (reading.Story.TurnList.CurrentTurn.IsFinished && IsFadedOut(Reading.Stage.BackgroundRoot))
                        dark.Add(turn.Comment);
                    return false;
                });
            }
            // Turns are matched by BaseOffset, because the reading gets the script as bytes and
            // not these turn objects.
            Assert.Empty(
                script.TurnList.Where(turn => !seen.Contains(turn.BaseOffset)).Select(turn => $"{turn.Comment} is never reached")
            );
        }
        Assert.True(tooLarge.Count == 0, $"These texts do not fit:\n{string.Join('\n', tooLarge)}");
        Assert.True(dark.Count == 0, $"These turns hide their background:\n{string.Join('\n', dark)}");
        // Fails with the words of the commands that no turn of any script has used, so a new row
        // in the list needs a story that shows it.
        Assert.Empty(AdvCommandList.CommandExecList.Where(row => !commands.Contains(row.Id)).Select(row => row.Word));
    }

    [Fact]
    public void TheTaleShowsAllThatAMessageCanBe()
    {
        using var player = Player.Start();
        string[] names = AdventureUtility.FindAdventureData();
        var turns = names.SelectMany(name => new AdventureData(Reading.Packed(name), 0).TurnList).ToList();
        // These counts are exact: a script that brings in a new frame, size or position breaks
        // them just as the loss of the last use does.
        Assert.Equal(13, turns.DistinctBy(turn => turn.MessageFrame).Count());
        Assert.Equal(5, turns.DistinctBy(turn => turn.FontSize).Count());
        Assert.Equal(6, turns.SelectMany(turn => turn.CharacterList).DistinctBy(character => character.PositionId).Count());
        // Most pieces are only the opening of a tag, since the arguments differ from use to use.
        string[] markup = ["[a ", "[w ", "[u]", "[g]", "[c ", "[f ", "[i ", "[UD]", "％％％"];
        Assert.All(
            markup.Concat(
                AdvCommandList.CommandExecList.Where(row => row.TextCommand != null).Select(row => $"[{row.TextCommand}")
            ),
            piece => Assert.Contains(turns, turn => turn.Message.Contains(piece))
        );
    }

    [Fact]
    public void NobodyCallsThePlayerByNameBeforeHeHasGivenIt()
    {
        using var player = Player.Start();
        string[] early = ["Prologue_", "Main_0101_01_01_", "Main_0101_01_02_", "Tutorial_0001_01_"];
        var scripts = AdventureUtility
            .FindAdventureData()
            .Where(name => early.Any(name.Contains))
            .Select(name => new AdventureData(Reading.Packed(name), 0))
            .ToList();
        // Without this, a renamed script would leave an empty list, and the check below would pass
        // without looking at anything.
        Assert.NotEmpty(scripts);
        Assert.DoesNotContain(
            scripts.SelectMany(script => script.TurnList.Select(turn => turn.Message).Append(script.Summary)),
            text => text.Contains("[u]")
        );
    }

    /// <summary>
    /// Frames count from 0, so a fade of 10 frames is complete at frame 9. With no picture set
    /// there is nothing to hide, and the answer is false.
    /// </summary>
    private static bool IsFadedOut(AdvBackgroundRootWidget background) =>
        background.CurrentBgSprite != null && background.FadeAnimation.CurrentFrame == background.FadeAnimation.TotalFrames - 1;

    /// <summary>
    /// A turn without choices compares 0 &lt; 0 and so never asks for another reading.
    /// </summary>
    private static bool IsAnAnswerLeft(AdventureData script, int[] taken) =>
        script.TurnList.Where((turn, index) => taken[index] < turn.CommandList.Count(Reading.IsChoice)).Any();

    /// <summary>
    /// The message, and when choices are shown also the labels of the four buttons, numbered from
    /// 1.
    /// </summary>
    private static IEnumerable<RubyedTextField> FieldsOf(AdvTalkWidget talk) =>
        talk.ChoiceListContainer is { } choices
            ?
            [
                talk.Message,
                .. Enumerable.Range(1, 4).Select(number => choices.Bind<RubyedTextField>($"mcChoicesBtn{number}/txtChoices")),
            ]
            : [talk.Message];

    /// <summary>
    /// Patches may stick out by 8 at the sides and by 1 at top and bottom. In a field 200 wide, a
    /// patch may start at -8 and reach to 208.
    /// </summary>
    private static bool Overflows(RubyedTextField field) =>
        field.Patches.Any(patch =>
            patch.Child.X < -8
            || patch.Child.X + patch.Child.SrcWidth > field.SrcSize.X + 8
            || patch.Child.Y < -1
            || patch.Child.Y + patch.Child.SrcHeight > field.SrcSize.Y + 1
        );
}
