/*
 * Shows the player's letters and leads a tap on one to the club room, the friend popup or a
 * question of its own. OpenPopup asks for the list; that answer and the one to ReceiveNotice both
 * arrive in OnPutLetterListResult, which replaces mListLetter and redraws the rows. Closing
 * reports the number of waiting letters to CbItemCount, so the callback has to be set before then.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Rooms;
using Vantrel.Social;

namespace Menu;

/// <summary>The letter box. A tap on a letter leads to what it is about.</summary>
public class LetterBoxPopup : FrontPopupBaseWidget
{
    private readonly ListWidget<LetterNoticeInfoData> mList;

    private List<LetterNoticeInfoData>? mListLetter;

    public LetterBoxPopup()
        : base($"{MenuMain.SwfName}:mcPopupLetterBox")
    {
        mList = Bind<ListWidget<LetterNoticeInfoData>>("mcLetterBoxWin/mcScrollParent");
        mList.Rows.Add(() => new LetterBoxItem(LetterAction), (row, letter) => row.SetData(letter));
        BindButton("mcLetterBoxWin/mcBtnClose", ClosePopup);
    }

    /// <summary>Hears how many letters still wait once the box is closed.</summary>
    public Action<int>? CbItemCount { get; set; }

    /// <summary>
    /// Built at first use and then kept, so later taps open the same popup with new arguments.
    /// </summary>
    private ReplaceLeaderPopup LeaderPopup => field ??= new ReplaceLeaderPopup();
    private ScoutClubListPopup ScoutPopup => field ??= new ScoutClubListPopup();

    public override void OpenPopup()
    {
        base.OpenPopup();
        RequestList();
    }

    public override void ClosePopup()
    {
        base.ClosePopup();
        ReportCount();
    }

    private static void ToClubRoom(Action? onAnswer = null) =>
        FreeRunUtility.RequestGetLoginInfo(FreeRunInformationData.ConnectionType.Club, onAnswer, onRefused: Bars.Refresh);

    // Whoever is refused takes no note with him, which would open the list in his next club.
    private static void ToApplicants() =>
        ToClubRoom(() => ServiceLocator.Require<SharedDataManager>().SaveData.Set(SharedDataKey.ViewClubJoinMemberList, 1));

    private void RequestList() => Calls.GetLetterList.Send(OnPutLetterListResult);

    private void RequestReceiveLetter(int noticeId) =>
        Calls.ReceiveNotice.Send(new() { TargetIds = [noticeId] }, OnPutLetterListResult);

    private void OnPutLetterListResult(LetterInfoData answer)
    {
        // The answer can come after the box has left its parent, and then there is nothing to draw
        // or report.
        if (Parent == null)
            return;
        mListLetter = [.. answer.ListNoticeInfosList];
        mList.Show(mListLetter);
        // ClosePopup has by then counted the old list. If a tapped letter's answer comes after the
        // closing, the count is reported again without that letter.
        if (!IsOpen)
            ReportCount();
    }

    // A plain letter was read by being shown, and could not be tapped away.
    private void ReportCount()
    {
        // Before the first answer there is no list, so nothing is reported rather than a count of
        // 0.
        if (mListLetter != null)
            CbItemCount?.Invoke(mListLetter.Count(letter => letter.Type != (int)LetterKind.Plain));
    }

    /// <summary>
    /// Cases that end in break mark the letter as received at once, without waiting for what they
    /// open. Cases that return leave it alone, since the tap by itself does not settle it; a new
    /// kind must choose one of the two.
    /// </summary>
    private void LetterAction(LetterNoticeInfoData letter)
    {
        switch ((LetterKind)letter.Type)
        {
            case LetterKind.LeadOffered or LetterKind.LeadRequested:
                SystemSound.Play(SystemSound.Confirm);
                // The letter is received only when the popup calls back, after its request was
                // answered or refused. Closing the question keeps the letter.
                LeaderPopup.OpenPopup(letter.NoticeId, () => RequestReceiveLetter(letter.NoticeId));
                return;
            case LetterKind.Invitations:
                // The count of invitations is ignored; the server is asked for the letters again,
                // as the answers given there may have changed them.
                ScoutPopup.OpenPopup(_ => RequestList());
                return;
            case LetterKind.ClubNews:
                ToClubRoom();
                break;
            case LetterKind.ClubApplication:
                ToApplicants();
                break;
            case LetterKind.Follower:
                Bars.Header.globalMenu.friendPopup.OpenPopup(FriendPopupTabType.Follower);
                break;
            case LetterKind.Message:
                Bars.Header.globalMenu.friendPopup.OpenPopup(FriendPopupTabType.Message);
                break;
            default:
                return;
        }
        RequestReceiveLetter(letter.NoticeId);
    }
}

/// <summary>A letter in the box.</summary>
public class LetterBoxItem : FrameImage
{
    private readonly ButtonWidget mPanel;

    /// <summary>
    /// Read at the moment of the tap, so the button bound once in the constructor answers for the
    /// letter that SetData gave last.
    /// </summary>
    private LetterNoticeInfoData mItemInfo = new();

    public LetterBoxItem(Action<LetterNoticeInfoData> cbClick)
        : base($"{MenuMain.SwfName}:mcPnlLetter") => mPanel = BindButton("mcPnl", () => cbClick(mItemInfo));

    public void SetData(LetterNoticeInfoData letter)
    {
        mItemInfo = letter;
        // A plain letter leads nowhere, so it does not look as if it did.
        mPanel.MouseEnabled = letter.Type != (int)LetterKind.Plain;
        SetText("txtLetterTitle", letter.Title);
        SetText("txtLetterDesc", letter.Desc);
        // Kinds count from 1 and frames from 0: a letter of type 2 shows frame 1.
        SetFrame("mcKind", letter.Type - 1);
        SetVisible("mcNew", letter.IsNew == 1);
    }
}
