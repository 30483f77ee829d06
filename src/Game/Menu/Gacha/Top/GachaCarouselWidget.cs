using Vantrel.Records;

namespace Menu;

/// <summary>A page for each set.</summary>
public class GachaCarouselWidget : Carousel<GachaSetData>
{
    private GachaSetData[] mSets = [];

    public GachaCarouselWidget()
    {
        AddKind(EGachaType.Normal, () => new GachaCarouselItemNormal());
        AddKind(EGachaType.Rare, () => new GachaCarouselItemRare());
        AddKind(EGachaType.Step, () => new GachaCarouselItemStep());
        OnPageChangedCallback += (_, _) => Tell();
    }

    /// <summary>Hears of the set on the page; none if there is none.</summary>
    public Action<GachaSetData?>? OnSetShown { get; set; }

    protected override string PagingButtonWidgetPath => $"{MenuGacha.SwfName}:mcPaging";

    /// <summary>Stays on a set if it is still among them, and otherwise goes to the first.</summary>
    public void SetCarousel(IEnumerable<GachaSetData> sets, int setId)
    {
        mSets = [.. sets.Where(set => set.TypeCode is >= 0 and < (int)EGachaType.Number)];
        int before = CurrentPageIndex;
        Show(mSets, Math.Max(0, Array.FindIndex(mSets, set => set.GachaBannerId == setId)));
        if (CurrentPageIndex == before)
            Tell();
    }

    private void AddKind(EGachaType kind, Func<GachaCarouselItem> create) =>
        Rows.Add(create, (page, set) => page.SetInformation(set), set => set.TypeCode == (int)kind);

    private void Tell() => OnSetShown?.Invoke(mSets.ElementAtOrDefault(CurrentPageIndex));
}
