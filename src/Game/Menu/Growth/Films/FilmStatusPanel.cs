/*
 * Draws a film's present figures beside the level, cap and limit breaks of a FilmEstimate. It
 * works nothing out about growth itself: the caller makes the estimate and calls Show again after
 * each change of choice. The picture is the exception, asked for only when FilmId changes.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The film as it is, and as it would become.</summary>
public sealed class FilmStatusPanel(Widget panel)
{
    private const int PictureSize = 204;
    private const int FullGauge = 100;

    private int mPicturedFilm;

    public void Show(EnhanceFilmInfo film, FilmEstimate estimate, IReadOnlyList<int> needed)
    {
        if (film.FilmId != mPicturedFilm)
            panel
                .Bind<FrameImage>("mc00Position")
                .ShowPicture(done => ResourceManager.Instance.GetFilmBigIconAsync(film.FilmId, done), size: PictureSize);
        mPicturedFilm = film.FilmId;
        panel.SetText("Txt_Status01", film.Title);
        panel.SetNumber("Txt_Status06", film.Hp);
        panel.SetNumber("Txt_Status07", film.Atk);
        panel.SetNumber("Txt_Status08", film.Def);
        panel.SetText("Txt_Status12", $"Lv:{film.QuestLevel}");
        panel.ShowLimitBreaks("mc02Limit", film.FilmLimitCount);

        var then = estimate.Then;
        int breaks = estimate.Breaks;
        int gained = then.Level - film.Level;
        // Compared with the cap after the breaks, so a film at its present cap has room again once
        // a break is chosen.
        bool isAtCap = then.Level >= estimate.Cap;
        panel.ShowLevel("Txt_Status03", "Txt_Status14", film.Level, then.Level);
        panel.SetNumber("Txt_Status04", estimate.Cap);
        panel.SetVisible("mcFlame", gained > 0);
        panel.SetText("Txt_Status05", gained > 0 ? $"+Lv{gained}UP!" : "");
        panel.SetText("Txt_Status10", breaks > 0 ? $"限界突破+{breaks}!" : "");
        panel.SetText("Txt_Status13", breaks > 0 ? $"Skill Lv+{breaks}!" : "");
        panel.SetFrame("mcFullExp", isAtCap ? FullGauge : 0);
        // Going from level 10 to 12 under a cap of 20 empties blue and sets yellow against
        // needed[12]. With no level gained, both are measured against the same level. At the cap
        // both are empty, mcFullExp stands in for them, and the table is not read.
        panel.ShowExp(
            "mc02Exp",
            blue: isAtCap || gained > 0 ? default : (film.FilmExp, needed[film.Level]),
            yellow: isAtCap ? default : (then.Exp, needed[then.Level])
        );
    }
}
