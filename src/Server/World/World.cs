namespace Vantrel.Server;

/// <summary>The sample world: what there is in the game, one table a subject.</summary>
internal sealed class World
{
    public required IReadOnlyList<Beginning> Beginnings { get; init; }

    public static World Load(string folder) => new()
    {
        Beginnings = Table.Read<Beginning>(Path.Combine(folder, "start.tsv")),
    };

    public Beginning FindBeginning(string kind) =>
        Beginnings.FirstOrDefault(beginning => beginning.Kind == kind)
        ?? throw new InvalidDataException($"The sample world knows no beginning '{kind}'.");
}

/// <summary>What a new account starts with.</summary>
internal sealed record Beginning(string Kind, string Name, int Progress, bool Agreed, int Hair, int Face, int Upper, int Lower);
