using Vantrel.Records;

namespace Vantrel.Server.Accounts;

/// <summary>One player follows another, by their user ids.</summary>
internal sealed record Follow(int From, int To, DateTime Date);

/// <summary>Who follows whom.</summary>
internal sealed class Follows(Realm realm) : IShared
{
    /// <summary>How many others one player can follow.</summary>
    public const int Limit = 30;

    public List<Follow> All { get; } = [];

    public bool Has(int from, int to) => All.Exists(follow => follow.From == from && follow.To == to);

    /// <summary>What the other is to a player.</summary>
    public FriendType Between(int userId, int otherId) => (Has(userId, otherId), Has(otherId, userId)) switch
    {
        (true, true) => FriendType.FRIEND,
        (true, false) => FriendType.FOLLOW,
        (false, true) => FriendType.FOLLOWER,
        _ => FriendType.NOT_FOLLOW,
    };

    /// <summary>Those whom a player follows.</summary>
    public List<int> Of(int userId) => [.. All.Where(follow => follow.From == userId).Select(follow => follow.To)];

    public List<int> FollowersOf(int userId) => [.. All.Where(follow => follow.To == userId).Select(follow => follow.From)];

    /// <summary>False when there is nothing to add.</summary>
    public bool Add(int from, int to)
    {
        if (from == to || Has(from, to)) return false;
        All.Add(new Follow(from, to, realm.Clock.Now));
        return true;
    }

    public void Remove(int from, int to) => All.RemoveAll(follow => follow.From == from && follow.To == to);

    /// <summary>A veteran has friends, some whom he only follows, and some who only follow him.</summary>
    private sealed class Beginnings : IListener
    {
        public void Hear(Account account, Happening happening)
        {
            if (happening.Kind != Happened.AccountMade || account.Beginning != Beginning.Veteran) return;
            var follows = account.Realm.Get<Follows>();
            var residents = account.Realm.Accounts.Where(other => other.Beginning == Beginning.Resident);
            foreach (var (index, resident) in residents.Where((_, index) => index % 3 == 0).Index())
            {
                if (index % 4 != 2) follows.Add(account.UserId, resident.UserId);
                if (index % 4 != 3) follows.Add(resident.UserId, account.UserId);
            }
        }
    }
}
