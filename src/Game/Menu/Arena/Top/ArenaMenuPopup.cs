/*
 * Binds the buttons of the arena's menu to what they open. The two web pages open without hiding
 * the menu, while the history and the tutorial go through CloseFor, which hides it first.
 */
using Vantrel.Media;

namespace Menu;

/// <summary>The arena's menu: what guild battles are, their rules, the club's history and the tutorial.</summary>
public class ArenaMenuPopup : FrontPopupBaseWidget
{
    public ArenaMenuPopup()
        : base($"{MenuArena.SwfName}:mcPopupMenu")
    {
        // Opening begins and ends on the same keyframe, so there is no stretch of animation to
        // play.
        SetKeyframe_OpeningBegin(1);
        SetKeyframe_OpeningEnd(1);
        SetKeyframe_ClosingEnd(1);
        BindButton(
            "mcBtnMenu00",
            SystemSound.Confirm,
            () => WebViewClosePopupWidget.ShowWebViewClosePopup("/astro/index.html", null)
        );
        // The popup is looked up at the tap, so it need not be registered when this menu is made.
        BindButton("mcBtnMenu01", SystemSound.Confirm, () => CloseFor(ServiceLocator.Require<ArenaPopup>().OpenResultPopup));
        BindButton(
            "mcBtnMenu02",
            SystemSound.Confirm,
            () => WebViewClosePopupWidget.ShowWebViewClosePopup("/html/navi/navi_170.html", null)
        );
        BindButton("mcBtnMenu03", SystemSound.Confirm, () => CloseFor(MenuGvgUtil.MoveToTutorial));
        BindButton("mcBtnAstroMenu01", ClosePopup);
        SetVisible("mcBtnAstroMenu00", false);
    }

    public override void OpenPopup() => ShowPopup();

    public override void HidePopup()
    {
        base.HidePopup();
        // Takes the menu off the screen at once, before CloseFor starts the next step.
        IsVisible = false;
    }

    private void CloseFor(Action next)
    {
        HidePopup();
        next();
    }
}
