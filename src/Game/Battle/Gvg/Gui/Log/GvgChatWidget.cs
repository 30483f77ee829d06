using Vantrel.Chat;
using Vantrel.Records;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The chat's footer in a guild battle, whose system messages bear the name of the player whom they are about.</summary>
public class GvgChatWidget(string path) : ChatWidget(path)
{
    protected override ChatLogWidget CreateChatLogWidget(string path) => new GvgChatLogWidget(path);
}

/// <inheritdoc/>
public class GvgChatLogWidget(string path) : ChatLogWidget(path)
{
    protected override ChatLogListWidget CreateChatLogListWidget(string name) => Bind<GvgChatLogListWidget>(name);
}

/// <inheritdoc/>
public class GvgChatLogListWidget : ChatLogListWidget
{
    protected override ChatLogMessageWidget CreateSystemMessageWidget() =>
        new GvgChatLogSystemMessageWidget("ChatFooter.swf:mcCommentSystem");

    /// <inheritdoc/>
    public class GvgChatLogSystemMessageWidget(string path) : ChatLogSystemMessageWidget(path)
    {
        protected override string GetName(ChatSystemMessageData message) => ChatSystemCategoryUtility.NameOf(message);
    }
}
