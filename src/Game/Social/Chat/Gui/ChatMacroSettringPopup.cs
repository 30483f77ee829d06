using Menu;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Chat;

/// <summary>
/// The five pages for phrases of the player's own. The game has only the server's phrases, so no screen leads here.
/// </summary>
public class ChatMacroSettringPopup : FrontPopupBaseWidget
{
    private const int Pages = 5;

    private readonly TabRow<int> mTabs;

    public ChatMacroSettringPopup()
        : base("Header.swf:mcHeaderPopupFixedPhrase")
    {
        IsVisible = false;
        BindButton("mcClubMember/mcBtnClose", SystemSound.Cancel, HidePopup);
        mTabs = new(
            this,
            Enumerable.Range(1, Pages),
            page => $"mcClubMember/mcStabAll/mcStab{page - 1:D2}",
            SystemSound.Choose,
            onClickPageButton
        );
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        onClickPageButton(1);
    }

    /// <param name="page">From 1.</param>
    public void onClickPageButton(int page) => mTabs.Mark(page);

    /// <summary>A row for one phrase and its tick. The pages have none.</summary>
    public class MessageItem
    {
        public MessageItem(Widget item)
        {
            this.item = item;
            txMsg = item.Bind<TextField>("txtMsg");
            imgCheck = item.Bind<FrameImage>("mcCheck");
        }

        public Widget item { get; }
        public TextField txMsg { get; }
        public FrameImage imgCheck { get; }
    }
}
