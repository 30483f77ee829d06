namespace Menu;

/// <summary>The event that the player has opened, and the scene that shows it.</summary>
public class EventCommonData
{
    public int eventId;
    public string sceneName = "";
}
