/*
 * Lists the tickets of a set and leads from the chosen one to the confirmation. The rows know only
 * their own ticket, so OpenPopup keeps the set; a tap comes back through OnTicket, which hides the
 * list and passes both on. A second button in each row opens the rates of its ticket and leaves
 * the list as it is.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The player's tickets for a set.</summary>
public class GachaUseTicketPopup : FrontPopupBaseWidget
{
    private readonly ListWidget<GachaTicketData> mScrollParent;

    private GachaSetData mGachaSetData = new();

    public GachaUseTicketPopup()
        : base($"{MenuGacha.SwfName}:mc05Popup_SelectTicket")
    {
        SetText("mc05Popup/mc00Btn00_Cancel01/txtBtn", GachaText.toziru);
        BindButton("mc05Popup/mc00Btn00_Cancel01", SystemSound.Cancel, ClosePopup);
        mScrollParent = Bind<ListWidget<GachaTicketData>>("mc05Popup/mcScrollParent");
        // Making a row and filling it are separate steps: the first binds the buttons, the second
        // brings the ticket.
        mScrollParent.Rows.Add(() => new GachaUseTicketPopupItem(OnTicket), (row, ticket) => row.SetInformation(ticket));
    }

    public void OpenPopup(GachaSetData set)
    {
        mGachaSetData = set;
        ShowPopup();
        mScrollParent.Show(set.GachaTicketListList);
    }

    public override void ClosePopup() => HidePopup();

    /// <summary>
    /// Having just enough is enough: 10 of 10 gives true, 9 of 10 false.
    /// </summary>
    public static bool CheckUseGacha(int haveItemNum, int useItemNum) => haveItemNum >= useItemNum;

    private void OnTicket(GachaTicketData ticket)
    {
        // Without this check, a tap on a list already hidden would open the confirmation again.
        if (!IsOpen)
            return;
        HidePopup();
        ServiceLocator.Require<GachaResourcesManager>().GachaConfirmPopup.OpenTicketPopup(mGachaSetData, ticket);
    }
}

/// <summary>One kind of ticket, with the way to its rates.</summary>
public class GachaUseTicketPopupItem : FrameImage
{
    private const int IconSize = 108;

    private GachaTicketData mTicket = new();

    public GachaUseTicketPopupItem(Action<GachaTicketData> onTicket)
        : base($"{MenuGacha.SwfName}:mc05Pnl00")
    {
        // Both buttons read mTicket at the tap, so a row that was filled anew reports the ticket
        // that it shows now.
        BindButton("mcPnlDammy", () => onTicket(mTicket));
        BindButton("mcLawBtn", () => GachaPages.ShowRates(mTicket.TicketId));
    }

    public void SetInformation(GachaTicketData ticket)
    {
        mTicket = ticket;
        SetText("Txt_Pnl00", ticket.Name);
        SetText("Txt_Pnl01", $"×{ticket.Num}");
        SetText("Txt_Pnl02", ticket.Description);
        Bind<FrameImage>("mc05Icon_Item/Position").ShowIcon(Icon.Item(ticket.Type, ticket.ImageId), size: IconSize);
    }
}
