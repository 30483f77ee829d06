/*
 * Walks through the chat as a player would, by tapping, typing and reading the screen, with a
 * server behind it. Names passed to Tap and Sees are either clip names or the words shown. Most
 * steps are checked on the screen, but LastLine reads the server's log and Chat the client's, so a
 * line can be followed from the input to both ends. Player.Server.With changes the server's data
 * behind the client's back, which then has to restart, open the chat or refresh to notice.
 */
using Vantrel.Adventure;
using Vantrel.Chat;
using Vantrel.Records;
using Vantrel.Server.Social;
using Vantrel.Tests.Menu;

namespace Vantrel.Tests.Social;

public class ChatWalks
{
    /// <summary>
    /// Looked up on each use, so a test does not hold on to a manager from before a restart.
    /// </summary>
    private static ChatlogManager Chat => ServiceLocator.Require<ChatlogManager>();

    [Fact]
    public void AMemberReadsAndWritesAtHomeInWordsPhrasesAndStamps()
    {
        using var player = Player.Start("veteran");
        player.Sees("mcShatBadge");
        player.Tap("mcChatIcon00");
        player.Sees(LastLine(player).Content.Text);
        player.Picture("log");
        player.CannotTap("送信");

        player.Tap("mcChatInput");
        player.Type("きょうも幕が上がる。");
        player.Press(Key.Enter);
        player.Tap("mcChatInput");
        // The sentence has 10 characters. Enter has not sent the first one, so 29 more join it in
        // the input and make the 300 that are checked below.
        player.Type(string.Concat(Enumerable.Repeat("きょうも幕が上がる。", 29)));
        player.Picture("typing");
        // Must be set before the tap that sends. The retry then repeats the request, and a count
        // of 31 rather than 32 shows that the line was stored once.
        player.LoseAnswer("sendChatLogMessage");
        player.Tap("送信");
        player.Tap("リトライ");
        player.Sees("mcCommentPlayer");
        Assert.Equal((300, 31), (LastLine(player).Content.Text.Length, Chat.CurrentChat.ChatlogCount));
        player.CannotTap("送信");

        player.Tap("mcChatFooter/mcStampBtn");
        player.Picture("phrases");
        player.Tap("mcArrowR");
        player.Tap("乾杯しませんか？");
        player.SeesNo("定型文");
        Assert.Equal(ChatContent.Words("乾杯しませんか？"), LastLine(player).Content);

        player.Tap("mcChatFooter/mcStampBtn");
        player.Tap("スタンプ");
        player.Picture("stamps");
        player.CannotTap("mcPageChangeL");
        // Positions count from 0, so 02 is the third set. The next page begins with the fourth,
        // whose first picture is StampId(4, 0).
        player.Tap("mcThumbnailPosition02");
        player.Picture("third set");
        player.Tap("mcPageChangeR");
        player.Tap("mcThumbnailPosition00");
        player.Picture("fourth set");
        player.Tap("mcPicture");
        player.WaitsUntil(() => Chat.CurrentChat.LastLog!.Stamp == new StampId(4, 0));

        player.Tap("mcChatFooter/mcStampBtn");
        player.Tap("しぐさ");
        player.Picture("gestures");
        // Taken before the tap because a gesture becomes the client's last line without adding a
        // row to the log.
        int rows = Rows(player).Count;
        player.Tap("mcPicture");
        player.WaitsUntil(() => Chat.CurrentChat.LastLog!.Stamp == new StampId(0, 5001));
        Assert.Equal(rows, Rows(player).Count);
        player.Picture("sent");

        player.Tap("mcChatFooter/mcStampBtn");
        // The first Escape closes just the picker, and the chat with its channel names remains;
        // the second closes the chat.
        player.Escape();
        player.SeesNo("しぐさ");
        player.Sees("アストロ");
        player.Escape();
        player.SeesNo("mcChatInput");
        player.SeesNo("mcShatBadge");
        player.LetPass(TimeSpan.FromMinutes(1));
        player.KillAndRestart();
        // Having read the lines must outlast the restart, or the badge would be back.
        player.SeesNo("mcShatBadge");
        player.Tap("mcChatIcon00");
        player.Sees("乾杯しませんか？");
    }

    [Fact]
    public void TheLogOpensWithItsFaces_AlsoWhenAStoryHasBegunMeanwhile()
    {
        using var player = Player.Start("veteran");
        player.IsAtHome();
        // The story starts while the player is at home, and the faces must survive it. System
        // lines are left out below, as they have no player whose icon could be found.
        AdventureUtility.StartAdventure("Tutorial_0002_01_00_00", null);
        player.Idles(2);
        player.SkipsStory();
        player.Idles(3);
        var speakers = Chat.CurrentChat.GetLogList().TakeLast(6).Where(log => log.Type != EChatMessageType.System);
        foreach (var log in speakers)
        {
            var face = Chat.FindPlayerIcon(log.PlayerAccountId, log.ModelData)!.Texture;
            Assert.Equal((false, false), (face.IsBlank, face.IsDisposed));
        }
    }

