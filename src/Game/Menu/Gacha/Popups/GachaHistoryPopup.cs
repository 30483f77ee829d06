/*
 * Lists the stored history of draws, one row for each entry. The constructor registers Draw for
 * the rows, OpenPopup hands the list over, and ClosePopup hides the window and then sends the
 * message to the server.
 */
using System.Globalization;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>What the player has drawn, the newest first. Closing it tells the server that he has seen it.</summary>
public class GachaHistoryPopup : FrontPopupBaseWidget
{
    private const int IconSize = 92;

    private readonly ListWidget<GachaHistoryEntry> mScrollParent;

    public GachaHistoryPopup()
        : base($"{MenuGacha.SwfName}:mc06Popup_GachaLog")
    {
        SetText("mc06Popup/mc00Btn00_Cancel01/txtBtn", GachaText.toziru);
        BindButton("mc06Popup/mc00Btn00_Cancel01", SystemSound.Cancel, ClosePopup);
        mScrollParent = Bind<ListWidget<GachaHistoryEntry>>("mc06Popup/mcScrollParent");
        mScrollParent.EmptyMessage = "";
        mScrollParent.Rows.Add<FrameImage>($"{MenuGacha.SwfName}:mc06Pnl00", Draw);
    }

    public override void OpenPopup()
    {
        ShowPopup();
        // Read at each opening, so that an instance that is kept shows what the storage holds now.
        mScrollParent.Show(ServiceLocator.Require<MenuGachaStorage>().History);
    }

    public override void ClosePopup()
    {
        // A second close sends nothing to the server.
        if (!IsOpen)
            return;
        HidePopup();
        Calls.GachaDone.Send();
    }

    private static void Draw(FrameImage row, GachaHistoryEntry entry)
    {
        row.Bind<FrameImage>("mc06Icon_Doll/Position").ShowIcon(entry.Icon, size: IconSize);
        row.SetText("Txt_Pnl00", entry.Name);
        row.SetText("Txt_Pnl01", entry.GachaName);
        // In this format the slash and the colon stand for the culture's own separators; the
        // invariant culture keeps them as written, whatever the device's language.
        row.SetText("Txt_Pnl03", entry.GetDate.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture));
    }
}
