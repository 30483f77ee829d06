/*
 * Lets the player choose films in two popups, one for the film to grow and one for its materials.
 * The first hands over a film as soon as it is picked; the second leaves the ticking to FilmTicks
 * and hands over the whole choice on OK. In both, holding a film while the popup is open shows its
 * detail through FilmStock, which hides the widgets passed to it until the detail closes.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Picks the film to grow, which may be locked or in a team.</summary>
public class NewEnhanceFilmPopup : GrowthListPopup<EnhanceFilmInfo>
{
    public NewEnhanceFilmPopup(FilmStock stock, Action<EnhanceFilmInfo> onPicked)
        : base("フィルム一覧(強化)", GrowthLists.Targets, onPicked)
    {
        Grid.SetCells<FilmListPopupPanel>(
            (cell, film, value) => cell.SetInformation(film, value, film.IsEquipment == 1, stock.GetFilmLock(film)),
            Pick,
            Hold
        );
        // The cells read the lock from the stock, so they are redrawn when it may have changed.
        stock.LockSet += _ => Grid.Redraw();

        void Hold(EnhanceFilmInfo film)
        {
            if (IsOpen)
                stock.ShowDetail(film, this);
        }
    }
}

/// <summary>
/// Picks the films that feed another. Ticks that are left with the back key stay here, and count only once confirmed.
/// </summary>
public class NewEnhanceFilmMaterialPopup : FrontPopupBaseWidget
{
    private readonly FilmTicks mTicks;

    public NewEnhanceFilmMaterialPopup(Widget screen, FilmStock stock, Action<List<EnhanceFilmInfo>> cbSeletedFilmList)
        : base($"{MenuNewFilm.SwfName}:mc02Popup_EnhanceFilm")
    {
        var window = Bind<FrameImage>("mcPinoListWin");
        mTicks = new(window, stock, new(window, GrowthLists.Materials, emptyMessage: ""), Hold)
        {
            Limit = GrowthRules.MostFilmMaterials,
            Price = film => film.EnhanceCost,
        };
        mTicks.ClearSelectFilm();
        window.BindButton(
            "mc00Btn00_Ok01",
            SystemSound.Confirm,
            () =>
            {
                if (!IsOpen)
                    return;
                // A copy, so that later ticks don't alter the list that the receiver now holds.
                cbSeletedFilmList([.. mTicks.Selected]);
                HidePopup();
            }
        );

        void Hold(EnhanceFilmInfo film)
        {
            if (IsOpen)
                stock.ShowDetail(film, screen, this);
        }
    }

    public void OpenPopup(EnhanceFilmInfo target, IEnumerable<EnhanceFilmInfo> films)
    {
        // Set before the list is shown, because the cells are marked by comparison with it.
        mTicks.Target = target;
        // A film can't feed itself. The test is by UserFilmId, so other copies with the same
        // FilmId stay in the list.
        mTicks.Grid.Show([.. films.Where(film => film.UserFilmId != target.UserFilmId)]);
        OpenPopup();
    }

    public override void HidePopup()
    {
        mTicks.Grid.KeepPlace();
        base.HidePopup();
    }

    protected override void OnBackKeyPressed() => HidePopup();

    public void ClearSelectFilm() => mTicks.ClearSelectFilm();
}
