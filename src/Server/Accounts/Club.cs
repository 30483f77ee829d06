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
