/*
 * Shows the presents already received, asking the server again at each opening and filling a list
 * of PresentRow from the answer, each dated by its day of receipt.
 */
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>The presents that were received last.</summary>
public class LetterHistoryPopup : FrontPopupBaseWidget
{
    private readonly ListWidget<LetterPresentInfoData> mList;

    public LetterHistoryPopup()
        : base($"{MenuMain.SwfName}:mcPopupHistory")
    {
        mList = Bind<ListWidget<LetterPresentInfoData>>("mcHistoryWin/mcScrollParent");
        mList.Rows.Add(() => new PresentRow("mcPnlHistory"), (row, present) => row.Show(present, present.ReceivedDate, "yy/M/d"));
        BindButton("mcHistoryWin/mcBtnClose", ClosePopup);
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        Calls.GetPresentHistory.Send(answer =>
        {
            // The answer may come after the popup was closed and is then dropped.
            if (IsOpen)
                mList.Show(answer.ListPresentHistoryInfosList);
        });
    }
}
