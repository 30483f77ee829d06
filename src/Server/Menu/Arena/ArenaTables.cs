using System.ComponentModel.DataAnnotations;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>One of the league's six grades, with the medals for a battle in it and the rewards for a week.</summary>
/// <param name="FarClubs">How many clubs without accounts a new world has in it.</param>
[Table("Menu/Arena/grades")]
internal sealed record Grade(
    [Range(Grade.Lowest, Grade.Highest)] int Rank,
    int FarClubs,
    int ForTakingPart,
    int ForWin,
    int ForHeading,
    int ForAbsent,
    [Length(1, 3)] Item[] ForWeek
)
{
    public const int Lowest = 1;
    public const int Highest = 6;
}

/// <summary>One half of a far club's name.</summary>
[Table("Menu/Arena/names")]
internal sealed record NamePart([Length(1, 4)] string Text, bool IsEnding = false);

/// <summary>Something that the arena's announcer says.</summary>
[Table("Menu/Arena/announcer")]
internal sealed record AnnouncerLine(int Id, Situation When, string Text);

/// <summary>How a club's day stands.</summary>
internal enum Situation
{
    FirstIsOpen,
    SecondIsOpen,
    Running,
    Totalling,
    Won,
    Lost,
    DayIsOver,
    BeforeSeason,
}
