using Vantrel.Chat;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>The balloons over the avatars: one for each who speaks, and where there are too many, the oldest gives way.</summary>
public class FreeRunChatBalloonListWidget(string swfPrefix) : EmptyWidget
{
    public const int MaxBalloon = 15;

    /// <summary>The one that was opened longest ago comes first.</summary>
    private readonly List<(ChatBalloonWidget Widget, FreeRunAvatar? TargetAvatar)> mBalloonList = [];

    public void AddBalloon(FreeRunAvatar avatar, string message) => Take(avatar).Open(message, AnchorOf(avatar));

    public void AddBalloon(FreeRunAvatar avatar, StampId stamp) => Take(avatar).Open(stamp, AnchorOf(avatar));

    /// <summary>Lets the balloon of an avatar that leaves run out unseen.</summary>
    public void RemoveBalloon(FreeRunAvatar avatar)
    {
        if (mBalloonList.FindIndex(balloon => balloon.TargetAvatar == avatar) is >= 0 and var index)
            mBalloonList[index] = (mBalloonList[index].Widget, null);
    }

    public void Update()
    {
        foreach (var (widget, avatar) in mBalloonList)
        {
            if (!widget.IsActive)
                continue;
            if (avatar != null)
                widget.SetPosition(AnchorOf(avatar));
            widget.Update();
            widget.IsVisible = widget.IsActive && avatar is { IsDisplayRange: true };
        }
    }

    private static Vector3 AnchorOf(FreeRunAvatar avatar) =>
        avatar.Model.Footing.Position + FreeRunAvatarNameListWidget.OffsetPosition;

    private ChatBalloonWidget Take(FreeRunAvatar avatar)
    {
        int index = mBalloonList.FindIndex(balloon => balloon.TargetAvatar == avatar);
        if (index < 0)
            index = mBalloonList.FindIndex(balloon => !balloon.Widget.IsActive);
        if (index < 0 && mBalloonList.Count == MaxBalloon)
            index = 0;
        var widget = index < 0 ? new ChatBalloonWidget(swfPrefix + "mc14MessageBalloon") : mBalloonList[index].Widget;
        if (index >= 0)
            mBalloonList.RemoveAt(index);
        mBalloonList.Add((widget, avatar));
        // The newest lies on top.
        widget.RemoveFromParent();
        AddChild(widget);
        return widget;
    }
}
