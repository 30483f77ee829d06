/*
 * Turns a player record into the texts that rows such as PlayerPanel print. It stores only the
 * record, so each text is built when it is read.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>A player with the texts that a club's lists show of him.</summary>
public class UserInfoDataModel(UserInfoData user)
{
    public UserInfoData UserInfoData => user;
    public string UserName => user.UserName;
    public string UserLevel => $"{user.UserLevel}";
    public string WellFormedUserLevel => $"Lv:{UserLevel}";
    public string Participation => $"{user.AstroFrequencyOfParticipation}/{user.AstroFrequency}";
    public string AstroDeckBattleParam => $"{user.NautsRank}({TeamStrength.CalcDeckRank(user.NautsRank)})";
    public string LastVisitAt => CommonFrontDateUtil.ConvertLastLoginDateFromDateTimeToString(user.LastVisitAt) + "前";

    /// <summary>
    /// Select is lazy: the models are made while the result is enumerated, and made again on a
    /// second pass.
    /// </summary>
    public static IEnumerable<UserInfoDataModel> Of(IEnumerable<UserInfoData> users) =>
        users.Select(user => new UserInfoDataModel(user));
}
