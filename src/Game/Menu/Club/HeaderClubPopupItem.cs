/*
 * Fills the row of one recommended club and sends the request to join it. SetInformation draws the
 * club and also keeps its name and id in two fields. The button bound in OnInitialize reads those
 * fields at the tap, so the question and the request concern the club that the row shows at that
 * moment.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>A recommended club, with the button that joins it.</summary>
public class HeaderClubPopupItem() : FrameImage("Header.swf:mcRecommendClubPanel")
{
    private const string RankLetters = "-EDCBAS";
    private const int EmblemSize = 88;

    private string clubName = "";
    private int clubId;

    /// <summary>
    /// The rank is the index into RankLetters: 1 gives E and 6 gives S. Zero and anything outside 1
    /// to 6 give the dash, so Substring stays within the text.
    /// </summary>
    public static string RankLetter(int rank) => RankLetters.Substring(rank is > 0 and <= 6 ? rank : 0, 1);

    public void SetInformation(ClubInfoData club)
    {
        (clubName, clubId) = (club.ClubName, club.ClubId);
        Bind<FrameImage>("mcEmblemIconPosition")
            .ShowPicture(done => ResourceManager.Instance.GetTeamEmblemAsync(club.ClubEmblemId, done), size: EmblemSize);
        SetText("txtClubName", clubName);
        SetText("txtLeaderName", club.ClubLeaderName);
        SetText("txtLevel", RankLetter(club.ClubRank));
        SetText("txtRank", RankLetter(club.ClubRank));
        SetText("txtMember", $"{club.ClubMemberCurrent}/{club.ClubMemberMax}");
        SetNumber("txtOrder", club.ClubOrder);
        SetText("txtComment", club.Comment);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        BindButton("mcApplicationBtn", OnConfirmPopup);
    }

    private static void RequestJoinClub(int id) =>
        Calls.JoinClub.Send(new() { ClubId = id }, () => Bars.Header.MoveScene(HeaderWidget.StringMenuClub));

    private void OnConfirmPopup()
    {
        int id = clubId; // the row may show another club by the time of the answer
        Messages.Ask("確認", $"{clubName}に加入します", () => RequestJoinClub(id));
    }
}
