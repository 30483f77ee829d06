using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>One row of the table of commands: how a command is written, and what its record does.</summary>
/// <param name="Word">Its name in the text of a story.</param>
public sealed record AdvCommandExecInfo(
    string Word,
    Type Record,
    Func<AdvArguments, AdvCommandDataGenerator> Write,
    Func<AdvCommandData, AdvCommand> Command
)
{
    /// <summary>Its name within a message; none for a command that cannot stand there.</summary>
    public string? TextCommand { get; private init; }

    public int ArgCount { get; private init; }

    public int Id { get; init; }

    private Func<AdvArguments, AdvCommandDataGenerator>? WriteInline { get; init; }

    /// <param name="write">Where a message has other arguments than a line of its own.</param>
    public AdvCommandExecInfo Inline(string name, int argCount, Func<AdvArguments, AdvCommandDataGenerator>? write = null) =>
        this with
        {
            TextCommand = name,
            ArgCount = argCount,
            WriteInline = write,
        };

    public AdvCommandDataGenerator Read(AdvArguments arguments, bool isInline = false)
    {
        var record = (isInline ? WriteInline ?? Write : Write)(arguments);
        record.Id = Id;
        return record;
    }
}
