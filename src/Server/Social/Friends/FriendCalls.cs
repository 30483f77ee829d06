/*
 * Answers the friend screen's calls by working on Follows and Yells, which hold the state and
 * enforce the rules; no state is kept here. Calls that follow, unfollow, read or answer go through
 * Listed, which makes the change and then replies with the whole list anew. Recommended and Search
 * both choose among the named accounts that Others gives, and both leave the rows to Found.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Rooms;

namespace Vantrel.Server.Social;

/// <summary>The friend list: follows, yells, and the search for players.</summary>
internal sealed class FriendCalls : ICalls
{
    private const int MostRecommended = 10;
    private const int MostFound = 20;

    public void Register(Api api)
    {
        api.On(Calls.GetFriendList, List);
        api.On(Calls.Follow, Listed<UpLink_SendFollower>((account, asked) => FollowsOf(account).Follow(account, asked.UserId)));
        api.On(
            Calls.Unfollow,
            Listed<UpLink_DeleteFollow>((account, asked) => FollowsOf(account).Unfollow(account, asked.UserId))
        );
        // Read clears IsNew before the list is built, so the reply already shows this yell as
        // read.
        api.On(Calls.MarkYellAsRead, Listed<UpLink_GiftPoint>((account, asked) => account.Get<Yells>().Read(asked.MessageId)));
        api.On(
            Calls.ReplyToYell,
            Listed<UpLink_GiftPoint>((account, asked) => account.Get<Yells>().Answer(asked.MessageId, Words(asked.FriendMessage)))
        );
        // The yell goes into the receiver's Yells and not the caller's, so this call is not
        // wrapped in Listed.
        api.On(
                Calls.SendYell,
                (account, asked) =>
                    account.Realm.AccountOf(asked.UserId).Get<Yells>().Receive(account, Words(asked.FriendMessage))
            )
            .Once();
        api.On(Calls.GetRecommendedList, Recommended);
        api.On(Calls.SearchUser, Search);
    }

    private static Follows FollowsOf(Account account) => account.Realm.Get<Follows>();

    /// <summary>
    /// Only what players type passes through here. Residents' yells reach Receive directly, which
    /// is how a wordless one can exist in spite of the minimum of 1.
    /// </summary>
    private static string Words(string text) => PlayerText.Line(text, "エール", least: 1, Yells.LongestText);

    /// <summary>
    /// Makes a handler out of a change. The list is read after the change has run, and when the
    /// change throws Refused, no list is built.
    /// </summary>
    private static Func<Account, T, FriendsInfoListGenerator> Listed<T>(Action<Account, T> change) =>
        (account, asked) =>
        {
            change(account, asked);
            return List(account);
        };

    private static FriendsInfoListGenerator List(Account account)
    {
        var follows = FollowsOf(account);
        // Union gives a mutual friend one row, and puts those he follows first. Following 5 and 7
        // and followed by 7 and 9, he gets rows for 5, 7 and 9.
        var related = follows.Of(account.UserId).Union(follows.FollowersOf(account.UserId)).Select(account.Realm.AccountOf);
        // Yells are kept with the oldest first and shown with the newest first. Enumerable.Reverse
        // leaves the stored list as it is, whereas the list's own Reverse would turn it round in
        // place.
        return new()
        {
            LimitFollowerSendCount = Follows.Limit,
            listFriends = [.. Enumerable.Reverse(account.Get<Yells>().All).Select(yell => Row(account, yell))],
            listFollowFriends =
            [
                .. related.Select(other => new FollowFriendInfoGenerator
                {
                    UserId = other.UserId,
                    Name = other.Name,
                    Level = other.Get<Player>().Level,
                    LoginDate = Park.LastSeen(other),
                    ThumnnailInfo = Thumbnail(other),
                    FriendType = (int)follows.Between(account.UserId, other.UserId),
                }),
            ],
        };
    }

    /// <summary>
    /// Name, level and thumbnail are the sender's present ones, while text, date and points are
    /// those stored with the yell. RecceivePresentCount is 1 while the yell can still be answered
    /// and 2 otherwise, so an answer shows 2 from the start.
    /// </summary>
    private static FriendInfoGenerator Row(Account account, Yell yell)
    {
        var sender = account.Realm.AccountOf(yell.From);
        return new()
        {
            MessageId = yell.Number,
            UserId = sender.UserId,
            Name = sender.Name,
            Level = sender.Get<Player>().Level,
            ThumnnailInfo = Thumbnail(sender),
            FriendType = (int)FollowsOf(account).Between(account.UserId, sender.UserId),
            FriendMessage = yell.Text,
            GiftDate = yell.Date,
            CosmoPoint = yell.Points,
            IsNew = yell.IsNew ? 1 : 0,
            RecceivePresentCount = yell.CanBeAnswered ? 1 : 2,
        };
    }

    private static ReccomendFirendsListGenerator Recommended(Account account)
    {
        int level = account.Get<Player>().Level;
        // False sorts before true, so players come before residents however near a resident's
        // level is. For a player at level 20, players at 25 and 18 come as 18, 25, and only then a
        // resident at 20.
        return Found(
            account,
            Others(account)
                .Where(other => !FollowsOf(account).Has(account.UserId, other.UserId) && !Profile.IsBlockBetween(account, other))
                .OrderBy(other => other.IsResident)
                .ThenBy(other => Math.Abs(other.Get<Player>().Level - level))
                .Take(MostRecommended)
        );
    }

    private static ReccomendFirendsListGenerator Search(Account account, UpLink_FindFriend asked)
    {
        string id = PlayerText.Id(asked.UserId);
        string name = PlayerText.Cleaned(asked.UserName);
        // The id must match whole, the name only in part and in either case. Without the test for
        // an empty name, a search by id alone would match everyone, since every string contains
        // the empty one.
        bool Fits(Account other) => other.Id == id || name != "" && other.Name.Contains(name, StringComparison.OrdinalIgnoreCase);
        return Found(account, Others(account).Where(Fits).Take(MostFound));
    }

    /// <summary>Those who have not come as far as a name are nobody's friends yet.</summary>
    private static IEnumerable<Account> Others(Account account) =>
        account.Realm.Accounts.Where(other => other != account && other.Name != "");

    /// <summary>
    /// The sequence handed in is lazy and runs here, once. FriendType is worked out for each row
    /// because Search, unlike Recommended, can find people he already follows.
    /// </summary>
    private static ReccomendFirendsListGenerator Found(Account account, IEnumerable<Account> others) =>
        new()
        {
            ReccomendFriendsListInfo =
            [
                .. others.Select(other => new ReccomendFriendsGenerator
                {
                    UserId = other.UserId,
                    Name = other.Name,
                    Level = other.Get<Player>().Level,
                    LoginDate = Park.LastSeen(other),
                    ThumnnailInfo = Thumbnail(other),
                    FriendType = (int)FollowsOf(account).Between(account.UserId, other.UserId),
                }),
            ],
        };

    private static FriendThumnnailInfoGenerator Thumbnail(Account account) =>
        AvatarRecords.Thumbnail(account.Get<Wardrobe>().Worn);
}
