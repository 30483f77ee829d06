/*
 * Shows the choices of a DressUpPanelState in a fixed number of cells and lets two arrows move
 * through them a page at a time. It is hidden until SetState gives it a category and a selection.
 * From then on each turn of a page and each choice ends in DispPanel, which fetches the choices
 * anew and fills the cells. Cells count from the left edge of the page, so a click adds
 * mArrowClickCount to find its entry in mChoices.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Pages through what the player owns in one category.</summary>
public sealed class ItemAvaterFramePnl : FrameImage
{
    private const int IconSize = 108;

    private readonly List<ItemAvaterPnlModel> mModelList;
    private DressUpPanelState mState = DressUpPanelState.Tops;
    private Func<IEnumerable<DressUpChoice>> mFindChoices = () => [];
    private List<DressUpChoice> mChoices = [];

    /// <summary>The index of the choice in the first cell.</summary>
    private int mArrowClickCount;

    /// <summary>
    /// The cells are found through a function that receives the panel, because the static factories
    /// cannot bind anything before the panel exists.
    /// </summary>
    private ItemAvaterFramePnl(string symbol, int count, Func<ItemAvaterFramePnl, int, ItemAvaterPnlModel> findCell)
        : base($"{MallPopup.SwfName}:{symbol}")
    {
        IsVisible = false;
        mModelList = [.. Enumerable.Range(0, count).Select(index => findCell(this, index))];
        // The offset is read at the click, not here, so the handlers stay right after paging.
        foreach (var (index, cell) in mModelList.Index())
            cell.frame.OnButtonClickedCallback += _ => Choose(mArrowClickCount + index);
        BindButton("mcArrow/mcArrowL", SystemSound.Choose, () => DispPanel(mArrowClickCount - count));
        BindButton("mcArrow/mcArrowR", SystemSound.Choose, () => DispPanel(mArrowClickCount + count));
    }

    /// <summary>Something of this category has been put on.</summary>
    public Action<DressUpPanelState>? OnChosen { get; set; }

    public static ItemAvaterFramePnl OfEightIcons() =>
        new(
            "mcDressUpTabWin00",
            8,
            (panel, index) =>
                new(panel.Bind<ButtonWidget>($"mcPartsIcon0{index}"), panel.Bind<FrameImage>($"mcPartsIcon0{index}"), null)
        );

    public static ItemAvaterFramePnl OfSixNames() =>
        new(
            "mcDressUpTabWin01",
            6,
            (panel, index) =>
            {
                var cell = panel.Bind<ButtonWidget>($"mcDressUpTabpop/mcMask{index}");
                return new(cell, cell.Bind<FrameImage>("mcPartsIcon"), cell.Bind<TextField>("TxtVoiceName"));
            }
        );

    public void SetState(DressUpPanelState category, DressUpSelection selection)
    {
        mState = category;
        mFindChoices = () => category.Choices(selection);
        IsVisible = true;
        DispPanel(0);
    }

    /// <summary>
    /// With 19 choices in 8 cells the pages begin at 0, 8 and 16. At 16 the right arrow goes, since
    /// 16 + 8 is not below 19, and the last five cells get null and hide.
    /// </summary>
    private void DispPanel(int first)
    {
        mChoices = [.. mFindChoices()];
        mArrowClickCount = Math.Clamp(first, 0, mChoices.Count);
        foreach (var (index, cell) in mModelList.Index())
            cell.Show(mChoices.ElementAtOrDefault(mArrowClickCount + index));
        SetVisible("mcArrow/mcArrowL", mArrowClickCount > 0);
        SetVisible("mcArrow/mcArrowR", mArrowClickCount + mModelList.Count < mChoices.Count);
    }

    private void Choose(int index)
    {
        if (mState.Sound is { } sound)
            SystemSound.Play(sound);
        // PutOn comes first, so that OnChosen finds the selection already changed. The redraw on
        // the same page then moves the cursor to the new choice.
        mChoices[index].PutOn();
        OnChosen?.Invoke(mState);
        DispPanel(mArrowClickCount);
    }

    private sealed record ItemAvaterPnlModel(ButtonWidget frame, FrameImage icon, TextField? txtName)
    {
        public void Show(DressUpChoice? choice)
        {
            frame.IsVisible = choice != null;
            if (choice == null)
                return;
            icon.Bind<FrameImage>("mcItemPosition").ShowIcon(choice.Icon, size: IconSize);
            icon.SetVisible("mcCursor", choice.IsWorn);
            txtName?.Text = choice.Name;
        }
    }
}
