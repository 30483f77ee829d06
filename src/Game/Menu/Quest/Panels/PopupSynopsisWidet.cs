/*
 * Shows a summary that the caller sets first, since SetText writes the field but does not open the
 * popup.
 */
namespace Menu;

/// <summary>Tells what a quest was about.</summary>
public class PopupSynopsisWidet : FrontPopupBaseWidget
{
    private const string Window = "mcPopupBase/";

    public PopupSynopsisWidet()
        : base($"{MenuQuest.SwfName}:mcPopupSummaly") => BindButton(Window + "mcCloseBtn", ClosePopup);

    public void SetText(string text) => SetText(Window + "txtSummary", text);
}
