/*
 * Checks the server's side of the park without a game: seats in rooms, the wheel, daily gifts, VIP
 * rooms, calls and follows. Each test starts a TestServer and lets Guests in, who log in by a web
 * call and then talk over a socket. Time moves only by Play, given in seconds, or by Pass, which
 * takes a TimeSpan. Guest keeps the latest socket and login answer, so what Login shows dates from
 * the last connection. Changing rooms means holding a place over the old socket, closing it and
 * entering again.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Rooms;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;
using static Vantrel.Records.NetworkOpCode;

namespace Vantrel.Tests.Server;

public class LobbyTests
{
    /// <summary>
    /// Room numbers as the server lists them. A player who holds no other place enters the square.
    /// </summary>
    private const int Square = 1;
    private const int Middling = 11;
    private const int Empty = 14;
    private const int Full = 21;

    [Fact]
    public async Task TheSquareTakesTwelvePlayers_ForWhomStaffAndResidentsMakeWay()
    {
        await using var server = new TestServer("ready");
        var first = await Guest.Enters(server);
        // Her own picture of who is present: it starts from her login and is then kept up from
        // pushes alone.
        var seen = first.Login.AvatarDataListList.Select(avatar => avatar.AvatarId).ToHashSet();
        Assert.Equal(
            (7001, "フリー広場", 900f, 7),
            (first.Login.FieldId, first.Login.RoomName, first.Login.VipRoomTime, first.Login.MoneyWheelMaxJoin)
        );
        var guests = new List<Guest> { first };
        while (guests.Count < LobbyRoom.Capacity)
        {
            guests.Add(await Guest.Enters(server));
            // Arrivals are added before departures are taken out, so whoever came and went in
            // between ends up outside. Ids of zero or below are passed over.
            seen.UnionWith(
                first
                    .Socket.All(Ops.DownlinkReceive_FreeRun_AvatarLogin)
                    .SelectMany(push => push.AvatarDataListList)
                    .Select(one => one.AvatarId)
                    .Where(id => id > 0)
            );
            seen.ExceptWith(first.Socket.All(Ops.DownlinkReceive_FreeRun_AvatarLogout).SelectMany(push => push.AvatarIdListList));
            // What she has pieced together must match the full list that the newest guest gets at
            // login. It stays at capacity throughout, so one makes way for each arrival.
            Assert.Equal(seen.Order(), guests[^1].Login.AvatarDataListList.Select(avatar => avatar.AvatarId).Order());
            Assert.Equal(LobbyRoom.Capacity, seen.Count);
        }
        // With the room full of players, no member of staff and no resident is left.
        Assert.Equal(guests.Select(guest => guest.Id), seen.Order());

        var late = await server.Join();
        // The thirteenth is turned away twice: the web call refuses, and so does a socket opened
        // without having been given a room.
        Assert.Equal(0, (await late.Call(Calls.GetLoginInfo, new() { ConnectionType = 1 })).IsSuccess);
        Assert.Equal(403, late.Knock("Lobby", Square));
        guests[^1].Socket.Close();
        // As soon as a player leaves, one of the staff takes the free place.
        Assert.Equal(1, first.Socket.Next(Ops.DownlinkReceive_FreeRun_AvatarLogin).AvatarDataListList.Single().IsDummy);
    }

    [Fact]
    public async Task ListsCrowdsAndRoomsAgree_AndOnlyTheRoomLastGivenOpens()
    {
        await using var server = new TestServer("ready");
        var anna = await Guest.Enters(server);
        var rooms = anna.Rooms();
        // The square's crowd is not under test and is entered as 1. The other values must match in
        // the order of the list.
        Assert.Equal([1, 1, 2, 0, 0, 3, 3, 2, 1], rooms.Select(room => room.Id == Square ? 1 : room.Crowd));
        // Refused are a full room, the one she is in, an unknown number, 0 while she has no VIP
        // room, and 1000 plus her own id.
        Assert.All(new[] { Full, Square, 99, 0, 1000 + anna.Id }, room => Assert.False(anna.Holds(room)));

        var everybody = new List<int>();
        foreach (var room in rooms.Where(room => room.Id is not (Square or Full)))
        {
            await anna.Moves(room.Id);
            var neighbours = anna.Neighbours();
            everybody.AddRange(neighbours.Select(one => one.AvatarId));
            // The list of details must name the same avatars in the same order as the login,
            // without the staff and herself.
            Assert.Equal(
                neighbours.Select(one => one.AvatarId),
                anna.Login.AvatarDataListList.Where(one => one.IsDummy == 0 && one.AvatarId != anna.Id)
                    .Select(one => one.AvatarId)
            );
            // Crowd is the number of neighbours divided by 3 and rounded down, so 7 give 2. Icons
            // joins the neighbours' flags, so 1 and 4 give 5.
            Assert.Equal(
                (room.Crowd, room.Icons),
                (neighbours.Count / 3, neighbours.Aggregate(0, (icons, one) => icons | one.StateIconId))
            );
        }
        // Nobody may have been met in two rooms.
        Assert.Distinct(everybody);
        Assert.Contains(rooms, room => (room.Icons & 4) != 0);
        // She has been given other rooms since, so her first place in the square no longer opens.
        Assert.Equal(403, anna.Visitor.Knock("Lobby", Square));

        Assert.True(anna.Holds(Empty));
        // A place held but not taken up lapses. After 31 seconds she lands in the square and not
        // in the room she had asked for.
        server.Play(31);
        await anna.Enters();
        Assert.Equal("フリー広場", anna.Login.RoomName);
    }

    [Fact]
    public async Task TicketAndGiftComeOnceADay()
    {
        await using var server = new TestServer("ready");
        var anna = await Guest.Enters(server);
        (int, int, int) Day() =>
            (anna.Login.IsGetMoneyWheelTicket, anna.Login.IsEnableCollectionStation, anna.Fetches().IsSuccess);

        Assert.Equal(6, anna.Login.MoneyWheelTicket);
        Assert.Equal((1, 1, 1), Day());
        Assert.Equal(0, anna.Fetches().IsSuccess);
        anna.Visitor.With(account => account.Holds("vipKey*300"));
        anna.Reconnects();
        Assert.Equal((0, 0, 0), Day());
        // 300 keys are reported as 127, the most that a signed byte can hold.
        Assert.Equal(127, anna.Login.VipRoomTicket);
        server.Pass(TimeSpan.FromDays(1));
        anna.Reconnects();
        Assert.Equal((1, 1, 1), Day());
    }

    [Fact]
    public async Task ARoundTakesAndGivesAtItsEnd_AlsoForWhoHasLeft_AndIsIdleOnlyAfterTheResult()
    {
        await using var server = new TestServer("ready");
        var anna = await Guest.Enters(server, Empty);
        var ben = await Guest.Enters(server, Empty);
        var poor = await Guest.Enters(server, Empty);
        poor.Visitor.With(account => account.Holds("wheelTicket*0"));
        Assert.Equal(0, poor.Joins().IsSuccess);
        anna.Joins();
        server.Play(5);
        // Ben joins first, then Anna asks a second time. She is not counted again, so both hear 2
        // players, and 10 of the 15 seconds are left.
        Assert.Equal(
            [(2, 10f), (2, 10f)],
            new[] { ben.Joins(), anna.Joins() }.Select(answer => ((int)answer.Join, answer.StartTime))
        );
        Assert.Equal([1, 2], poor.Socket.All(Ops.DownlinkReceive_Lobby_MoneyWheelJoin).Select(push => (int)push.Join));
        ben.Socket.Close();
        // Joining alone costs nothing yet; the ticket goes when the round ends.
        Assert.Equal(6, anna.Owns("wheelTicket"));

        server.Play(10);
        // Ben pays as well, although his socket closed before the end.
        Assert.Equal((5, 5), (anna.Owns("wheelTicket"), ben.Owns("wheelTicket")));
        // A bystander hears at once that the wheel is idle. Anna, who took part, must not hear it
        // before she has fetched her result.
        Assert.Equal(0, poor.Socket.Next(Ops.DownlinkReceive_Lobby_MoneyWheelJoin).Join);
        Assert.DoesNotContain(anna.Socket.All(Ops.DownlinkReceive_Lobby_MoneyWheelJoin), push => push.Join == 0);
        // The answer to her first request may have been lost.
        var again = anna.Joins();
        Assert.Equal((1, 0f), (again.IsSuccess, again.StartTime));
        var result = anna.Result();
        var idle = anna.Socket.Next(Ops.DownlinkReceive_Lobby_MoneyWheelJoin);
        Assert.Equal((0, 15f), (idle.Join, idle.StartTime));
        // Two players give 1 here and seven give 6 in the next test, one less than the number who
        // joined.
        Assert.Equal(1, result.ProbabilityType);
        Assert.Equal([anna.Id, ben.Id], result.AvatarLotteryResultListList.Select(one => one.AvatarId));
        // Asking again repeats the prize and does not draw a new one.
        Assert.Equal(result.GetItemName, anna.Result().GetItemName);
        server.Play(20);
        // Her late request above must not have started another round, which would have ended by
        // now and cost a ticket.
        Assert.Equal(5, anna.Owns("wheelTicket"));

        // Alone, and gone before the end: no tick comes for this one.
        poor.Socket.Close();
        anna.Joins();
        anna.Socket.Close();
        server.Play(16);
        Assert.Equal(4, anna.Owns("wheelTicket"));
    }

    [Fact]
    public async Task TheSeventhEndsTheRound_AndAQuestionBeforeThatWaits()
    {
        await using var server = new TestServer("ready");
        var guests = new List<Guest>();
        while (guests.Count < MoneyWheel.MostPlayers)
            guests.Add(await Guest.Enters(server, Empty));
        guests[0].Joins();
        guests[0].Socket.Send(Ops.Uplink_Lobby_GetMoneyWheelResult, new());
        // The round is still open, so the question stays unanswered for now instead of being
        // refused.
        Assert.DoesNotContain(Downlink_Lobby_GetMoneyWheelResult, guests[0].Socket.Codes());

        // ToList makes the six join here, once and in order. The last is the seventh player and
        // gets a start time of 0.
        var last = guests.Skip(1).Select(guest => guest.Joins()).ToList()[^1];
        Assert.Equal((1, 7, 0f), (last.IsSuccess, last.Join, last.StartTime));
        // The question asked before the others joined is answered now, without being sent again.
        Assert.Equal(6, guests[0].Socket.Next(Ops.Downlink_Lobby_GetMoneyWheelResult).ProbabilityType);
        Assert.All(guests, guest => Assert.Equal(5, guest.Owns("wheelTicket")));
    }

    /// <summary>
    /// For each step at which the server dies: how many wheel tickets and VIP keys may be gone
    /// afterwards. A round that was only joined costs nothing.
    /// </summary>
    [Theory]
    [InlineData("joined", 0, 0)]
    [InlineData("spun", 1, 0)]
    [InlineData("told", 1, 0)]
    [InlineData("room made", 1, 1)]
    [InlineData("moved in", 1, 1)]
    public async Task AKilledServerHasGivenForAllThatItTook(string step, int spins, int rooms)
    {
        await using var server = new TestServer("ready");
        var anna = await Guest.Enters(server, Empty);
        // The gift is fetched before the purse is noted, so it does not show up as a difference
        // later.
        Assert.Equal(1, anna.Fetches().IsSuccess);
        var expected = anna.Purse();
        (string Name, Func<Task> Take)[] steps =
        [
            ("joined", Plain(() => anna.Joins())),
            ("spun", Plain(() => server.Play(15))),
            ("told", Plain(() => anna.Result())),
            ("room made", Plain(() => anna.MakesVipRoom())),
            ("moved in", () => anna.Moves(0)),
        ];
        // Runs the steps up to and including the named one, so "told" runs the first three. A name
        // that is not in the table would give -1 + 1 = 0 and run none.
        foreach (var (_, take) in steps[..(Array.FindIndex(steps, one => one.Name == step) + 1)])
            await take();
        server.Kill();
        server.Start();
        // Long enough for a 15-second round to end, had the killed server's round lived on.
        server.Play(20);

        await anna.Enters();
        expected[Item.WheelTicket] -= spins;
        expected[Item.VipKey] -= rooms;
        if (spins > 0)
        {
            // The result can still be asked for after the restart, and its prize must already be
            // in the purse.
            var prize = SampleWorld.Tables.Get<WheelFace>(1).Prizes[anna.Result().AwardType];
            // Purse keys its items with a count of 1, so the prize is brought to that form before
            // its amount is added.
            expected[prize with { Count = 1 }] += prize.Count;
        }
        Assert.Equal(expected, anna.Purse());
        // The restart must not open a new day: gift and ticket stay used up, and the VIP room
        // exists only if it was made before.
        Assert.Equal((0, 0, rooms > 0), (anna.Fetches().IsSuccess, anna.Login.IsGetMoneyWheelTicket, anna.Holds(0)));

        // Wraps a step without a task, so that it fits into one table with Moves.
        static Func<Task> Plain(Action step) =>
            () =>
            {
                step();
                return Task.CompletedTask;
            };
    }

    [Fact]
    public async Task AVipRoomTakesOneKey_LetsInOnlyTheCalled_AndClosesAfterItsOvertime()
    {
        await using var server = new TestServer("ready");
        var (anna, ben) = await Friends(server);
        ben.Visitor.With(account => account.Holds("vipKey*0"));
        Assert.Equal((0, 900f), (ben.MakesVipRoom().IsSuccess, anna.MakesVipRoom().RemainingTime));
        server.Pass(TimeSpan.FromSeconds(100));
        // Asking again while the room still runs returns the same room with its remaining time,
        // and takes no second key.
        Assert.Equal((800f, 1), (anna.MakesVipRoom().RemainingTime, anna.Owns("vipKey")));
        int vip = anna.Rooms()[^1].Id;
        Assert.DoesNotContain(ben.Rooms(), room => room.Id == vip);

        anna.Socket.Send(Ops.Uplink_Lobby_CallAvatar, new() { TargetAvatarId = ben.Id });
        // The call alone is not enough. Anna is still in the square, and a call leads to the room
        // where the caller is.
        Assert.False(ben.Holds(vip));
        await anna.Moves(0);
        Assert.Equal(
            (vip, 3),
            (await ben.Callers()).Where(one => one.AvatarId == anna.Id).Select(one => (one.RoomId, (int)one.RoomType)).Single()
        );
        await ben.Moves(vip);
        Assert.Equal((7003, 800f), (ben.Login.FieldId, ben.Login.RemainingTimeVipRoom));
        // Following the call has used it up.
        Assert.DoesNotContain(await ben.Callers(), one => one.AvatarId == anna.Id);

        // 100 + 829 = 929 seconds have passed, which is 29 over the 900. The answer is 0 and not
        // negative, and both are still inside. One second later, at 930, the room closes.
        server.Pass(TimeSpan.FromSeconds(829));
        ben.Socket.Send(Ops.Uplink_Lobby_GetRemainingTimeVipRoom, new());
        Assert.Equal(0, ben.Socket.Next(Ops.Downlink_Lobby_GetRemainingTimeVipRoom).RemainingTime);
        server.Play(1);
        Assert.Equal((false, false, 403), (anna.Socket.IsOpen, ben.Socket.IsOpen, anna.Visitor.Knock("Lobby", vip)));
    }

    [Theory]
    [InlineData("withdrawn")]
    [InlineData("followed")]
    [InlineData("caller leaves")]
    [InlineData("unfollowed")]
    [InlineData("ten minutes")]
    public async Task ACallEnds(string how)
    {
        await using var server = new TestServer("ready");
        var (anna, ben) = await Friends(server);
        await anna.Moves(Empty);
        // Calls Ben twice, then herself and an unknown id. All four are answered, but Ben hears of
        // one call only, once.
        foreach (int id in new[] { ben.Id, ben.Id, anna.Id, 99999 })
            anna.Socket.Send(Ops.Uplink_Lobby_CallAvatar, new() { TargetAvatarId = id });
        Assert.Equal(4, anna.Socket.All(Ops.Downlink_Lobby_CallAvatar).Count);
        Assert.Equal(1, ben.Socket.All(Ops.DownlinkReceive_Lobby_CalledAvatarCount).Single().CalledAvatarCount);
        Assert.Equal([(ben.Id, 1)], anna.Friends().Select(one => (one.AvatarId, (int)one.TabType)));
        await anna.Moves(Middling);
        server.Play(1);
        // The call goes with the caller: it now names the room she has moved to.
        Assert.Equal(Middling, (await ben.Callers()).Single().RoomId);

        switch (how)
        {
            case "withdrawn":
                anna.Socket.Send(Ops.Uplink_Lobby_CallCancelAvatar, new() { TargetAvatarId = ben.Id });
                break;
            case "followed":
                await ben.Moves(Middling);
                break;
            case "caller leaves":
                anna.Socket.Close();
                break;
            case "unfollowed":
                ben.Visitor.With(account => account.Realm.Get<Follows>().Unfollow(account, anna.Id));
                break;
            default:
                server.Pass(TimeSpan.FromMinutes(10));
                break;
        }
        // Lets the server run briefly, so that it notices the change and tells Ben.
        server.Play(0.2);
        Assert.Equal(
            0,
            how == "followed"
                ? ben.Login.CalledAvatarCount
                : ben.Socket.Next(Ops.DownlinkReceive_Lobby_CalledAvatarCount).CalledAvatarCount
        );
        Assert.Equal(0, (await ben.Visitor.Call(Calls.GetCalledAvatarCount)).AvatarCount);
    }

    [Fact]
    public async Task FriendsAreListedWhileTheyAreAbout_AndAFollowIsAlwaysAnswered()
    {
        await using var server = new TestServer("ready");
        var (anna, ben) = await Friends(server);
        ben.Socket.Close();
        server.Pass(TimeSpan.FromMinutes(4));
        // A friend who has left stays listed for a while: still there after 4 minutes, gone after
        // 6.
        Assert.Single(anna.Friends());
        server.Pass(TimeSpan.FromMinutes(2));
        Assert.Empty(anna.Friends());

        int stranger = anna.Neighbours()[0].AvatarId;
        int followed = anna.Neighbours()[1].AvatarId;
        // Following herself or an unknown id fails. Following Ben, who is followed already,
        // succeeds just as a new follow does.
        Assert.Equal([0, 0, 1, 1], new[] { anna.Id, 99999, ben.Id, followed }.Select(anna.Follows));
        Assert.Equal([0, 1], anna.Neighbours().Take(2).Select(one => one.StateIconId));
        anna.Visitor.With(account =>
        {
            // The stranger is left out before the limit is counted off, so the list is full
            // without her and her follow must be refused.
            foreach (int id in Enumerable.Range(1, 40).Except([stranger]).Take(Follows.Limit))
                account.Realm.Get<Follows>().Add(anna.Id, id);
        });
        Assert.Equal((0, 0), (anna.Neighbours()[0].IsEnableFollow, anna.Follows(stranger)));
    }

    [Fact]
    public async Task AResidentCallsOnceInAVisit_EveryThirdTimeFromAVipRoom()
    {
        await using var server = new TestServer("ready");
        var anna = await Guest.Enters(server);
        Assert.InRange(anna.Friends().Count, 3, 4);
        for (int visit = 1; visit <= 3; visit++)
        {
            // Nothing at 45 seconds and one caller by 75; the caller's room must then really
            // contain him.
            server.Play(45);
            Assert.Empty(await anna.Callers());
            server.Play(30);
            var caller = (await anna.Callers()).Single();
            Assert.Equal(visit == 3, caller.RoomType == (int)LobbyRoomType.Vip);
            await anna.Moves(caller.RoomId);
            Assert.Contains(anna.Neighbours(), one => one.AvatarId == caller.AvatarId);
            // Moving to the caller does not begin a new visit, so even 80 more seconds bring no
            // second call.
            server.Play(80);
            Assert.Empty(await anna.Callers());
            // Leaving without a place held elsewhere and coming back is what begins the next
            // visit.
            anna.Socket.Close();
            await anna.Enters();
        }
    }

    /// <summary>Two players in the square, who follow each other and nobody else.</summary>
    private static async Task<(Guest, Guest)> Friends(TestServer server)
    {
        var anna = await Guest.Enters(server);
        var ben = await Guest.Enters(server);
        // Removes the residents' follows as well, so that lists and counts contain only these two.
        server.With(account => account.Realm.Get<Follows>().All.Clear());
        Assert.Equal((1, 1), (anna.Follows(ben.Id), ben.Follows(anna.Id)));
        return (anna, ben);
    }

    /// <summary>A player in the park, without a game.</summary>
    private sealed class Guest(Visitor visitor)
    {
        /// <summary>
        /// The room given by the last login info. Reconnects uses it again without asking for a new
        /// one.
        /// </summary>
        private int mRoom;

        public Visitor Visitor => visitor;
        public int Id => visitor.UserId;
        public TestSocket Socket { get; private set; } = null!;
        public LobbyDownlinkLogin Login { get; private set; } = null!;

        public static async Task<Guest> Enters(TestServer server, int room = Square)
        {
            var guest = new Guest(await server.Join());
            await guest.Enters();
            if (room != Square)
                await guest.Moves(room);
            return guest;
        }

        public async Task Enters()
        {
            // The server decides on the room: the one held before, if the hold still stands, and
            // otherwise the square.
            mRoom = (await visitor.Call(Calls.GetLoginInfo, new() { ConnectionType = 1 })).RoomId;
            Reconnects();
        }

        public void Reconnects()
        {
            Socket = visitor.Connect("Lobby", mRoom);
            // The login must be the first thing on a new socket, before any push.
            Assert.Equal(Downlink_Lobby_Login, Socket.FirstCode);
            Login = Socket.Next(Ops.Downlink_Lobby_Login);
        }

        public Task Moves(int room)
        {
            // The place is asked for over the old socket, so this has to come before closing it.
            Assert.True(Holds(room));
            Socket.Close();
            return Enters();
        }

        /// <summary>
        /// Has an effect: a yes reserves a place and replaces the one held before, but does not
        /// move her.
        /// </summary>
        public bool Holds(int room) =>
            Ask(Ops.Uplink_Lobby_GotoRoom, Ops.Downlink_Lobby_GotoRoom, new() { TargetRoomId = room }).IsSuccess == 1;

        public int Follows(int id) =>
            Ask(Ops.Uplink_Lobby_FollowAvatar, Ops.Downlink_Lobby_FollowAvatar, new() { TargetAvatarId = id }).IsSuccess;

        public List<(int Id, int Crowd, int Icons)> Rooms() =>
            [
                .. Ask(Ops.Uplink_Lobby_GetRoomInfoList, Ops.Downlink_Lobby_GetRoomInfoList, new())
                    .RoomInfoListList.Select(room => (room.RoomId, room.Crowd, room.IconId)),
            ];

        public List<LobbyAvatarDetailData> Neighbours() =>
            [
                .. Ask(
                    Ops.Uplink_Lobby_GetRoomAvatarDetailDataList,
                    Ops.Downlink_Lobby_GetRoomAvatarDetailDataList,
                    new()
                ).AvatarDetailDataListList,
            ];

        public List<LobbyMutualFollowInfoData> Friends() =>
            [
                .. Ask(
                    Ops.Uplink_Lobby_GetMutualFollowInfoList,
                    Ops.Downlink_Lobby_GetMutualFollowInfoList,
                    new()
                ).MutualFollowInfoListList,
            ];

        public async Task<List<LobbyCalledAvatarInfoData>> Callers() =>
            [.. (await visitor.Call(Calls.GetCalledAvatarInfoList)).CalledAvatarInfoDataListList];

        public LobbyDownlinkRunCollectionStation Fetches() =>
            Ask(Ops.Uplink_Lobby_RunCollectionStation, Ops.Downlink_Lobby_RunCollectionStation, new());

        public LobbyDownlinkRunMoneyWheel Joins() => Ask(Ops.Uplink_Lobby_RunMoneyWheel, Ops.Downlink_Lobby_RunMoneyWheel, new());

        public LobbyDownlinkGetMoneyWheelResult Result() =>
            Ask(Ops.Uplink_Lobby_GetMoneyWheelResult, Ops.Downlink_Lobby_GetMoneyWheelResult, new());

        public LobbyDownlinkCreateVipRoom MakesVipRoom() =>
            Ask(Ops.Uplink_Lobby_CreateVipRoom, Ops.Downlink_Lobby_CreateVipRoom, new());

        public int Owns(string item) => visitor.With(account => account.Count(item));

        /// <summary>
        /// Counts each kind of goods the world knows, also those she has none of, so two purses can
        /// be compared whole.
        /// </summary>
        public Dictionary<Item, int> Purse() =>
            visitor.With(account =>
                account.World.All<Goods>().Select(goods => goods.Times(1)).ToDictionary(item => item, item => account.Count(item))
            );

        private TView Ask<TAsked, TRequest, TView, TAnswer>(
            UpOp<TAsked, TRequest> op,
            DownOp<TView, TAnswer> answer,
            TRequest request
        )
            where TAsked : BinarizedData, new()
            where TRequest : BinarizedDataGenerator
            where TView : BinarizedData, new()
            where TAnswer : BinarizedDataGenerator
        {
            // Sends and then takes the next answer of that kind. Where the answer is expected
            // late, the tests use the socket directly.
            Socket.Send(op, request);
            return Socket.Next(answer);
        }
    }
}
