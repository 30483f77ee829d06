/*
 * Reads sample texts from a LocalizationManager filled by the generated factory, and feeds small
 * broken text files to DisplayTextFile.Read. The samples include line breaks, leading spaces and
 * full-width signs, which a careless change to the text source would lose.
 */
using Vantrel.Localize;

namespace Vantrel.Tests.Engine;

public class DisplayTextTests
{
    private readonly LocalizationManager mTexts = new();

    public DisplayTextTests() => mTexts.Initialize(new LocalizeDataFactory_Vantrel());

    [Fact]
    public void EveryKeyOfEveryCategoryHasItsText()
    {
        // The total is taken over the texts of all categories, so adding or removing a text
        // changes 552.
        Assert.Equal(552, new LocalizeDataFactory_Vantrel().Generate().Sum(texts => texts.Length));
        Assert.Equal("15x3", mTexts.GetString(LocalizeCategory.ErrorPopup, ErrorPopupLocalizeKey.CommErrorExtent));
        Assert.Equal("閉じる", mTexts.GetString(13, 0));
        Assert.Equal(
            "♪チェインが増えれば↑↑\n♪獲得ポイントアップアップ↑↑",
            mTexts.GetString(LocalizeCategory.Gvg, GvgLocalizeKey.ChainMessage_05)
        );
        Assert.Equal("　「", mTexts.GetString(LocalizeCategory.Adventure, AdventureLocalizeKey.ArchiveTermOpen));
        Assert.Equal(" /q clear: クエストをクリアする。", mTexts.GetString(LocalizeCategory.Debug, DebugLocalizeKey.Quest_Clear));
        Assert.Equal("グラァアア！！", mTexts.GetString(LocalizeCategory.MiniWindowMessage, 209));
        Assert.Equal([4, 2], LocalPushNotificationLocalizeKey.Keys.Select(keys => keys.Length));
        // A category may come as an enum member or as a plain number such as 13, but a string
        // fails the cast.
        Assert.Throws<InvalidCastException>(() => mTexts.GetString("ErrorPopup", 0));
    }

    [Theory]
    [InlineData("[Battle]\nSkillLocked=x", "line 2: unknown key SkillLocked")]
    [InlineData("# note\n\n[Battles]", "line 3: unknown heading Battles")]
    [InlineData(
        "[Battle]\nSkillLockedDescription=x\nSkillLockedDescription=y",
        "line 3: SkillLockedDescription has a text already"
    )]
    [InlineData("[Battle]\nSkillLockedDescription", "line 2: no = between key and text")]
    [InlineData("[Battle]\nSkillLockedDescription=x", "Archive has no text for DetailButtonCaption")]
    public void AMistakeInTheTextFileIsNamed(string file, string complaint)
    {
        var error = Assert.Throws<FatalException>(() => DisplayTextFile.Read(new StringReader(file)));
        Assert.EndsWith(complaint, error.Message);
    }
}
