using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Records;

namespace Vantrel.Chat;

public partial class ChatLogListWidget
{
    /// <summary>A row of the log.</summary>
    public abstract class ChatLogMessageWidget(string path) : FrameImage(path)
    {
        protected TextField NameWidget => Bind<TextField>("txtName");
        protected TextField TimeWidget => Bind<TextField>("txtTime");

        public virtual void SetChatLog(Chatlog log)
        {
            TimeWidget.Text = log.SentDateTime;
            TimeWidget.IsVisible = GameSettingValue.ChatOn_TimeStamp;
        }

        /// <summary>The row has left the view.</summary>
        public virtual void OnFinalize() { }
    }

    /// <summary>What somebody has said, beside his face.</summary>
    public class ChatLogPersonMessageWidget : ChatLogMessageWidget
    {
        private readonly SpriteWidget mPlayerIconWidget = new();

        public ChatLogPersonMessageWidget(string path, bool isOwn)
            : base(path)
        {
            Content.SetContentAlign(
                isOwn ? EContentHorizontalAlign.Right : EContentHorizontalAlign.Left,
                EContentVerticalAlign.Top
            );
            Bind<FrameImage>("mcAvatarIconPosition").AddChild(mPlayerIconWidget);
        }

        private ChatMessageContentWidget Content => Bind<ChatMessageContentWidget>("mcMessage");

        /// <summary>What stands for the club of somebody who is in none.</summary>
        public static DisplayText GetUnjoinedClubName() => DisplayText.Of(ChatLocalizeKey.UnjoinedClubName);

        public override void SetChatLog(Chatlog log)
        {
            base.SetChatLog(log);
            NameWidget.Text = log.Name;
            NameWidget.IsVisible = GameSettingValue.ChatDisplay_SpeakerName;
            Content.SetContent(log);
            mPlayerIconWidget.SetSprite(
                ServiceLocator.Get<ChatlogManager>()?.FindPlayerIcon(log.PlayerAccountId, log.ModelData),
                false
            );
        }

        public override void OnFinalize() => Content.DestroyContent();
    }

    /// <summary>What the game itself tells.</summary>
    public class ChatLogSystemMessageWidget(string path) : ChatLogMessageWidget(path)
    {
        public override void SetChatLog(Chatlog log)
        {
            base.SetChatLog(log);
            var message = log.Message.As<ChatSystemMessageData>();
            NameWidget.Text = GetName(message);
            SetText("mcInfoMessage/txtMessage", message.Message);
            var frame = Bind<FrameImage>("mcInfoMessage/mcFrame");
            var text = Bind<TextField>("mcInfoMessage/txtMessage");
            frame.TryGetScale9Rect(out var middle);
            frame.SetScale9Rect(middle with { Height = text.Position.Y + text.BoundsRect.Bottom - middle.Y });
        }

        protected virtual string GetName(ChatSystemMessageData message) =>
            DisplayText.Of(
                message.SystemCategory < (int)EChatSystemCategory.Gvg_System
                    ? ChatLocalizeKey.ClubInformationName
                    : ChatLocalizeKey.BattleInformationName
            );
    }
}
