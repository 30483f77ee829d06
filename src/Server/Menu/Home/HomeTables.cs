using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>A picture on the home screen that leads somewhere.</summary>
/// <param name="Stays">For how many days after its end it is still shown.</param>
[Table("Menu/Home/banners")]
internal sealed record Banner(int Id, DestinationType LeadsTo, int About, Period Open, int Stays, bool IsPickUp);

/// <summary>An entry of the page of notices, for the badge on its button.</summary>
[Table("Menu/Home/notices")]
internal sealed record Notice(int Id, Period Open);

/// <summary>What the first visit brings on a day of the week.</summary>
[Table("Menu/Home/daily-presents")]
internal sealed record DailyPresent(DayOfWeek Day, Item Item);

/// <summary>A present that the ready beginning has in its box.</summary>
[Table("Menu/Home/first-presents")]
internal sealed record FirstPresent(int Id, Item Item, string Text);

/// <summary>How long a mission lasts. Those for beginners take the place of all others until they are received.</summary>
internal enum MissionKind
{
    Beginner,
    Daily = MissionTab.Daily,
    Week = MissionTab.Week,
    Performance = MissionTab.Performance,

    /// <summary>For a round of its festival or drive.</summary>
    Event = MissionTab.Event,
}

/// <summary>A goal that counts one kind of happening.</summary>
/// <param name="After">The mission that must be received before this one is listed.</param>
/// <param name="About">The lowest and the highest id of the happenings that count.</param>
[Table("Menu/Home/missions")]
internal sealed record Mission(
    int Id,
    MissionKind Kind,
    string Title,
    string Text,
    Happened Hears,
    int Goal,
    Item Reward,
    GenericItemType? ItemKind = null,
    DestinationType? LeadsTo = null,
    [KeyOf(typeof(Mission))] int? After = null,
    [Length(2, 2), Ascending] int[]? About = null,
    Festival? Festival = null,
    MissionDrive? Drive = null
)
{
    public Season? Season => (Season?)Festival ?? Drive;

    public bool Counts(Happening happening) =>
        happening.Kind == Hears
        && (ItemKind ?? happening.ItemKind) == happening.ItemKind
        && (About is not [var lowest, var highest] || lowest <= happening.Id && happening.Id <= highest);
}
