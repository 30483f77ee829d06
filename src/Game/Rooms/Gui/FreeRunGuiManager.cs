using Menu;
using Vantrel.Gui;

namespace Vantrel.Rooms;

/// <summary>What lies over every room: the header, and the names and balloons of the avatars.</summary>
public class FreeRunGuiManager : FreeRunBaseManager
{
    public FreeRunChatBalloonListWidget BalloonListWidget { get; private set; } = null!;
    public FreeRunAvatarNameListWidget AvatarNameListWidget { get; private set; } = null!;

    public override void Initialize(FreeRunService service)
    {
        base.Initialize(service);
        Bars.Show(footer: false);
        var layer = ServiceLocator.Require<GuiManager>().Root_HeaderFooter;
        BalloonListWidget = new FreeRunChatBalloonListWidget(mAvatarManager, mInformation.SwfPrefix);
        layer.AddChild(BalloonListWidget);
        AvatarNameListWidget = new FreeRunAvatarNameListWidget(mInformation.SwfPrefix);
        layer.AddChild(AvatarNameListWidget);
        BalloonListWidget.MouseChildrenEnabled = false;
        AvatarNameListWidget.MouseChildrenEnabled = false;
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
