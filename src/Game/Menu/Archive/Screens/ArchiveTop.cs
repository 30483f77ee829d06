/*
 * Opens the archive with the latest character, the badges and a button for each kind of entry.
 * Request fetches all of it in one answer, and OnPutResult fills in the badges and the character
 * before the screen appears. The buttons for dolls, persons and enemies store their type in the
 * shared selection and open one common icon list; places, stories and glossary have screens of
 * their own.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The archive's first screen: whoever came last, and a button for each kind of entry with what is new in it.</summary>
public sealed class ArchiveTop : AbstractArchivePopup
{
    private const string ListBase = "mc01_ListBase/";
    private const float PictureSize = 596;

    /// <summary>
    /// A type that is missing here, such as DEBRI, has no badge, and its count in the answer is
    /// passed over.
    /// </summary>
    private static readonly Dictionary<ArchiveType, string> sBadges = new()
    {
        [ArchiveType.DOLL] = "mc00Badges00",
        [ArchiveType.PERSON] = "mc00Badges01",
        [ArchiveType.STORY] = "mc00Badges04",
        [ArchiveType.GLOSSARY] = "mc00Badges05",
    };

    /// <summary>
    /// Starts as an empty header so that the detail button has something to read before an answer
    /// has come.
    /// </summary>
    private CommonArchiveCharacterHeader mLatest = new();
    /// <summary>
    /// Set by the first press of the back key and cleared by each new request.
    /// </summary>
    private bool mIsExitArmed;

    public ArchiveTop()
        : base("mc01ArchiveTop")
    {
        BindButton(ListBase + "mc01Btn00_Doll", SystemSound.Confirm, OnDollBtn);
        BindButton(ListBase + "mc01Btn01_Person", SystemSound.Confirm, OnPersonBtn);
        BindButton(ListBase + "mc01Btn02_Debri", SystemSound.Confirm, OnDebriBtn);
        BindButton(ListBase + "mc01Btn03_Place", SystemSound.Confirm, OnPlaceBtn);
        BindButton(ListBase + "mc01Btn04_Story", SystemSound.Confirm, OnStoryBtn);
        BindButton(ListBase + "mc01Btn05_Words", SystemSound.Confirm, OnGlossaryBtn);
        BindButton("mc01Parts00/mc01Btn06", SystemSound.Confirm, OnDetailBtn);
    }

    protected override Widget Layer => Gui.Root_HeaderFooter;

    public static void GoHome() => CommonUtility.GoTo(MenuMain.SceneName);

    /// <summary>Whoever backs out of the other screens in a hurry does not fall out of the archive.</summary>
    public override void OnBackKey()
    {
        // The first press finds the flag unset and only arms it; the second goes home. Since
        // Request disarms it, a reopened screen that sends its request again needs two presses
        // once more.
        if (mIsExitArmed)
            GoHome();
        mIsExitArmed = true;
    }

    public override void Clear()
    {
        base.Clear();
        // The character is put up by OnPutResult in this class, so it has to be taken down here as
        // well as what the base clears.
        ClearCharacter();
    }

    protected override void Request()
    {
        mIsExitArmed = false;
        Calls.GetArchiveTopInfo.Send(WhileOpen<ArchiveTopInfo>(OnPutResult), OnRefused());
    }

    private static void OnDollBtn() => ChangePage(ArchiveType.DOLL);

    private static void OnPersonBtn() => ChangePage(ArchiveType.PERSON);

    private static void OnDebriBtn() => ChangePage(ArchiveType.DEBRI);

    private static void OnPlaceBtn() => Manager.GetArchivePlaceTop().OpenPopUp();

    private static void OnStoryBtn() => Manager.GetArchiveStoryTop().OpenPopUp();

    private static void OnGlossaryBtn() => Manager.GetArchiveGlossaryTop().OpenPopUp();

    /// <summary>
    /// The type must be in the selection before the list opens, because the same list serves three
    /// kinds and is given no argument. The other fields of the selection are kept.
    /// </summary>
    private static void ChangePage(ArchiveType type)
    {
        Manager.archiveBoundaryModel = Selection with { archiveType = type };
        Manager.GetArchiveIconListTop().OpenPopUp();
    }

    private void OnDetailBtn() => Manager.OpenDetail((ArchiveType)mLatest.ArchiveType, mLatest.CharacterId, mLatest.ArchiveId);

    private void OnPutResult(ArchiveTopInfo info)
    {
        foreach (var badge in info.CommonArchiveBadgeListList)
            if (sBadges.TryGetValue((ArchiveType)badge.ArchiveType, out string? name))
                Bind<BadgeWidget>(ListBase + name).AddNumber(badge.BadgeCount);
        // Kept beyond this method because the detail button later opens the entry of this same
        // character.
        mLatest = info.CommonArchiveCharacterHeader;
        SetText("mc01Parts00/TxtParts00", mLatest.DollAnotherName);
        SetText("mc01Parts00/TxtParts01", mLatest.CharacterName);
        ShowCharacter((ArchiveType)mLatest.ArchiveType, mLatest.CharacterId, PictureSize);
        Appear(info.CommonArchiveTopHeader);
    }
}
