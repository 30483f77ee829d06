/*
 * Checks the friend, yell, profile and block calls on a "ready" server: what is refused, what two
 * players do to each other and how the residents react as time passes. Each test starts its own
 * server and lets one or two visitors join, so nothing is shared but the table of refusals.
 * Results are mostly read back through GetFriendList, where FriendType tells how two players stand
 * and listFriendsList holds the yells. Pass moves the server's time on, and the residents' answers
 * are looked for after it.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class FriendCallTests
{
    /// <summary>
    /// Maps a readable name to a request that must be refused. The entries are functions because a
    /// player's own id is known only after joining; those that don't need it ignore the argument.
    /// Several sit just past a limit: 99 characters and an emoji are 101 chars, the introduction
    /// has 101, and the name has nine.
    /// </summary>
    private static readonly Dictionary<string, Func<int, (ApiCall, BinarizedDataGenerator)>> sRefusals = new()
    {
        ["following oneself"] = me => (Calls.Follow, new UpLink_SendFollowerGenerator { UserId = me }),
        ["following nobody"] = _ => (Calls.Follow, new UpLink_SendFollowerGenerator { UserId = 9999 }),
        ["releasing nobody"] = _ => (Calls.Unfollow, new UpLink_DeleteFollowGenerator { UserId = 9999 }),
        ["a yell to oneself"] = me => (Calls.SendYell, new UpLink_SendMessageGenerator { UserId = me, FriendMessage = "やあ" }),
        ["a blank yell"] = _ => (Calls.SendYell, new UpLink_SendMessageGenerator { UserId = 1, FriendMessage = " \n\u0007" }),
        ["a long yell"] = _ =>
            (Calls.SendYell, new UpLink_SendMessageGenerator { UserId = 1, FriendMessage = new string('あ', 99) + "😀" }),
        ["another's yell"] = _ => (Calls.MarkYellAsRead, new UpLink_GiftPointGenerator { MessageId = 9999, FriendMessage = "" }),
        ["nobody's profile"] = _ => (Calls.GetOtherProfile, new Uplink_OtherProfileGenerator { TargetId = 0 }),
        ["a stranger as a member"] = _ => (Calls.GetMemberProfile, new Uplink_OtherProfileGenerator { TargetId = 1 }),
        ["a long name"] = _ => (Calls.UpdateUserName, new Uplink_UpdateUserNameGenerator { Name = "ここのつのもじです" }),
        ["a blank name"] = _ => (Calls.UpdateUserName, new Uplink_UpdateUserNameGenerator { Name = "　\t" }),
        ["a long introduction"] = _ =>
            (Calls.UpdateComment, new UpLink_UpdateCommentGenerator { Comment = new string('あ', 101) }),
        ["blocking oneself"] = me => (Calls.UpdateBlockStatus, new UpLink_OtherUserBlockGenerator { UserId = me, IsBlock = 1 }),
        ["a third wish"] = _ =>
            (Calls.UpdateInvitationStatus, new UpLink_GvgInvitationStatusGenerator { GvgInvitationStatus = 2 }),
        ["falling times"] = _ =>
            (Calls.UpdateGvgTime, new UpLink_UpdateGvgDesiredTimeGenerator { PersonalGvgTime1 = 3, PersonalGvgTime2 = 2 }),
        ["only a second time"] = _ => (Calls.UpdateGvgTime, new UpLink_UpdateGvgDesiredTimeGenerator { PersonalGvgTime2 = 2 }),
        ["a short week"] = _ =>
            (
                Calls.UpdateGvgTimeShift,
                new UpLink_UpdateGvgTimeShiftGenerator
                {
                    GvgEntry = new() { FirstGameList = [1, 2], SecondGameList = [1, 1, 1, 1, 1, 1, 1] },
                }
            ),
    };

    [Fact]
    public async Task WhatIsRefusedLeavesTheProfileAsItWas()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // Joins the text forms of the profile and the friend list, so one comparison covers
        // whatever both print.
        async Task<string> State() => $"{await anna.Call(Calls.GetProfile)}{await anna.Call(Calls.GetFriendList)}";
        string before = await State();
        foreach (var (name, refusal) in sRefusals)
        {
            var (call, request) = refusal(anna.UserId);
            // The name is on both sides of the comparison so that a failure says which case it
            // was.
            Assert.Equal((name, 403), (name, (await server.Send(call.Path, anna.Token, request)).Status));
        }
        Assert.Equal(before, await State());
    }

    [Fact]
    public async Task TwoWhoFollowAndYellAtOnceGetTheirPointsOnceADay()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ben = await server.Join();
        int Points(Visitor one) => one.With(account => account.Count(Item.CosmoPoints(1)));
        async Task<List<FriendInfo>> YellsOf(Visitor one, Visitor from) =>
            [.. (await one.Call(Calls.GetFriendList)).listFriendsList.Where(yell => yell.UserId == from.UserId)];
        // Follows and yells at the same time, so neither call may rely on the other having
        // finished.
        Task Greet(Visitor from, Visitor to) =>
            Task.WhenAll(
                from.Call(Calls.Follow, new() { UserId = to.UserId }),
                from.Call(Calls.SendYell, new() { UserId = to.UserId, FriendMessage = "やあ" })
            );
        int before = Points(anna);

        // Ben greets twice, so Anna has two yells from him while he has one from her. All six
        // calls run at once to bring out double rewards or double letters.
        await Task.WhenAll(Greet(anna, ben), Greet(ben, anna), Greet(ben, anna));
        // The list is joined to itself, so each of the two yells is answered twice. Both reads
        // finish before the first answer is sent.
        foreach (var yell in (await YellsOf(anna, ben)).Concat(await YellsOf(anna, ben)))
            await anna.Call(Calls.ReplyToYell, new() { MessageId = yell.MessageId, FriendMessage = "どうも" });

        Assert.Equal(before + 10, Points(anna));
        // Four answers left just two new yells, so answering again adds none. They carry no points
        // and a count of 2, and come before Anna's own first yell, which has 10 points and a count
        // of 1.
        Assert.Equal(
            [(0, 2), (0, 2), (10, 1)],
            (await YellsOf(ben, anna)).Select(yell => (yell.CosmoPoint, yell.RecceivePresentCount))
        );
        Assert.All(await YellsOf(anna, ben), yell => Assert.Equal(((int)FriendType.FRIEND, 0), (yell.FriendType, yell.IsNew)));
        // Ben followed twice, but one letter tells of it.
        Assert.Single(
            (await anna.Call(Calls.GetLetterList)).ListNoticeInfosList,
            letter => letter.Type == (int)LetterKind.Follower
        );

        // Anna's first yell is the last in the list and Ben has not answered it. Its id is fetched
        // before the block so that the later refusal is due to the block and not to a missing
        // yell.
        int unanswered = (await YellsOf(ben, anna))[^1].MessageId;
        await ben.Call(Calls.UpdateBlockStatus, new() { UserId = anna.UserId, IsBlock = 1 });
        await anna.Refusal(Calls.SendYell, new UpLink_SendMessageGenerator { UserId = ben.UserId, FriendMessage = "やあ" });
        await ben.Refusal(Calls.SendYell, new UpLink_SendMessageGenerator { UserId = anna.UserId, FriendMessage = "やあ" });
        await ben.Refusal(Calls.ReplyToYell, new UpLink_GiftPointGenerator { MessageId = unanswered, FriendMessage = "どうも" });
        Assert.Equal(1, (await YellsOf(ben, anna))[^1].RecceivePresentCount);
        // The one who is blocked is not told: Anna's view of Ben's profile still says 0.
        Assert.Equal(0, (await anna.Call(Calls.GetOtherProfile, new() { TargetId = ben.UserId })).IsBlock);
    }

    /// <summary>
    /// The first list has four others of each type and four yells, which are the first summands
    /// below. Of the six residents followed and greeted here, four follow back and three answer
    /// within a minute.
    /// </summary>
    [Fact]
    public async Task ResidentsFollowBackAnswerAndComeByEachDay()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var first = await anna.Call(Calls.GetFriendList);
        Assert.Equal([1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3], first.listFollowFriendsList.Select(other => other.FriendType).Order());
        Assert.Equal(
            [(1, 1), (1, 1), (1, 2), (0, 1)],
            first.listFriendsList.Select(yell => (yell.IsNew, yell.RecceivePresentCount))
        );

        foreach (int userId in Enumerable.Range(50, 6))
        {
            await anna.Call(Calls.Follow, new() { UserId = userId });
            await anna.Call(Calls.SendYell, new() { UserId = userId, FriendMessage = "はじめまして" });
        }
        server.Pass(TimeSpan.FromMinutes(1));
        var soon = await anna.Call(Calls.GetFriendList);
        Assert.Equal(
            (4 + 4, 4 + 3),
            (soon.listFollowFriendsList.Count(other => other.FriendType == 3), soon.listFriendsListCount)
        );

        server.Pass(TimeSpan.FromDays(1));
        await anna.Call(Calls.GetFriendList);
        server.Pass(TimeSpan.FromMinutes(5));
        var tomorrow = await anna.Call(Calls.GetFriendList);
        Assert.InRange(tomorrow.listFriendsListCount - soon.listFriendsListCount, 2, 3);
        // Types 2 and 3 began with four each; four residents followed back on the first day, and
        // one more follower has come since.
        Assert.Equal(4 + 4 + 4 + 1, tomorrow.listFollowFriendsList.Count(other => other.FriendType >= 2));
    }

    /// <summary>
    /// The same follows and yells as in the test above, but each resident is blocked before time
    /// passes. The counts stay at the four and four of the start, so a reaction already due must
    /// check for a block when it happens.
    /// </summary>
    [Fact]
    public async Task ResidentsDoNothingAcrossABlockThatCameAfterTheirCause()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        foreach (int userId in Enumerable.Range(50, 6))
        {
            await anna.Call(Calls.Follow, new() { UserId = userId });
            await anna.Call(Calls.SendYell, new() { UserId = userId, FriendMessage = "はじめまして" });
            await anna.Call(Calls.UpdateBlockStatus, new() { UserId = userId, IsBlock = 1 });
        }
        server.Pass(TimeSpan.FromMinutes(1));
        var list = await anna.Call(Calls.GetFriendList);
        Assert.Equal((4, 4), (list.listFollowFriendsList.Count(other => other.FriendType == 3), list.listFriendsListCount));
    }

    [Fact]
    public async Task OthersFindAPlayerByHisCodeAndSeeWhatHeHasSet()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ben = await server.Join();
        // Taking the name one already has is accepted, as the repeated アンナ shows. ハンナ, a further
        // new name, is refused.
        foreach (string name in new[] { "ヒューゴ", "アンナ", "アンナ" })
            await anna.Call(Calls.UpdateUserName, new() { Name = name });
        await anna.Refusal(Calls.UpdateUserName, new Uplink_UpdateUserNameGenerator { Name = "ハンナ" });
        // The server trims the outer spaces and turns the line break into a single \n, but leaves
        // {0} and [b] as typed; the profile read below shows all three.
        await anna.Call(Calls.UpdateComment, new() { Comment = " 一行目\r\n{0}[b] " });
        await anna.Call(Calls.UpdateGvgTime, new() { PersonalGvgTime1 = 4 });
        string code = (await anna.Call(Calls.GetProfile)).UserGameId;
        async Task<List<int>> Find(Visitor one, string id, string name) =>
            [
                .. (await one.Call(Calls.SearchUser, new() { UserId = id, UserName = name })).ReccomendFriendsListInfoList.Select(
                    found => found.UserId
                ),
            ];

        // Moves each digit to its full-width form by its distance from 0, so 7 becomes ７. This
        // works because the code consists of digits.
        string wideCode = string.Concat(code.Select(digit => (char)(digit - '0' + '０')));
        Assert.Equal([anna.UserId, anna.UserId], [.. await Find(ben, code, ""), .. await Find(ben, wideCode, "")]);
        // Once the space and the control character are dropped, ンナ is left, which is enough to
        // find アンナ: part of a name will do.
        Assert.Equal([anna.UserId], await Find(ben, "", " ン\u0007ナ"));
        // Three searches that must find nobody: one's own code, the first nine characters of a
        // code, and no code or name at all.
        Assert.Empty((await Find(anna, code, "")).Concat(await Find(ben, code[..9], "")).Concat(await Find(ben, "", "")));
        var seen = await ben.Call(Calls.GetOtherProfile, new() { TargetId = anna.UserId });
        Assert.Equal(
            ("アンナ", "一行目\n{0}[b]", 4, -1),
            (seen.User.Name, seen.User.Comment, seen.PersonalGvgTime1, seen.Club.Id)
        );
        // Asks anew on each call, so the second use shows the list as it is after the block.
        async Task<int> FirstRecommended() => (await ben.Call(Calls.GetRecommendedList)).GetReccomendFriendsListInfo(0).UserId;
        Assert.Equal(anna.UserId, await FirstRecommended());
        await ben.Call(Calls.UpdateBlockStatus, new() { UserId = anna.UserId, IsBlock = 1 });
        Assert.NotEqual(anna.UserId, await FirstRecommended());
    }
}
