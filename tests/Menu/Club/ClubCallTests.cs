/*
 * Tests clubs through the calls a player makes: joining, investing, offices, invitations,
 * facilities and what lists tell of members. Residents, the accounts no visitor plays, act only
 * while a test passes time, so most steps that wait for their answer are followed by a jump of the
 * clock. Two tests go beyond single calls: one cuts the database log at many places and restarts,
 * the other runs thousands of random deeds and has CheckWhole look over all clubs. Own is the
 * shortcut by which the tests see a visitor's club and position.
 */
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;
using static Vantrel.Records.ClubPositionType;

namespace Vantrel.Tests.Server;

public class ClubCallTests
{
    /// <summary>
    /// These are ids of clubs in the "ready" world, named after how they treat somebody who wants
    /// to join. The tests rely on it: Full and Closed refuse, Open has one place left, Strict lets
    /// an application wait and MasterAway takes her in.
    /// </summary>
    private const int Full = 1;
    private const int Open = 2;
    private const int Strict = 4;
    private const int Closed = 7;
    private const int MasterAway = 8;

    private const int Quest = 101010301;

    [Fact]
    public async Task APlayerAppliesRisesByHisInvestmentsAndInheritsFromAnAbsentMaster()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // The investments below add up to 50,000, so 60,000 is enough for all of them.
        anna.With(account => account.Holds("money*60000"));
        foreach (int club in new[] { Full, Closed, 99 })
            await anna.Refusal(Calls.JoinClub, new UpLink_JoinClubDataGenerator { ClubId = club });
        // Both applications may wait side by side. Only MasterAway answers within the 30 seconds.
        foreach (int club in new[] { Strict, MasterAway })
            await anna.Call(Calls.JoinClub, new() { ClubId = club });
        Assert.Equal(1, (await anna.Call(Calls.GetClubInfo, new() { ClubId = Strict })).ClubInfo.IsApplication);

        server.Pass(TimeSpan.FromSeconds(30));
        Assert.Equal((MasterAway, (int)APPRENTICE), ((await Own(anna)).ClubInfo.ClubId, (await Own(anna)).Position));
        // The first set is the one that must be contained, so further kinds of letters do no harm.
        Assert.Superset(
            new HashSet<LetterKind> { LetterKind.ClubNews, LetterKind.Plain },
            anna.With(account => account.Get<Letters>().All.Select(letter => letter.Kind).ToHashSet())
        );
        // What counts is the sum invested so far: 9,999 is one short of MEMBER, the next 1 reaches
        // 10,000, and the later steps stand at 20,000, 30,000 and 50,000. The new position is
        // looked up only after time has passed.
        foreach (
            var (amount, position) in new[]
            {
                (9_999, APPRENTICE),
                (1, MEMBER),
                (10_000, STRATEGY_PLANER),
                (10_000, ADOPTER),
                (20_000, SUB_MASTER),
            }
        )
        {
            await anna.Call(Calls.InvestmentClub, new() { InvestmentValue = amount });
            server.Pass(TimeSpan.FromSeconds(30));
            Assert.Equal((int)position, (await Own(anna)).Position);
        }

