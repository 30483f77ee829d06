using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Between the bytes of a script and its records.</summary>
public static class AdventureScript
{
    /// <summary>Marks a scene among the files that a script wants to have loaded ahead.</summary>
    public const string SceneEnding = ".quarn";

    /// <summary>A script that can be read to its end. One that is missing or damaged has no turns.</summary>
    public static AdventureData Open(byte[]? bytes)
    {
        try
        {
            if (bytes != null)
                return ReadThrough(new AdventureData(bytes, 0));
            App.Log.Write("The script of a story is missing.");
        }
        catch (RecordException error)
        {
            App.Log.Write($"The script of a story is damaged: {error.Message}");
        }
        return new AdventureData(BytesOf(Empty()), 0);
    }

    public static AdventureDataGenerator Empty() =>
        new()
        {
            Title = "",
            Summary = "",
            PreloadFiles = "",
            Turn = [],
            PreloadStringS = "",
            PreloadStringM = "",
            PreloadStringL = "",
            PreloadStringLL = "",
            PreloadStringXL = "",
            PreloadStringName = "",
        };

    public static byte[] BytesOf(BinarizedDataGenerator record)
    {
        var writer = new ByteBufferWriter();
        record.Generate(writer);
        return writer.Buffer;
    }

    public static string[] PreloadFilesOf(AdventureData script) =>
        script.PreloadFiles.Replace('\\', '/').Split(',', StringSplitOptions.RemoveEmptyEntries);

    // Views read nothing until they are asked; their dump asks for every field.
    private static AdventureData ReadThrough(AdventureData script)
    {
        _ = script.ToString();
        foreach (var command in script.TurnList.SelectMany(turn => turn.CommandList))
            if (AdvCommandList.CommandExecList.ElementAtOrDefault(command.Id) is { } row)
                _ = command.As(row.Record).ToString();
        return script;
    }
}
