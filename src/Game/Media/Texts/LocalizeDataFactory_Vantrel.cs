namespace Vantrel.Localize;

/// <summary>The game's display texts, read once from the text file that is built into the program.</summary>
public class LocalizeDataFactory_Vantrel : ILocalizeDataFactory
{
    private static readonly Lazy<string[][]> sTable = new(Load);

    /// <summary>Always the same table; nobody may change it.</summary>
    public string[][] Generate() => sTable.Value;

    private static string[][] Load()
    {
        using var reader = BuiltInText.Open(typeof(LocalizeDataFactory_Vantrel), "texts/display.txt");
        return DisplayTextFile.Read(reader);
    }
}
