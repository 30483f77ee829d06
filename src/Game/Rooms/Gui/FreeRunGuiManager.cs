using Menu;
using Vantrel.Gui;

namespace Vantrel.Rooms;

/// <summary>What lies over every room: the header, and the names and balloons of the avatars.</summary>
public class FreeRunGuiManager(FreeRunService service) : FreeRunBaseManager(service)
{
    public FreeRunChatBalloonListWidget BalloonListWidget { get; } =
        new(service.AvatarManager, service.InformationData.SwfPrefix) { MouseChildrenEnabled = false };

    public FreeRunAvatarNameListWidget AvatarNameListWidget { get; } =
        new(service.InformationData.SwfPrefix) { MouseChildrenEnabled = false };

    /// <summary>For a header of a room's own. Every room so far has that of the menus.</summary>
    public HeaderWidget? Header { get; set; }

    public override void Initialize()
    {
        Bars.Show(footer: false);
        var layer = ServiceLocator.Require<GuiManager>().Root_HeaderFooter;
        // What somebody says lies over the names of those behind him.
        layer.AddChild(AvatarNameListWidget);
        layer.AddChild(BalloonListWidget);
        ServiceLocator.Require<TimerManager>().RegisterLateUpdate(FollowAvatars, EUpdateFrequency.Frequency_1);
    }

    public override void Destroy()
    {
        ServiceLocator.Get<TimerManager>()?.UnregisterLateUpdate(FollowAvatars);
        BalloonListWidget.Parent?.RemoveChild(BalloonListWidget, isDestroy: true);
        AvatarNameListWidget.Parent?.RemoveChild(AvatarNameListWidget, isDestroy: true);
        Bars.Hide();
    }

    // Once the cut scenes have moved camera and avatars, or the names would trail behind.
    private void FollowAvatars()
    {
        AvatarNameListWidget.Update();
        BalloonListWidget.Update();
    }
}
