/*
 * Fills a window with the figures, texts and pictures of one featured film. OpenPopup opens the
 * window and then writes its slots from the record, so the same instance can show film after film.
 * Nothing of the film is kept in a field, since no button here needs it later.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>What a featured film can become.</summary>
public class GachaFilmDetailPopup : FrontPopupBaseWidget
{
    private const int PictureSize = 300;
    private const int IconSize = 88;

    private readonly FrameImage mWindow;

    public GachaFilmDetailPopup()
        : base($"{MenuGacha.SwfName}:mc09Popup_Detail")
    {
        mWindow = Bind<FrameImage>("mc06Popup");
        mWindow.BindButton("mc00Btn00_Cancel03", ClosePopup);
    }

    public void OpenPopup(GachaFilmData film)
    {
        OpenPopup();
        var pictures = ResourceManager.Instance;
        // The same big picture goes into two slots, each with a request of its own.
        foreach (string slot in (string[])["mc00FilmPosition", "mc01CharaPosition"])
            mWindow
                .Bind<FrameImage>(slot)
                .ShowPicture(done => pictures.GetFilmBigIconAsync(film.FilmId, done), size: PictureSize);
        ShowIcon("mc00PnlSkill/mcIconPosition03", film.SkillIconId, pictures.GetPassiveSkillIconAsync);
        ShowIcon("mc00PnlTac/mcIconPosition04", film.TacticsIconId, pictures.GetTacticsIconAsync);
        // Rarity counts from 1 and the frames from 0: rarity 4 selects frame 3.
        mWindow.SetFrame("mc00RarePosition", film.Rarity - 1);
        mWindow.SetFrame("mc00TypePosition", film.Type - 1);
        mWindow.SetFrame("mc00AtrPosition", film.Type - 1);
        mWindow.SetText("txtFilmName", film.Name);
        // A rarity that the table lacks gives the default value instead of an exception.
        mWindow.SetNumber("Txt02", EditConst.MAX_FILM_LEVEL.GetValueOrDefault(film.Rarity));
        mWindow.SetNumber("Txt04", film.Hp);
        mWindow.SetNumber("Txt07", film.Atk);
        mWindow.SetNumber("Txt10", film.Def);
        mWindow.SetText("mc00PnlSkill/txtSkillName", film.SkillName);
        mWindow.SetText("mc00PnlSkill/txtSkillDetail", film.SkillDesc);
        mWindow.SetText("mc00PnlSkill/txtRecast", film.SkillRecast);
        mWindow.SetText("mc00PnlTac/txtTacticsName", film.TacticsName);
        mWindow.SetText("mc00PnlTac/txtTacticsDetail", film.TacticsDesc);
        mWindow.SetText("mc00PnlTac/txtTP", film.TacticsPoint);
    }

    /// <summary>
    /// The icon ids come as text. "12" loads icon 12; a text that is no whole number clears the
    /// slot, so that the icon of the film shown before does not stay.
    /// </summary>
    private void ShowIcon(string path, string idText, Action<int, Action<Sprite?>> load)
    {
        var slot = mWindow.Bind<FrameImage>(path);
        if (int.TryParse(idText, out int id))
            slot.ShowPicture(done => load(id, done), size: IconSize);
        else
            slot.ClearPicture();
    }
}
