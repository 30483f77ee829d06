using Vantrel.Records;

namespace Vantrel.Server.Accounts;

/// <summary>A player in a club.</summary>
internal sealed class ClubMember
{
    public int UserId { get; init; }
    public ClubPositionType Position { get; set; } = ClubPositionType.MEMBER;
    public DateTime Joined { get; init; }
}

/// <summary>A club, kept under its id. Its members are the one record of who is in it.</summary>
internal sealed class Club
{
    public const int MostMembers = 10;

    public int Id { get; init; }
    public string Name { get; set; } = "";
    public int Emblem { get; set; }
    public string Comment { get; set; } = "";

    /// <summary>From 1 for E to 6 for S.</summary>
    public int Rank { get; set; } = 1;

    /// <summary>How much its members talk, from 1 to 3.</summary>
    public int ChatRank { get; set; } = 1;

    /// <summary>The two hours of the day at which it fights, by their numbers.</summary>
    public int[] Slots { get; set; } = [2, 3];

    public List<ClubMember> Members { get; init; } = [];

    public ClubMember? Member(int userId) => Members.Find(member => member.UserId == userId);

    /// <summary>A veteran is a plain member of the liveliest club that has room.</summary>
    private sealed class Beginnings : IListener
    {
        public void Hear(Account account, Happening happening)
        {
            if (happening.Kind != Happened.AccountMade || account.Beginning != Beginning.Veteran) return;
            var club = account.Realm.All<Club>().Where(club => club.Members.Count < MostMembers).MaxBy(club => club.Members.Count);
            club?.Members.Add(new ClubMember { UserId = account.UserId, Joined = account.Clock.Now });
        }
    }
}
