using Menu;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Chat;

/// <summary>Stands in a club's log for a player who has no club.</summary>
public class ChatGuildJoinMessageWidget : FrameImage
{
    public ChatGuildJoinMessageWidget()
        : base("ChatFooter.swf:mcCommentJoin")
    {
        BindButton("mcJoinBtn", SystemSound.Confirm, () => Bars.Header.ClubPopup.OpenPopup());
    }
}
