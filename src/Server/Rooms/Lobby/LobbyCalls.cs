/*
 * Answers the lobby's requests, which come in two ways: as account calls on the Api, which carry
 * no room, and as socket messages, which arrive with a room and the peer that sent them. The wheel
 * and return messages are handed to the room with that peer, and the reply is sent from there. The
 * others pass through the local Answer, which finds the sender's account, runs a handler and sends
 * back what it returns. The realm's in-memory Park holds the rooms and calls that the handlers
 * read or change, and LobbyRecords shapes the rows for the player who asks.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Social;

namespace Vantrel.Server.Rooms;

/// <summary>What a player asks in the lobby. His game waits for ever, so each request gets its answer, also a refusal.</summary>
internal sealed class LobbyCalls : ICalls, ISockets
{
    public void Register(Api api)
    {
        // The count is capped and the list below is not: with 200 callers this says 127, while the
        // list carries all 200 rows.
        api.On(Calls.GetCalledAvatarCount, account => new() { AvatarCount = LobbyRecords.Small(CallersOf(account).Count) });
        api.On(
            Calls.GetCalledAvatarInfoList,
            account => new() { CalledAvatarInfoDataList = [.. CallersOf(account).Select(new LobbyRecords(account).Caller)] }
        );
    }

    public void Register(SocketTable sockets)
    {
        // Kept in a variable because Answer captures it to add its own handlers. The three here do
        // without Answer, as the wheel may hold a result back until its round ends and so cannot
        // simply return one.
        var lines = sockets
            .For<LobbyRoom>()
            .On(Ops.Uplink_Lobby_RunMoneyWheel, (room, peer, _) => room.Wheel.AskToJoin(peer))
            .On(Ops.Uplink_Lobby_GetMoneyWheelResult, (room, peer, _) => room.Wheel.AskResult(room.OccupantOf(peer)))
            .On(Ops.Uplink_Lobby_GetReturnInfo, (room, peer, _) => room.Resume(peer));
        Answer(
            Ops.Uplink_Lobby_GetRoomInfoList,
            Ops.Downlink_Lobby_GetRoomInfoList,
            (room, player, _) => ListRooms(room, player)
        );
        Answer(
            Ops.Uplink_Lobby_GotoRoom,
            Ops.Downlink_Lobby_GotoRoom,
            (room, player, asked) => GoTo(room, player, asked.TargetRoomId)
        );
        // An unknown id, or the VIP room of somebody else, makes RoomBefore give null. The list is
        // then that of the room he stands in.
        Answer(
            Ops.Uplink_Lobby_GetRoomAvatarDetailDataList,
            Ops.Downlink_Lobby_GetRoomAvatarDetailDataList,
            (room, player, asked) => ListPeople(RoomBefore(player, asked.TargetRoomId) ?? room, player)
        );
        Answer(
            Ops.Uplink_Lobby_FollowAvatar,
            Ops.Downlink_Lobby_FollowAvatar,
            (_, player, asked) => Follow(player, asked.TargetAvatarId)
        );
        Answer(
            Ops.Uplink_Lobby_RunCollectionStation,
            Ops.Downlink_Lobby_RunCollectionStation,
            (_, player, _) => FetchGift(player)
        );
        Answer(
            Ops.Uplink_Lobby_GetMutualFollowInfoList,
            Ops.Downlink_Lobby_GetMutualFollowInfoList,
            (_, player, _) => ListFriends(player)
        );
        // The call is kept in the park, where ListFriends and the lists of callers find it again.
        // The empty message returned here is still sent as the answer.
        Answer(
            Ops.Uplink_Lobby_CallAvatar,
            Ops.Downlink_Lobby_CallAvatar,
            (_, player, asked) =>
            {
                ParkOf(player).Calls.Set(player.UserId, asked.TargetAvatarId);
                return new();
            }
        );
        Answer(
            Ops.Uplink_Lobby_CallCancelAvatar,
            Ops.Downlink_Lobby_CallCancelAvatar,
            (_, player, asked) =>
            {
                ParkOf(player).Calls.Withdraw(player.UserId, asked.TargetAvatarId);
                return new();
            }
        );
        // Initialisers run in the order written, so the time is read after the opening has been
        // tried. Swapped, a success would report the seconds from before the room was opened.
        Answer(
            Ops.Uplink_Lobby_CreateVipRoom,
            Ops.Downlink_Lobby_CreateVipRoom,
            (_, player, _) =>
                new()
                {
                    IsSuccess = player.Get<ParkPass>().OpenVipRoom() ? 1 : 0,
                    RemainingTime = player.Get<ParkPass>().VipSecondsLeft,
                }
        );
        // In a VIP room this is the time of its host, also for a guest; elsewhere it is the
        // player's own.
        Answer(
            Ops.Uplink_Lobby_GetRemainingTimeVipRoom,
            Ops.Downlink_Lobby_GetRemainingTimeVipRoom,
            (room, player, _) => new() { RemainingTime = room.VipSecondsFor(player) }
        );

        // Ties a request to its answer, with the type parameters making the compiler check that
        // the work returns what the answer carries. If the work throws, Send is not reached, so a
        // refusal has to come back as a value.
        void Answer<TAsked, TRequest, TView, TAnswer>(
            UpOp<TAsked, TRequest> request,
            DownOp<TView, TAnswer> answer,
            Func<LobbyRoom, Account, TAsked, TAnswer> work
        )
            where TAsked : BinarizedData, new()
            where TRequest : BinarizedDataGenerator
            where TView : BinarizedData, new()
            where TAnswer : BinarizedDataGenerator =>
            lines.On(request, (room, peer, asked) => peer.Send(answer, work(room, room.OccupantOf(peer).Account, asked)));
    }

    private static Park ParkOf(Account account) => account.Realm.InMemory<Park>();

    /// <summary>
    /// Calls are stored by user id and turned into accounts here. Both the count and the list are
    /// built on this, so they agree on who is calling.
    /// </summary>
    private static List<Account> CallersOf(Account account) =>
        ParkOf(account).Calls.CallersOf(account.UserId).ConvertAll(account.Realm.AccountOf);

    private static LobbyDownlinkGetRoomInfoListGenerator ListRooms(LobbyRoom room, Account player) =>
        new()
        {
            RoomInfoList = [.. ParkOf(player).ListFor(player).Select(new LobbyRecords(player).Room)],
            RemainingTimeVipRoom = room.VipSecondsFor(player),
        };

    /// <summary>
    /// HoldPlace decides: a room means that he may set out for it, null that he may not. On success
    /// the people and the VIP time are those of the target; on refusal the list is empty and the
    /// time is that of the room he is still in. Nobody enters a room in this method.
    /// </summary>
    private static LobbyDownlinkGotoRoomGenerator GoTo(LobbyRoom from, Account player, int roomId) =>
        ParkOf(player).HoldPlace(player, roomId) is { } room
            ? new()
            {
                IsSuccess = 1,
                AvatarDataList = [.. room.Everybody()],
                RemainingTimeVipRoom = room.VipSecondsFor(player),
            }
            : new() { AvatarDataList = [], RemainingTimeVipRoom = from.VipSecondsFor(player) };

    /// <summary>A room into which he may look from outside.</summary>
    private static LobbyRoom? RoomBefore(Account player, int roomId) =>
        ParkOf(player).Rooms.FirstOrDefault(room => room.Id == roomId && (room.Host == null || room.Host == player));

    // People find each other before they have scrolled through the residents.
    private static LobbyDownlinkGetRoomAvatarInfoListGenerator ListPeople(LobbyRoom room, Account player) =>
        new()
        {
            AvatarDetailDataList =
            [
                .. room
                    .Occupants.Where(one => one.Account != player)
                    .OrderBy(one => one.IsResident)
                    .Select(one => new LobbyRecords(player).Neighbour(one.Account)),
            ],
        };

    // One who is called stays listed, so that the call can be withdrawn.
    private static LobbyDownlinkGetMutualFollowInfoListGenerator ListFriends(Account player) =>
        new()
        {
            MutualFollowInfoList =
            [
                .. player
                    .Realm.Get<Follows>()
                    .FriendsOf(player.UserId)
                    .Select(player.Realm.AccountOf)
                    .Where(friend => ParkOf(player).IsAbout(friend) || ParkOf(player).Calls.Has(player.UserId, friend.UserId))
                    .Select(new LobbyRecords(player).Friend),
            ],
        };

    /// <summary>
    /// Follow signals a refusal by throwing Refused, which becomes a plain 0 here. Other exceptions
    /// pass through.
    /// </summary>
    private static LobbyDownlinkFollowAvatarGenerator Follow(Account player, int userId)
    {
        try
        {
            player.Realm.Get<Follows>().Follow(player, userId);
            return new() { IsSuccess = 1 };
        }
        catch (Refused)
        {
            return new() { IsSuccess = 0 };
        }
    }

    /// <summary>
    /// Null from TakeDaysGift means that there is nothing to hand out, and the message is then set
    /// to an empty text.
    /// </summary>
    private static LobbyDownlinkRunCollectionStationGenerator FetchGift(Account player) =>
        player.Get<ParkPass>().TakeDaysGift() is { } gift
            ? new() { IsSuccess = 1, Message = $"{player.World.NameOf(gift)}\nを回収しました。" }
            : new() { Message = "" };
}
