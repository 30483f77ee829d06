using Vantrel.Records;
using Vantrel.Server.Menu;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Accounts;

/// <summary>The computer players: which account each row of their table has become.</summary>
internal sealed class Residents(Realm realm) : IShared
{
    /// <summary>By the id of the row.</summary>
    public Dictionary<int, int> UserIds { get; } = [];
    public Dictionary<int, int> ClubIds { get; } = [];

    /// <summary>None for a player, and for a resident whose row is gone.</summary>
    public Resident? RowOf(Account account) =>
        UserIds.Where(pair => pair.Value == account.UserId).Select(pair => realm.World.Find<Resident>(pair.Key)).FirstOrDefault();

    /// <summary>Makes the accounts of the rows that have none yet, and enters their clubs in the league.</summary>
    public void MoveIn()
    {
        var rows = realm.World.All<Resident>();
        var newcomers = rows.Where(row => !UserIds.ContainsKey(row.Id)).ToList();
        foreach (var row in newcomers)
        {
            var account = realm.AddAccount(Beginning.Resident);
            UserIds[row.Id] = account.UserId;
            new ResidentOutfit(account, row).Give();
            if (row.Club != null)
                Join(account, row.Club, row.Position);
        }

        var isNew = newcomers.Select(row => row.Id).ToHashSet();
        foreach (var row in rows)
        foreach (int other in row.Follows.Where(other => isNew.Contains(row.Id) || isNew.Contains(other)))
            realm.Get<Follows>().Add(UserIds[row.Id], UserIds[other]);
        League.Of(realm);
    }

    // A club that was there before has a life of its own: it may be full or gone, and its offices are taken.
    private void Join(Account account, ResidentClub row, ClubPositionType position)
    {
        if (!ClubIds.TryGetValue(row.Id, out int id))
        {
            id = realm.NextNumber<Club>();
            ClubIds[row.Id] = id;
            realm.Add(id, row.Found(id));
        }
        if (realm.Find<Club>(id) is not { Members.Count: < Club.MostMembers } club)
            return;
        if (position < ClubPositionType.MEMBER && club.Members.Exists(member => member.Position == position))
            position = ClubPositionType.MEMBER;
        club.Members.Add(
            new ClubMember
            {
                UserId = account.UserId,
                Position = position,
                Joined = realm.Clock.Now,
            }
        );
    }
}
