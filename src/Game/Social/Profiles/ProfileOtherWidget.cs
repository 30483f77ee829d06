using Vantrel.Gui;

namespace Vantrel.Social;

/// <summary>The profile of another player. It is still to come.</summary>
public class ProfileOtherWidget : EmptyWidget
{
    public void Request(int userId) => Menu.Coming.Tell("プロフィール");
}

/// <summary>The one item of a profile's list: 1 is a member of the player's club, 2 anybody else.</summary>
public class ProfileReferenceModel
{
    public int itemType { get; set; }
}
