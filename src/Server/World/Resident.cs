using System.ComponentModel.DataAnnotations;
using Vantrel.Records;

namespace Vantrel.Server;

/// <summary>A computer player, as he moves in.</summary>
/// <param name="Growth">How far his dolls and films have come, in per cent.</param>
/// <param name="Habit">When he is about.</param>
[Table("residents")]
internal sealed record Resident(
    int Id, [Length(1, 8)] string Name, string Comment, PlayerLevel Level, [Range(0, 100)] int Growth, Doll Favourite,
    Hair Hair, Face Face, [WornAs(EquipablePlaceType.TOPS)] Clothes Top, [WornAs(EquipablePlaceType.BOTTOMS)] Clothes Bottom,
    [MinLength(1)] Period[] Habit, [KeyOf(typeof(Resident))] int[] Follows,
    ResidentClub? Club = null, ClubPositionType Position = ClubPositionType.MEMBER)
{
    /// <summary>Now, while he is about. His days count from the calendar's first, so that he has a past in a new world too.</summary>
    public DateTime LastVisit(DateTime now) => Habit.Max(period => period.LastMoment(now, firstDay: DateTime.MinValue));
}

/// <summary>A club that residents found.</summary>
[Table("clubs")]
internal sealed record ResidentClub(
    int Id, string Name, int Emblem, [Range(1, 6)] int Rank = 1, [Range(1, 3)] int Chat = 1, [Length(2, 2)] int[]? Slots = null,
    string Comment = "")
{
    public Accounts.Club Found(int id) =>
        new() { Id = id, Name = Name, Emblem = Emblem, Rank = Rank, ChatRank = Chat, Slots = [.. Slots ?? [2, 3]], Comment = Comment };
}
