namespace Vantrel.Server;

/// <summary>The sample world: what there is in the game, one table a subject.</summary>
internal sealed class World
{
    public required IReadOnlyList<Beginning> Beginnings { get; init; }
    public required IReadOnlyList<Doll> Dolls { get; init; }
    public required IReadOnlyList<Enemy> Enemies { get; init; }
    public required IReadOnlyList<Quest> Quests { get; init; }
    public required IReadOnlyList<Art> Arts { get; init; }
    public required IReadOnlyList<Skill> Skills { get; init; }
    public required IReadOnlyList<Drop> Drops { get; init; }

    public static World Load(string folder)
    {
        IReadOnlyList<T> Read<T>(string name) => Table.Read<T>(Path.Combine(folder, name + ".tsv"));
        return new()
        {
            Beginnings = Read<Beginning>("start"),
            Dolls = Read<Doll>("dolls"),
            Enemies = Read<Enemy>("enemies"),
            Quests = Read<Quest>("quests"),
            Arts = Read<Art>("arts"),
            Skills = Read<Skill>("skills"),
            Drops = Read<Drop>("drops"),
        };
    }

    public Beginning FindBeginning(string kind) =>
        Beginnings.FirstOrDefault(beginning => beginning.Kind == kind)
        ?? throw new InvalidDataException($"The sample world knows no beginning '{kind}'.");
}

/// <summary>What a new account starts with.</summary>
internal sealed record Beginning(string Kind, string Name, int Progress, bool Agreed, int Hair, int Face, int Upper, int Lower);
