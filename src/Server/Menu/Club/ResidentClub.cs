/*
 * Describes a club as a table row, with defaults for whatever the row leaves out, and turns it
 * into a live Club through Found. Found copies the plain settings first and then fills the club's
 * house with its facilities. It adds no members.
 */
using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>What a club plans for a minute of its battles.</summary>
internal sealed record Strategy(int Minute, string Text);

/// <summary>A facility in a slot.</summary>
internal sealed record PlacedFacility(Facility Facility, int Level);

/// <summary>A club that residents found.</summary>
[Table("Menu/Club/clubs")]
internal sealed record ResidentClub(
    int Id,
    [Length(1, ClubLimits.LongestName)] string Name,
    int Emblem,
    [Range(1, 6)] int Rank = 1,
    [Range(1, 3)] int Chat = 1,
    [Length(2, 2)] int[]? Slots = null,
    string Comment = "",
    JoinStatusType Join = JoinStatusType.NonApply,
    bool IsStrict = false,
    ExperienceType Experience = ExperienceType.Beginner,
    MoodType Mood = MoodType.Chillin,
    Standing? Standing = null,
    int Invested = 0,
    int Money = 0,
    PlacedFacility[]? Facilities = null,
    Strategy[]? Strategies = null
)
{
    /// <summary>
    /// The club takes the id passed in, not the row's own Id. Each Minute may occur only once among
    /// the strategies, because ToDictionary throws on a duplicate key.
    /// </summary>
    public Club Found(int id)
    {
        var club = new Club
        {
            Id = id,
            Name = Name,
            Emblem = Emblem,
            Comment = Comment,
            Rank = Rank,
            Standing = Standing ?? new(),
            ChatRank = Chat,
            Slots = [.. Slots ?? [2, 3]],
            JoinStatus = Join,
            IsStrict = IsStrict,
            Experience = Experience,
            Mood = Mood,
            Strategies = new((Strategies ?? []).ToDictionary(strategy => strategy.Minute, strategy => strategy.Text)),
            House = { Invested = Invested, Money = Money },
        };
        // A facility's place in the list is its slot, so the first one goes into slot 0.
        foreach (var (slot, (row, level)) in (Facilities ?? []).Index())
        {
            // The level is entered as the investment that it costs. A facility listed twice, at
            // levels 3 and 5, gives one entry: TryAdd keeps the investment for level 3, Count
            // becomes 2, and both slots are filled. Count rises before Place, so that there is a
            // copy to put down.
            club.House.Owned.TryAdd(row.Id, new OwnedFacility { Invested = OwnedFacility.CostOf(level) });
            club.House.Owned[row.Id].Count++;
            club.House.Place(row.Id, slot);
        }
        return club;
    }
}
