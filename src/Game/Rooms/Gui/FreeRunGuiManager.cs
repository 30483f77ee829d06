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
        var gui = ServiceLocator.Require<GuiManager>();
        gui.Root_Untouchable3d.AddChild(AvatarNameListWidget = new FreeRunAvatarNameListWidget(mInformation.SwfPrefix));
        // Over the header, which would hide what is said at the back of a room.
        gui.Root_HeaderFooter.AddChild(BalloonListWidget = new FreeRunChatBalloonListWidget(mInformation.SwfPrefix));
        BalloonListWidget.MouseChildrenEnabled = false;
        ServiceLocator.Require<TimerManager>().RegisterLateUpdate(FollowAvatars, EUpdateFrequency.Frequency_1);
    }

    public override void Destroy()
    {
        ServiceLocator.Get<TimerManager>()?.UnregisterLateUpdate(FollowAvatars);
        BalloonListWidget.Parent?.RemoveChild(BalloonListWidget, isDestroy: true);
        AvatarNameListWidget.Parent?.RemoveChild(AvatarNameListWidget, isDestroy: true);
        Bars.Hide();
    }

    /// <summary>Takes away what is shown over an avatar that leaves.</summary>
    public void Forget(FreeRunAvatar avatar)
    {
        AvatarNameListWidget.RemoveAvatarName(avatar);
        BalloonListWidget.RemoveBalloon(avatar);
    }

    // Once the cut scenes have moved camera and avatars, or the names would trail behind.
    private void FollowAvatars()
    {
        AvatarNameListWidget.Update();
        BalloonListWidget.Update();
    }
}
