namespace Vantrel.Records;

/// <summary>The follow relation between the user and another player.</summary>
public enum FriendType
{
    NOT_FOLLOW,
    FOLLOW,
    FOLLOWER,
    FRIEND,
}
