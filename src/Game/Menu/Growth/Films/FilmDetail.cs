/*
 * Shows one film in full and lets the player turn its lock. OpenPopup stores the film and lock
 * state, fills the texts and pictures through SetData, and shows the experience gauge if a level
 * table is given. A tap on the lock goes through onClickLockButton, which keeps the state in
 * isLocked and sends it to the server. ClosePopup then runs cbClose, where the opener can read
 * isLocked. The same popup can be opened again for another film.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>All about one film. Its lock keeps a film of the player's from being used up or sold.</summary>
public class FilmDetail : FrontPopupBaseWidget
{
    private const string Status = "mc00StatusF/mc01StatusF/";
    private const int PictureSize = 400;
    private const int SkillIconSize = 84;
    /// <summary>
    /// A level with more digits than this matches no group, and none would be shown.
    /// </summary>
    private const int MostDigits = 3;

    private readonly FrameImage mUnlockImage;
    private FilmDetailBigImageWidget? mFilmDetailBigImageWidget;
    /// <summary>
    /// The film of the latest opening. The zoom and lock buttons read it when tapped, so it must be
    /// set before they can be used.
    /// </summary>
    private EnhanceFilmInfo mMainFilm = new();

    public FilmDetail()
        : base("Detail.swf:mc02Detail_Film")
    {
        SetText("mc00Header_PageTitle/TxtPageTitle00", "フィルム詳細");
        SetText("mc00Btn_Cancel00/txtBtn", "閉じる");
        BindButton("mc00Btn_Cancel00", ClosePopup);
        // The large picture is made at the first zoom and used again for later films.
        BindButton("mc01BtnZoom", () => (mFilmDetailBigImageWidget ??= new()).OpenPopup(mMainFilm));
        mUnlockImage = Bind<FrameImage>("mc01Btnlock");
        mUnlockImage.OnTap(() =>
        {
            if (IsOpen)
                onClickLockButton(!isLocked);
        });
    }

    /// <summary>As the player has left it.</summary>
    public bool isLocked { get; private set; } = true;
    /// <summary>
    /// Runs after the popup has closed, and stays set until it is replaced.
    /// </summary>
    public Action? cbClose { get; set; }

    /// <param name="levelTable">The experience that each level needs, by level. Without it there is no gauge.</param>
    public void OpenPopup(EnhanceFilmInfo film, bool isLock, IReadOnlyList<int>? levelTable = null)
    {
        OpenPopup();
        mMainFilm = film;
        isLocked = isLock;
        SetData(film);
        SetVisible(Status + "mc00Exp", levelTable != null);
        if (levelTable != null)
        {
            // Measured against the cap that the film has now, before any growth.
            var (exp, needed) = ExpGauge.Of(film.Level, film.FilmMaxLevelBefore, film.FilmExp, levelTable);
            SetExp(exp, needed);
        }
        // A UserFilmId of 0 hides the lock and its band and sends nothing to the server.
        mUnlockImage.IsVisible = film.UserFilmId != 0;
        SetVisible("mc01Parts04_Obi", mUnlockImage.IsVisible);
        if (mUnlockImage.IsVisible)
            onClickLockButton(isLock);
        EditTutorial.Current?.CloseCurrentLayer();
    }

    public override void ClosePopup()
    {
        // A second close does nothing, so cbClose runs once for each opening.
        if (!IsOpen)
            return;
        base.ClosePopup();
        cbClose?.Invoke();
        // Undoes the CloseCurrentLayer of OpenPopup, once cbClose has brought back what was
        // covered.
        EditTutorial.Current?.OpenCurrentLayer();
    }

    /// <summary>
    /// Takes the state wanted, not a change of it, so the tap handler passes the opposite of
    /// isLocked.
    /// </summary>
    private void onClickLockButton(bool isLock)
    {
        SystemSound.Play(SystemSound.Confirm);
        isLocked = isLock;
        mUnlockImage.CurrentFrame = isLock ? 1 : 0;
        Calls.ToggleProtection.Send(new() { TargetFilmId = mMainFilm.UserFilmId, IsLocked = isLock ? 1 : 0 });
    }

    private void SetData(EnhanceFilmInfo film)
    {
        var resources = ResourceManager.Instance;
        Bind<FrameImage>("mc00Position").ShowPicture(done => resources.GetFilmBigIconAsync(film.FilmId, done), size: PictureSize);
        SetText("txtFilmName", film.Title);
        SetLevel(film.Level, film.FilmMaxLevelBefore);
        this.ShowLimitBreaks(Status + "mc00Limit", film.FilmLimitCount);
        SetNumber(Status + "Txt_Status02", film.Hp);
        SetNumber(Status + "Txt_Status03", film.Atk);
        SetNumber(Status + "Txt_Status04", film.Def);
        SetSkill(
            0,
            done => resources.GetPassiveSkillIconAsync(film.SkillId, done),
            $"スキル Lv:{film.QuestLevel}",
            $"リキャスト:{film.Recast}",
            film.QuestTitle,
            film.QuestDesc
        );
        SetSkill(
            1,
            done => resources.GetTacticsIconAsync(film.TacticsSkillIconId, done),
            "タクティクス",
            $"消費TP:{film.TpCount}",
            film.TacticsTitle,
            film.TacticsDesc
        );
    }

    // There is a group of digits for each length.
    private void SetLevel(int level, int maxLevel)
    {
        SetNumber(Status + "Txt_Status01", maxLevel);
        string digits = $"{level}";
        // Goes through the groups, hiding those of the wrong length. Level 42 has two digits, so
        // group 02 shows, with frame 4 at place 00 and frame 2 at place 01.
        for (int length = 1; length <= MostDigits; length++)
        {
            string group = $"{Status}mc01TxtLv00/mc01TxtLv{length:D2}";
            SetVisible(group, length == digits.Length);
            if (length != digits.Length)
                continue;
            foreach (var (place, digit) in digits.Index())
                SetFrame($"{group}/mc01TxtLv_Number{place:D2}", digit - '0');
        }
    }

    private void SetSkill(int row, PictureLoad icon, params string[] texts)
    {
        Bind<FrameImage>($"{Status}PositionSkill{row:D2}").ShowPicture(icon, size: SkillIconSize);
        // The text fields are numbered on from row to row. With four texts each, row 0 fills 00 to
        // 03 and row 1 fills 04 to 07, so both rows must pass the same number of texts.
        foreach (var (index, text) in texts.Index())
            SetText($"{Status}Txt_Skill{row * texts.Length + index:D2}", text);
    }

    private void SetExp(int value, int maximum) =>
        Bind<ProgressBar>(Status + "mc00Exp/mcExpGauge/mcExpGaugeBlue").Show(value, maximum);
}

/// <summary>A film's details as a part of a larger screen. What it shows is all in its symbol.</summary>
public class NewFilmDetailView : FrameImage;
