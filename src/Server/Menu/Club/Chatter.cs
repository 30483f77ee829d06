using Vantrel.Server.Accounts;

namespace Vantrel.Server.Menu;

/// <summary>How many lines a club's players have written in a week.</summary>
internal sealed class Chatter
{
    private static readonly int[] sLinesForRank = [0, 10, 50];

    public DateTime Week { get; private set; }
    public int Lines { get; private set; }

    /// <summary>
    /// From 1 to 3. What residents say while nobody listens is not written down, so their habit counts instead.
    /// </summary>
    public static int RankOf(Club club, ServerClock clock) =>
        Math.Max(club.ChatRank, sLinesForRank.Count(needed => club.Chatter.LinesIn(clock.ThisWeek) >= needed));

    private int LinesIn(DateTime week) => Week == week ? Lines : 0;

    private sealed class Counter : IListener
    {
        public void Hear(Account account, Happening happening)
        {
            if (happening.Kind != Happened.ChatSent || account.Club?.Chatter is not { } chatter)
                return;
            chatter.Lines = chatter.LinesIn(account.Clock.ThisWeek) + 1;
            chatter.Week = account.Clock.ThisWeek;
        }
    }
}
