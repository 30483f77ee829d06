using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The settings of a club that its editors begin with.</summary>
public class ClubModel(ClubInfoData club)
{
    public int ClubId => club.ClubId;
    public string ClubName { get; set; } = club.ClubName;
    public string ClubIntroduction { get; set; } = club.Comment;

    /// <summary>Who may join, the experience and the mood.</summary>
    public int[] StatusCodeList { get; set; } = [club.JoinStatus, club.ExperienceCode, club.MoodCode];
}

// No screen reads the ones below.
public record ClubConfigModel(
    int ClubId,
    string ClubName,
    string ClubComment,
    int JoinStatusCode,
    int ExperienceCode,
    int MoodCode,
    int Position
);

public record ClubMemberListModel(UserInfoData memberList);

public record ClubTeamModel(int TeamId, string TeamName, List<int> UserIdList, List<UserInfoData> UserInfoList);

public record ClubSearchOptionModel(string userName = "", int userLevel = 0, int deckRank = 0, int score = 0, int time = 0);

public record ClubSearchOptionBtn(ButtonWidget button, int code);

/// <param name="upper">-1 for a band that is open at the top.</param>
public record ClubOptionModel(int lower, int upper)
{
    public string CreateUserLevelWord() => upper == -1 ? $"{lower} 〜 " : $"{lower} 〜 {upper}";
}

public static class ClubConst
{
    public static IReadOnlyList<int> SCORE_THRESHOLD { get; } = [0, 1000, 2000, 3000, 4000];
}
