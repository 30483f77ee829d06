using Menu;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>A player in a list of the friend popup, with his yell if the row stands for one.</summary>
/// <param name="Date">When the yell came, or else his last login.</param>
public sealed record FriendRow(
    int UserId,
    string Name,
    int Level,
    FriendType FriendType,
    FriendThumnnailInfo Looks,
    DateTime Date,
    FriendInfo? Yell = null
)
{
    public bool IsFollowed => FriendType is FriendType.FOLLOW or FriendType.FRIEND;
    public bool IsFollower => FriendType is FriendType.FOLLOWER or FriendType.FRIEND;

    public string DateTop => Yell != null ? "受信時間" : "最終ログイン";

    public string DateBottom =>
        Yell == null ? CommonFrontDateUtil.ConvertLastLoginDateFromDateTimeToString(Date) + "前"
        : GetIsSameDay(Date) ? $"{Date.Hour}時{Date.Minute}分"
        : $"{Date.Month}月{Date.Day}日";

    public static FriendRow Of(FriendInfo yell) =>
        new(yell.UserId, yell.Name, yell.Level, (FriendType)yell.FriendType, yell.ThumnnailInfo, yell.GiftDate, yell);

    public static FriendRow Of(FollowFriendInfo friend) =>
        new(friend.UserId, friend.Name, friend.Level, (FriendType)friend.FriendType, friend.ThumnnailInfo, friend.LoginDate);

    public static FriendRow Of(ReccomendFriends found) =>
        new(found.UserId, found.Name, found.Level, (FriendType)found.FriendType, found.ThumnnailInfo, found.LoginDate);

    /// <summary>By the server's calendar, whose times these are; the device may stand in another zone.</summary>
    public static bool GetIsSameDay(DateTime time) => time.Date == HttpRequest.LastAccessedServerTime.Date;
}
