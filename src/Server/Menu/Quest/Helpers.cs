/*
 * Chooses which dolls an account may borrow for a quest, and finds the borrowed one again when the
 * battle needs it. Offer picks the lenders, remembers their ids in Offered and writes their
 * support dolls in lists. Borrow later checks a request against that memory and hands out a
 * Fighter, so for most players' dolls Offer has to come first. Find is the common lookup behind
 * Borrow and the public Write; user id 0 stands for the game's own doll throughout.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Rooms;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Menu;

/// <summary>The dolls that are lent for a quest: by other players, and by the game itself.</summary>
internal sealed class Helpers(Account account) : ISubject
{
    /// <summary>
    /// One list for each slot of the support team, counted from 0.
    /// </summary>
    private const int Lists = 6;
    private const int MostOfEachRelation = 3;
    /// <summary>
    /// Peers are first narrowed to twice this number by nearest level, then drawn by chance. With
    /// 5, the ten closest players compete for five places.
    /// </summary>
    private const int Strangers = 5;

    /// <summary>The players of the last list that the account was given.</summary>
    public List<int> Offered { get; private set; } = [];

    /// <summary>The first list has the game's doll and each player's favourite; the others are by attribute.</summary>
    public GetHelperListGenerator Offer(Quest quest)
    {
        // Each other account falls under exactly one relation, so nobody is offered twice. A
        // relation without accounts gives an empty group, not an error.
        var others = account.Realm.Accounts.Where(other => other.UserId != account.UserId).ToLookup(RelationTo);
        int level = account.Get<Player>().Level;
        var peers = others[FriendType.NOT_FOLLOW]
            .Where(other => other.Beginning == Beginning.Resident)
            .OrderBy(other => Math.Abs(other.Get<Player>().Level - level))
            .Take(2 * Strangers);
        List<Account> lenders =
        [
            .. Some(others[FriendType.FRIEND], MostOfEachRelation),
            .. Some(others[FriendType.FOLLOW], MostOfEachRelation),
            .. Some(others[FriendType.FOLLOWER], MostOfEachRelation),
            .. Some(peers, Strangers),
        ];
        // Replaces the earlier offer entirely, so a player who was only in an older list can no
        // longer be borrowed from for a listed quest.
        Offered = [.. lenders.Select(lender => lender.UserId)];

        // A lender with no doll in the slot adds nothing, so the lists can differ in length.
        List<SupporterDataGenerator> List(int slot) =>
            [
                .. lenders.SelectMany(lender =>
                    Lineup
                        .Of(lender, Teams.Support)
                        .Where(fighter => fighter.Doll.Number == lender.Get<Teams>()[Teams.Support].Dolls[slot])
                        .Select(fighter => Write(lender, fighter))
                ),
            ];
        // Made into real lists here because the game's doll is inserted into the first one below;
        // a lazy sequence could not keep it.
        var lists = Enumerable.Range(0, Lists).Select(List).ToList();
        if (Own(quest) is { } own)
            lists[0].Insert(0, DollRecords.Supporter(account.World, own));
        return new()
        {
            AttributeHelperList = [.. lists.Select(list => new AttributeHelperDataGenerator { SupporterList = list })],
        };
    }

    /// <summary>The doll that a request names, or none for a team that goes alone.</summary>
    public Fighter? Borrow(Quest quest, int userId, int dollId)
    {
        // Both ids must be 0 for a team without a helper. User 0 with a doll id asks for the
        // game's doll.
        if (userId == 0 && dollId == 0)
            return null;
        // Unlisted quests skip the check against the last offer, but the doll must still be found.
        bool isOffered = userId == 0 || Offered.Contains(userId) || account.World.KindOf(quest.Id) == QuestKind.Unlisted;
        return (isOffered ? Find(quest, userId, dollId) : null) ?? throw new Refused("その助っ人は見つかりませんでした。");
    }

    /// <summary>Who has helped in a battle. One whose owner has withdrawn her since counts as the game's.</summary>
    public SupporterDataGenerator Write(Quest quest, int userId, int dollId) =>
        Find(quest, userId, dollId) switch
        {
            null => new()
            {
                NpcFlag = 1,
                UserName = "",
                UserId = userId,
                DollId = dollId,
            },
            var fighter when userId == 0 => DollRecords.Supporter(account.World, fighter),
            var fighter => Write(new Account(account.Realm, userId), fighter),
        };

    private Fighter? Find(Quest quest, int userId, int dollId)
    {
        // The game lends only the helper named by the quest; any other doll id finds nothing.
        if (userId == 0)
            return quest.Helper?.Id == dollId ? Own(quest) : null;
        // The account's own dolls are not lent to itself, and an unknown user id ends here too.
        if (userId == account.UserId || account.Realm.FindAccount(userId) is not { } owner)
            return null;
        // Searches the owner's support team as it is now, in any slot, so a doll taken out since
        // the offer is not found.
        if (Lineup.Of(owner, Teams.Support).Find(offered => offered.Doll.DollId == dollId) is not { } fighter)
            return null;
        bool isFollowed = account.Realm.Get<Follows>().Has(account.UserId, userId);
        return fighter with
        {
            Type = isFollowed ? CharacterId.ECharacterType.FriendGuest : CharacterId.ECharacterType.NormalGuest,
        };
    }

    private Fighter? Own(Quest quest) =>
        quest.Helper == null
            ? null
            : Fighter.Of(account.World, DollRecords.Unowned(account.World, quest.Helper.Id, quest.HelperLevel), [], []) with
            {
                Type = CharacterId.ECharacterType.SystemGuest,
            };

    private SupporterDataGenerator Write(Account owner, Fighter fighter)
    {
        var supporter = DollRecords.Supporter(account.World, fighter);
        supporter.NpcFlag = 0;
        supporter.UserId = owner.UserId;
        supporter.UserName = owner.Get<Player>().Name;
        supporter.LastLoginTime = Park.LastSeen(owner);
        supporter.FollowState = (int)RelationTo(owner);
        return supporter;
    }

    private FriendType RelationTo(Account other) => account.Realm.Get<Follows>().Between(account.UserId, other.UserId);

    /// <summary>
    /// Sorting by random numbers and taking the first gives a draw without repeats. With fewer
    /// accounts than asked for, all of them come.
    /// </summary>
    private IEnumerable<Account> Some(IEnumerable<Account> accounts, int count) =>
        accounts.OrderBy(_ => account.Random.Next()).Take(count);
}
