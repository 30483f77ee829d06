/*
 * Lets residents act as friends: they follow, yell and answer through small records that are
 * queued on the realm with a random delay. BeginDay queues a day's acts, Hear reacts to a player's
 * follow, and Yelled is called by Yells.Receive for each yell that arrives. The records hold only
 * user ids and numbers, and look up their accounts when they run.
 */
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Social;

/// <summary>What a resident may yell, or answer to a yell.</summary>
[Table("Social/Friends/yells")]
internal sealed record YellLine(int Id, string Text, bool IsAnswer = false);

/// <summary>What residents do as friends, a little while after its cause, and never across a block.</summary>
internal sealed class FriendLife : IListener
{
    private const float WordlessShare = 0.25f;

    public static string Words(Realm realm, bool isAnswer) =>
        OneOf(realm, [.. realm.World.All<YellLine>().Where(line => line.IsAnswer == isAnswer)]).Text;

    /// <summary>One more follows him, and two or three yell.</summary>
    public static void BeginDay(Account player)
    {
        if (player.Get<Player>().Progress < Player.TutorialEnd)
            return;
        var realm = player.Realm;
        var followers = realm.Get<Follows>().FollowersOf(player.UserId);
        var residents = realm.Accounts.Where(other => other.IsResident && !Profile.IsBlockBetween(player, other)).ToArray();
        realm.Random.Shuffle(residents);
        // After the shuffle, the first who does not follow yet is a random one. When all of them
        // follow already, nobody is queued.
        if (Array.Find(residents, other => !followers.Contains(other.UserId)) is { } stranger)
            realm.Later(Within(realm, 300), new Following(stranger.UserId, player.UserId));
        // The sort is stable, so followers come first and the shuffled order holds within each
        // group. Next(2, 4) gives 2 or 3: with a single follower and 3 drawn, he yells together
        // with two others.
        foreach (
            var friend in residents.OrderByDescending(other => followers.Contains(other.UserId)).Take(realm.Random.Next(2, 4))
        )
            realm.Later(Within(realm, 300), new Yelling(friend.UserId, player.UserId));
    }

    /// <summary>Every second resident answers.</summary>
    public static void Yelled(Account receiver, Yell yell)
    {
        // A player has no row, and null % 2 == 0 is false, so only residents answer: row 4 does,
        // row 5 does not.
        if (yell.CanBeAnswered && RowId(receiver) % 2 == 0)
            receiver.Realm.Later(Within(receiver.Realm, 45), new Answering(receiver.UserId, yell.Number));
    }

    /// <summary>Two residents in three follow back.</summary>
    public void Hear(Account account, Happening happening)
    {
        // A resident's own follow is announced too, and must not set off another one here.
        if (happening.Kind != Happened.Followed || account.IsResident)
            return;
        // Rows 7 and 8 follow back and row 6 does not. For a player the remainder is null, which
        // is not above 0.
        if (RowId(new Account(account.Realm, happening.Id)) % 3 > 0)
            account.Realm.Later(Within(account.Realm, 8), new Following(happening.Id, account.UserId));
    }

    /// <summary>A resident's ways go by his row, so that asking again does not change his mind. None for a player.</summary>
    private static int? RowId(Account account) => account.Realm.Get<Residents>().RowOf(account)?.Id;

    private static T OneOf<T>(Realm realm, IReadOnlyList<T> things) => things[realm.Random.Next(things.Count)];

    /// <summary>
    /// From a third of the time to all of it, both included: 300 gives 100 to 300 seconds, and 8
    /// gives 2 to 8.
    /// </summary>
    private static TimeSpan Within(Realm realm, int seconds) => TimeSpan.FromSeconds(realm.Random.Next(seconds / 3, seconds + 1));

    public sealed record Yelling(int From, int To) : IDue
    {
        public void Do(Realm realm) =>
            new Account(realm, To)
                .Get<Yells>()
                .Receive(
                    new Account(realm, From),
                    realm.Random.NextSingle() < WordlessShare ? "" : Words(realm, isAnswer: false)
                );
    }

    private sealed record Following(int From, int To) : IDue
    {
        public void Do(Realm realm)
        {
            // A block may have been set during the delay, so it is checked again now. If the
            // follow has come about meanwhile, Follow does nothing.
            var resident = new Account(realm, From);
            if (!Profile.IsBlockBetween(resident, new Account(realm, To)))
                realm.Get<Follows>().Follow(resident, To);
        }
    }

    private sealed record Answering(int UserId, int Yell) : IDue
    {
        /// <summary>
        /// Answer also reads the yell, and does nothing if it was answered before. What it sends
        /// cannot be answered, so two residents never go on answering each other.
        /// </summary>
        public void Do(Realm realm) => new Account(realm, UserId).Get<Yells>().Answer(Yell, Words(realm, isAnswer: true));
    }
}
