/*
 * Asks the player to confirm a film for a slot, with its values, its skills and a message on where
 * the team already uses it. OpenPopup fills the window first and then calls Ask, which keeps the
 * callback and opens the popup; the decision button of VerifyPopup hides it and runs that
 * callback.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A film with its skills, and a warning if the team uses it already.</summary>
public class FilmVerifyPopup() : VerifyPopup("PopupPinoList.swf:mcPopupFilmVerify")
{
    private const int SkillIconSize = 84;

    /// <param name="usedIn">The slot that holds it now; -1 for none.</param>
    public void OpenPopup(EnhanceFilmInfo film, int usedIn, int slot, bool isBonus, Action onSet)
    {
        SetView(Bind<FrameImage>("mcWin/mcFilmDetail"), film);
        SetVisible("mcWin/mcCoution", isBonus);
        // Just one of the three messages shows: for slot 4, a usedIn of -1 gives txtMess, 2 gives
        // txtMessAlert and 4 gives txtMessAlert2.
        SetVisible("mcWin/txtMess", usedIn < 0);
        SetVisible("mcWin/txtMessAlert", usedIn >= 0 && usedIn != slot);
        SetVisible("mcWin/txtMessAlert2", usedIn == slot);
        Ask(onSet);
    }

    private static void SetView(Widget detail, EnhanceFilmInfo film)
    {
        detail.Bind<FrameImage>("mcIconPosition/mcSkillPosition").ShowIcon(Icon.Film(film.FilmId));
        detail.SetText("txtFilmName", film.Title);
        detail.SetNumber("txtLv", film.Level);
        detail.SetNumber("txtHP", film.Hp);
        detail.SetNumber("txtATK", film.Atk);
        detail.SetNumber("txtDEF", film.Def);

        // The picture arrives through a callback, so the texts below are set without waiting for
        // it.
        detail
            .Bind<FrameImage>("mcSkillPnl/mcQuestSkillPosition")
            .ShowPicture(done => ResourceManager.Instance.GetPassiveSkillIconAsync(film.SkillId, done), size: SkillIconSize);
        detail.SetText("mcSkillPnl/txtRecast", $"リキャスト:{film.Recast}");
        detail.SetText("mcSkillPnl/txtSkillName", film.QuestTitle);
        detail.SetText("mcSkillPnl/txtSkillDetail", film.QuestDesc);

        detail
            .Bind<FrameImage>("mcTacPnl/mcTacSkillPosition")
            .ShowPicture(
                done => ResourceManager.Instance.GetTacticsIconAsync(film.TacticsSkillIconId, done),
                size: SkillIconSize
            );
        detail.SetText("mcTacPnl/txtTP", $"消費TP:{film.TpCount}");
        detail.SetText("mcTacPnl/txtTacName", film.TacticsTitle);
        detail.SetText("mcTacPnl/txtTacDetail", film.TacticsDesc);
    }
}
