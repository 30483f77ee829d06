/*
 * Fills a window with the figures, texts and pictures of one doll on offer. OpenPopup stores the
 * doll, opens the window and writes its fields, so one instance can serve one doll after another.
 * The derived popup goes the same way with other symbol names and adds a button that hands the
 * stored doll to its caller.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>What a doll on offer can become.</summary>
public class GachaDollDetailPopup : FrontPopupBaseWidget
{
    private const int PortraitSize = 230;
    private const int NameWidth = 290;
    private const int IconSize = 88;

    public GachaDollDetailPopup()
        : this("mc08Popup_Detail", "mc06Popup", "mc00Btn00_Cancel03") { }

    protected GachaDollDetailPopup(string symbol, string window, string closeButton)
        : base($"{MenuGacha.SwfName}:{symbol}")
    {
        Window = Bind<FrameImage>(window);
        Window.BindButton(closeButton, ClosePopup);
    }

    protected FrameImage Window { get; }
    /// <summary>
    /// Starts as an empty record, so that it is not null before the first opening.
    /// </summary>
    protected GachaDollData Doll { get; private set; } = new();

    public void OpenPopup(GachaDollData doll)
    {
        // Kept for the confirm button of the derived popup, which passes Doll on later.
        Doll = doll;
        OpenPopup();
        ShowPictures(doll);
        int grade = GachaPrize.GradeOf(doll);
        // These values count from 1 and the frames from 0: grade 4 selects frame 3.
        Window.SetFrame("mc00AtrPosition", doll.Attribute - 1);
        Window.SetFrame("mc00RarePosition", grade - 1);
        Window.SetFrame("mc00TypePosition", doll.Type - 1);
        // A grade that the table lacks gives the default value instead of an exception.
        Window.SetNumber("txtLevel", EditConst.MAX_DOLL_LEVEL.GetValueOrDefault(grade));
        Window.SetNumber("txtHp", doll.Hp);
        Window.SetNumber("txtAtk", doll.Atk);
        Window.SetNumber("txtDef", doll.Def);
        Window.SetNumber("txtBp", doll.Bp);
        Window.SetText("mc00PnlSkill/txtBurstName", doll.BurstName);
        Window.SetText("mc00PnlSkill/txtBurstDetail", doll.BurstDesc);
        Window.SetText("mc00PnlTac/txtTacticsName", doll.TacticsName);
        Window.SetText("mc00PnlTac/txtTacticsDetail", doll.TacticsDesc);
        Window.SetNumber("mc00PnlTac/TxtTP", doll.TacticsPoint);
        Window.SetText("mcPinoCharacter/txtPinoCharaDetail", doll.DollPassive);
    }

    private void ShowPictures(GachaDollData doll)
    {
        var pictures = ResourceManager.Instance;
        Show("mc00SecondNamePosition", done => pictures.GetDollAnotherNameImgAsync(doll.DollId, done), NameWidth);
        Show("mc00CharaNamePosition", done => pictures.GetStoryHelperAsync(doll.DollId, done), NameWidth);
        Show("mc00CharaPosition", done => pictures.GetDollSkillCutinIconAsync(doll.DollId, done), PortraitSize);
        Show("mc00PnlTac/mcIconPosition02", done => pictures.GetTacticsIconAsync(doll.TacticsSkillIconId, done), IconSize);

        // Opens the slot by its path and leaves the loading to the given function, which reports
        // the picture through its callback.
        void Show(string slot, PictureLoad picture, int size) => Window.Bind<FrameImage>(slot).ShowPicture(picture, size: size);
    }
}

/// <summary>The same for a doll that the player thinks of picking, with a button to take her.</summary>
public class GachaPickDollDetailPopup : GachaDollDetailPopup
{
    public GachaPickDollDetailPopup(Action<GachaDollData> cbOnClickConfirm)
        : base("mcPopupDetail", "mcPinoDetail", "mc00Btn00_Cancel01") =>
        Window.BindButton(
            "mc00Btn00_Ok01",
            SystemSound.Confirm,
            () =>
            {
                // A click counts only while the window is open. Doll is read at the click, so it
                // is the one of the latest opening.
                if (IsOpen)
                    cbOnClickConfirm(Doll);
            }
        );

    /// <summary>
    /// The back key hides the window without a choice: cbOnClickConfirm is not called.
    /// </summary>
    protected override void OnBackKeyPressed() => HidePopup();
}
