namespace Vantrel.Social;

/// <summary>The chat of the home screen. It is still to come, so nothing is ever unread.</summary>
public class CommonChatlogManager : IService
{
    public Action<bool>? OnIsExistUnreadLogChangedCallback { get; set; }

    public void Open() => Menu.Coming.Tell("チャット");
}
