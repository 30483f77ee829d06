using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>What the pages of a doll and of a person have in common.</summary>
internal interface IPortrait
{
    string[] Profile { get; }
    string Introduction { get; }

    /// <summary>What she says of herself, on the page and at length.</summary>
    string Short { get; }
    string Long { get; }

    Relation[] Relations { get; }
}

/// <summary>A doll, a person or an enemy, and what it is to somebody.</summary>
internal sealed record Relation(int Id, string Description);

/// <summary>A doll's page in the archive.</summary>
[Table("Menu/Archive/dolls")]
internal sealed record DollPage(
    [KeyOf(typeof(Doll))] int Id,
    [Length(14, 14)] string[] Profile,
    string Introduction,
    string Short,
    string Long,
    [Length(1, 3)] Relation[] Relations
) : IPortrait;

/// <summary>The page of one of the tale's people.</summary>
/// <param name="After">The quest that unlocks it; none for one that is open from the start.</param>
[Table("Menu/Archive/persons")]
internal sealed record PersonPage(
    [Range(Ids.FirstPerson, Ids.LastPerson)] int Id,
    string Name,
    string SecondName,
    string Actor,
    [Length(12, 12)] string[] Profile,
    string Introduction,
    Relation[] Relations,
    string Short = "",
    string Long = "",
    MainQuest? After = null
) : IPortrait;

/// <summary>The page of all enemies that have one model.</summary>
[Table("Menu/Archive/enemies")]
internal sealed record EnemyPage([OfEnemy] int Id, string Race, string Length, [Range(0, 5)] int Risk, string Description);

/// <summary>A word of the glossary. Its id lies below those of all characters.</summary>
[Table("Menu/Archive/words")]
internal sealed record Word([Range(1, Ids.FirstDoll - 1)] int Id, string Name, string Text, MainQuest? After = null);

/// <summary>A section of the main story, under the id of its first quest.</summary>
[Table("Menu/Archive/sections")]
internal sealed record Section([KeyOf(typeof(MainQuest))] int Id, string Title, string Summary)
{
    public bool Holds(MainQuest step) => step.Id / 100 == Id / 100;
}

/// <summary>What is known of an island under one heading.</summary>
[Table("Menu/Archive/islands")]
internal sealed record IslandNote(int Id, Island Island, ArchivePlaceIntroductionType Heading, string Text);
