/*
 * Shows one recovery item and leads from a tap to its use: Confirm asks the player, Use sends the
 * item's id, and the answer closes the owner through OnUsed, refreshes the bars and reports. Taps
 * are shut off from the moment of asking, and AcceptTaps is handed to each way out so that the
 * panel does not stay locked.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>What a panel of the AP popup offers.</summary>
public enum PanelType
{
    RecoveryItem = 0,
    AppleGem = 1,
}

/// <summary>One way to get AP back, with the button that asks and uses it.</summary>
public class RecoveryItemPanelWidget : FrameImage
{
    /// <summary>The panel has not shown anything yet.</summary>
    public const int ITEM_ID_DEFAULT = -1;

    /// <summary>
    /// The least count that enables the button. SetView looks it up by type, so a new PanelType
    /// needs an entry here or the lookup throws.
    /// </summary>
    private static readonly Dictionary<PanelType, int> sCostOfUsingApRecovery = new()
    {
        [PanelType.RecoveryItem] = 1,
        [PanelType.AppleGem] = 5,
    };

    private readonly ButtonWidget mUseButton;
    private RecoveryItemData mItem = new();

    public RecoveryItemPanelWidget()
        : base("PopupAPshortage.swf:mcAPPnl")
    {
        mUseButton = BindButton("mcUseBtn", SystemSound.Confirm, Confirm);
    }

    public Action? OnUsed { get; init; }
    public int ItemId { get; private set; } = ITEM_ID_DEFAULT;

    public void SetView(RecoveryItemData item, PanelType type, int iconFrame)
    {
        mItem = item;
        ItemId = item.Id;
        SetFrame("mcItemIconPosition", iconFrame);
        SetText("txtItemName", item.Name);
        SetNumber("txtItemCount", item.Count);
        SetText("txtItemInfo", item.ShortDescription);
        mUseButton.IsButtonEnabled = item.Count >= sCostOfUsingApRecovery[type];
        // Relies on the line above. Four gems against a cost of 5 hide the button, while zero
        // potions against 1 leave it visible but disabled.
        mUseButton.IsVisible = mUseButton.IsButtonEnabled || type != PanelType.AppleGem;
        AcceptTaps();
    }

    private void Confirm()
    {
        MouseChildrenEnabled = false;
        Messages.Ask("AP回復", $"{mItem.Name}を使用して{mItem.ShortDescription}しますか？", Use, AcceptTaps);
    }

    private void Use() =>
        Calls.UseRecoveryItem.Send(
            new() { Id = ItemId },
            _ =>
            {
                // Starts closing the popup before the message opens.
                OnUsed?.Invoke();
                Bars.Refresh();
                Messages.Show("APを回復しました", $"{mItem.Name}を使用しました。");
                AcceptTaps();
            },
            AcceptTaps
        );

    private void AcceptTaps() => MouseChildrenEnabled = true;
}
