using Vantrel.Chat;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>The balloons over a room's avatars, which they follow.</summary>
public partial class FreeRunChatBalloonListWidget : ChatBalloonListWidget
{
    public void AddBalloon(FreeRunAvatar avatar, string message) =>
        AddBalloon(avatar.Information.AvatarId, avatar.Model.Position, message);

    public void AddBalloon(FreeRunAvatar avatar, StampId stamp) =>
        AddBalloon(avatar.Information.AvatarId, avatar.Model.Position, stamp);

    public override void Update()
    {
        for (int index = 0; index < MaxBalloon; index++)
            if (mAvatars.FindAvatarForAvatarId((int)GetPlayerId(index)) is { } speaker)
                UpdatePosition(GetPlayerId(index), speaker.Model.Position);
        base.Update();
    }

    /// <summary>The balloon of somebody who has left runs out unseen.</summary>
    protected override bool IsInSight(long id, ChatBalloonWidget balloon) =>
        mAvatars.FindAvatarForAvatarId((int)id) is { IsDisplayRange: true };
}
