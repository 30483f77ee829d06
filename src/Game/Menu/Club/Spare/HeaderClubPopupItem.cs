/*
 * Shows one club of the recommended list and joins it on request. SetInformation fills the row and
 * keeps the name and id for a later tap; the tap asks for confirmation, and only agreement sends
 * the join call.
 */
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>A recommended club, with the button that joins it.</summary>
public class HeaderClubPopupItem : FrameImage
{
    private const int EmblemSize = 88;

    private string mClubName = "";
    private int mClubId;

    public HeaderClubPopupItem()
        : base("Header.swf:mcRecommendClubPanel")
    {
        BindButton("mcApplicationBtn", OnConfirmPopup);
    }

    public void SetInformation(ClubInfoData club)
    {
        mClubName = club.ClubName;
        mClubId = club.ClubId;
        Bind<FrameImage>("mcEmblemIconPosition").ShowEmblem(club.ClubEmblemId, EmblemSize);
        SetText("txtClubName", mClubName);
        SetText("txtLeaderName", club.ClubLeaderName);
        SetText("txtLevel", ClubUtil.ConvertRankIdToRankWord(club.ClubRank));
        SetText("txtRank", ClubUtil.ConvertRankIdToRankWord(club.ClubRank));
        SetText("txtMember", $"{club.ClubMemberCurrent}/{club.ClubMemberMax}");
        SetNumber("txtOrder", club.ClubOrder);
        SetText("txtComment", club.Comment);
    }

    /// <summary>
    /// Hands the call two callbacks, one that enters the club's room and one that asks the server
    /// for the header's values again.
    /// </summary>
    private static void RequestJoinClub(int id) => Calls.JoinClub.Send(new() { ClubId = id }, ClubUtil.EnterRoom, Bars.Refresh);

    private void OnConfirmPopup()
    {
        int id = mClubId; // the row may show another club by the time of the answer
        // The name goes into the question now and the id is held by the lambda, so the club asked
        // about is the club joined, even if SetInformation runs in between.
        Messages.Ask("確認", $"{mClubName}に加入します", () => RequestJoinClub(id));
    }
}
