using Vantrel.Chat;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>
/// The player is free in the room. New lines of the channel that was current at the entry show on those who say them.
/// </summary>
internal sealed class FreeRunStateMainLoop(ChatBase chat) : FreeRunState(FreeRunStateManager.StateType.MainLoop)
{
    protected override void Enter()
    {
        chat.AddReceivedChatlogCallback(OnReceivedChatlog);
        if (!mInformation.IsFirstMainLoop)
            return;
        mInformation.IsFirstMainLoop = false;
        mAvatarManager.LocalAvatar?.StateManager.ChangeState(FreeRunAvatarStateManager.StateType.Login);
    }

    protected override void Exit() => chat.RemoveReceivedChatlogCallback(OnReceivedChatlog);

    private void OnReceivedChatlog(EChatType chatType, Chatlog[] logs)
    {
        // The first list is history.
        if (chat.Connection.IsFirstResponse)
            return;
        foreach (var log in logs.Where(log => log.LogId > chat.Connection.LatestLog))
            if (mAvatarManager.FindAvatarForAccountId(log.PlayerAccountId) is { } speaker)
                Show(log, speaker);
    }

    private void Show(Chatlog log, FreeRunAvatar speaker)
    {
        var balloons = mService.GuiManager.BalloonListWidget;
        if (log.Stamp is { IsGesture: true } gesture)
            speaker.ChangeMotion((FreeRunAvatarModel.AnimationType)gesture.ImageNo);
        else if (log.Stamp is { } stamp)
            balloons.AddBalloon(speaker, stamp);
        else if (log.Type == EChatMessageType.Text)
            balloons.AddBalloon(speaker, log.Message.As<ChatTextMessageData>().TextMessage);
    }
}
