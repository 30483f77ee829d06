/*
 * Shows the present box, receives one present or all of them, and then lets the new dolls tell
 * their stories. OpenPopup fetches the list; a row's button and the button for all both lead to
 * RequestRecceivePresent, whose answer replaces the list and adds the dolls that left it to
 * mNewDolls. StartDollAdventure empties mNewDolls when the box closes, or after the result message
 * if the box was closed by then.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The present box. When it closes, the dolls that came out of it introduce themselves.</summary>
public class PresentPopup : FrontPopupBaseWidget
{
    private const string Window = "mcLetterBoxWin/";

    private readonly RequestGuard mGuard = new();
    /// <summary>
    /// Dolls received but not yet introduced. They gather over several receipts until
    /// StartDollAdventure takes them.
    /// </summary>
    private readonly List<int> mNewDolls = [];
    private readonly ListWidget<LetterPresentInfoData> mList;
    private readonly ButtonWidget mReceiveAllBtn;
    /// <summary>
    /// The box as the server last reported it, replaced as a whole with each answer.
    /// </summary>
    private List<LetterPresentInfoData> mListPresentInfos = [];

    public PresentPopup()
        : base($"{MenuMain.SwfName}:mcPopupPresentBox")
    {
        IsVisible = false;
        mList = Bind<ListWidget<LetterPresentInfoData>>(Window + "mcScrollParent");
        mList.Rows.Add(
            () => new PresentItem(present => RequestRecceivePresent([present])),
            (row, present) => row.SetData(present)
        );
        mReceiveAllBtn = BindButton(Window + "mcBtnAll", SystemSound.Confirm, () => RequestRecceivePresent([]));
        mReceiveAllBtn.IsButtonEnabled = false;
        BindButton(Window + "mcBtnHistory", () => History.OpenPopup());
        BindButton(Window + "mcBtnClose", ClosePopup);
    }

    /// <summary>Hears how many presents are left after some were received.</summary>
    public Action<int>? CbItemCount { get; set; }

    /// <summary>Hears how many presents the opened box holds: some may have come or expired since they were counted.</summary>
    public Action<int>? OnListed { get; set; }

    private LetterHistoryPopup History => field ??= new LetterHistoryPopup();

    public override void OpenPopup()
    {
        base.OpenPopup();
        Calls.GetPresentList.Send(answer =>
        {
            if (Parent == null)
                return;
            OnPutPresentListResult(answer, mList.Show);
            OnListed?.Invoke(mListPresentInfos.Count);
        });
    }

    public override void ClosePopup()
    {
        base.ClosePopup();
        StartDollAdventure();
    }

    // A present that has expired leaves the box too.
    private static bool BringsStory(LetterPresentInfoData present) =>
        present is { Type: (int)GenericItemType.Cha_Icon_c, PlayDollAdv: 1 }
        && !CommonFrontDateUtil.IsTimeOver(present.RemainTime);

    private void OnPutPresentListResult(PresentListInfoData answer, Action<IEnumerable<LetterPresentInfoData>> draw)
    {
        mListPresentInfos = [.. answer.ListPresentInfosList];
        mReceiveAllBtn.IsButtonEnabled = mListPresentInfos.Count > 0;
        draw(mListPresentInfos);
    }

    /// <summary>None means all.</summary>
    private void RequestRecceivePresent(List<LetterPresentInfoData> presents)
    {
        // Picked before sending, because the answer overwrites mListPresentInfos. Presents already
        // expired are left out, since their absence from the new list would not show that they
        // were received.
        var dolls = (presents.Count == 0 ? mListPresentInfos : presents).FindAll(BringsStory);
        mGuard.Send(
            Calls.ReceivePresent,
            new() { TargetIds = presents.ConvertAll(present => present.PresentId) },
            answer =>
            {
                // Tests Parent and not IsOpen: an answer that comes after closing is still used as
                // long as the box has a parent, so the dolls in it get their story.
                if (Parent == null)
                    return;
                OnPutPresentListResult(answer, mList.Refresh);
                // A doll counts as received when its present is gone from the new list. If
                // presents 5 and 8 were asked for and 8 is still listed, only the doll of 5 is
                // added.
                var left = mListPresentInfos.Select(present => present.PresentId).ToHashSet();
                mNewDolls.AddRange(dolls.Where(doll => !left.Contains(doll.PresentId)).Select(doll => doll.LetterId));
                Bars.Refresh();
                Messages.Show("プレゼント受取", answer.ResultMessage, OnResultRead);
            }
        );
    }

    private void OnResultRead()
    {
        CbItemCount?.Invoke(mListPresentInfos.Count);
        if (!IsOpen)
            StartDollAdventure(); // the box was closed before the answer came
    }

    private void StartDollAdventure()
    {
        if (mNewDolls.Count == 0)
            return;
        // Two presents may hold the same doll, which should introduce itself once. The ids are
        // copied before the field is cleared, so the next closing does not repeat the story.
        List<int> dolls = [.. mNewDolls.Distinct()];
        mNewDolls.Clear();
        AdventureUtil.StartDollAdventure(
            dolls,
            () => MenuMain.ShowField(false),
            () =>
            {
                MenuMain.ShowField(true);
                Bars.Refresh();
            }
        );
    }
}
