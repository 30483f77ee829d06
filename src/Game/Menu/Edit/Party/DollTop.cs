/*
 * Binds each button of the party menu to a change of scene. The quest door runs through the
 * tutorial, which may hold it back or move the progress on first; the doors with a contents type
 * go through ShowNaviOnce, and the sale of films opens directly.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Six doors: to the three kinds of team, to the growth of dolls and films, and to the sale of films.</summary>
public class DollTop : FrameImage
{
    public DollTop(DollTopTutorial tutorial)
        : base($"{MenuDoll.SwfName}:mcPartyMenu")
    {
        Door("mcQuestNotesBtn", () => tutorial.Enter(() => MenuEdit.Open(EditType.Quest)));
        // Read once while the menu is built, so the button does not follow a later change by
        // itself.
        Door("mcAstroNotesBtn", OpenContentsType.ArenaNote, () => MenuEdit.Open(EditType.Gvg)).IsButtonEnabled =
            OpenContentsController.IsGvgTutorialFinished;
        Door("mcSupportBtn", OpenContentsType.Support, () => MenuEdit.Open(EditType.Support));
        Door("mcPinoEnhanceBtn", OpenContentsType.EnhanceDoll, () => CommonUtility.GoTo(MenuNewEnhance.SceneName));
        Door("mcFilmEnhanceBtn", OpenContentsType.EnhanceFilm, () => CommonUtility.GoTo(MenuNewFilm.SceneName));
        Door("mcFilmSellBtn", () => CommonUtility.GoTo(MenuSellFilm.SceneName));
        TakeBackKey(() => CommonUtility.GoTo(MenuMain.SceneName));
    }

    private ButtonWidget Door(string name, Action enter) => BindButton("mcListMenu/" + name, SystemSound.Confirm, enter);

    private ButtonWidget Door(string name, OpenContentsType guide, Action enter) =>
        Door(name, () => OpenContentsController.ShowNaviOnce(guide, enter));
}
