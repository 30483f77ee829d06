/*
 * Checks the server's rooms over test sockets, with time moved on by server.Play. A test makes
 * players members of a club, connects them, sends uplink messages and reads what comes back. Codes
 * also empties a socket, so a later check sees only what has come since. Tests of what players
 * send one another start from TwoAlone, whose club has no residents to add messages of their own,
 * while those about residents use the lively club.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Rooms;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;
using static Vantrel.Records.NetworkOpCode;

namespace Vantrel.Tests.Server;

public class RoomTests
{
    // The club to which a veteran belongs, and one that has no residents.
    private const int Lively = 2;
    private const int Quiet = 100;

    /// <summary>
    /// The login test adds these position ids to those of the guests, so that a guest on a staff
    /// spot shows up as a duplicate.
    /// </summary>
    private static readonly int[] sStaffsSpots = [0, 1, 3, 4, 5];

    [Fact]
    public async Task OnlyMembersGetIn_AndWhoLeavesTheClubIsSentAway()
    {
        await using var server = new TestServer("ready");
        var anna = await Member(server, Lively);
        var stranger = await server.Join();

        var place = await anna.Call(Calls.GetLoginInfo, new());
        Assert.Equal((1, 1, Lively), (place.IsSuccess, place.ServerId, place.RoomId));
        await stranger.Refusal(Calls.GetLoginInfo, new FreeRunUplinkGetLoginInfoGenerator());
        Assert.Equal([403, 403], new[] { stranger.Knock("FreeRun", Lively), anna.Knock("FreeRun", Lively + 1) });

        var socket = anna.Connect("FreeRun", Lively);
        // Membership is taken away in the data alone, with no message to the room, so the server
        // has to notice by itself within the second that is played.
        anna.With(account => account.Club!.Members.RemoveAll(member => member.UserId == account.UserId));
        server.Play(1);
        Assert.False(socket.IsOpen);
        Assert.Equal(403, anna.Knock("FreeRun", Lively));
    }

    [Fact]
    public async Task TheLoginListsResidentsStaffAndThePlayer_EachWithIdsAndAPointOfHisOwn()
    {
        await using var server = new TestServer("ready");
        var anna = await Member(server, Lively);
        var socket = anna.Connect("FreeRun", Lively);

        var login = socket.Next(Ops.Downlink_FreeRun_Login);
        Assert.Empty(socket.Codes());
        var all = login.AvatarDataListList.ToList();
        var guests = all.FindAll(avatar => avatar.IsDummy == 0);
        Assert.Equal((anna.UserId, 7002, 120f), (login.LocalAvatarId, login.FieldId, login.TimeOut));
        Assert.Equal(5, all.Count - guests.Count);
        Assert.InRange(guests.Count(avatar => avatar.AvatarId != anna.UserId), 3, 5);
        Assert.Distinct(all.Select(avatar => avatar.AvatarId));
        Assert.Distinct(all.Select(avatar => avatar.AccountId));
        Assert.Distinct([.. guests.Select(avatar => avatar.PositionId), .. sStaffsSpots]);
    }

    [Fact]
    public async Task MovesGoToTheOthersOnly_HeldToTheFloorAndToFiveASecond()
    {
        await using var server = new TestServer("ready");
        var (anna, ben) = await TwoAlone(server);
        var nan = new Vector3(float.NaN, 0, 0);

        // No time passes between the eight. NaN and infinity are dropped and use up none of the
        // five; (500, 7, -500) is pulled to the floor's edge at (11.3, 0, -12), then 1 to 4 pass
        // with their height set to 0, and 5 is one too many.
        foreach (
            var target in new[]
            {
                nan,
                new(1, float.PositiveInfinity, 0),
                new(500, 7, -500),
                new(1),
                new(2),
                new(3),
                new(4),
                new(5),
            }
        )
            anna.Socket.Send(Ops.Uplink_FreeRun_SendAvatarMovePosition, new() { AvatarMovePosition = target });
        server.Play(1);
        // The default rotation has no length and the next holds NaN, so both are dropped; (0, 2,
        // 0, 0) is brought to length one and is the only turn that Ben hears of.
        foreach (var rotation in new[] { default, new(nan, 1), new Quaternion(0, 2, 0, 0) })
            anna.Socket.Send(Ops.Uplink_FreeRun_SendAvatarRotation, new() { AvatarRotation = rotation });

        Assert.Empty(anna.Socket.Codes());
        Assert.Equal(
            [new(11.3f, 0, -12), new(1, 0, 1), new(2, 0, 2), new(3, 0, 3), new(4, 0, 4)],
            ben.Socket.All(Ops.DownlinkReceive_FreeRun_AvatarMovePosition).Select(push => push.GetAvatarMoveList(0).MovePosition)
        );
        var turn = Assert.Single(ben.Socket.All(Ops.DownlinkReceive_FreeRun_AvatarRotation)).GetAvatarRotationList(0);
        Assert.Equal((anna.Visitor.UserId, new Quaternion(0, 1, 0, 0)), (turn.AvatarId, turn.Rotation));
        // A newcomer's login shows that the server keeps the last place and turn, and does not
        // merely pass them on. The position id is -1 now that Anna has left her spot.
        var seen = (await Member(server, Quiet)).Connect("FreeRun", Quiet).Next(Ops.Downlink_FreeRun_Login).GetAvatarDataList(0);
        Assert.Equal((-1, new Vector3(4, 0, 4), turn.Rotation), (seen.PositionId, seen.Position, seen.Rotation));
    }

    [Fact]
    public async Task APausedPlayerHearsNothing_UntilHeAsksWhereEverybodyIs()
    {
        await using var server = new TestServer("ready");
        var (anna, ben) = await TwoAlone(server);

        anna.Socket.Send(Ops.Uplink_FreeRun_SendPause, new());
        ben.Socket.Send(Ops.Uplink_FreeRun_SendAvatarMovePosition, new() { AvatarMovePosition = new(3, 0, 3) });
        server.Play(600);
        Assert.Empty(anna.Socket.Codes());

        // Her return brings the whole list and then Ben's present place, which makes good the move
        // she missed; from here on she hears the others again, such as his logout.
        anna.Socket.Send(Ops.Uplink_FreeRun_GetReturnInfo, new());
        Assert.Equal(2, anna.Socket.Next(Ops.Downlink_FreeRun_GetReturnInfo).AvatarDataListListCount);
        var place = Assert.Single(anna.Socket.Next(Ops.DownlinkReceive_FreeRun_AvatarMovePosition).AvatarMoveListList);
        Assert.Equal((ben.Visitor.UserId, new Vector3(3, 0, 3)), (place.AvatarId, place.MovePosition));
        ben.Socket.Send(Ops.Uplink_FreeRun_Logout, new());
        Assert.Equal([Downlink_FreeRun_Logout], ben.Socket.Codes());
        Assert.Equal([DownlinkReceive_FreeRun_AvatarLogout], anna.Socket.Codes());
    }

    /// <summary>
    /// A broken line is forgiven for a time that ends between 9 and 11 seconds. A socket replaced
    /// while still open is not missed at all, whereas closing it, or asking for a new login after a
    /// break, ends the visit at once.
    /// </summary>
    [Theory]
    [InlineData("breaks", 9, false)]
    [InlineData("is replaced", 30, false)]
    [InlineData("breaks", 11, true)]
    [InlineData("closes", 0, true)]
    [InlineData("breaks and begins a new visit", 0, true)]
    public async Task TheOthersSeeAPlayerGo_UnlessHeIsBackInTime(string how, int seconds, bool isMissed)
    {
        await using var server = new TestServer("ready");
        var (anna, ben) = await TwoAlone(server);

        if (how == "closes")
            anna.Socket.Close();
        if (how.StartsWith("breaks"))
            anna.Socket.Break();
        if (how.EndsWith("visit"))
            await anna.Visitor.Call(Calls.GetLoginInfo, new());
        server.Play(seconds);
        var again = anna.Visitor.Connect("FreeRun", Quiet);
        // Twenty more seconds outlast that limit, so a countdown left running from the break would
        // show as a late logout.
        server.Play(20);

        Assert.Equal(
            isMissed ? [DownlinkReceive_FreeRun_AvatarLogout, DownlinkReceive_FreeRun_AvatarLogin] : [],
            ben.Socket.Codes()
        );
        Assert.Equal(
            isMissed ? [Downlink_FreeRun_Login] : [Downlink_FreeRun_Login, DownlinkReceive_FreeRun_AvatarMovePosition],
            again.Codes()
        );
    }

    [Fact]
    public async Task AToastOfTwoPaysEachOnce_ThreeTimesADay()
    {
        await using var server = new TestServer("ready");
        var (anna, ben) = await TwoAlone(server);
        int before = Points(anna.Visitor);

        Assert.Equal(0, Result(anna).IsSuccess);
        Assert.Equal((1, 5f), Raise(anna));
        // Raised alone, the toast runs out after its five seconds and neither succeeds nor pays.
        server.Play(6);
        Assert.Equal((0, before), (Result(anna).IsSuccess, Points(anna.Visitor)));
        ben.Socket.Codes();

        for (int round = 1; round <= 3; round++)
        {
            Raise(anna);
            server.Play(2);
            // Ben joins the toast that is running, so he is told 3, what is left of 5 seconds
            // after 2, and not a fresh 5.
            Assert.Equal(3, Raise(ben).Left, 0.1f);
            Raise(anna);
            Assert.Equal(
                50,
                Assert.Single(ben.Socket.All(Ops.DownlinkReceive_FreeRun_AvatarMotion)).GetAvatarMotionList(0).MotionId
            );
            // Asked too early, the server holds the answer back and sends it when the toast ends;
            // Ben does not ask again.
            ben.Socket.Send(Ops.Uplink_FreeRun_GetCheersResult, new());
            Assert.Empty(ben.Socket.Codes());
            server.Play(3.5);
            Assert.Equal(
                [ben.Visitor.UserId, anna.Visitor.UserId],
                ben.Socket.Next(Ops.Downlink_FreeRun_GetCheersResult).AvatarIdListList
            );
            Assert.Equal(1, Result(anna).IsSuccess);
            // Asking a second time must not pay a second time: each round adds 10 points and no
            // more.
            Result(anna);
            Assert.Equal(before + 10 * round, Points(anna.Visitor));
        }
        Assert.Equal(
            3,
            anna.Visitor.With(account => Lines(account).Count(line => line.Content.Text.Contains("コスモポイントを10")))
        );

        // The day's fourth toast is refused even after a restart, so the count has to outlive the
        // server's memory.
        await server.Restart();
        anna = anna with { Socket = anna.Visitor.Connect("FreeRun", Quiet) };
        Assert.Equal((0, before + 30), (Raise(anna).IsSuccess, Points(anna.Visitor)));

        // Twelve hours are enough for the daily count to begin anew. Nobody asks for the result of
        // this toast, yet its points arrive.
        server.Pass(TimeSpan.FromHours(12));
        ben = ben with { Socket = ben.Visitor.Connect("FreeRun", Quiet) };
        Assert.Equal(1, Raise(anna).IsSuccess);
        Raise(ben);
        server.Play(6);
        Assert.Equal((1, before + 40), (Raise(anna).IsSuccess, Points(anna.Visitor)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task ResidentsGreetAnswerToastComeAndGo_AndRestWhenThePlayerIsSilent(int seed)
    {
        await using var server = new TestServer("ready", seed: seed);
        var visitor = await Member(server, Lively);
        var anna = new Guest(visitor, visitor.Connect("FreeRun", Lively));
        // One less for Anna herself, so -1 after she has gone means that the room is empty,
        // residents included.
        int Residents() => visitor.With(account => ClubRoom.Of(account.Realm, Lively).Occupants.Count - 1);
        List<ChatLine> Astro() => visitor.With(account => ChatLog.Of(account, EChatType.Astro)!.Lines.ToList());

        server.Play(9);
        Assert.Contains(
            visitor.With(account => account.Get<Vantrel.Server.Accounts.Player>().Name),
            visitor.With(Lines)[^1].Content.Text
        );
        int lines = Astro().Count;
        for (int i = 0; i < 4; i++)
        {
            anna.Socket.Send(
                Ops.Uplink_Chat_SendChatLogMessage,
                new() { ChatType = (int)EChatType.Astro, Message = ChatContent.Words("こんばんは").Write() }
            );
            server.Play(5);
        }
        // Four lines are hers and two are answers, so the residents do not answer each greeting.
        Assert.Equal(lines + 4 + 2, Astro().Count);

        // The three toasts succeed because residents join in, which Anna alone could not manage;
        // in the other minutes an empty message keeps her from counting as silent.
        for (int minute = 0; minute < 10; minute++)
        {
            if (minute < 3)
                Raise(anna);
            else
                anna.Socket.Send(Ops.Uplink_FreeRun_SendEmpty, new());
            server.Play(60);
            if (minute < 3)
                Assert.Equal(1, Result(anna).IsSuccess);
            Assert.InRange(Residents(), 3, 5);
        }
        Assert.Superset(
            new HashSet<NetworkOpCode>
            {
                DownlinkReceive_FreeRun_AvatarLogin,
                DownlinkReceive_FreeRun_AvatarLogout,
                DownlinkReceive_FreeRun_AvatarMovePosition,
                DownlinkReceive_FreeRun_AvatarRotation,
                DownlinkReceive_FreeRun_AvatarMotion,
            },
            anna.Socket.Codes().ToHashSet()
        );

        // With the minute played after her last message this makes 186 seconds of silence, by
        // which the residents must have come to rest; what they sent until then is thrown away.
        server.Play(126);
        anna.Socket.Codes();
        server.Play(300);
        Assert.Empty(anna.Socket.Codes());
        Assert.True(anna.Socket.IsOpen);
        anna.Socket.Close();
        Assert.Equal(-1, Residents());
        Assert.Empty(server.Log);
    }

    [Fact]
    public async Task TwoNewPlayersAreInvitedByTheSameClubs_AlsoWhenTheFirstHasJoined()
    {
        await using var server = new TestServer("ready");
        static List<int> Inviting(Visitor player) =>
            player.With(account => account.Get<Letters>().Invitations.ConvertAll(club => club.Id));
        var anna = await server.Join();
        var clubs = Inviting(anna);
        // The first of the inviting clubs now has her as a member, and must still invite the next
        // player in the same order.
        anna.With(account => account.Realm.Find<Club>(clubs[0])!.Members.Add(new ClubMember { UserId = account.UserId }));

        Assert.Equal(2, clubs.Count);
        Assert.Equal(clubs, Inviting(await server.Join()));
    }

    /// <summary>
    /// Adds the club when none has that id; a second call then finds it, so both players of
    /// TwoAlone share one.
    /// </summary>
    private static async Task<Visitor> Member(TestServer server, int clubId)
    {
        var visitor = await server.Join();
        visitor.With(account =>
            (account.Realm.Find<Club>(clubId) ?? account.Realm.Add(clubId, new Club { Id = clubId })).Members.Add(
                new ClubMember { UserId = account.UserId }
            )
        );
        return visitor;
    }

    /// <summary>
    /// Connects them in order, so the first sees the second arrive and the second finds both in his
    /// login. The checks also take these messages off the sockets, which tests rely on when they
    /// expect an empty one.
    /// </summary>
    private static async Task<(Guest, Guest)> TwoAlone(TestServer server)
    {
        Visitor[] both = [await Member(server, Quiet), await Member(server, Quiet)];
        var guests = Array.ConvertAll(both, visitor => new Guest(visitor, visitor.Connect("FreeRun", Quiet)));
        Assert.Equal([Downlink_FreeRun_Login, DownlinkReceive_FreeRun_AvatarLogin], guests[0].Socket.Codes());
        Assert.Equal(2, guests[1].Socket.Next(Ops.Downlink_FreeRun_Login).AvatarDataListListCount);
        return (guests[0], guests[1]);
    }

    /// <summary>
    /// Left comes from StartTime, which carries the seconds that the toast still has to run.
    /// </summary>
    private static (int IsSuccess, float Left) Raise(Guest guest)
    {
        guest.Socket.Send(Ops.Uplink_FreeRun_RunCheers, new());
        var answer = guest.Socket.Next(Ops.Downlink_FreeRun_RunCheers);
        return (answer.IsSuccess, answer.StartTime);
    }

    /// <summary>
    /// Call it only when no toast is running: the answer to an early request waits for the end, so
    /// Next would not find it.
    /// </summary>
    private static FreeRunDownlinkGetCheersResult Result(Guest guest)
    {
        guest.Socket.Send(Ops.Uplink_FreeRun_GetCheersResult, new());
        return guest.Socket.Next(Ops.Downlink_FreeRun_GetCheersResult);
    }

    private static int Points(Visitor visitor) => visitor.With(account => account.Count(Item.CosmoPoints(1)));

    private static List<ChatLine> Lines(ServerAccount account) => [.. ChatLog.Of(account, EChatType.Club)!.Lines];

    private sealed record Guest(Visitor Visitor, TestSocket Socket);
}
