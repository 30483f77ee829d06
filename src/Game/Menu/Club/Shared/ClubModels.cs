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

/// <summary>A facility in the club's shop that works when it is used, and what it costs.</summary>
public sealed record ActiveObjectDataModel(ActiveObjectData ActiveObjectData)
{
    public string Price => $"{ActiveObjectData.Price}";
}

/// <summary>One that works by itself. A club may have several of it.</summary>
public sealed record PassiveObjectDataModel(PassiveObjectData PassiveObjectData)
{
    public string Price => $"{PassiveObjectData.Price}";
    public string LimitNumTxt => $"{PassiveObjectData.CurrentNum}/{PassiveObjectData.LimitNum}";
}

// Those below are for tools and later screens.

/// <summary>All settings of a club at once, and what the player is in it.</summary>
public record ClubConfigModel(
    int ClubId,
    string ClubName,
    string ClubComment,
    int JoinStatusCode,
    int ExperienceCode,
    int MoodCode,
    int Position
);

/// <summary>A member in a list.</summary>
public record ClubMemberListModel(UserInfoData memberList);

/// <summary>One of the teams into which a club's members can be split.</summary>
public record ClubTeamModel(int TeamId, string TeamName, List<int> UserIdList, List<UserInfoData> UserInfoList);

/// <summary>The answers to a search for players.</summary>
public record ClubSearchOptionModel(string userName = "", int userLevel = 0, int deckRank = 0, int score = 0, int time = 0);

/// <summary>A button that stands for an answer.</summary>
public record ClubSearchOptionBtn(ButtonWidget button, int code);

/// <summary>A band of levels.</summary>
/// <param name="upper">-1 for a band that is open at the top.</param>
public record ClubOptionModel(int lower, int upper)
{
    public string CreateUserLevelWord() => upper == -1 ? $"{lower} 〜 " : $"{lower} 〜 {upper}";
}

/// <summary>The two hours of battle as they are chosen.</summary>
public record GvgTimeConfigModel(int TeamGvgTime1, int TeamGvgTime2);

/// <summary>Where the bands of a club's score begin.</summary>
public static class ClubConst
{
    public static IReadOnlyList<int> SCORE_THRESHOLD { get; } = [0, 1000, 2000, 3000, 4000];
}
