/*
 * Shows up to four ways to regain AP, filled from the server's answer. Offer stores the need and
 * the mode and sends the request; the answer goes to SetView, which fills the panels, picks the
 * texts for the mode and only then opens the popup. A panel that has been used closes the popup
 * through OnUsed, and the end of the closing animation takes it out of its parent.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Why AP is offered: a quest needs more, or the player has asked.</summary>
public enum RecoveryItemWidetModeType
{
    AP_SHORTAGES = 0,
    AP_RECOVERY = 1,
}

/// <summary>Offers three potions and gems for AP. It opens when the server has said how many the player holds.</summary>
public class PopupRecoveryItemWidet : FrontPopupBaseWidget, IService
{
    private const string Window = "mcPopupBase/";
    private const int RECOVERY_PANEL_COUNT = 4;

    private readonly RequestGuard mRequest = new();
    private readonly List<RecoveryItemPanelWidget> mRecoveryItemPanelList = [];
    private int mUseAp;
    private RecoveryItemWidetModeType mType;

    public PopupRecoveryItemWidet()
        : base("PopupAPshortage.swf:mcPopupAPshortage")
    {
        IsVisible = false;
        BindButton(Window + "mcBtnClose", SystemSound.Cancel, ClosePopup);
        for (int i = 0; i < RECOVERY_PANEL_COUNT; i++)
        {
            mRecoveryItemPanelList.Add(new RecoveryItemPanelWidget { OnUsed = ClosePopup });
            Bind<FrameImage>($"{Window}mcAPPnlPositon{i:D2}").AddChild(mRecoveryItemPanelList[i]);
        }
    }

    public void Offer(int neededAp, RecoveryItemWidetModeType mode)
    {
        // SetView reads the stored need and mode when the answer comes, so they are set before the
        // request goes out.
        SetUseAp(neededAp, mode);
        Request();
    }

    public void SetUseAp(int useAp, RecoveryItemWidetModeType type)
    {
        mUseAp = useAp;
        mType = type;
    }

    public void Request() => mRequest.Send(Calls.GetRecoveryItem, SetView);

    public override void OpenPopup()
    {
        ShowPopup();
        // Lies above the meaning that ShowPopup has pushed. Closing empties the stack, so the pop
        // that follows finds nothing, which TryPop allows.
        PushPressedAutoPopCallback(ClosePopup);
    }

    /// <summary>
    /// Leaves out the cancel sound of the base, since the close button is bound with its own.
    /// </summary>
    public override void ClosePopup() => HidePopup();

    public override void OnClosePopupAnimationFinished(AnimationWidget widget)
    {
        base.OnClosePopupAnimationFinished(widget);
        RemoveFromParent();
    }

    private void SetView(RecoveryItemInfo offer)
    {
        foreach (var (i, panel) in mRecoveryItemPanelList.Index())
        {
            // Index 3, the last, is the gem and 0 to 2 are potions. An answer with three entries
            // therefore hides the gem panel.
            var kind = i == RECOVERY_PANEL_COUNT - 1 ? PanelType.AppleGem : PanelType.RecoveryItem;
            panel.IsVisible = i < offer.RecoveryItemListListCount;
            if (panel.IsVisible)
                panel.SetView(offer.GetRecoveryItemList(i), kind, i);
        }
        bool isShort = mType == RecoveryItemWidetModeType.AP_SHORTAGES;
        SetText(Window + "mcPopTitle04/txtTitle", isShort ? "AP不足" : "AP回復");
        SetText(Window + "txtMess01", $"必要AP：{mUseAp}\n(現在AP：{offer.CurrentAP}／{offer.MaxAP})");
        SetText(Window + "txtMess11", $"現在AP：{offer.CurrentAP}／{offer.MaxAP})");
        SetVisible(Window + "txtMess00", isShort);
        SetVisible(Window + "txtMess01", isShort);
        SetVisible(Window + "txtMess10", !isShort);
        SetVisible(Window + "txtMess11", !isShort);
        OpenPopup();
    }
}
