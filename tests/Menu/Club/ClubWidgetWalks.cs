/*
 * Puts club widgets straight into a running client, without walking through the club screens, and
 * checks what they show when data comes late or in an awkward order. One walk reuses a member row
 * while its portrait is still loading, the other sends chat lines through the server and watches
 * the popup for the latest message.
 */
using Menu;
using Vantrel.Chat;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Social;

namespace Vantrel.Tests.Menu;

/// <summary>Single widgets of the clubs, over the home screen.</summary>
public class ClubWidgetWalks
{
    private const string Clips = """
        sym mcHolder
          mcLatest latest 0,0
        sym latest
          mcAvatarPosition slot 60,300 0x0
          txtPlayerName text 120,260 300x30
          txtDate text 120,290 300x30
          txtComment text 120,320 400x30
        """;

    [Fact]
    public void APortraitThatComesLateStaysOutOfARowThatShowsAnotherPlayer()
    {
        using var player = Player.Start();
        player.IsAtHome();
        UserInfoDataModel[] members = [];
        Calls.GetClubMembers.Send(
            new() { ClubId = 1 },
            answer => members = [.. UserInfoDataModel.Of(answer.SearchClubMemberList)]
        );
        player.WaitsUntil(() => members.Length > 0);
        var drawn = members[0];
        var late = members[1];
        ClubMemberListPanel first = new();
        ClubMemberListPanel patient = new();
        ClubMemberListPanel reused = new();
        // Tells portraits apart by their rectangle in the sprite sheet; null means that none has
        // arrived yet.
        static Area? CellOf(Widget row) =>
            ((SpriteWidget)row.Bind<FrameImage>("mcAvaterIconPosition").GetChildAtIndex(0)!).TargetSprite?.Rect;
        first.SetInformation(drawn);
        // Waiting here has the first portrait loaded before the reused row asks for it again.
        player.WaitsUntil(() => CellOf(first) != null);

        patient.SetInformation(late);
        reused.SetInformation(late);
        // Proves that the late portrait is still on its way when the row changes players;
        // otherwise the walk would test nothing.
        Assert.Null(CellOf(reused));
        reused.SetInformation(drawn);
        // Both rows asked for the same portrait, so once this one has it, the reused row's late
        // answer should be in as well.
        player.WaitsUntil(() => CellOf(patient) != null);

        // Two equal portraits would make the next assertion meaningless.
        Assert.NotEqual(CellOf(first), CellOf(patient));
        Assert.Equal(CellOf(first), CellOf(reused));
    }

    [Fact]
    public void TheLatestMessageIsTheLastText_WhateverStampsFollow()
    {
        using var player = Player.Start("veteran", clips: Clips);
        player.Sees("mcShatBadge");
        var latest = new FrameImage("Test.swf:mcHolder");
        ServiceLocator.Require<GuiManager>().Root.AddChild(latest);
        latest.Bind<ChatMessagePopupWidget>("mcLatest");
        void Arrive(params ChatContent[] lines)
        {
            player.Server.With(account => Array.ForEach(lines, line => ChatLog.Of(account, EChatType.Club)!.Say(account, line)));
            var chat = ServiceLocator.Require<CommonChatlogManager>().ChatList[0];
            int known = chat.ChatlogCount;
            chat.RequestUpdatelog();
            // Stamps count as lines too, so the log must grow by exactly the number sent.
            player.WaitsUntil(() => chat.ChatlogCount == known + lines.Length);
        }
        var stamp = ChatContent.Stamp(new StampId(1, 2));

        // A stamp alone gives the popup no text to show, so it stays hidden.
        Arrive(stamp);
        player.SeesNo("mcLatest");

        Arrive(ChatContent.Words("こんばんは"), ChatContent.Words("開演です"), stamp);
        player.Sees("mcLatest/txtComment", "開演です");
        player.Sees("mcLatest/txtPlayerName", player.Server.With(account => account.Name));
    }
}
