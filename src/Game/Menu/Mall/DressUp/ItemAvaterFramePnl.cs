using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>Pages through what the player owns in one category.</summary>
public sealed class ItemAvaterFramePnl : FrameImage
{
    private const int IconSize = 108;

    private readonly List<ItemAvaterPnlModel> modelList;
    private DressUpPanelState state = null!;
    private DressUpSelection mSelection = null!;
    private List<DressUpChoice> mChoices = [];

    /// <summary>The index of the choice in the first cell.</summary>
    private int arrowClickCount;

    private ItemAvaterFramePnl(string symbol, int count, Func<ItemAvaterFramePnl, int, ItemAvaterPnlModel> findCell)
        : base($"{MallPopup.SwfName}:{symbol}")
    {
        IsVisible = false;
        modelList = [.. Enumerable.Range(0, count).Select(index => findCell(this, index))];
        foreach (var (index, cell) in modelList.Index())
            cell.frame.OnButtonClickedCallback += _ => Choose(arrowClickCount + index);
        BindButton("mcArrow/mcArrowL", SystemSound.Choose, () => DispPanel(arrowClickCount - count));
        BindButton("mcArrow/mcArrowR", SystemSound.Choose, () => DispPanel(arrowClickCount + count));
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
        (state, mSelection, IsVisible) = (category, selection, true);
        DispPanel(0);
    }

    private void DispPanel(int first)
    {
        mChoices = [.. state.Choices(mSelection)];
        arrowClickCount = Math.Clamp(first, 0, mChoices.Count);
        foreach (var (index, cell) in modelList.Index())
            cell.Show(mChoices.ElementAtOrDefault(arrowClickCount + index));
        SetVisible("mcArrow/mcArrowL", arrowClickCount > 0);
        SetVisible("mcArrow/mcArrowR", arrowClickCount + modelList.Count < mChoices.Count);
    }

    private void Choose(int index)
    {
        if (state.Sound is { } sound)
            SystemSound.Play(sound);
        mChoices[index].PutOn();
        OnChosen?.Invoke(state);
        DispPanel(arrowClickCount);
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
