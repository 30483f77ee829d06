using Menu;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Adventure;

/// <summary>Tells what a story is about and asks whether to skip the rest.</summary>
public sealed class AdvSkipPopup : FrontPopupBaseWidget
{
    public AdvSkipPopup(string storyText, Action onAdvanceClicked)
        : base("AdvBase.swf:mcSkipPopup")
    {
        Bind<RubyedTextField>("mcPopupStory/txtStory").Show(new SkipTextCommandParser().Parse(RubyedTextField.FONT_M, storyText));
        BindButton("mcPopupStory/mcCloseBtn", ClosePopup);
        BindButton("mcPopupStory/mcAdvanceBtn", SystemSound.Confirm, onAdvanceClicked);
    }

    public void Open() => ShowPopup();

    /// <summary>It is gone at once.</summary>
    public override void HidePopup()
    {
        base.HidePopup();
        IsVisible = false;
    }

    protected override void OnBackKeyPressed() => HidePopup();

    /// <summary>A summary has one colour and one size.</summary>
    private sealed class SkipTextCommandParser : TextCommandParser
    {
        public SkipTextCommandParser()
        {
            mCommandDispatchList.Remove("c");
            mCommandDispatchList.Remove("f");
        }
    }
}
