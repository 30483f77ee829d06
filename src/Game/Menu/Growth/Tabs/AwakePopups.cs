/*
 * Holds the two popups of the awakening board. The first is filled anew for each ability that is
 * opened, shows either a confirm and cancel pair or a lone cancel button, and hands a confirmation
 * to the callback it was opened with. The second shows two texts and reports its closing button.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>An ability and the materials that it takes. It can be confirmed only when they are all there.</summary>
public class NewEnhanceAwakePopup : FrontPopupBaseWidget
{
    private const int Rows = 4;
    private const int TextsOfARow = 4;
    private const int IconSize = 104;

    private readonly FrameImage mWindow;
    private Action? mConfirmCallback;

    public NewEnhanceAwakePopup()
        : base($"{MenuNewEnhance.SwfName}:mc11Popup_Awake")
    {
        mWindow = Bind<FrameImage>("mc11Popup");
        mWindow.BindButton("Btn_Cancel01", ClosePopup);
        mWindow.BindButton("Btn_Double00/Btn_Cancel00", ClosePopup);
        mWindow.BindButton("Btn_Double00/Btn_Ok00", SystemSound.Confirm, onClickConfirm);
    }

    public void OpenPopup(EnhanceAwakeBonusData bonus, Action onConfirm)
    {
        // One popup serves one ability after another, so the callback has to be replaced together
        // with the texts.
        mConfirmCallback = onConfirm;
        mWindow.SetText("mc10WinTitle00/txtTitle", $"{bonus.AwakeBonusName}覚醒");
        mWindow.SetText("Txt_Win17", bonus.AwakeBonusDetail);
        // Goes through the four rows whatever the number of materials. With two of them, rows 2
        // and 3 get null and are hidden, which clears what an earlier ability left there.
        for (int row = 0; row < Rows; row++)
            SetMaterialInfo(row, bonus.AwakeItemListList.ElementAtOrDefault(row));
        // Having 3 of 5 needed for one material is enough to leave just the cancel button. An
        // empty list counts as enough.
        bool isEnough = bonus.AwakeItemListList.All(item => item.Count >= item.NecessaryCount);
        mWindow.SetVisible("Btn_Double00", isEnough);
        mWindow.SetVisible("Btn_Cancel01", !isEnough);
        OpenPopup();
    }

    protected override void OnBackKeyPressed() => HidePopup();

    private void SetMaterialInfo(int row, EnhanceAwakeItemData? item)
    {
        // A row owns four texts in a run, numbered from 1: row 0 has Txt_Win01 to Txt_Win04, and
        // row 3 ends at Txt_Win16, just before the text of the detail. Of these, the second takes
        // the owned count and the fourth the needed one.
        string[] texts = [.. Enumerable.Range(row * TextsOfARow + 1, TextsOfARow).Select(number => $"Txt_Win{number:D2}")];
        foreach (string part in texts.Append($"Position0{row}"))
            mWindow.SetVisible(part, item != null);
        if (item == null)
            return;
        mWindow
            .Bind<FrameImage>($"Position0{row}")
            .ShowIcon(Icon.Item(GenericItemType.Ico_AwakeItem, item.MaterialId), size: IconSize);
        mWindow.SetNumber(texts[1], item.Count);
        mWindow.SetNumber(texts[3], item.NecessaryCount);
    }

    private void onClickConfirm()
    {
        // A tap that comes when the popup is no longer open must not confirm, since the callback
        // may spend materials.
        if (!IsOpen)
            return;
        HidePopup();
        mConfirmCallback?.Invoke();
    }
}

/// <summary>Tells what a final awakening gives and asks for.</summary>
public class FinalAwakeNoticePopup : FrontPopupBaseWidget
{
    public FinalAwakeNoticePopup()
        : base($"{MenuNewEnhance.SwfName}:mc12Popup_Awake") => BindButton("mc11Popup/Btn_Cancel01", onClickClose);

    /// <summary>The button was tapped, and the popup closes next.</summary>
    public Action? cbClose { get; set; }

    public void OpenPopup(string detailTop, string detailBottom)
    {
        SetText("mc11Popup/Txt_Win00", detailTop);
        SetText("mc11Popup/Txt_Win01", detailBottom);
        OpenPopup();
    }

    private void onClickClose()
    {
        cbClose?.Invoke();
        ClosePopup();
    }
}
