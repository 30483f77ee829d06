namespace Vantrel.Social;

/// <summary>The tabs of the friend popup.</summary>
public enum FriendPopupTabType
{
    Message = 0,
    Follow = 1,
    Follower = 2,
    Search = 3,
}

/// <summary>The player's friends. They are still to come.</summary>
public class FriendPopup
{
    public void OpenPopup(FriendPopupTabType tab = FriendPopupTabType.Message) => Menu.Coming.Tell("フレンド");
}
