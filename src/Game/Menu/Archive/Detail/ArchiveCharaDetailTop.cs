/*
 * Fills the page of one archive entry from the answer to a call. Request clears the page and sends
 * the call; OnPutResult then turns the answer into mPages, shows one tab for each page, and draws
 * either the character or the enemy parts. A tab's number is also the index of its page in mPages,
 * so OnTabBtn can hand both to the popup unchanged. The two Create methods only switch parts on,
 * and so depend on Clear having hidden those of the entry before.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The page of a doll, a person or an enemy, from which its popup and its viewers open.</summary>
public sealed class ArchiveCharaDetailTop : ArchiveDetailPopupBase
{
    private const string ShortPlate = "mc03Parts_SelfIntro00";
    private const string LongPlate = "mc03Parts_SelfIntro01";
    private const string AreaTouch = "mc04Area_Touch00";
    private const string Risk = "mc03Risk_Deburi";
    private const string CV_FORMAT = "CV:{0}";
    private const int SelfIntroductionVoice = 0;
    private const float PictureSize = 590;
    /// <summary>
    /// The row moves by half of this for each missing tab: with 2 pages of 4 that is (4 - 2) * 153
    /// / 2 = 153, which keeps the visible tabs in the middle.
    /// </summary>
    private const float TabStep = 153;

    private static readonly Vector3 sModelPlace = new(0, -0.58f, 2.8f);
    private static readonly Vector2 sBesideMotionButton = new(150, 998);

    private readonly Vector2 mPlaceOfFourTabs;
    private List<ArchiveDetailPage> mPages = [];

    public ArchiveCharaDetailTop()
    {
        // Read before any answer moves the row, so that each later shift starts from the same
        // place and shifts do not add up.
        mPlaceOfFourTabs = Bind<FrameImage>(TabButtons).Position;
        BindButton("mcBtnIllust", SystemSound.Confirm, () => Manager.GetArchiveIllustTop().OpenPopUp());
        BindButton("mcBtn3D", SystemSound.Confirm, () => Manager.GetArchive3DTop().OpenPopUp());
        BindButton(ShortPlate + "/mc03BtnSelfIntro", OnSelfIntroductionBtn);
        BindButton(AreaTouch, () => ShowLongSelfIntroduction(false));
    }

    public override void Clear()
    {
        base.Clear();
        ArchiveUtil.StopVoices();
        // Without a registered manager the popup and the stand cannot be reached, and the rest is
        // skipped.
        if (ServiceLocator.Get<ArchiveManeger>() is not { } manager)
            return;
        manager.GetArchiveDetailPopup().Clear();
        manager.Stand.Clear();
    }

    protected override void Request()
    {
        Clear();
        Calls.GetArchiveDetailInfo.Send(
            new() { ArchiveId = Selection.archiveId, ArchiveType = (int)Selection.archiveType },
            WhileOpen<ArchiveDetailInfo>(OnPutResult),
            OnRefused()
        );
    }

    protected override void OnBackBtn() => Manager.GetArchiveIconListTop().OpenPopUp();

    protected override void OnTabBtn(int tab) => Manager.GetArchiveDetailPopup().OpenPopup(mPages, tab);

    private void OnPutResult(ArchiveDetailInfo info)
    {
        mPages = ArchiveDetailPage.Of(Selection.archiveType, info);
        foreach (var (tab, page) in mPages.Index())
            ShowTab(tab, page.Caption);
        // An enemy has one tab, and its model stands where the row is.
        Bind<FrameImage>(TabButtons).Position =
            Selection.archiveType == ArchiveType.DEBRI && mPages.Count == 1
                ? sBesideMotionButton
                : mPlaceOfFourTabs + new Vector2((TabCount - mPages.Count) * TabStep / 2, 0);
        SetVisible("mcBtnIllust", Selection.archiveType == ArchiveType.DOLL);
        SetVisible("mcBtn3D", Selection.archiveType != ArchiveType.PERSON);
        if (Selection.archiveType == ArchiveType.DEBRI)
            CreateDebriDetailMode(info);
        else
            CreateCharacterDetailMode(info);
        Appear(info.CommonArchiveTopHeader);

        // A popup asked for through the manager opens along with the page. If the entry lacks that
        // type, FindIndex gives -1 and Math.Max makes it 0, the introduction, which
        // ArchiveDetailPage.Of puts first for every entry.
        if (Manager.archiveDetailPopupType is not ArchiveDetailPopupType.NON and var wanted)
            OnTabBtn(Math.Max(mPages.FindIndex(page => page.Type == wanted), 0));
        // The wish counts once; if it stayed, the next entry would open its popup unasked.
        Manager.archiveDetailPopupType = ArchiveDetailPopupType.NON;
        OpenArchiveCoin(info.ArchiveVisitedFlg);
    }

    private void CreateCharacterDetailMode(ArchiveDetailInfo info)
    {
        var names = info.CommonArchiveCharacterHeader;
        var self = info.ArchiveSelfIntroduction;
        ShowText("mc03Title00", "txtDollAnotherName", names.DollAnotherName);
        ShowText("mc03Title00", "txtDollName", names.CharacterName);
        ShowText("mc03Parts_CV", "TxtCv00", string.Format(CV_FORMAT, names.VoiceActorName));
        ShowCharacter(
            Selection.archiveType,
            Selection.archiveType == ArchiveType.DOLL ? Selection.modelId : names.CharacterId,
            PictureSize
        );
        // When this holds, neither plate appears, as Clear has hidden both. Otherwise only the
        // short one is shown, while the long one gets its text and waits for the button.
        if (self.LongSelfIntroduction == "")
            return;
        ShowText(ShortPlate, "Txt_SelfIntro00", self.ShortSelfIntroduction);
        SetText(LongPlate + "/Txt_SelfIntro00", self.LongSelfIntroduction);
    }

    private void CreateDebriDetailMode(ArchiveDetailInfo info)
    {
        ShowText("mc03Title01", "txtDeburiName", info.CommonArchiveCharacterHeader.CharacterName);
        // A risk that is not a whole number leaves its plate hidden; of several valid rows, the
        // last one sets the frame.
        foreach (var row in info.ArchiveDetailProfileListList)
            if (
                row.ProfileId == (int)ArchiveProfileType.ARCHIVE_PROFILE_DEBRI_RISK
                && int.TryParse(row.Description, out int risk)
            )
                ShowRisk(risk);
        Manager.Stand.Show(ArchiveType.DEBRI, Selection.modelId, sModelPlace);
    }

    private void ShowRisk(int risk)
    {
        SetFrame(Risk + "/mc03RiskD_Img", risk);
        SetVisible(Risk, true);
    }

    private void OnSelfIntroductionBtn()
    {
        ShowLongSelfIntroduction(true);
        ArchiveUtil.PlayVoice(Selection.archiveId, SelfIntroductionVoice);
    }

    /// <summary>
    /// Swaps the two plates. The tabs go and come back with the short one, and a touch on AreaTouch
    /// calls this with false to return to it.
    /// </summary>
    private void ShowLongSelfIntroduction(bool isShown)
    {
        SetVisible(LongPlate, isShown);
        SetVisible(AreaTouch, isShown);
        SetVisible(ShortPlate, !isShown);
        SetVisible(TabButtons, !isShown);
    }
}
