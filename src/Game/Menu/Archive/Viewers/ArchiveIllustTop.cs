/*
 * Steps through the illustrations of the selected entry and enlarges the open ones. Request
 * fetches them, and OnPutResult stores the list and offers the titles to the base class, which
 * calls OnChosen for the first and after each arrow. OnChosen shows the picture, or the locked
 * message in its place. Zoom moves the controls by relative steps, so each zoom in has to be
 * matched by one zoom out, and mIsZoomed keeps count of that.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>A doll's illustrations, the locked ones among them, and a closer look.</summary>
public sealed class ArchiveIllustTop : AbstractArchiveResourceTop
{
    private const float PictureSize = 600;
    private const float ZoomedScale = 1.5f;

    // While zoomed the title steps down so far, and the other controls leave the screen.
    private const float MOVE_Y_POINT = 150;
    /// <summary>
    /// Comes to 15000, a hundred times the step of the title.
    /// </summary>
    private const float OutOfView = 100 * MOVE_Y_POINT;

    private readonly FrameImage mIllustPosition;
    private IReadOnlyList<ArchiveIllust> mIllusts = [];
    private bool mIsZoomed;

    public ArchiveIllustTop()
    {
        mIllustPosition = Bind<FrameImage>(PictureArea);
        BindButton(ZoomBtn, SystemSound.Confirm, () => Zoom(true));
        BindButton(ZoomOutBtn, SystemSound.Cancel, () => Zoom(false));
        // The base class hides both zoom buttons; only this viewer brings the first one back.
        SetVisible(ZoomBtn, true);
    }

    public override void Clear()
    {
        base.Clear();
        // Zooming out puts the moved controls back, so the next opening starts from their usual
        // places. When not zoomed it does nothing.
        Zoom(false);
        HideIllust();
        SetVisible(HideMessageArea, false);
    }

    protected override void Request() =>
        Calls.GetArchiveIllustInfo.Send(
            new() { ArchiveId = Selection.archiveId, ArchiveType = (int)Selection.archiveType },
            WhileOpen<ArchiveIllustInfo>(OnPutResult),
            OnRefused()
        );

    protected override void OnChosen()
    {
        // The base class offers the first six in the same order, so its index also fits the full
        // list. With an empty list OnChosen is not called.
        var illust = mIllusts[arrowBtnCount];
        bool isOpen = illust.EnableFlg != 0;
        Bind<ButtonWidget>(ZoomBtn).IsButtonEnabled = isOpen;
        SetVisible(HideMessageArea, !isOpen);
        if (isOpen)
            ShowIllust(illust.IllustId);
        else
            HideIllust();
    }

    private void OnPutResult(ArchiveIllustInfo info)
    {
        // Stored before Offer, because Offer calls OnChosen before it returns and that reads this
        // list.
        mIllusts = info.ArchiveIllustList;
        Offer(mIllusts.Select(illust => (illust.IllustTitle, illust.EnableFlg == 1)));
        Appear();
    }

    private void ShowIllust(int id)
    {
        var illust = (ArchiveIllustId)id;
        // The stage stands under every illustration except the card.
        mIllustPosition.SetVisible("mcStage", illust != ArchiveIllustId.Card);
        mIllustPosition.ShowPicture(ArchiveUtil.PictureOf(Selection.modelId, illust), size: PictureSize);
    }

    private void HideIllust()
    {
        mIllustPosition.SetVisible("mcStage", false);
        mIllustPosition.ClearPicture();
    }

    private void Zoom(bool isZoomed)
    {
        // The moves below add to the present position. Without this check a second zoom in would
        // put the title 300 down, and one zoom out would bring it back only to 150.
        if (isZoomed == mIsZoomed)
            return;
        mIsZoomed = isZoomed;
        mIllustPosition.Scale = new Vector2(isZoomed ? ZoomedScale : 1);
        SetVisible(ZoomBtn, !isZoomed);
        SetVisible(ZoomOutBtn, isZoomed);
        var down = isZoomed ? Vector2.UnitY : -Vector2.UnitY;
        Bind<FrameImage>(TitleArea).Position += down * MOVE_Y_POINT;
        foreach (string part in new[] { MarkArea, "mcBackBtn", "mc03PartsLine00" })
            Bind<FrameImage>(part).Position += down * OutOfView;
    }
}
