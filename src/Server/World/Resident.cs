using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Menu;

namespace Vantrel.Server.Worlds;

/// <summary>A computer player, as he moves in.</summary>
/// <param name="Growth">How far his dolls and films have come, in per cent.</param>
/// <param name="Habit">When he is about.</param>
/// <param name="Away">For so many days he has not come at all.</param>
[Table("World/residents")]
internal sealed record Resident(
    int Id,
    [Length(1, 8)] string Name,
    string Comment,
    PlayerLevel Level,
    [Range(0, 100)] int Growth,
    Doll Favourite,
    Hair Hair,
    Face Face,
    [WornAs(EquipablePlaceType.TOPS)] Clothes Top,
    [WornAs(EquipablePlaceType.BOTTOMS)] Clothes Bottom,
    [MinLength(1)] Period[] Habit,
    [KeyOf(typeof(Resident))] int[] Follows,
    ResidentClub? Club = null,
    ClubPositionType Position = ClubPositionType.MEMBER,
    int Away = 0,
    [Range(0, 5)] int GuildDolls = 5
)
{
    /// <summary>
    /// Now, while he is about. His days count from the calendar's first, so that he has a past in a new world too.
    /// </summary>
    public DateTime LastVisit(DateTime now) =>
        Habit.Max(period => period.LastMoment(now.AddDays(-Away), firstDay: DateTime.MinValue));
}
