/*
 * Joins the storage, the carousel and the stage above it. SetViewMain hands the stored sets to the
 * carousel, which reports the set on its page to ShowSet, and that passes it on to the stage.
 * Paging with the arrows takes the same way back through ShowSet.
 */
using GameEngine.SharedData;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>The gacha's screen: the gems, a page for each set, and above it the stage of that set.</summary>
public class GachaTop : FrameImage, IService
{
    private readonly MenuGachaStorage mStorage = ServiceLocator.Require<MenuGachaStorage>();
    private readonly GachaCarouselWidget mCarouselWidget;
    private readonly GachaTop3dView mStage;

    private GachaHistoryPopup? mGachaHistoryPopup;
    private ReviewPopup? mReviewPopup;

    public GachaTop()
        : base($"{MenuGacha.SwfName}:mcMain")
    {
        ServiceLocator.Require<GuiManager>().Root.AddChild(this);
        SetText("mcHistoryBtn/TxtBtn", GachaText.rireki);
        BindButton("mcHistoryBtn", SystemSound.Open, UnconfirmedResult);
        mStage = Bind<GachaTop3dView>("mc01Status_Doll");
        mCarouselWidget = Bind<GachaCarouselWidget>("mcPageArea");
        // Must be set before SetViewMain, whose call to SetCarousel already reports the first set;
        // ShowSet in turn needs the stage bound above.
        mCarouselWidget.OnSetShown = ShowSet;
        BindButton("mcArrowL", SystemSound.Choose, () => mCarouselWidget.CurrentPageIndex--);
        BindButton("mcArrowR", SystemSound.Choose, () => mCarouselWidget.CurrentPageIndex++);
        TakeBackKey(() => CommonUtility.GoTo(MenuMain.SceneName));
        SetViewMain();
        if (Stores.SaveData.Get(SharedDataKey.ViewGachaHistory, 0) == 1)
            UnconfirmedResult();
    }

    public bool AwaitsPoster => mStage.AwaitsPoster;

    private static SharedDataManager Stores => ServiceLocator.Require<SharedDataManager>();

    /// <summary>Shows what the storage holds now.</summary>
    public void SetViewMain()
    {
        SetNumber("mcAppleCount/txtAppleNum01", mStorage.Gems);
        // If the remembered set is gone, the carousel falls back to its first page, and ShowSet
        // then stores that set's id instead.
        mCarouselWidget.SetCarousel(mStorage.GetData.GachaSetListList, mStorage.gachaSetId);
        if (Stores.RuntimeData.Get(SharedDataKey.AppReviewPopupData, 0) == 1)
            (mReviewPopup ??= new()).OpenPopup();
        // Deleted whether or not it was 1, so one request opens the review popup at most once.
        Stores.RuntimeData.DeleteKey(SharedDataKey.AppReviewPopupData);
    }

    public void HideAllView()
    {
        // Checked so that a second call does not play the footer's closing again.
        if (IsVisible)
            Bars.Footer.PlayAnimamationClose();
        IsVisible = false;
        mStage.SetView(false);
    }

    /// <summary>
    /// Brings back the frame and footer only. The stage, cleared by HideAllView, fills again when
    /// ShowSet next calls init, as after SetViewMain.
    /// </summary>
    public void ShowAllView()
    {
        IsVisible = true;
        Bars.Footer.PlayAnimamationOpen();
    }

    private void ShowSet(GachaSetData? set)
    {
        mStorage.gachaSetId = set?.GachaBannerId ?? 0;
        // With three pages, page 0 hides the left arrow and page 2 the right, which keeps the
        // index in range when they are pressed.
        SetVisible("mcArrowL", mCarouselWidget.CurrentPageIndex > 0);
        SetVisible("mcArrowR", mCarouselWidget.CurrentPageIndex < mCarouselWidget.PageCount - 1);
        mStage.init(set);
    }

    private void UnconfirmedResult()
    {
        (mGachaHistoryPopup ??= new()).OpenPopup();
        Stores.SaveData.Set(SharedDataKey.ViewGachaHistory, 0);
    }
}
