/*
 * Shows two film slots for each doll of the team in hand and opens the film list for the one that
 * is tapped. The constructor picks the frame for five or six dolls and hangs one panel in each
 * place, so place, panel and doll share an index. OpenPopup hands SetPopup to the storage as its
 * film action and draws the panels once itself.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>The films of all dolls of the team in hand.</summary>
public class FilmEditPopup : FrontPopupBaseWidget
{
    private readonly EditStorage mStorage;
    private readonly List<FrameImage> mPlaces;
    private readonly List<FilmEditPanelWidget> mFilmEditPanelWidgets = [];

    public FilmEditPopup(EditStorage storage)
        : base("TeamEdit.swf:mcPopupFilm")
    {
        mStorage = storage;
        bool hasSix = storage.editType == EditType.Support;
        SetVisible("mcWin/mcFilm5", !hasSix);
        SetVisible("mcWin/mcFilm6", hasSix);
        var frame = Bind<FrameImage>(hasSix ? "mcWin/mcFilm6" : "mcWin/mcFilm5");
        mPlaces = frame.LoadWidgetListByName<FrameImage>("mcFilmEquipPosition", digits: 2);
        foreach (var (row, place) in mPlaces.Index())
        {
            // A panel knows just its own two slots, so the row is added here: slot 1 in row 3
            // becomes 2 * 3 + 1 = 7.
            mFilmEditPanelWidgets.Add(new FilmEditPanelWidget(slot => OnFilmSlot(2 * row + slot)));
            place.AddChild(mFilmEditPanelWidgets[row]);
        }
        BindButton("mcWin/mcCloseBtn", ClosePopup);
        BindButton(
            "mcWin/mcRecommendBtn",
            SystemSound.Confirm,
            () => storage.Edit(() => Recommendations.RecommendFilmSelect(storage))
        );
    }

    public override void OpenPopup()
    {
        mStorage.SetFilmAction = SetPopup;
        SetPopup();
        base.OpenPopup();
        // Without a doll FindIndex gives -1, which Max turns into place 0 and so into an offset of
        // zero.
        var firstDoll = mPlaces[Math.Max(0, mStorage.DeckDolls.FindIndex(doll => doll != null))];
        EditTutorial.Current?.StartTutorial190_1(firstDoll.Position - mPlaces[0].Position);
    }

    public override void ClosePopup()
    {
        base.ClosePopup();
        EditTutorial.Current?.StartTutorial190_5();
    }

    private void SetPopup()
    {
        var dolls = mStorage.DeckDolls;
        var films = mStorage.DeckFilms;
        foreach (var (row, panel) in mFilmEditPanelWidgets.Index())
        {
            // A null doll means either the helper or an empty slot, and the saved id tells which.
            if (dolls[row] is { } doll)
                panel.SetView(doll, films[2 * row], films[2 * row + 1]);
            else if (mStorage.temporarySaveData.DollList[row] == EditConst.HELPER_ID)
                panel.SetHelperView();
            else
                panel.SetEmptyView();
        }
    }

    private void OnFilmSlot(int slot)
    {
        if (!IsOpen)
            return;
        mStorage.FilmListPopup.OpenPopup(slot);
        if (slot % 2 == 0)
            EditTutorial.Current?.StartTutorial190_2();
    }
}
