/*
 * Lets the player fill or empty one film slot of the team. OpenPopup notes the slot, and the
 * cells, the release entry and the confirmation all work on that index. A chosen film goes to
 * FilmVerifyPopup and enters the team when its callback runs, while holding a film opens
 * FilmDetail, where its lock may change.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>Picks the film of one slot.</summary>
public class FilmListPopup : EditListPopup<EnhanceFilmInfo>
{
    private FilmVerifyPopup? mVerifyPopup;
    private FilmDetail? mFilmDetail;
    private int mPositionIndex;

    public FilmListPopup(EditStorage storage)
        : base(storage, "フィルム一覧(編成)", EditLists.Films)
    {
        AddEntry("mcFilmPnlRelease", () => Deck.SetFilmData(mPositionIndex, EditConst.BLANK_ID));
        AddCells<FilmListPopupPanel>(Draw, onHold: ShowDetail);
    }

    public void OpenPopup(int slot)
    {
        // Set before the list opens, because Draw works out each film's bonus for the doll of this
        // slot.
        mPositionIndex = slot;
        Open(storage.filmList);
    }

    protected override void Choose(EnhanceFilmInfo film)
    {
        (mVerifyPopup ??= new()).OpenPopup(
            film,
            Deck.FilmList.IndexOf(film.UserFilmId),
            mPositionIndex,
            HasBonus(film),
            () =>
            {
                storage.Edit(() => Deck.PutFilm(mPositionIndex, film.UserFilmId));
                HidePopup();
                EditTutorial.Current?.StartTutorial190_4();
            }
        );
        EditTutorial.Current?.StartTutorial190_3();
    }

    /// <summary>
    /// Two slots share a doll, so slots 6 and 7 both look up doll 3; an id missing from the
    /// dictionary passes the default value.
    /// </summary>
    private bool HasBonus(EnhanceFilmInfo film) =>
        EditUtil.CheckFilmBonus(storage.userDollIdDictionary.GetValueOrDefault(Deck.DollList[mPositionIndex / 2]), film);

    private void Draw(FilmListPopupPanel cell, EnhanceFilmInfo film, string value)
    {
        cell.SetInformation(film, value, Deck.FilmList.Contains(film.UserFilmId), storage.FilmIsLock(film.UserFilmId));
        cell.SetVisible("mc00PartsBONUS", HasBonus(film));
    }

    private void ShowDetail(EnhanceFilmInfo film)
    {
        SetAllVisible(false);
        (mFilmDetail ??= new()).OpenPopup(film, storage.FilmIsLock(film.UserFilmId));
        // Assigned anew each time, since the detail popup is reused and the lock must go to the
        // film now shown.
        mFilmDetail.cbClose = () =>
        {
            storage.SetFilmLockInfo(film.UserFilmId, mFilmDetail.isLocked);
            SetAllVisible(true);
            mcScrollParent.ScrollArea.Flush();
        };
    }

    // From the outside in, for each takes the back key anew as it appears.
    private void SetAllVisible(bool isVisible)
    {
        var screen = ServiceLocator.Require<EditTop>();
        screen.IsVisible = isVisible;
        screen.filmEditPopup.IsVisible = isVisible;
        IsVisible = isVisible;
    }
}
