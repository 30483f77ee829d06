/*
 * Shows the stamp sets as a paged row of thumbnails and reports which one is chosen. Show takes
 * the ids, draws the first page and chooses the first set; later taps go through
 * OnThumbnailClicked to Choose. The page and the choice are independent, so turning pages changes
 * neither the chosen set nor the stamps on offer.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>The stamp sets, a few at a time, each shown by its first stamp.</summary>
public class StampPageAreaWidget : FrameImage
{
    private const float ThumbnailSize = 72;

    private readonly List<FrameImage> mPositionList;
    private List<int> mStampSetIdList = [];
    /// <summary>
    /// Counts through the whole list of sets, not through the slots of a page.
    /// </summary>
    private int mCurrentSetIdIndex;
    private int mPageIndex;

    public StampPageAreaWidget()
    {
        BindButton("mcPageChangeL", SystemSound.Choose, () => TurnTo(mPageIndex - 1));
        BindButton("mcPageChangeR", SystemSound.Choose, () => TurnTo(mPageIndex + 1));
        mPositionList = Bind<FrameImage>("mcPositionAll").LoadWidgetListByName<FrameImage>("mcThumbnailPosition", digits: 2);
        // The index is worked out at the tap, so one thumbnail stands for a different set on each
        // page.
        foreach (var (slot, thumbnail) in mPositionList.Index())
            thumbnail.OnTap(() => OnThumbnailClicked(IndexAt(slot)));
    }

    /// <summary>Takes the set that is chosen from now on.</summary>
    public Action<int>? OnStampSetChangedCallback { get; set; }

    /// <summary>Chooses the first set, if there is one.</summary>
    public void Show(List<int> setIds)
    {
        mStampSetIdList = setIds;
        TurnTo(0);
        // An empty list has nothing to choose, and the callback is not called.
        if (setIds.Count > 0)
            Choose(0);
    }

    /// <summary>
    /// With four slots to a page, slot 2 of page 1 is set 1 * 4 + 2 = 6.
    /// </summary>
    private int IndexAt(int slot) => mPageIndex * mPositionList.Count + slot;

    private void OnThumbnailClicked(int index)
    {
        if (index == mCurrentSetIdIndex)
            return;
        SystemSound.Play(SystemSound.Confirm);
        Choose(index);
    }

    private void Choose(int index)
    {
        mCurrentSetIdIndex = index;
        ShowFocus();
        OnStampSetChangedCallback?.Invoke(mStampSetIdList[index]);
    }

    private void TurnTo(int page)
    {
        mPageIndex = page;
        Bind<ButtonWidget>("mcPageChangeL").IsButtonEnabled = page > 0;
        // IndexAt of the slot count is the first index of the next page: with four slots, page 0
        // gives 4, so the button needs at least five sets.
        Bind<ButtonWidget>("mcPageChangeR").IsButtonEnabled = IndexAt(mPositionList.Count) < mStampSetIdList.Count;
        foreach (var (slot, thumbnail) in mPositionList.Index())
        {
            thumbnail.IsVisible = IndexAt(slot) < mStampSetIdList.Count;
            // Slots past the end of the list are hidden and skipped, which keeps the index in
            // range. Image 0 stands for the set.
            if (thumbnail.IsVisible)
                thumbnail.Bind<FrameImage>("mcIcon").ShowStamp(new StampId(mStampSetIdList[IndexAt(slot)], 0), ThumbnailSize);
        }
        ShowFocus();
    }

    /// <summary>
    /// If the chosen set lies on another page, no slot matches and no mark is shown.
    /// </summary>
    private void ShowFocus()
    {
        foreach (var (slot, thumbnail) in mPositionList.Index())
            thumbnail.SetVisible("mcSelect", IndexAt(slot) == mCurrentSetIdIndex);
    }
}
