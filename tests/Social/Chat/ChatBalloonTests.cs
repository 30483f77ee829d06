/*
 * Checks the chat's speech balloon: how a long text is cut, how the frame fits round its words,
 * when it fades and where it may stand. The cutting is tested by a plain static call. The other
 * tests start a Player with the layout in Clips, then open a real ChatBalloonWidget and measure
 * it.
 */
using Vantrel.Chat;
using Vantrel.Gui;

namespace Vantrel.Tests.Social;

public class ChatBalloonTests
{
    private const string Clips = """
        sym mcBalloon
          mc14Parts00_Img00 ChatFooter:plainBalloon 0,0
          mc14Parts00_Img01 slot 0,0 0x0
          txtMessage text 0,0 500x30 size=20
          mc00Pnl01_IconDummy00 slot 0,0 0x0
        """;

    /// <summary>
    /// 18 characters stay whole and a 19th becomes the mark. An emoji takes two chars, so 17 plus
    /// one makes 19; cutting at 18 would split its pair, hence 17 are kept.
    /// </summary>
    [Theory]
    [InlineData(18, "", 18, "")]
    [InlineData(19, "", 18, "…")]
    [InlineData(17, "😀", 17, "…")]
    public void LongTextsAreCutBetweenCharacters(int length, string end, int kept, string mark) =>
        Assert.Equal(new string('あ', kept) + mark, ChatBalloonWidget.CheckNumberOfCharacters(new string('あ', length) + end));

    [Fact]
    public void ABalloonWrapsItsTextAndFadesOnceSomeSecondsAfterItsLastLine()
    {
        using var player = Player.Before(() => new FrameImage("ChatFooter.swf:mcCommentJoin"), Clips);
        int fades = 0;
        var balloon = new ChatBalloonWidget("Test.swf:mcBalloon") { FadeOutAction = _ => fades++ };
        ServiceLocator.Require<TimerManager>().RegisterUpdate(balloon.Update, EUpdateFrequency.Frequency_1);

        balloon.Open("やあ", Vector3.Zero);
        player.Idles(4);
        balloon.Open("こんにちは", Vector3.Zero);
        // By now 9.1 seconds have passed since the first line but 5.1 since the second, so a
        // balloon that still waits proves that Open restarts the count.
        player.Idles(5.1f);

        var frame = Place("mc14Parts00_Img00");
        var text = Place("txtMessage");
        Assert.True(frame.Contains(new Vector2(text.X, text.Y)) && frame.Contains(new Vector2(text.Right, text.Bottom)));
        Assert.InRange(frame.Width - text.Width, 10, 60);
        Assert.Equal((ChatBalloonWidget.StateType.Wait, 1f, 0), (balloon.State, balloon.Color.A, fades));
        player.Idles(0.5f);
        Assert.Equal((false, 1), (balloon.IsActive, fades));

        Area Place(string name) =>
            balloon.GetChildObjectByName(name)!.Bounds.Transform(balloon.GetChildObjectByName(name)!.Matrix);
    }

    [Theory]
    [InlineData(-9)]
    [InlineData(9)]
    public void WhatIsSaidInACornerStaysInTheWindowAndLeavesTheHeaderFree(float side)
    {
        using var player = Player.Before(() => new FrameImage("ChatFooter.swf:mcCommentJoin"), Clips);
        var balloon = new ChatBalloonWidget("MenuClub.swf:mc14MessageBalloon");

        balloon.Open("こんにちは", Camera.Main!.Transform.Point(new(side, 9, 10)));

        var free = Sight.Screen with { Y = 108 };
        var place = balloon.Position;
        var covered = balloon.BoundsRect;
        // BoundsRect is relative to the balloon's position, so it is shifted by that position
        // before it is compared with the screen area.
        Assert.True(free.Covers(covered with { X = place.X + covered.X, Y = place.Y + covered.Y }));
    }
}
