/*
 * Runs the chat server through the calls and sockets a client would use: what may be said, how
 * logs are paged and stored, how often one may speak and which lines are pushed. Each test lets a
 * visitor join the "veteran" server, then acts through Call, Refusal or a TestSocket. With reaches
 * into the account directly, to prepare a state or to read what was really stored. Follow and
 * Heard belong together: the first takes the opening list off the socket, so the second reads what
 * came after it.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public sealed class ChatTests : IAsyncDisposable
{
    private readonly TestServer mServer = new("veteran");

    /// <summary>
    /// Columns are message type, text, number and the text that is stored, where null means a
    /// refusal. For type 0, control characters are dropped before the text is kept, 1000 characters
    /// pass and 1001 do not, and numbers 1 and 3 pass while 0 and 4 fail. For type 1 the number is
    /// the stamp: picture 11 of set 4 is the last one accepted, and 5008 passes while 5009 fails.
    /// </summary>
    public static TheoryData<int, string, int, string?> Messages =>
        new()
        {
            { 0, "や\u001b\nあ", 3, "やあ" },
            { 0, new string('あ', 1000), 1, new string('あ', 1000) },
            { 0, new string('あ', 1001), 1, null },
            { 0, " 　\t", 1, null },
            { 0, "やあ", 0, null },
            { 0, "やあ", 4, null },
            { 1, "", new StampId(4, 11), "" },
            { 1, "", new StampId(4, 12), null },
            { 1, "", new StampId(5, 0), null },
            { 1, "", 5008, "" },
            { 1, "", 5009, null },
            { 1, "", -1, null },
            { 2, "運営です", 0, null },
        };

    public ValueTask DisposeAsync() => mServer.DisposeAsync();

    [Theory, MemberData(nameof(Messages))]
    public async Task OnlyWhatAPlayerMaySayIsTaken(int type, string text, int number, string? kept)
    {
        var anna = await mServer.Join();
        var sent = new Uplink_Chat_SendChatLogMessageGenerator
        {
            Message = new ChatContent((EChatMessageType)type, text, number).Write(),
        };

        if (kept == null)
            await anna.Refusal(Calls.SendClubChat, sent);
        else
            Assert.Equal(
                "セシリア",
                (await anna.Call(Calls.SendClubChat, sent)).LogDataList[^1].As<ChatLogPersonMessageData>().Name
            );

        // Looks in the log itself, so a message that was refused to the caller but stored all the
        // same would fail here.
        var own = anna.With(account => ChatLog.Of(account, EChatType.Club)!.Newest(line => line.Sender?.UserId == anna.UserId));
        Assert.Equal(kept == null ? [] : [new((EChatMessageType)type, kept, number)], own.Select(line => line.Content));
    }

    [Fact]
    public async Task LogsHaveAPastArePagedBothWaysAndKeepTheirLastLinesOnTheDisk()
    {
        var anna = await mServer.Join();
        // A bound of 0 stands for no bound. The astro log holds ids 31 to 160 at first, since the
        // club has taken 1 to 30.
        async Task<int[]> Ids(int bound = 0, int size = 100, bool isBefore = false) =>
            [
                .. (
                    await anna.Call(
                        Calls.GetAstroChat,
                        new()
                        {
                            BaseLogId = bound,
                            LogListSize = size,
                            IsBeforeLogId = isBefore,
                        }
                    )
                ).LogDataList.Select(line => line.LogId),
            ];

        var club = (await anna.Call(Calls.GetClubChat, new() { LogListSize = 100 })).LogDataList;
        Assert.Equal(Enumerable.Range(1, 30), club.Select(line => line.LogId));
        Assert.Equal(club.Select(line => line.SentTime).Order(), club.Select(line => line.SentTime));
        // A size of 999 yields 100 lines, the newest ones. A small page is also cut from the
        // newest end: after 100 with size 2 come 159 and 160, not 101 and 102, and before 61 come
        // 59 and 60.
        Assert.Equal(Enumerable.Range(61, 100), await Ids(size: 999));
        Assert.Equal(Enumerable.Range(31, 30), await Ids(61, isBefore: true));
        Assert.Equal((int[])[59, 60], await Ids(61, size: 2, isBefore: true));
        Assert.Equal((int[])[159, 160], await Ids(100, size: 2));
        Assert.Empty(await Ids(160));
        Assert.Empty(await Ids(size: -1));

        mServer.Pass(TimeSpan.FromDays(30));
        int[] later = await Ids(160);
        Assert.InRange(later.Length, 2, 6);
        // Reading again at the same moment must give the same lines, so a read may not add new
        // talk each time.
        Assert.Equal(later, await Ids(160));

        // ToList is needed because Select is lazy and nothing would be said without it. The 130
        // old lines, the few later ones and these 200 exceed 300, so after the restart the oldest
        // are gone and "199" is still last.
        anna.With(account =>
            Enumerable.Range(0, 200).Select(i => ChatLog.Of(account, EChatType.Astro)!.Say(account, $"{i}")).ToList()
        );
        await mServer.Restart();
        var lines = anna.With(account => ChatLog.Of(account, EChatType.Astro)!.Lines);
        Assert.Equal((300, "199"), (lines.Count, lines[^1].Content.Text));
    }

    [Fact]
    public async Task WithoutAClubThereIsNothingToReadOrToWriteIn()
    {
        var anna = await mServer.Join();
        anna.With(account => account.Club!.Members.RemoveAll(member => member.UserId == anna.UserId));

        Assert.Empty((await anna.Call(Calls.GetClubChat, new() { LogListSize = 100 })).LogDataList);
        await anna.Refusal(Calls.SendClubChat, Words("やあ"));
    }

    /// <summary>
    /// Five lines pass and the sixth is refused on the socket. "7" is refused too, though it goes
    /// to another channel by another way, so all share one count. Five seconds later "8" passes.
    /// </summary>
    [Fact]
    public async Task TheSixthLineInFiveSecondsIsRefusedWhicheverWayItComes()
    {
        EchoHall.BuildIn(mServer);
        var anna = await mServer.Join();
        var socket = Follow(anna);
        for (int i = 1; i <= 6; i++)
            socket.Send(Ops.Uplink_Chat_SendChatLogMessage, Words($"{i}"));

        await anna.Refusal(Calls.SendAstroChat, Words("7"));
        mServer.Play(5);
        await anna.Call(Calls.SendClubChat, Words("8"));

        Assert.Equal("123458", Heard(socket));
    }

    [Fact]
    public async Task AChannelPushesAfterItsFirstListAndMakesUpForPausesAndBreaks()
    {
        var hall = EchoHall.BuildIn(mServer);
        var anna = await mServer.Join();
        void Say(string text, EChatType channel = EChatType.Club) =>
            anna.With(account => ChatLog.Of(account, channel)!.Tell(account.Realm, text, EChatSystemCategory.Lobby_System));
        var socket = anna.Connect(EchoHall.Door);
        Say("early");
        // Asking for another channel makes the server answer. That answer is empty and comes
        // first, which shows that "early" was not pushed to a socket that had not yet asked for
        // its club list.
        socket.Send(Ops.Uplink_Chat_GetChatLogList, new() { ChatType = (int)EChatType.Gvg, LogListSize = 100 });
        Assert.Empty(socket.Next(Ops.Downlink_Chat_SetChatLogList).LogDataList);

        socket = Follow(anna);
        Say("a");
        Say("astro", EChatType.Astro);
        // While the peer does not listen, "b" is held back and not lost: it arrives once listening
        // resumes. "astro" is not heard at all by this club follower.
        hall.Peers[0].IsListening = false;
        Say("b");
        mServer.Play(1);
        Assert.Equal("a", Heard(socket));
        hall.Peers[0].IsListening = true;
        mServer.Play(1);
        Assert.Equal("b", Heard(socket));

        socket.Break();
        mServer.Play(1);
        Say("c");
        // This socket sends no request, yet it hears the whole run since the first list, including
        // "a" and "b", which the broken one already had. After Forget a new socket hears nothing.
        Assert.Equal("abc", Heard(anna.Connect(EchoHall.Door)));
        hall.Chat.Forget(anna.UserId);
        Assert.Equal("", Heard(anna.Connect(EchoHall.Door)));
    }

    [Fact]
    public async Task ThePickersAreToldOfOwnedSetsOnly()
    {
        var anna = await mServer.Join();
        var first = await anna.Call(Calls.GetUnlockStampSetList);
        // Set 1 is owned and set 6 is not, so one missing set refuses the whole request. Once 6 is
        // granted, the answer lists all owned sets and not just the one asked for.
        await anna.Refusal(Calls.UnlockStampSetList, new Uplink_Chat_UnlockStampSetListGenerator { Id = [1, 6] });
        anna.With(account => account.Grant(new Item(GenericItemType.Stamp, 6)));
        var second = await anna.Call(Calls.UnlockStampSetList, new() { Id = [6] });

        Assert.Equal([1, 2, 3, 4], first.MasterData.StampDataList.Select(stamp => stamp.StampSetId).Distinct());
        Assert.Equal([1, 2, 3, 4, 6], second.IdList);
        Assert.Equal([1, 2, 3], first.MasterData.FixedPhraseDataList.Select(phrase => phrase.CommentType).Distinct().Order());
    }

    private static Uplink_Chat_SendChatLogMessageGenerator Words(string text) =>
        new() { Message = ChatContent.Words(text).Write() };

    /// <summary>
    /// Waits for the first list before it returns, because pushes start after that list and its old
    /// lines would otherwise turn up in Heard.
    /// </summary>
    private static TestSocket Follow(Visitor visitor)
    {
        var socket = visitor.Connect(EchoHall.Door);
        socket.Send(Ops.Uplink_Chat_GetChatLogList, new() { LogListSize = 100 });
        socket.Next(Ops.Downlink_Chat_SetChatLogList);
        return socket;
    }

    // Texts and system messages have their words in the same place.
    private static string Heard(TestSocket socket) =>
        string.Concat(
            socket
                .All(Ops.Downlink_Chat_SetChatLogList)
                .SelectMany(list => list.LogDataList)
                .Select(line => line.Message.As<ChatTextMessageData>().TextMessage)
        );
}
