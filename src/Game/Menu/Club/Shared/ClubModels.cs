using Vantrel.Records;

namespace Menu;

/// <summary>The settings of a club that its editors begin with.</summary>
public class ClubModel(ClubInfoData club)
{
    public string ClubName { get; set; } = club.ClubName;
    public string ClubIntroduction { get; set; } = club.Comment;

    /// <summary>Who may join, the experience and the mood.</summary>
    public int[] StatusCodeList { get; set; } = [club.JoinStatus, club.ExperienceCode, club.MoodCode];
}