    [Fact]
    public void OlderLinesComeInAboveAndTheOptionsChangeHowRowsLook()
    {
        using var player = Player.Start("veteran");
        // The lines are added before the chat is opened, so they come with its first list. They
        // cover a system message, another member's stamp from set 6 and an own stamp from set 1.
        player.Server.With(account =>
        {
            var log = ChatLog.Of(account, EChatType.Club)!;
            var other = account.Realm.FindAccount(account.Club!.Members[0].UserId)!;
            log.Tell(account.Realm, "乾杯しました！\nコスモポイントを10獲得しました。", EChatSystemCategory.Lobby_Cheers);
            log.Say(other, ChatContent.Stamp(new StampId(6, 0)));
            log.Say(account, ChatContent.Stamp(new StampId(1, 2)));
        });
        player.Tap("mcChatIcon00");
        player.Sees("Club Information");
        player.Picture("a stamp that he lacks");

        player.Tap("mcTabBtn1");
        // The lowest id on show is noted before scrolling, as older lines arrive later and are
        // recognised by a smaller first id. They must go in above, which keeps the ids rising.
        int first = Rows(player)[0];
        player.Wheel("mcChatWindow", 200);
        player.WaitsUntil(() => Rows(player)[0] < first);
        player.Picture("older");
        Assert.Equal(Rows(player).Order(), Rows(player));
        Assert.Equal(GuildGroupChatBase.MaxLimitCount, Rows(player).Count);

        player.Tap("mcTabBtn0");
        player.Tap("mcOpenBtn");
        // The options change before the chat icon is tapped again, so the rows are checked as they
        // look on reopening. With stamps off, words take their place: "スタンプ" for the other's stamp
        // and "ありがとう" for the own one.
        GameSettingValue.ChatOn_TimeStamp = false;
        GameSettingValue.ChatDisplay_SpeakerName = false;
        GameSettingValue.ChatDisplay_Stamp = false;
        player.Tap("mcChatIcon00");
        player.Sees("mcCommentMember", "スタンプ");
        player.Sees("mcCommentPlayer", "ありがとう");
        player.SeesNo("mcChatWindow/txtTime");
        player.SeesNo("mcCommentMember/txtName");
        player.Picture("plain");
    }

    [Fact]
    public void WithoutAClubOrStampsTheChatOffersToJoinAndItsPickerIsEmpty()
    {
        using var player = Player.Start();
        player.Server.With(account =>
            account.Get<Vantrel.Server.Accounts.Wardrobe>().Parts.RemoveAll(part => part.Kind == GenericItemType.Stamp)
        );
        // The client has already started with its stamps, so it must start again to see that they
        // are gone.
        player.KillAndRestart();
        player.Tap("mcChatIcon00");
        player.Sees("mcJoinBtn");
        player.Picture("no club");
        player.Tap("mcChatFooter/mcStampBtn");
        player.Tap("スタンプ");
        player.SeesNo("mcPicture");
        player.Tap("mcPopupStamp/mcStampBtn");
        // Without a club the client must not even ask for the log, which an empty screen alone
        // would not show.
        Assert.DoesNotContain(player.Calls, call => call.EndsWith("getChatLogMessageList"));

        player.Server.With(account =>
            account.Realm.Find<Vantrel.Server.Menu.Club>(6)!.Members.Add(new() { UserId = account.UserId })
        );
        // The member was added on the server alone; this refresh makes the open chat notice it
        // without a restart.
        global::Menu.Bars.Refresh();
        player.Sees("mcCommentMember");
        player.SeesNo("mcJoinBtn");
    }

    [Fact]
    public void ThePhraseSettingsOpenOnTheirFirstPage()
    {
        using var player = Player.Start();
        var popup = new ChatMacroSettringPopup();
        // Reads the frame of each of the five tabs, where 1 marks the chosen one. The same popup
        // object is opened twice, so the last check proves that opening resets the choice of the
        // third tab.
        int[] Frames() =>
            [
                .. Enumerable
                    .Range(0, 5)
                    .Select(i => popup.Bind<Vantrel.Gui.FrameImage>($"mcClubMember/mcStabAll/mcStab0{i}").CurrentFrame),
            ];
        popup.OpenPopup();
        player.Tap("mcStab02");
        player.Picture("third page");
        Assert.Equal([0, 0, 1, 0, 0], Frames());
        player.Escape();
        player.SeesNo("定型文設定");
        popup.OpenPopup();
        Assert.Equal([1, 0, 0, 0, 0], Frames());
    }

    /// <summary>
    /// Asks the server and not the client, so it shows what was stored. The log must not be empty.
    /// </summary>
    private static ChatLine LastLine(Player player) =>
        player.Server.With(account => ChatLog.Of(account, EChatType.Club)!.Lines[^1]);

    /// <summary>
    /// Gives the ids in the order of the list widget, which lets a test check sorting and count as
    /// shown. Each item must refer to a Chatlog, or the cast throws.
    /// </summary>
    private static List<int> Rows(Player player) =>
        [.. player.Finds<ChatLogListWidget>().ScrollArea.ItemList.Select(item => ((Chatlog)item.Reference).LogId)];
}
