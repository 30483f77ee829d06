/*
 * Turns rooms and accounts into rows for the lobby's answers, seen by the one player given to the
 * constructor. His park, follows and club are fetched at construction, and the row methods compare
 * each room or account with them. LobbyCalls makes an instance while it builds an answer and does
 * not keep it; the club in particular is the one he had at that moment.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Social;

namespace Vantrel.Server.Rooms;

/// <summary>Writes the rows of the lobby's lists as one player sees them.</summary>
internal sealed class LobbyRecords(Account player)
{
    /// <summary>
    /// Room combines these over many people, so each needs a bit of its own. A mutual friend sets
    /// Mutual alone, not Followed and Follower too.
    /// </summary>
    private const int Followed = 1 << 0;
    private const int Follower = 1 << 1;
    private const int Mutual = 1 << 2;
    private const int SameClub = 1 << 3;
    private const int CrowdSteps = 4;

    private readonly Park mPark = player.Realm.InMemory<Park>();
    private readonly Follows mFollows = player.Realm.Get<Follows>();
    private readonly Club? mClub = player.Club;

    /// <summary>For a count that travels in one byte.</summary>
    public static int Small(int count) => Math.Min(count, sbyte.MaxValue);

    /// <summary>
    /// Crowd scales the places taken or held to 0 to 3, multiplying before the whole-number
    /// division. Of 12 places, 2 give 8 / 12 = 0, 3 give 1 and 11 give 3; 12 would give 4, hence
    /// the Min. The player himself adds no icon, and a room without others gives 0.
    /// </summary>
    public LobbyRoomInfoDataGenerator Room(LobbyRoom room) =>
        new()
        {
            ServerId = RoomCalls.OnlyServer,
            RoomId = room.Id,
            RoomName = room.Name,
            RoomType = (int)room.Kind,
            IconId = room.Occupants.Where(one => one.Account != player).Aggregate(0, (icons, one) => icons | Icons(one.Id)),
            Crowd = Math.Min((LobbyRoom.Capacity - room.FreePlaces) * CrowdSteps / LobbyRoom.Capacity, CrowdSteps - 1),
        };

    /// <summary>
    /// A follow is offered only if there is none yet and HasRoomFor agrees. A wish for an
    /// invitation shows only while the other has no club.
    /// </summary>
    public LobbyAvatarDetailDataGenerator Neighbour(Account other) =>
        new()
        {
            AvatarId = other.UserId,
            AvatarName = other.Name,
            Level = other.Get<Player>().Level,
            Astronauts = Lineup.Strength(other, Teams.Guild),
            IsEnableFollow =
                !mFollows.Has(player.UserId, other.UserId) && mFollows.HasRoomFor(player.UserId, other.UserId) ? 1 : 0,
            ModelData = Look(other),
            StateIconId = Icons(other.UserId),
            IsInvitationHope = other.Club == null && other.Get<Profile>().WishesInvitation ? 1 : 0,
        };

    /// <summary>
    /// TabType is 1 for a friend whom this player has called.
    /// </summary>
    public LobbyMutualFollowInfoDataGenerator Friend(Account friend) =>
        new()
        {
            AvatarId = friend.UserId,
            AvatarName = friend.Name,
            TabType = mPark.Calls.Has(player.UserId, friend.UserId) ? 1 : 0,
            Level = friend.Get<Player>().Level,
            LoginTime = Park.LastSeen(friend),
            ModelData = Look(friend),
            IsSameClub = IsClubmate(friend.UserId) ? 1 : 0,
        };

    /// <summary>
    /// The row says where the caller is, so he must be in a room. One without a room throws and the
    /// whole list fails with him: a call must not outlast its caller's stay.
    /// </summary>
    public LobbyCalledAvatarInfoDataGenerator Caller(Account caller)
    {
        var room = mPark.RoomOf(caller.UserId) ?? throw new InvalidOperationException($"{caller} calls from nowhere.");
        return new()
        {
            AvatarId = caller.UserId,
            AvatarName = caller.Name,
            Level = caller.Get<Player>().Level,
            LoginTime = Park.LastSeen(caller),
            ModelData = Look(caller),
            IsSameClub = IsClubmate(caller.UserId) ? 1 : 0,
            ServerId = RoomCalls.OnlyServer,
            RoomId = room.Id,
            RoomType = (int)room.Kind,
        };
    }

    private static FreeRunAvatarModelDataGenerator Look(Account account) => AvatarRecords.Model(account.Get<Wardrobe>().Worn);

    /// <summary>
    /// Without a club of his own, the player has no clubmates.
    /// </summary>
    private bool IsClubmate(int userId) => mClub?.Member(userId) != null;

    /// <summary>
    /// The switch binds tighter than the bar, so it covers only Between. A mutual friend in the
    /// same club gives 8 | 4 = 12, a stranger 0.
    /// </summary>
    private int Icons(int userId) =>
        (IsClubmate(userId) ? SameClub : 0)
        | mFollows.Between(player.UserId, userId) switch
        {
            FriendType.FOLLOW => Followed,
            FriendType.FOLLOWER => Follower,
            FriendType.FRIEND => Mutual,
            _ => 0,
        };
}
