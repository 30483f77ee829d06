namespace Menu;

/// <summary>Shows a player without a club how to find one. It is still to come.</summary>
public class HeaderClubSearchPopup
{
    public void OpenPopup() => Coming.Tell("クラブ探し");
}
