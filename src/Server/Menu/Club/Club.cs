using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Storage;

namespace Vantrel.Server.Menu;

/// <summary>A player in a club.</summary>
internal sealed class ClubMember
{
    public int UserId { get; init; }
    public ClubPositionType Position { get; set; } = ClubPositionType.MEMBER;
    public DateTime Joined { get; init; }

    /// <summary>His own money that has gone into this club.</summary>
    public int Invested { get; set; }
}

/// <summary>
/// A change of master that waits for its answer: the master's offer to the heir, or the heir's request to the master.
/// </summary>
/// <param name="Letter">The number of the letter that asks.</param>
internal sealed record Succession(int Heir, int Asked, int Letter)
{
    public bool IsOffer => Asked == Heir;
}

/// <summary>A club, kept under its id. Its members are the one record of who is in it.</summary>
internal sealed class Club : IContender, IKept
{
    public const int MostMembers = 10;

    public int Id { get; init; }
    public string Name { get; set; } = "";
    public int Emblem { get; set; }
    public string Comment { get; set; } = "";

    /// <summary>From 1 for E to 6 for S.</summary>
    public int Rank { get; set; } = 1;
    public Standing Standing { get; set; } = new();

    /// <summary>How much its residents talk, from 1 to 3.</summary>
    public int ChatRank { get; set; } = 1;
    public Chatter Chatter { get; } = new();

    /// <summary>The two hours of the day at which it fights, by their numbers.</summary>
    public int[] Slots { get; set; } = [2, 3];
    public JoinStatusType JoinStatus { get; set; } = JoinStatusType.Apply;
    public ExperienceType Experience { get; set; } = ExperienceType.Beginner;
    public MoodType Mood { get; set; } = MoodType.Chillin;

    /// <summary>By the minute of the battle.</summary>
    public SortedDictionary<int, string> Strategies { get; set; } = [];
    public ClubHouse House { get; } = new();

    public List<ClubMember> Members { get; init; } = [];

    /// <summary>The user ids of those who wait for an answer, the earliest first.</summary>
    public List<int> Applicants { get; } = [];
    public Succession? Succession { get; set; }

    /// <summary>Residents who run it turn every applicant down.</summary>
    public bool IsStrict { get; init; }

    /// <summary>A resident is due to knock at its door.</summary>
    public bool ExpectsCaller { get; set; }

    public bool HasRoom => Members.Count < MostMembers;
    public ClubMember Master => InOrder.First();

    /// <summary>By position, then by seniority.</summary>
    public IEnumerable<ClubMember> InOrder => Members.OrderBy(member => member.Position).ThenBy(member => member.Joined);

    public static int MostHolders(ClubPositionType position) =>
        position switch
        {
            ClubPositionType.MASTER => 1,
            < ClubPositionType.MEMBER => 2,
            _ => MostMembers,
        };

    public ClubMember? Member(int userId) => Members.Find(member => member.UserId == userId);

    public int Holders(ClubPositionType position) => Members.Count(member => member.Position == position);

    /// <summary>A veteran is a plain member of the liveliest club that has room.</summary>
    private sealed class Beginnings : IListener
    {
        public void Hear(Account account, Happening happening)
        {
            if (happening.Kind != Happened.AccountMade || account.Beginning != Beginning.Veteran)
                return;
            var club = account.Realm.All<Club>().Where(club => club.HasRoom).MaxBy(club => club.Members.Count);
            club?.Members.Add(
                new ClubMember
                {
                    UserId = account.UserId,
                    Joined = account.Clock.Now,
                    Invested = ClubLimits.RANK_UP_JENNY,
                }
            );
        }
    }
}

/// <summary>How a club does in the league.</summary>
/// <param name="Order">Its place among those of its rank, from 1; 0 is none.</param>
internal sealed record Standing(
    int Order = 0,
    int Wins = 0,
    int Losses = 0,
    int Points = 0,
    int WeeklyWins = 0,
    int WeeklyLosses = 0,
    int WeeklyPoints = 0
)
{
    public Standing After(bool hasWon, int score)
    {
        int won = hasWon ? 1 : 0;
        int points = (int)Math.Min((long)Points + score, int.MaxValue);
        return new(Order, Wins + won, Losses + 1 - won, points, WeeklyWins + won, WeeklyLosses + 1 - won, WeeklyPoints + score);
    }
}
