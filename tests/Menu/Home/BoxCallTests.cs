/*
 * Calls the server directly, without a screen, to check what presents, letters and club
 * invitations do to an account. A test starts a TestServer with a named sample account, lets one
 * or two players join, and then alternates between calls that a client could send and With, which
 * reads or changes the account behind them. Time moves when a test calls Pass, so expiry can be
 * met to the minute. Refusal stands where a call has to be turned down, and Call where it has to
 * be answered.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

/// <summary>The boxes of presents and of letters.</summary>
public class BoxCallTests
{
    /// <summary>
    /// Without ids the request asks for the whole box, which the tests of the expiry and of the
    /// history rely on.
    /// </summary>
    private static UpLink_RecceivePresentGenerator Taking(params int[] ids) => new() { TargetIds = [.. ids] };

    private static async Task<List<int>> Inviting(Visitor player) =>
        [.. (await player.Call(Calls.GetListScoutClub)).ListClubInfoDataList.Select(club => club.ClubId)];

    [Fact]
    public async Task WhatDoesNotFitStaysAndWhatHasExpiredGoes()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        await anna.Call(Calls.GetMyPageInfo);
        // Stops one minute short of thirty days, so the tickets added next are fresh while the
        // presents of the first day are about to expire. The two minutes that follow carry those
        // one minute past the limit.
        server.Pass(TimeSpan.FromDays(30) - TimeSpan.FromMinutes(1));
        int number = anna.With(account =>
            account.Holds("ticket*995").Get<Presents>().Add(account.World.ParseItem("ticket*10"), "").Number
        );
        // Listing the box marks its presents as seen, hence the IsNew of 0 below.
        await anna.Call(Calls.GetPresentList);
        server.Pass(TimeSpan.FromMinutes(2));

        var answer = await anna.Call(Calls.ReceivePresent, Taking());

        var left = Assert.Single(answer.ListPresentInfosList);
        // With 995 tickets held and a limit of 999, four of the ten fit; the six left keep the
        // number of the same present.
        Assert.Equal((number, "ガチャチケット×6", 0), (left.PresentId, left.PresentName, left.IsNew));
        // The day's present, the festival's, and the tickets that fit.
        Assert.Equal(
            """
            ガチャチケット×4、
            星あかりメダル×50、曜日の鍵
            を受け取りました。
            所持上限を超える分は残っています。
            持ち物を使うか売ると、受け取れます。
            期限の切れたものは削除されました。
            """,
            answer.ResultMessage
        );
        // The doll of the first day expired unreceived, so taking the whole box must not grant it.
        Assert.Equal((999, 0), anna.With(account => (account.Count("ticket"), account.Count("doll:1014"))));
    }

    [Fact]
    public async Task APresentIsNewOnceGrantedOnceAndOnlyToItsOwner()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ben = await server.Join();
        // Adds a second present of a doll that already waits in the box, so that one can be taken
        // and its twin watched.
        anna.With(account => account.Get<Presents>().Add(Item.Doll(1014), ""));
        var dolls = (await anna.Call(Calls.GetPresentList))
            .ListPresentInfosList.Where(present => present.LetterId == 1014)
            .ToList();
        Assert.All(dolls, doll => Assert.Equal((1, 1), (doll.IsNew, doll.PlayDollAdv)));

        // Ben sends the number of Anna's present. The call is answered, but it may neither give
        // him the doll nor take the present from her.
        await ben.Call(Calls.ReceivePresent, Taking(dolls[1].PresentId));
        // The same number comes twice in one request and once more in the next; one doll may come
        // of it.
        await anna.Call(Calls.ReceivePresent, Taking(dolls[0].PresentId, dolls[0].PresentId));
        var again = await anna.Call(Calls.ReceivePresent, Taking(dolls[0].PresentId));

        var twin = Assert.Single(again.ListPresentInfosList, present => present.LetterId == 1014);
        // The twin is no longer new after the first listing, and offers no story once the doll has
        // been received.
        Assert.Equal((0, 0), (twin.IsNew, twin.PlayDollAdv));
        // Stars are counted beside the doll, so a second grant cannot hide in either of the two.
        Assert.Equal((1, 0), anna.With(account => (account.Count("doll:1014"), account.Count("star:1014"))));
        Assert.Equal(0, ben.With(account => account.Count("doll:1014")));
    }

    [Fact]
    public async Task TheHistoryKeepsTheLastHundred()
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        // ToList makes the lazy Select run inside With; without it no present would be added.
        anna.With(account =>
            Enumerable.Range(1, 120).Select(count => account.Get<Presents>().Add(Item.Money(count), "")).ToList()
        );

        await anna.Call(Calls.ReceivePresent, Taking());

        var names = (await anna.Call(Calls.GetPresentHistory))
            .ListPresentHistoryInfosList.Select(present => present.PresentName)
            .ToList();
        // The newest comes first: from 120 down to 21 makes one hundred, and the twenty oldest are
        // gone.
        Assert.Equal((100, "ジェニー×120", "ジェニー×21"), (names.Count, names[0], names[^1]));
    }

    [Fact]
    public async Task JoiningTakesAnInvitationAndRoomAndWithdrawsTheOthers()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var invited = await Inviting(anna);
        Assert.Equal(2, invited.Count);
        Task<string> Refusal(int id) => anna.Refusal(Calls.ClubJoin, new UpLink_ClubJoinGenerator { ClubId = id, IsJoin = 1 });
        anna.With(account =>
        {
            // Fills the first club to its limit. The ids grow with the count, so no two of the
            // added members share one.
            var members = account.Realm.Find<Club>(invited[0])!.Members;
            while (members.Count < Club.MostMembers)
                members.Add(new ClubMember { UserId = 9000 + members.Count });
        });

        // Both refusals have to come before the joining, after which the answer would be that she
        // already has a club. They also must leave the second invitation open.
        Assert.Contains("満員", await Refusal(invited[0]));
        Assert.Contains("取り消され", await Refusal(Enumerable.Range(1, 6).Except(invited).First()));
        await anna.Call(Calls.ClubJoin, new() { ClubId = invited[1], IsJoin = 1 });

        Assert.Contains("すでに", await Refusal(invited[0]));
        Assert.Empty(await Inviting(anna));
        Assert.Equal(
            [(int)LetterKind.Plain],
            (await anna.Call(Calls.GetLetterList)).ListNoticeInfosList.Select(letter => letter.Type)
        );
        // What is left after joining is one plain letter, and a week later that has gone as well.
        server.Pass(TimeSpan.FromDays(7));
        Assert.Equal(0, (await anna.Call(Calls.GetLetterList)).ListNoticeInfosListCount);
    }

    [Theory]
    [InlineData(1, ClubPositionType.MASTER)]
    [InlineData(0, ClubPositionType.MEMBER)]
    public async Task OnlyTheOneWhoWasAskedDecidesWhoLeads(int answer, ClubPositionType position)
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        var ben = await server.Join();
        int id = anna.With(account =>
        {
            // The current master makes the appointment, but it waits for Anna's consent; the
            // letter that asks for it is noted in the club's Succession.
            Offices.Appoint(Seat.Of(account).Other(account.Club!.Master.UserId), account.UserId, ClubPositionType.MASTER);
            return account.Club.Succession!.Letter;
        });
        var asked = new UpLink_ApplyReplaceLeaderGenerator { NoticeId = id, IsReplace = answer };

        Assert.Equal(1, (await anna.Call(Calls.ReceiveNotice, new() { TargetIds = [id] })).ListNoticeInfosListCount);
        // Ben answers while the letter is still open, so his refusal is about who he is. Anna's
        // second answer fails because the first has settled the matter.
        await ben.Refusal(Calls.ApplyReplaceLeader, asked);
        await anna.Call(Calls.ApplyReplaceLeader, asked);
        await anna.Refusal(Calls.ApplyReplaceLeader, asked);

        Assert.Equal(0, (await anna.Call(Calls.ReceiveNotice, new() { TargetIds = [id] })).ListNoticeInfosListCount);
        anna.With(account =>
        {
            Assert.Equal(position, account.Club!.Member(account.UserId)!.Position);
            // Whether she accepts or declines, the club must end with exactly one master.
            Assert.Single(account.Club.Members, member => member.Position == ClubPositionType.MASTER);
        });
    }

    [Fact]
    public async Task AMemberCannotGiveAwayAClubThatHeDoesNotLead()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // The letter really lies in her own box, so the refusal cannot come from a missing letter.
        int id = anna.With(account =>
            account.Get<Letters>().Post(LetterKind.LeadRequested, "", about: account.Club!.Members[1].UserId).Number
        );

        await anna.Refusal(Calls.ApplyReplaceLeader, new UpLink_ApplyReplaceLeaderGenerator { NoticeId = id, IsReplace = 1 });
    }
}