        var master = (await Own(anna)).ClubInfo.GetMemberList(0);
        Assert.Equal(3, master.IsLogin);
        // The request names the absent master himself, not Anna. Asking for MASTER on his behalf
        // is how she puts herself forward, and a minute later the office is hers.
        await anna.Call(Calls.UpdateClubUserPosition, new() { UserId = master.UserId, PositionCode = (int)MASTER });
        server.Pass(TimeSpan.FromMinutes(1));
        Assert.Equal((int)MASTER, (await Own(anna)).Position);
        // Two applications and one entry must still bring only one present for joining.
        Assert.Single(anna.With(account => account.Get<Presents>().All), present => present.Text.Contains("クラブ加入"));
    }

    [Fact]
    public async Task AnInvestmentThatIsOnlyPartlyOnTheDiskIsNotThereAtAll()
    {
        const int Amount = 1000;
        const int Page = 4096;
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // SQLite keeps its write-ahead log beside the database under the same name with "-wal"
        // added. Committed changes stand there before they reach the main file.
        string log = Path.Combine(server.StateFolder, Realm.FileName + "-wal");
        (int Purse, int Club) Money() => server.With(account => (account.Count("money"), account.Club!.House.Money));
        var before = Money();
        // Whatever the log gains beyond this length comes after the first look at the money, so
        // the cuts start here.
        long begin = new FileInfo(log).Length;
        await anna.Call(Calls.InvestmentClub, new() { InvestmentValue = Amount });
        byte[] logged = File.ReadAllBytes(log);
        // Kill rather than Stop, so that the main file is read as a sudden end leaves it.
        server.Kill();
        string store = Path.Combine(server.StateFolder, Realm.FileName);
        byte[] stored = File.ReadAllBytes(store);

        HashSet<(int, int)> found = [];
        // The first cut keeps a single new byte and the last one the whole log, which is why the
        // loop runs up to a page beyond its length. A log frame is a 4096-byte page with 24 bytes
        // of header, so steps of 4096 skip no frame.
        for (long end = begin + 1; end < logged.Length + Page; end += Page)
        {
            // Both files are put back each time, because a started server may have changed them in
            // the round before.
            File.WriteAllBytes(store, stored);
            File.WriteAllBytes(log, logged[..(int)Math.Min(end, logged.Length)]);
            server.Start();
            found.Add(Money());
            await server.Stop();
        }
        server.Start();

        // A set, so repeated outcomes count once. Just two may occur: nothing moved, or 1,000 gone
        // from the purse and 1,000 arrived in the club. Money missing on one side only would show
        // up as a third.
        Assert.Equal([before, (before.Purse - Amount, before.Club + Amount)], found);
    }

    [Fact]
    public async Task ResidentsFillAPlayersClubButForOnePlaceAndHandItBack()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        await anna.Call(Calls.CreateClub, new() { ClubName = " 朝顔座 " });
        // Club id -1 stands for the caller's own club, here as in Own.
        async Task<List<int>> Applicants() =>
            [
                .. (await anna.Call(Calls.GetClubApplicantData, new() { ClubId = -1 })).ApplicantMemberList.Select(user =>
                    user.UserId
                ),
            ];

        // A step is 80 seconds, not 60. Nobody is approved during the first four, so that the
        // queue can fill; at the fifth it must hold exactly three. From then on everybody who
        // waits is let in.
        for (int minute = 1; minute <= 20; minute++)
        {
            server.Pass(TimeSpan.FromSeconds(80));
            var waiting = await Applicants();
            if (minute == 5)
                Assert.Equal(3, waiting.Count);
            foreach (int userId in minute < 5 ? [] : waiting)
                await anna.Call(Calls.ClubApproval, new() { UserId = userId });
        }
        var club = (await Own(anna)).ClubInfo;
        // The spaces around the name are gone. Nine members are Anna and eight residents, one
        // below the limit of ten, and 80,000 comes to 10,000 for each resident.
        Assert.Equal(("朝顔座", 9, 80_000), (club.ClubName, club.ClubMemberCurrent, club.ClubMoney));

        await anna.Call(
            Calls.UpdateClubUserPosition,
            new() { UserId = club.GetMemberList(1).UserId, PositionCode = (int)MASTER }
        );
        // While the first handover is still open, another appointment is refused.
        await anna.Refusal(
            Calls.UpdateClubUserPosition,
            new UpLink_UpdateClubUserPositionGenerator { UserId = club.GetMemberList(2).UserId, PositionCode = 1 }
        );
        server.Pass(TimeSpan.FromMinutes(1));
        Assert.Equal((int)MEMBER, (await Own(anna)).Position);
        // The resident who took over offers the lead back by letter, and Anna accepts by the id of
        // that letter. Unlike the handover to the resident, hers takes effect without waiting.
        server.Pass(TimeSpan.FromMinutes(2));
        var offer = (await anna.Call(Calls.GetLetterList)).ListNoticeInfosList.Single(letter =>
            letter.Type == (int)LetterKind.LeadOffered
        );
        await anna.Call(Calls.ApplyReplaceLeader, new() { NoticeId = offer.NoticeId, IsReplace = 1 });
        Assert.Equal((int)MASTER, (await Own(anna)).Position);
    }

    [Fact]
    public async Task AResidentWhoInheritsAClubAnswersThoseWhoWait()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ben = await server.Join();
        await anna.Call(Calls.CreateClub, new() { ClubName = "朝顔座" });
        int club = (await Own(anna)).ClubInfo.ClubId;
        await ben.Call(Calls.JoinClub, new() { ClubId = club });
        server.Pass(TimeSpan.FromMinutes(1));
        // Ben applied first and stands at index 0, so index 1 is a resident. Letting Ben in here
        // would leave no resident to inherit the club, and nobody else to answer him.
        await anna.Call(Calls.ClubApproval, new() { UserId = anna.With(account => account.Club!.Applicants[1]) });

        await anna.Call(Calls.LeaveClub);
        server.Pass(TimeSpan.FromSeconds(30));

        // Ben was still waiting when Anna left, so only the resident who succeeded her can have
        // let him in.
        Assert.Equal(club, (await Own(ben)).ClubInfo.ClubId);
    }

    [Fact]
    public async Task InvitationsAreAllOrNoneAndLeaveTheSearch()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ben = await server.Join();
        await anna.Call(Calls.CreateClub, new() { ClubName = "朝顔座" });
        async Task<List<int>> Search(int level = 0) =>
            [
                .. (await anna.Call(Calls.UserSearch, new() { UserName = "", UserLevel = level })).SearchClubMemberList.Select(
                    user => user.UserId
                ),
            ];
        var free = await Search();
        Assert.Equal((ben.UserId, 25), (free[0], free.Count));
        // The levels 1 to 4 split the free players without gap or overlap: together they must give
        // as many as level 0, which doesn't filter.
        Assert.Equal(
            free.Count,
            (await Task.WhenAll(Enumerable.Range(1, 4).Select(Search))).Where(band => band.Count > 0).Sum(band => band.Count)
        );

        // Ten people are one too many, since Anna herself takes one of the ten places.
        await anna.Refusal(Calls.UserInvitation, new UpLink_UserInvitationGenerator { UserId = free[..10] });
        await ben.Call(Calls.UpdateInvitationStatus, new() { GvgInvitationStatus = 0 });
        // Ben no longer wants invitations, and his refusal must take free[1] down with it.
        // ScoutNum 0 shows that no half of the request was kept.
        await anna.Refusal(Calls.UserInvitation, new UpLink_UserInvitationGenerator { UserId = [free[1], ben.UserId] });
        Assert.Equal(0, (await Own(anna)).ClubInfo.ScoutNum);

        await anna.Call(Calls.UserInvitation, new() { UserId = free[1..10] });
        await anna.Call(Calls.UserStopInvitation, new() { UserId = [free[1]] });
        // Nine of the 25 were invited and Ben has switched himself off, which leaves 15. The
        // invitation taken back returns free[1] to the search, so 16 are expected.
        Assert.Equal(free[10..].Append(free[1]).Order(), (await Search()).Order());
        server.Pass(TimeSpan.FromMinutes(1));
        // Eight invitations are still open, so Anna's club can reach nine at most. At least two
        // must have accepted by now.
        Assert.InRange((await Own(anna)).ClubInfo.ClubMemberCurrent, 3, 9);
    }

    [Fact]
    public async Task FacilitiesCostWhatTheySayAndRaiseWhatTheySay()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        anna.With(account => account.Holds("money*1200000"));
        await anna.Call(Calls.CreateClub, new() { ClubName = "朝顔座" });
        // Three copies at 5,000 each leave 4,999 of this, one short of the 5,000 that the refused
        // investment further down asks for.
        await anna.Call(Calls.InvestmentClub, new() { InvestmentValue = 19_999 });
        for (int copy = 0; copy < 3; copy++)
            await anna.Call(Calls.BuyingObject, new() { ObjectId = 201 });
        foreach (int slot in new[] { 0, 1 })
            await anna.Call(Calls.SetObject, new() { ObjectId = 201, SlotNumber = slot });
        await anna.Refusal(Calls.SetObject, new UpLink_SetObjectGenerator { ObjectId = 201, SlotNumber = 2 });
        await anna.Refusal(
            Calls.InvestmentObject,
            new UpLink_InvestmentObjectGenerator { ObjectId = 201, InvestmentValue = 5_000 }
        );
        await anna.Refusal(Calls.InvestmentClub, new UpLink_InvestmentClubGenerator { InvestmentValue = -1 });

        await anna.Call(Calls.InvestmentObject, new() { ObjectId = 201, InvestmentValue = 650 });
        var facility = (
            await anna.Call(Calls.GetClubObjectInvestmentInfo, new() { ObjectId = 201 })
        ).ObjectInfoInvestmentInfoData;
        Assert.Equal((3, 550), (facility.ObjectLevel, facility.NextLevelInvestment));

        await anna.Call(Calls.InvestmentClub, new() { InvestmentValue = 1_100_001 });
        // The club now has 1,104,350, plenty for another copy at 5,000. So it is not the price
        // that forbids a fourth.
        await anna.Refusal(Calls.BuyingObject, new UpLink_BuyingObjectGenerator { ObjectId = 201 });
        await anna.Call(Calls.InvestmentObject, new() { ObjectId = 201, InvestmentValue = 1_100_000 });
        var house = await anna.Call(Calls.GetClubObjectInfo, new() { ClubId = -1 });
        // The facility takes only what it can still use: after the 650, just 989,350 of the
        // 1,100,000 offered, 990,000 altogether. The club keeps 115,000. Anna's purse holds
        // 80,000, as 1,120,000 of her 1,200,000 went to the club.
        Assert.Equal((1_120_000 - 15_000 - 990_000, 80_000), (house.ClubInfo.ClubMoney, house.Money));
        Assert.Equal([1, 1, 2, 2, 2, 2], house.SetObjectListList.Select(slot => slot.SlotStatus));
        Assert.Contains("30%", house.GetSetObjectList(0).SkillText);

        // Two copies are set, each worth 30%, and they add up to 60%, hence the quest's money
        // times 160 / 100.
        Assert.Equal(SampleWorld.Tables.QuestOf(101010102).Money * 160 / 100, (await anna.Win(101010102)).RewardGold);
    }

    [Fact]
    public async Task OfTwoWhoWantTheLastPlaceOrOneNameAtOnceOneGetsIt()
    {
        await using var server = new TestServer("ready");
        Visitor[] both = [await server.Join(), await server.Join()];
        // Sends both requests without waiting in between and sorts the statuses, since either
        // player may win. Each gets a request of its own from the function.
        async Task<IEnumerable<int>> Race(ApiCall call, Func<BinarizedDataGenerator> request) =>
            (await Task.WhenAll(both.Select(one => server.Send(call.Path, one.Token, request()))))
                .Select(answer => answer.Status)
                .Order();

        Assert.Equal([200, 403], await Race(Calls.JoinClub, () => new UpLink_JoinClubDataGenerator { ClubId = Open }));
        // The winner has to be out of the club before both can try to found one under the same
        // name.
        foreach (var one in both)
            await one.Call(Calls.LeaveClub);
        Assert.Equal([200, 403], await Race(Calls.CreateClub, () => new UpLink_CreateClubDataGenerator { ClubName = "朝顔座" }));
    }

    [Fact]
    public async Task WhateverEverybodyDoesClubsStayWhole()
    {
        await using var server = new TestServer("veteran");
        for (int player = 0; player < 4; player++)
            await server.Join();
        var realm = server.Realm;
        // The fixed seed makes the order of picks repeatable, which helps when a failure has to be
        // looked into.
        var chance = new Random(7);
        T Any<T>(IReadOnlyList<T> things) => things[chance.Next(things.Count)];
        int Mate(ServerAccount account) => Any(Seat.Of(account).Club.Members).UserId;
        // Twenty possible names for founding make clashes likely, and Knock stands in the list
        // twice to come up twice as often. Where nobody is found, FirstOrDefault and "?? 0" pass
        // 0, so the deeds also have to cope with ids that match nobody.
        Action<ServerAccount>[] deeds =
        [
            account => Membership.Found(account, $"{chance.Next(20)}"),
            account => Membership.Knock(account, Any(realm.All<Club>())),
            account => Membership.Knock(account, Any(realm.All<Club>())),
            account => Membership.Leave(Seat.Of(account)),
            account => Membership.Approve(Seat.Of(account), Seat.Of(account).Club.Applicants.FirstOrDefault()),
            account => Membership.Expel(Seat.Of(account), Mate(account)),
            account => Membership.Invest(Seat.Of(account), 10_000),
            account => Offices.Appoint(Seat.Of(account), Mate(account), (ClubPositionType)chance.Next(8)),
            account => Offices.Appoint(Seat.Of(account), Mate(account), MASTER),
            account => Offices.Withdraw(Seat.Of(account), Mate(account)),
            account => Offices.Answer(account, account.Club?.Succession?.Letter ?? 0, agrees: true),
            account => Scouting.Invite(Seat.Of(account), [Any(realm.Accounts).UserId]),
            account => Scouting.Answer(account, account.Get<Letters>().InvitingClubs.FirstOrDefault(), joins: true),
        ];

        for (int step = 0; step < 3_000; step++)
        {
            server.Pass(TimeSpan.FromSeconds(3));
            // Half of the time one of the four visitors acts, who joined last and so end the list
            // of accounts; otherwise anybody may, visitors included. A deed may be turned down
            // with Refused, but another exception fails the test.
            var failure = Record.Exception(() =>
                realm.Enter(() => Any(deeds)(Any(chance.Next(2) == 0 ? realm.Accounts : realm.Accounts[^4..])))
            );
            Assert.True(failure is null or Refused, failure?.ToString());
            // Looking at all clubs only every tenth step still gives 300 checks, spread over two
            // and a half hours of game time.
            if (step % 10 == 0)
                realm.Enter(() => CheckWhole(realm));
        }
        Assert.Empty(server.Log);
    }

    private static Task<ClubViewInfoData> Own(Visitor visitor) => visitor.Call(Calls.GetClubInfo, new() { ClubId = -1 });

    /// <summary>
    /// Has to run inside Realm.Enter, as it compares lists that must belong to the same moment.
    /// </summary>
    private static void CheckWhole(Realm realm)
    {
        var clubs = realm.All<Club>();
        var members = clubs.SelectMany(club => club.Members).Select(member => member.UserId).ToList();
        Assert.Distinct(members);
        Assert.Distinct(clubs.Select(club => club.Name));
        foreach (var club in clubs)
        {
            Assert.InRange(club.Members.Count, 1, 10);
            Assert.True(
                club.Holders(MASTER) == 1
                    && new[] { SUB_MASTER, ADOPTER, STRATEGY_PLANER }.All(office => club.Holders(office) <= 2)
            );
            // The members are those of all clubs, so whoever has got in somewhere must have
            // vanished from every other waiting list as well.
            Assert.Empty(club.Applicants.Intersect(members));
            // While a handover is pending, heir and asked must both still belong to the club, and
            // the heir may not already be master. If the heir has left, the comparison with null
            // is false and the check fails.
            if (club.Succession is { } pending)
                Assert.True(club.Member(pending.Heir)?.Position > MASTER && club.Member(pending.Asked) != null);
        }
    }

    [Fact]
    public async Task WhoWritesInTheChatHasBeenThereSince()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        var lines = anna.With(account => ChatLog.Of(account, EChatType.Club)!.Lines);
        var info = (await anna.Call(Calls.GetClubInfo, new() { ClubId = ClubLimits.Own })).ClubInfo;
        var members = info.MemberListList.ToDictionary(member => member.UserId, member => member.LastVisitAt);
        // Lines without a sender are skipped. For the others the last visit may lie up to a second
        // before the line; a sender who is no longer a member would fail at the lookup.
        Assert.All(
            lines.Where(line => line.Sender != null),
            line => Assert.True(members[line.Sender!.UserId] >= line.Time.AddSeconds(-1))
        );
    }

    [Fact]
    public async Task EveryListTellsTheSameOfAPlayersLastLogin()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // Goes through the chat of each club before a list is read, so that whatever this does to
        // the last visits is done before the comparison.
        anna.With(account => account.Realm.All<Club>().ForEach(club => ChatLog.Of(account.Realm, club.Id, EChatType.Club)));
        await anna.Call(Calls.GetLoginInfo, new() { ConnectionType = 1 }); // fills the park

        var friends = (await anna.Call(Calls.GetFriendList)).listFollowFriendsList.ToDictionary(
            friend => friend.UserId,
            friend => friend.LoginDate
        );
        var members = (await anna.Call(Calls.GetClubInfo, new() { ClubId = ClubLimits.Own })).ClubInfo.MemberListList;
        var helpers = (await anna.Call(Calls.GetHelperList, new() { TeamId = 1, StoryId = Quest }))
            .AttributeHelperListList[0]
            .SupporterListList;
        // Brings members and helpers into one shape and keeps those who are also friends, as only
        // they have a second time to compare with. Somebody in both lists is checked twice.
        var told = members
            .Select(member => (member.UserId, Time: member.LastVisitAt))
            .Concat(helpers.Select(helper => (helper.UserId, Time: helper.LastLoginTime)))
            .Where(player => friends.ContainsKey(player.UserId))
            .ToList();
        // Without enough people in common the comparison below would pass while testing next to
        // nothing. The lists come from separate calls, so five seconds of difference are allowed.
        Assert.True(told.Count > 10);
        Assert.All(told, player => Assert.Equal(friends[player.UserId], player.Time, TimeSpan.FromSeconds(5)));
    }
}
