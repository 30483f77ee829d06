/*
 * Draws one present as a row with name, detail, date and icon. PresentRow takes the date and its
 * format from the caller, and PresentItem adds the mark for new presents and a button that passes
 * the present on.
 */
using System.Globalization;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>A present with a date, in the box or in its history.</summary>
public class PresentRow(string symbol) : FrameImage($"{MenuMain.SwfName}:{symbol}")
{
    private const int IconSize = 96;

    public void Show(LetterPresentInfoData present, DateTime date, string format)
    {
        SetText("txtItemName", present.PresentName);
        SetText("txtItemDetail", present.Detail);
        // The invariant culture keeps the slashes and the calendar the same whatever the device's
        // language.
        SetText("mcDayArea/txtDay", date.ToString(format, CultureInfo.InvariantCulture));
        Bind<FrameImage>("mcIconPosition").ShowIcon(Icon.Item(present.Type, present.LetterId), size: IconSize);
    }
}

/// <summary>A present that waits in the box.</summary>
public class PresentItem : PresentRow
{
    private LetterPresentInfoData mInfo = new();

    /// <summary>
    /// Reads mInfo at the tap, so a row that was given other data passes on the present it shows
    /// now.
    /// </summary>
    public PresentItem(Action<LetterPresentInfoData> cbClick)
        : base("mcPnlPresent") => BindButton("mcApplicationBtn", SystemSound.Confirm, () => cbClick(mInfo));

    public void SetData(LetterPresentInfoData present)
    {
        mInfo = present;
        Show(present, present.RemainTime, "yy/MM/dd");
        SetVisible("mcNew", present.IsNew == 1);
    }
}
