/*
 * Keeps the films ticked in a grid and shows their count and total price in the window around it.
 * Toggle, ClearSelectFilm and a closed detail change the list, then Draw rewrites the figures,
 * redraws the cells and tells OnChanged. Films are matched by UserFilmId, so a tick survives when
 * the grid is given new records of the same films.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>A grid in which spare films are ticked, with their number and the money that they come to.</summary>
public sealed class FilmTicks
{
    private readonly Widget mWindow;
    private readonly FilmStock mStock;
    private readonly List<EnhanceFilmInfo> mListSelectedFilm = [];

    public FilmTicks(Widget window, FilmStock stock, GrowthGrid<EnhanceFilmInfo> grid, Action<EnhanceFilmInfo> onHold)
    {
        mWindow = window;
        mStock = stock;
        Grid = grid;
        grid.SetCells<FilmListPopupPanel>(DrawCell, Toggle, onHold);
        stock.LockSet += film =>
        {
            if (stock.GetFilmLock(film))
                Release(film);
            Draw();
        };
    }

    /// <summary>
    /// Limit and Price are set after the constructor's body has run, so Draw, which needs both,
    /// must not be called from there.
    /// </summary>
    public required int Limit { get; init; }
    public required Func<EnhanceFilmInfo, int> Price { get; init; }
    public Action<IReadOnlyList<EnhanceFilmInfo>>? OnChanged { get; init; }

    /// <summary>The film that the ticked ones would feed. Those that suit it are marked.</summary>
    public EnhanceFilmInfo? Target { get; set; }
    public GrowthGrid<EnhanceFilmInfo> Grid { get; }
    /// <summary>
    /// The live list, which changes with later ticks; copy it to keep a choice.
    /// </summary>
    public IReadOnlyList<EnhanceFilmInfo> Selected => mListSelectedFilm;
    /// <summary>
    /// Sum throws on overflow; it does not wrap.
    /// </summary>
    public int Total => mListSelectedFilm.Sum(Price);

    /// <summary>The question before films are given up: a warning if a rare one is among them.</summary>
    public static string Question(IEnumerable<EnhanceFilmInfo> films, string usual) =>
        films.Any(film => film.Rarity >= 3) ? "レアリティ3以上のフィルムが\n含まれています。\n本当によろしいですか？" : usual;

    public void ClearSelectFilm()
    {
        mListSelectedFilm.Clear();
        Draw();
    }

    private bool Release(EnhanceFilmInfo film) => mListSelectedFilm.RemoveAll(other => other.UserFilmId == film.UserFilmId) > 0;

    private void Toggle(EnhanceFilmInfo film)
    {
        SystemSound.Play(SystemSound.Choose);
        // Release comes first, so a ticked film can be unticked even at the limit. With a limit of
        // 10 and ten ticked, tapping one of them leaves nine, while tapping another changes
        // nothing.
        if (!Release(film) && mStock.IsSpare(film) && mListSelectedFilm.Count < Limit)
            mListSelectedFilm.Add(film);
        Draw();
    }

    private void Draw()
    {
        mWindow.SetText("mc00PopObi00/TxtTCount01", $"{mListSelectedFilm.Count}/{Limit}");
        mWindow.SetNumber("Txt_Money01", Total);
        Grid.Redraw();
        OnChanged?.Invoke(mListSelectedFilm);
    }

    private void DrawCell(FilmListPopupPanel cell, EnhanceFilmInfo film, string value)
    {
        cell.SetInformation(film, value, film.IsEquipment == 1, mStock.GetFilmLock(film));
        cell.SetVisible("mcGrayOut", !mStock.IsSpare(film));
        cell.SetVisible("mc00REmark00", mListSelectedFilm.Exists(other => other.UserFilmId == film.UserFilmId));
        cell.SetVisible("mc00PartsBONUS", film.Type == Target?.Type);
        // Marks copies of the target, which raise its limit. Without a target the id is compared
        // with null and nothing is marked.
        cell.SetVisible("mcLimit", film.FilmId == Target?.FilmId);
    }
}
