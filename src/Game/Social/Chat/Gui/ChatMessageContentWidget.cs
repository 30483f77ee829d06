/*
 * Draws one message of the log, either as words in a balloon or as a stamp picture. SetContent
 * first clears what the widget showed before, then picks one of the two by what the Chatlog holds
 * and by the player's display option. SetContentAlign only stores the two edges; ShowText reads
 * them when it lays out, so they have to be set before SetContent to count for that message. The
 * ShowStamp extension at the end is shared with the stamp pickers.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>Which edge of its balloon a text keeps to.</summary>
public enum EContentHorizontalAlign
{
    Center = 0,
    Left = 1,
    Right = 2,
    Number = 3,
}

/// <summary>The same for the edges above and below.</summary>
public enum EContentVerticalAlign
{
    Center = 0,
    Top = 1,
    Bottom = 2,
    Number = 3,
}

/// <summary>A message in the log: words in one of three balloons that wraps them closely, or a stamp.</summary>
public class ChatMessageContentWidget : FrameImage
{
    private const string UnknownStamp = "スタンプ";
    private const float StampSize = 150;

    private readonly List<FrameImage> mGroupList;
    private EContentHorizontalAlign mContentHorizontalAlign;
    private EContentVerticalAlign mContentVerticalAlign;

    public ChatMessageContentWidget()
    {
        // Index 0 holds the balloon whose type equals ValidRange_Begin, which is why ShowText
        // subtracts that value.
        mGroupList = LoadWidgetListByName<FrameImage>("mcMessageBalloonType", (int)EChatMessageBalloonType.ValidRange_Begin);
    }

    private FrameImage StampPosition => Bind<FrameImage>("mcStampPosition");

    public void SetContentAlign(EContentHorizontalAlign horizontal, EContentVerticalAlign vertical)
    {
        mContentHorizontalAlign = horizontal;
        mContentVerticalAlign = vertical;
    }

    public void SetContent(Chatlog log)
    {
        // A widget can be given one message after another, so the old balloon or picture has to go
        // before the new one is shown.
        DestroyContent();
        if (log.Stamp is not { } stamp)
        {
            var message = log.Message.As<ChatTextMessageData>();
            ShowText(message.TextMessage, (EChatMessageBalloonType)message.MessageBalloonType);
        }
        else if (!GameSettingValue.ChatDisplay_Stamp)
            ShowText(CodeOf(stamp), EChatMessageBalloonType.Normal);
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

    /// <summary>
    /// Gives the words that replace a stamp while stamps are switched off. UnknownStamp steps in
    /// when there is no ChatlogManager, when its list lacks the stamp, or when the stamp has no
    /// code.
    /// </summary>
    private static string CodeOf(StampId stamp) =>
        ServiceLocator
            .Get<ChatlogManager>()
            ?.StampList.FirstOrDefault(known => new StampId(known.StampSetId, known.ImageNo) == stamp)
            ?.Code
        ?? UnknownStamp;

    private void ShowText(string words, EChatMessageBalloonType shape)
    {
        // A type outside the list falls back to the first balloon: one below ValidRange_Begin
        // gives index -1, for which ElementAtOrDefault returns null.
        var group = mGroupList.ElementAtOrDefault(shape - EChatMessageBalloonType.ValidRange_Begin) ?? mGroupList[0];
        var balloon = group.Bind<FrameImage>("mcMessageBalloon");
        var text = group.Bind<TextField>("txtMessage");
        group.IsVisible = true;
        text.Text = words;
        balloon.TryGetScale9Rect(out var drawn);
        // Measured only after the words are set, since the balloon is fitted to their size.
        var bounds = text.BoundsRect;
        var place = Align(bounds, drawn);
        text.Position = new Vector2(place.X - bounds.X, place.Y - bounds.Y);
        balloon.SetScale9Rect(place);
    }

    /// <summary>
    /// Keeps the text's size and moves it inside the drawn area. With drawn.X 10, drawn.Width 200
    /// and a text 80 wide, Left gives 10, Right 130 and the middle 10 + (200 - 80) / 2 = 70. Values
    /// other than the two edges count as Center.
    /// </summary>
    private Area Align(Area text, Area drawn) =>
        text with
        {
            X = mContentHorizontalAlign switch
            {
                EContentHorizontalAlign.Left => drawn.X,
                EContentHorizontalAlign.Right => drawn.Right - text.Width,
                _ => drawn.X + (drawn.Width - text.Width) / 2,
            },
            Y = mContentVerticalAlign switch
            {
                EContentVerticalAlign.Top => drawn.Y,
                EContentVerticalAlign.Bottom => drawn.Bottom - text.Height,
                _ => drawn.Y + (drawn.Height - text.Height) / 2,
            },
        };
}

/// <summary>Puts stamps into slots.</summary>
public static class StampSlots
{
    public static void ShowStamp(this Widget slot, StampId stamp, float size = 0) =>
        slot.ShowPicture(done => ResourceManager.Instance.GetStampIconAsync(stamp.SetId, stamp.ImageNo, done), size: size);
}
