/*
 * Checks how story text is compiled: the place and wording of its error messages, and what the
 * compiled bytes hold. Reading.Compile turns lines into bytes, and AdventureData reads them back
 * as turns with messages and commands, so both sides are tested together. A last test covers the
 * order in which story names are listed.
 */
using Vantrel.Adventure;
using Vantrel.Records;

namespace Vantrel.Tests.Story;

public class CompilerTests
{
    [Theory]
    [InlineData("@backgrund 劇場", 2, "no command @backgrund")]
    [InlineData(": あ\nアカメ: い", 3, "no cast 'アカメ'")]
    [InlineData(": ああ\n? い -> nowhere", 3, "no label")]
    [InlineData("@background 月面", 2, "no background")]
    [InlineData("@sprite left Adventure/none 0,0", 2, "no picture")]
    [InlineData("@effect left AdvEffect.swf:mcNone", 2, "no clip")]
    [InlineData("@cutscene Adv_9999", 2, "no scene")]
    [InlineData(": あ[play_se 9999]", 2, "no sound")]
    [InlineData("@voice アカネ 99", 2, "no voice")]
    [InlineData("@enter ゲンゾウ left cry", 2, "no picture for this pose and face")]
    [InlineData("@enter アカネ left\n@enter アオイ left\n@leave アカネ", 4, "not on the stage")]
    [InlineData("@wait 1 2", 2, "means nothing")]
    [InlineData(": あ[repeat_se 100]", 2, "takes 2 arguments")]
    [InlineData(": あ[w fast]", 2, "no number")]
    [InlineData(": {幕|まく", 2, "not closed")]
    [InlineData(": [f 3]あ", 2, "not closed")]
    [InlineData("アカネ (more): あ", 2, "no shape")]
    [InlineData(": ああ\n? 1 -> end\n? 2 -> end\n? 3 -> end\n? 4 -> end\n? 5 -> end", 7, "four choices")]
    [InlineData(": あ\n? い -> end", 3, "two characters")]
    [InlineData("@fade_out -1", 2, "negative")]
    [InlineData("@flash 0.9", 2, "epileptic")]
    [InlineData("@repeat_sound 100 0.1", 2, "0.11")]
    [InlineData("= a\n: あ\n= a", 4, "used twice")]
    [InlineData("story Sub_0001_01_01_00_00 題", 2, "used twice")]
    [InlineData("table id who\n| 1 | アカネ |\n| 2 | だれか |\nstory Sub_$id 題\n$who: あ", 4, "no cast 'だれか'")]
    [InlineData("table doll\n| 1001 |\n| 1999 |\nstory Sub_$doll 題\n$name: あ", 4, "no doll '1999'")]
    public void AMistakeIsToldWithItsFileAndLine(string lines, int line, string problem)
    {
        string message = Assert.Throws<ContentException>(() => Reading.Compile(lines)).Message;
        Assert.StartsWith($"test.story:{line}: ", message);
        Assert.Contains(problem, message);
    }

    [Fact]
    public void WithoutAColourLightIsWhiteAndDarknessBlack()
    {
        // Both commands stand before the first message and therefore belong to turn 0, in the
        // order they were written.
        var turn = new AdventureData(Reading.Compile("@flash 1\n@fade_out 1\n: あ"), 0).GetTurn(0);
        var flash = turn.GetCommand(0).As<AdvCommandData_FlashScreen>();
        var fade = turn.GetCommand(1).As<AdvCommandData_FadeOutScreen>();
        Assert.Equal(
            (Colour.White, Colour.Black),
            (AdvCommand.IntToColor(flash.FlashColor), AdvCommand.IntToColor(fade.FadeColor))
        );
    }

    [Fact]
    public void DotsBeforeASentenceGoToItsLine()
    {
        // The dots follow the full stop directly, so a break after them would leave them at the
        // end of the sentence before.
        var script = new AdventureData(Reading.Compile("アカネ: ここまでで、ひと区切りです。……つぎの行です。"), 0);
        Assert.Equal("ここまでで、ひと区切りです。\n……つぎの行です。", script.GetTurn(0).Message);
    }

    [Fact]
    public void StageArrowsChoicesAndListsFollowFromTheLines()
    {
        var script = new AdventureData(
            Reading.Compile(
                """
                @background 劇場
                @enter アカネ left
                @enter アオイ right2 cry
                アカネ (smile L): [play_voice アカネ 1]{幕|まく}
                @wait 1
                アオイ: これは長いせりふですから、ここで行が変わります。
                ? 去る -> end
                ? 残る -> stay
                @leave アオイ
                : あ
                -> end
                = stay
                @background 楽屋
                アカネ+アオイ: あ
                """
            ),
            0
        );
        // One value per turn: 16 for アカネ on the left, 2 for アオイ on the right, 0 for the narrator,
        // and 16 + 2 = 18 when both speak.
        Assert.Equal([16, 2, 0, 18], script.TurnList.Select(turn => turn.MessageFrameArrow));
        // アオイ has left in the third turn, which leaves one. The fourth has two again, because it
        // is reached by the choice in the second turn, when アオイ was still on the stage.
        Assert.Equal([2, 2, 1, 2], script.TurnList.Select(turn => turn.CharacterListCount));
        // The cast name in the command has become the number 1001, while the ruby stays as
        // written.
        Assert.Equal("[play_voice 1001 1]{幕|まく}", script.GetTurn(0).Message);
        Assert.Equal("これは長いせりふですから、\nここで行が変わります。", script.GetTurn(1).Message);
        Assert.Equal([22, 22, 39], script.GetTurn(1).CommandList.Select(command => command.Id));
        // Jumps count turns from 1, and 0 stands for the end: "stay" is the turn with index 3, so
        // its jump says 4.
        Assert.Equal([0, 4], script.GetTurn(1).CommandList.Take(2).Select(command => command.As<AdvCommandData_Jump>().TurnNo));
        // Holds the characters of the ruby, both base and reading, sorted by character code. Those
        // of the other messages are not in it.
        Assert.Equal("くま幕", script.PreloadStringL);
        // A file appears once however many turns use it, and the order is part of the comparison.
        Assert.Equal(
            [
                "Background/Background000001",
                "CharaImage/CharaImage_1001_00_00",
                "CharaImage/CharaImage_1002_00_00",
                "CharaImage/CharaImage_1002_00_01",
                "Background/Background000002",
            ],
            AdventureScript.PreloadFilesOf(script)
        );
    }

    [Fact]
    public void TheListOfNamesIsInPlayingOrder()
    {
        string[] names =
        [
            "Main_0101_01_01_00_00",
            "Main_0101_01_01_10_00",
            "Main_0101_01_01_21_00",
            "Main_0101_01_01_01_00",
            "Main_0101_01_02_00_00",
        ];
        // The names go in reversed, so the right order cannot come from the input. Plain sorting
        // would not do either, as the part ending in 01_00 comes after 10_00 and 21_00.
        Assert.Equal(string.Join('\n', names), AdventureUtility.NameListOf(names.Reverse().Select(AdventureUtility.PathOf)));
    }
}
