/*
 * Wraps one club record and builds its list texts anew on each read, without storing them.
 */
using Vantrel.Localize;
using Vantrel.Records;
using static Vantrel.Localize.ClubObjectLocalizeKey;

namespace Menu;

/// <summary>A club with the texts that lists show of it.</summary>
public class ClubInfoDataModel(ClubInfoData club)
{
    public ClubInfoData ClubInfoData => club;
    /// <summary>
    /// An order of 0 reads as a dash, and 12 as "12".
    /// </summary>
    public string ClubOrder => club.ClubOrder == 0 ? "-" : $"{club.ClubOrder}";
    public string WellFormedRankingTxt => DisplayText.Of(RankAndRanking, HeaderClubPopupItem.RankLetter(club.ClubRank), ClubOrder);
    public string WellFormedWinLoseTxt => DisplayText.Of(WinLose, club.WeeklyWinRecord, club.WeeklyLoseRecord);
    public string WellFormedMemberTxt => DisplayText.Of(MemberCount, club.ClubMemberCurrent, club.ClubMemberMax);
}
