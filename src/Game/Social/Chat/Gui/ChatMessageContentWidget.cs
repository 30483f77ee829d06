using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>A message in the log: words in one of three balloons that wraps them closely, or a stamp.</summary>
public class ChatMessageContentWidget : FrameImage
{
    private const string UnknownStamp = "スタンプ";
    private const float StampSize = 150;

    private readonly List<FrameImage> mGroupList;

    public ChatMessageContentWidget()
    {
        mGroupList = LoadWidgetListByName<FrameImage>("mcMessageBalloonType", (int)EChatMessageBalloonType.ValidRange_Begin);
    }

    private FrameImage StampPosition => Bind<FrameImage>("mcStampPosition");

    public void SetContent(Chatlog log, bool isRightAligned)
    {
        DestroyContent();
        if (log.Stamp is not { } stamp)
        {
            var message = log.Message.As<ChatTextMessageData>();
            ShowText(message.TextMessage, (EChatMessageBalloonType)message.MessageBalloonType, isRightAligned);
        }
        else if (!GameSettingValue.ChatDisplay_Stamp)
            ShowText(CodeOf(stamp), EChatMessageBalloonType.Normal, isRightAligned);
        else
        {
            StampPosition.IsVisible = true;
            StampPosition.ShowStamp(stamp, StampSize);
        }
    }

    public void DestroyContent()
    {
        foreach (var group in mGroupList)
            group.IsVisible = false;
        StampPosition.ClearPicture();
        StampPosition.IsVisible = false;
    }

    private static string CodeOf(StampId stamp) =>
        ServiceLocator
            .Get<ChatlogManager>()
            ?.StampList.FirstOrDefault(known => new StampId(known.StampSetId, known.ImageNo) == stamp)
            ?.Code
        ?? UnknownStamp;

    private void ShowText(string words, EChatMessageBalloonType shape, bool isRightAligned)
    {
        var group = mGroupList.ElementAtOrDefault(shape - EChatMessageBalloonType.ValidRange_Begin) ?? mGroupList[0];
        var balloon = group.Bind<FrameImage>("mcMessageBalloon");
        var text = group.Bind<TextField>("txtMessage");
        group.IsVisible = true;
        text.Text = words;
        balloon.TryGetScale9Rect(out var drawn);
        var bounds = text.BoundsRect;
        var place = bounds with { X = isRightAligned ? drawn.Right - bounds.Width : drawn.X, Y = drawn.Y };
        text.Position = new Vector2(place.X - bounds.X, place.Y - bounds.Y);
        balloon.SetScale9Rect(place);
    }
}

/// <summary>Puts stamps into slots.</summary>
public static class StampSlots
{
    public static void ShowStamp(this Widget slot, StampId stamp, float size = 0) =>
        slot.ShowPicture(done => ResourceManager.Instance.GetStampIconAsync(stamp.SetId, stamp.ImageNo, done), size: size);
}
