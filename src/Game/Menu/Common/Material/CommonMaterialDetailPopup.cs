using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// A material and where to find it. It opens when the server has answered, with the header above it for the AP.
/// </summary>
public class CommonMaterialDetailPopup : FrontPopupBaseWidget, IService
{
    private const string Window = "mcPopupWin00/";

    private readonly RequestGuard mRequest = new();
    private readonly CommonMaterialTitlePanel mTitlePanel = new();
    private Action? mOnClosedPopUp;
    private bool mHasBroughtHeader;

    public CommonMaterialDetailPopup()
        : base("MallPopup.swf:mcPopupMaterialDetails")
    {
        IsVisible = false;
        SetText(Window + "mcTitle/txtPopupTitle", "素材詳細");
        SetText(Window + "mcSubTitle00/txtCloseTime", "入手可能な場所");
        SetText(Window + "mcBackBtn/txtBtn", "もどる");
        BindButton(Window + "mcBackBtn", SystemSound.Cancel, ClosePopup);
        Bind<FrameImage>(Window + "mcPnl01Position").AddChild(mTitlePanel);
    }

    /// <summary>Opens the popup from any screen.</summary>
    public static void Show(int materialId, Action? onClose = null)
    {
        var popup = ServiceLocator.GetOrRegister(() => new CommonMaterialDetailPopup());
        popup.SetOnClosedPopUp(onClose);
        popup.OpenPopup(materialId);
    }

    public void SetOnClosedPopUp(Action? action) => mOnClosedPopUp = action;

    /// <summary>A refusal counts as a closing, since the caller may have hidden itself for the popup.</summary>
    public void OpenPopup(int materialId) =>
        mRequest.Send(Calls.GetMaterialDetail, new() { Id = materialId }, SetView, () => mOnClosedPopUp?.Invoke());

    public override void ClosePopup()
    {
        if (!IsOpen)
            return;
        HidePopup();
        if (mHasBroughtHeader)
            ServiceLocator.Get<MenuCommonWidgetManager>()?.SetEnableHeader(false);
        mOnClosedPopUp?.Invoke();
    }

    private void SetView(MaterialDetailData material)
    {
        Bind<CommonMaterialScroll>(Window + "mcScrollAreaRecovery").SetContent(material.StoryListList);
        mTitlePanel.SetInformation(material.Count.IconPath, material.MaterialName, material.Count.Count, material.SellingPrice);
        var bars = ServiceLocator.Get<MenuCommonWidgetManager>();
        if (!IsOpen)
            mHasBroughtHeader = bars is { _HeaderWidget.IsShown: false };
        if (mHasBroughtHeader)
            bars?.SetEnableHeader(true);
        ShowPopup();
    }
}
