namespace Menu;

/// <summary>Shows a player without a club how to find one. It is still to come.</summary>
public class HeaderClubSearchPopup
{
    public void OpenPopup()
    {
        OpenContentsController.RequestEndGvgTutorial();
        Coming.Tell("クラブ探し");
    }
}
