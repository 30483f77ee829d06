using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The home screen. So far it only fetches which features the player knows.</summary>
public class MenuMain : SampleScreen
{
    protected override void MenuStart()
    {
        base.MenuStart();
        Calls.GetMyPageInfo.Send(page =>
        {
            OpenContentsController.SetOpenContentsInfo(page.OpenContentsInfo);
            ServiceLocator.Get<MenuCommonWidgetManager>()?._HeaderWidget.UpdateClubGate();
        });
    }
}
