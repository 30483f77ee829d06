/*
 * Pins down how a story's type, number, section and part pack into one int, and how script names
 * are written from them.
 */
using Vantrel.Records;

namespace Vantrel.Tests.Records;

public sealed class StoryIdTests
{
    /// <summary>
    /// From the lowest bit up: part 6 bits, section 6, number 15, type 4. Higher bits are cut off,
    /// so type 25 becomes 9 and section 67 becomes 3.
    /// </summary>
    [Theory]
    [InlineData(1, 101, 1, 1, 0x08065041, "Main_0101_01_01")]
    [InlineData(6, 1, 0, 0, 0x30001000, "6_0001_00_00")]
    [InlineData(2, 12345, 0, 63, 0x1303903F, "Sub_12345_00_63")]
    [InlineData(16 + 9, 32768 + 2, 64 + 3, 64 + 4, 0x480020C4, "Prologue_0002_03_04")]
    public void AStoryIsPackedAndNamesItsScript(int type, int number, int section, int part, int packed, string name)
    {
        Assert.Equal(packed, (int)new StoryId(type, number, section, part));
        Assert.Equal(name, ((StoryId)packed).ToString());
    }

    [Fact]
    public void TheDigitsOfATableBecomeAStory()
    {
        // Read from the right: 05 is the part, 04 the section, 0203 the number.
        Assert.Equal("Main_0203_04_05", StoryId.FromMaster(102030405).ToString());
        Assert.Equal("Tutorial_0203_04", StoryId.FromMaster(102030405, EAdventureDataType.Tutorial).GetSectionId());
    }
}
