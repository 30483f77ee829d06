using Menu;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Tests.Menu;

/// <summary>Single widgets of the clubs, over the home screen.</summary>
public class ClubWidgetWalks
{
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
        var (drawn, late) = (members[0], members[1]);
        ClubMemberListPanel first = new(),
            patient = new(),
            reused = new();
        static Area? CellOf(Widget row) =>
            ((SpriteWidget)row.Bind<FrameImage>("mcAvaterIconPosition").GetChildAtIndex(0)!).TargetSprite?.Rect;
        first.SetInformation(drawn);
        player.WaitsUntil(() => CellOf(first) != null);

        patient.SetInformation(late);
        reused.SetInformation(late);
        Assert.Null(CellOf(reused));
        reused.SetInformation(drawn);
        player.WaitsUntil(() => CellOf(patient) != null);

        Assert.NotEqual(CellOf(first), CellOf(patient));
        Assert.Equal(CellOf(first), CellOf(reused));
    }
}
