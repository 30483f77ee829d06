namespace Menu;

/// <summary>The header and the footer of all menus. There are none to see yet.</summary>
public class MenuCommonWidgetManager : IService
{
    public void RequestMenuCommonData() { }
}
