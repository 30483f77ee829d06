using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>Every symbol of the game's clip libraries can be built, and keeps to what the game expects of its kind.</summary>
public sealed class SymbolTests
{
    [Theory]
    [MemberData(nameof(Libraries))]
    public void EverySymbolCanBeBuilt(string name)
    {
        using var game = new TestGame();
        Assert.Empty(ClipCheck.Run(App.Clips, name));
    }

    [Fact]
    public void EverySymbolThatTheCodeNamesIsDrawn()
    {
        using var game = new TestGame();
        var named = TextsInTheCode().Where(text => Regex.IsMatch(text, @"^\w+\.swf:\w+$")).ToList();
        Assert.NotEmpty(named);
        Assert.DoesNotContain(named, linkage => !IsDrawn(linkage));
    }

    public static TheoryData<string> Libraries() => [.. ClipFiles.Installed.Names];

    // The code puts a kind of battle before some paths, and a number after others.
    private static bool IsDrawn(string linkage) =>
        linkage.Split(".swf:") is [var library, var name]
        && ClipFiles
            .Installed.Names.Where(whole => whole.EndsWith(library))
            .Select(whole => App.Clips.Load(whole)!)
            .Any(file => file.FindSymbol(name) != null || file.Symbols.Any(line => WithoutNumber(line.Words[1]) == name));

    private static string WithoutNumber(string name) => Regex.Replace(name, @"\d+$", "");

    private static IEnumerable<string> TextsInTheCode()
    {
        using var program = new PEReader(File.OpenRead(typeof(Vantrel.Gui.Widget).Assembly.Location));
        var reader = program.GetMetadataReader();
        for (var text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = reader.GetNextHandle(text))
            yield return reader.GetUserString(text);
    }
}
