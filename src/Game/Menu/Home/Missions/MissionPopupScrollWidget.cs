/*
 * Shows missions as rows and passes taps up to the popup. OnChangeItem stores the flag and hands
 * the missions to the list, whose rows are filled through SetData. Both buttons of a row report
 * the same MissionInfo through cbClickItemButton, and MissionListPopup decides by IsClear whether
 * to receive or to travel.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The rows of a list of missions.</summary>
public class MissionPopupScrollWidget : ListWidget<MissionInfo>
{
    private bool mIsHideGoBtn;

    public MissionPopupScrollWidget()
    {
        // The callback is looked up at the tap, so it may be set after this constructor has run.
        Rows.Add(
            () => new MissionPopupItem(info => cbClickItemButton?.Invoke(info)),
            (row, info) => row.SetData(info, mIsHideGoBtn)
        );
    }

    /// <summary>Either button of a row was tapped.</summary>
    public Action<MissionInfo>? cbClickItemButton { get; set; }

    public void OnChangeItem(IEnumerable<MissionInfo> missions, bool isHideGoBtn)
    {
        // Must be set before Show, since filling the rows reads it.
        mIsHideGoBtn = isHideGoBtn;
        Show(missions);
    }
}

/// <summary>A mission with its reward, and the button that takes that or leads to where it is earned.</summary>
public class MissionPopupItem : FrameImage
{
    private const int IconSize = 96;

    /// <summary>
    /// The click handlers read this field at the tap, so they follow the latest SetData.
    /// </summary>
    private MissionInfo mInfo = new();

    public MissionPopupItem(Action<MissionInfo> cbOnClick)
        : base($"{MenuMain.SwfName}:mcPnlMission")
    {
        BindButton("mcReceiptBtn", SystemSound.Confirm, () => cbOnClick(mInfo));
        BindButton("mcGoBtn", SystemSound.Confirm, () => cbOnClick(mInfo));
    }

    public void SetData(MissionInfo info, bool isHideGoBtn)
    {
        mInfo = info;
        SetText("txtItemName", info.MissionTitle);
        SetText("txtItemDetail", $"{info.MissionDesc} {info.MissionComplateCount}/{info.MissionComplateMaxCount}");
        SetText("txtCount", info.RewardCount > 1 ? $"×{info.RewardCount}" : "");
        Bind<ProgressBar>("mcProgress").Show(info.MissionComplateCount, info.MissionComplateMaxCount);
        Bind<FrameImage>("mcIconPosition").ShowIcon(Icon.Item(info.RewardType, info.RewardId), size: IconSize);
        // SetCondition shows the go button for whatever is not cleared, and the next line narrows
        // that, so the order matters. With IsClear 0 and MissionArea 0 there is nowhere to go and
        // the button is hidden again.
        SetCondition(info.IsClear == 1);
        SetFollowButton(info is { IsClear: 0, MissionArea: not 0 } && !isHideGoBtn);
    }

    public void SetCondition(bool isCleared)
    {
        SetVisible("mcComplete", isCleared);
        SetItemButton(isCleared);
        SetFollowButton(!isCleared);
    }

    public void SetItemButton(bool isShown) => SetVisible("mcReceiptBtn", isShown);

    public void SetFollowButton(bool isShown) => SetVisible("mcGoBtn", isShown);
}
