using Vantrel.Records;

namespace Vantrel.Server.Menu;

/// <summary>A club's two battles of a day, and how they stand at a moment.</summary>
internal sealed record ClubDay(int ClubId, Fixture First, Fixture Second, DateTime Now)
{
    private static readonly TimeSpan sInterval = TimeSpan.FromMinutes(3);

    /// <summary>At its slot, or soon after the first if that is earlier; never while the first runs.</summary>
    public DateTime SecondOpens
    {
        get
        {
            var slot = Second.SlotOf(Second.Parties[Second.TeamOf(ClubId)], Fixture.Second);
            if (First.Ends is not { } ended)
                return slot;
            var latest = ended + sInterval;
            return slot < ended ? ended
                : slot < latest ? slot
                : latest;
        }
    }

    /// <summary>The one that can be entered now, if any.</summary>
    public Fixture? Open => new[] { First, Second }.FirstOrDefault(fixture => StatusOf(fixture) == MenuGvgTimingType.OPEN);

    /// <summary>When a battle next opens or closes, unless somebody enters.</summary>
    public DateTime NextChange =>
        Open is { } open ? open.Ends ?? open.Due
        : StatusOf(Second) == MenuGvgTimingType.PREPARATION ? SecondOpens
        : Second.Due;

    public Situation Situation =>
        (StatusOf(First), StatusOf(Second)) switch
        {
            _ when Open?.Ends != null => Situation.Running,
            (MenuGvgTimingType.OPEN, _) => Situation.FirstIsOpen,
            (_, MenuGvgTimingType.OPEN) => Situation.SecondIsOpen,
            (MenuGvgTimingType.AGGREGATE, _) or (_, MenuGvgTimingType.AGGREGATE) => Situation.Totalling,
            (_, MenuGvgTimingType.PREPARATION) => First.IsWonBy(First.TeamOf(ClubId)) ? Situation.Won : Situation.Lost,
            _ => Situation.DayIsOver,
        };

    /// <summary>As for somebody who has not seen the results.</summary>
    public MenuGvgTimingType StatusOf(Fixture fixture)
    {
        if (fixture.IsSettled)
            return MenuGvgTimingType.NON_OPEN_RESULT;
        if (fixture.Ends <= Now)
            return MenuGvgTimingType.AGGREGATE;
        bool isTooEarly = fixture == Second && (First.Ends == null || Now < SecondOpens);
        return isTooEarly ? MenuGvgTimingType.PREPARATION : MenuGvgTimingType.OPEN;
    }
}
