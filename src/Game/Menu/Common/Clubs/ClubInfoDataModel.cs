/*
 * Computes its texts from the club record at each read and leaves the wording of rank and order to
 * ClubUtil.
 */
using Vantrel.Localize;
using Vantrel.Records;
using static Vantrel.Localize.ClubObjectLocalizeKey;

namespace Menu;

/// <summary>A club with the texts that lists show of it.</summary>
public class ClubInfoDataModel(ClubInfoData club)
{
    public ClubInfoData ClubInfoData => club;
    public string ClubOrder => ClubUtil.ConvertInitRank(club.ClubOrder);
    public string WeeklyGvgPoint => $"{club.WeeklyGvgPoint}";
    /// <summary>
    /// Both parts can be a dash: rank 6 with order 0 gives "S" and "-", and a rank outside 1 to 6
    /// gives "-".
    /// </summary>
    public string WellFormedRankingTxt =>
        DisplayText.Of(RankAndRanking, ClubUtil.ConvertRankIdToRankWord(club.ClubRank), ClubOrder);
    public string WellFormedWinLoseTxt => DisplayText.Of(WinLose, club.WeeklyWinRecord, club.WeeklyLoseRecord);
    public string WellFormedMemberTxt => DisplayText.Of(MemberCount, club.ClubMemberCurrent, club.ClubMemberMax);
}
