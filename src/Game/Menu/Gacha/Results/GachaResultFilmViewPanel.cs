/*
 * Shows the selected film large and leads to its details. SetFilmView fills or hides the panel,
 * and the button opens a details window that is made on first use and then kept. What the player
 * locks there is written back to the prize, so the next opening starts from it.
 */
using Vantrel.Assets;
using Vantrel.Gui;

namespace Menu;

/// <summary>The selected film.</summary>
public class GachaResultFilmViewPanel : FrameImage
{
    private const int PictureSize = 470;

    private GachaPrize? mPrize;
    private FilmDetail? mFilmDetail;

    public GachaResultFilmViewPanel() => BindButton("mcDetailBtn", OnDetailPopup);

    /// <summary>Hears true when the film's details take the screen, and false when they give it back.</summary>
    public Action<bool>? OnCovered { get; set; }

    /// <summary>Without a film the panel is hidden.</summary>
    public void SetFilmView(GachaPrize? prize, Action? onShown = null)
    {
        mPrize = prize;
        IsVisible = prize != null;
        var slot = Bind<FrameImage>("Position");
        if (prize?.Film is not { } film)
        {
            slot.ClearPicture();
            return;
        }
        // Only this picture calls onShown; without a film it is not called.
        slot.ShowPicture(done => ResourceManager.Instance.GetFilmBigIconAsync(film.FilmId, done), onShown, PictureSize);
        SetText("txtFilmName", film.Title);
        SetFrame("mc00RARE", film.Rarity - 1);
        SetFrame("mc00Atri", film.Attribute - 1);
        foreach (var (index, value) in new[] { film.Hp, film.Atk, film.Def }.Index())
            SetNumber($"Txt_Status{index:D2}", value);
    }

    private void OnDetailPopup()
    {
        // Without a film the button does nothing.
        if (mPrize is not { Film: { } film } prize)
            return;
        var detail = mFilmDetail ??= new();
        OnCovered?.Invoke(true);
        detail.OpenPopup(film, prize.IsLocked);
        // Set at every opening, because the window is reused: the callback must write to the prize
        // of this opening and not to an earlier one.
        detail.cbClose = () =>
        {
            prize.IsLocked = detail.isLocked;
            OnCovered?.Invoke(false);
        };
    }
}
