using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Social;

/// <summary>One player follows another, by their user ids.</summary>
internal sealed record Follow(int From, int To, DateTime Date);

/// <summary>Who follows whom.</summary>
internal sealed class Follows(Realm realm) : IShared
{
    /// <summary>How many others a player can follow who do not follow him.</summary>
    public const int Limit = 30;

    public List<Follow> All { get; } = [];

    public bool Has(int from, int to) => All.Exists(follow => follow.From == from && follow.To == to);

    /// <summary>What the other is to a player.</summary>
    public FriendType Between(int userId, int otherId) =>
        (Has(userId, otherId), Has(otherId, userId)) switch
        {
            (true, true) => FriendType.FRIEND,
            (true, false) => FriendType.FOLLOW,
            (false, true) => FriendType.FOLLOWER,
            _ => FriendType.NOT_FOLLOW,
        };

    /// <summary>Those whom a player follows.</summary>
    public List<int> Of(int userId) => [.. All.Where(follow => follow.From == userId).Select(follow => follow.To)];

    public List<int> FollowersOf(int userId) => [.. All.Where(follow => follow.To == userId).Select(follow => follow.From)];

    /// <summary>Those whom a player follows and who follow him.</summary>
    public List<int> FriendsOf(int userId) => [.. Of(userId).Intersect(FollowersOf(userId))];

    public int OneWayCount(int userId) => Of(userId).Count(other => !Has(other, userId));

    public bool IsAtLimit(int userId) => OneWayCount(userId) >= Limit;

    /// <summary>Following back is always possible.</summary>
    public bool HasRoomFor(int userId, int otherId) => Has(otherId, userId) || !IsAtLimit(userId);

    /// <summary>The one rule for following, wherever a player does it. A repeat succeeds.</summary>
    public void Follow(Account account, int userId)
    {
        var other = realm.AccountOf(userId);
        if (other == account)
            throw new Refused("自分をフォローすることはできません。");
        if (Has(account.UserId, userId))
            return;
        if (!HasRoomFor(account.UserId, userId))
            throw new Refused("フォロー数が上限に達しています。");
        Add(account.UserId, userId);
        other.Get<Letters>().Replace(LetterKind.Follower, $"{account.Name}さんにフォローされました", about: account.UserId);
        account.Announce(Happened.Followed, userId);
    }

    public void Unfollow(Account account, int userId)
    {
        if (!Has(account.UserId, realm.AccountOf(userId).UserId))
            return;
        Remove(account.UserId, userId);
        account.Announce(Happened.Unfollowed, userId);
    }

    /// <summary>False when there is nothing to add.</summary>
    public bool Add(int from, int to)
    {
        if (from == to || Has(from, to))
            return false;
        All.Add(new Follow(from, to, realm.Clock.Now));
        return true;
    }

    public void Remove(int from, int to) => All.RemoveAll(follow => follow.From == from && follow.To == to);

    /// <summary>A player who does not begin anew has friends, some whom he only follows, and some who only follow him.</summary>
    private sealed class Beginnings : IListener
    {
        private const int OfEachKindForReady = 4;

        public void Hear(Account account, Happening happening)
        {
            if (happening.Kind != Happened.AccountMade || account.Beginning is not (Beginning.Veteran or Beginning.Ready))
                return;
            var follows = account.Realm.Get<Follows>();
            var residents = account.Realm.Accounts.Where(other => other.IsResident).Where((_, index) => index % 3 == 0);
            if (account.Beginning == Beginning.Ready)
                residents = residents.Take(3 * OfEachKindForReady);
            foreach (var (index, resident) in residents.Index())
            {
                if (index % 3 != 1)
                    follows.Add(account.UserId, resident.UserId);
                if (index % 3 != 2)
                    follows.Add(resident.UserId, account.UserId);
            }
        }
    }
}
