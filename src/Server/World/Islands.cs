using System.ComponentModel.DataAnnotations;

namespace Vantrel.Server.Worlds;

/// <summary>An island, and where it lies on the world map.</summary>
/// <param name="SearchAfter">The main quest that opens its search quests.</param>
[Table("World/islands")]
internal sealed record Island(
    int Id,
    string Name,
    int Area,
    string AreaName,
    short X,
    short Y,
    [KeyOf(typeof(MainQuest))] int SearchAfter
);

/// <summary>A place on an island's picture: one of the main story, or one with a search quest.</summary>
[Table("World/places")]
internal sealed record Place(int Id, Island Island, string Name, short X, short Y, Quest? Search = null);

/// <summary>A chapter of the main story.</summary>
/// <param name="Notice">What is told when the story ends with it.</param>
[Table("World/chapters")]
internal sealed record Chapter([Range(10101, 19999)] int Id, string Episode, string Title, string Notice = "")
{
    public int EpisodeNumber => Id / 100 % 100;
    public int Number => Id % 100;
}

/// <summary>A step of the main story: the battle of the same id, or a tale.</summary>
/// <param name="Tale">The title of one that has no battle.</param>
[Table("World/story")]
internal sealed record MainQuest(int Id, Place Place, string Tale = "")
{
    public bool IsTale => Tale != "";
    public int ChapterId => Id / 10_000;

    public bool IsOfFirstEpisode => ChapterId / 100 % 100 == 1;
}
