namespace Vantrel.Records;

public partial class FriendsInfoList
{
    /// <summary>The player can follow nobody else. Those who follow him too do not count.</summary>
    public bool IsAtLimit =>
        listFollowFriendsList.Count(friend => friend.FriendType == (int)FriendType.FOLLOW) >= LimitFollowerSendCount;
}
