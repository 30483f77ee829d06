using Menu;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Chat;

/// <summary>
/// The five pages for phrases of the player's own. The game has only the server's phrases, so no screen leads here.
/// </summary>
public class ChatMacroSettringPopup() : FrontPopupBaseWidget("Header.swf:mcHeaderPopupFixedPhrase")
{
    private List<FrameImage> mTabs = [];

    public override void OpenPopup()
    {
        base.OpenPopup();
        onClickPageButton(1);
    }

    /// <param name="page">From 1.</param>
    public void onClickPageButton(int page)
    {
        foreach (var (index, tab) in mTabs.Index())
            tab.CurrentFrame = index + 1 == page ? 1 : 0;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        IsVisible = false;
        BindButton("mcClubMember/mcBtnClose", SystemSound.Cancel, HidePopup);
        mTabs = Bind<FrameImage>("mcClubMember/mcStabAll").LoadWidgetListByName<FrameImage>("mcStab", digits: 2);
        foreach (var (index, tab) in mTabs.Index())
        {
            tab.MouseEnabled = true;
            tab.OnMouseClickCallback += _ => onClickPageButton(index + 1);
            tab.SetSoundEffect(SystemSound.Choose);
        }
    }
}
