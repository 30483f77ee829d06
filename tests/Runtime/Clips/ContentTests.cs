using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>Every symbol of the game's clip libraries can be built, and keeps to what the game expects of its kind.</summary>
public sealed class ContentTests
{
    [Theory]
    [MemberData(nameof(Libraries))]
    public void EverySymbolCanBeBuilt(string name)
    {
        using var game = new TestGame();
        Assert.Empty(ClipCheck.Run(App.Clips, name));
    }

    public static TheoryData<string> Libraries() => [.. ClipFiles.Installed.Names];
}
