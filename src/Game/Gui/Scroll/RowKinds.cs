namespace Vantrel.Gui;

/// <summary>The kinds of rows that a list has: how each is made, and how an item is drawn into it.</summary>
public sealed class RowKinds<TData>
    where TData : notnull
{
    private readonly List<Kind> mKinds = [];
    private readonly Dictionary<Widget, TData> mShown = [];
    private Widget? mPressed;

    /// <summary>A row that takes touches was tapped, and not a button on it.</summary>
    public Action<TData>? OnClicked { get; set; }

    /// <summary>Adds a kind whose rows are made of a symbol. An item gets the first kind that is for it.</summary>
    public void Add<TRow>(string symbol, Action<TRow, TData> draw, Predicate<TData>? isFor = null)
        where TRow : Widget, new() => Add(() => Widget.CreateWidget<TRow>(symbol), draw, isFor);

    public void Add<TRow>(Func<TRow> create, Action<TRow, TData> draw, Predicate<TData>? isFor = null)
        where TRow : Widget => mKinds.Add(new Kind(create, (row, item) => draw((TRow)row, item), isFor));

    /// <summary>Replaces the items of a list.</summary>
    public void Fill(ScrollWidget list, IEnumerable<TData> items)
    {
        list.ClearItem();
        foreach (var item in items)
            list.AddItem(item, TypeOf(item));
    }

    public Widget Create(int itemType)
    {
        var row = mKinds[itemType].Create();
        row.OnMouseDownCallback += NotePress;
        if (row is ButtonWidget button)
            button.OnButtonClickedCallback += Click;
        else
            row.OnMouseClickCallback += Click;
        return row;
    }

    public bool Draw(object reference, Widget row)
    {
        var item = (TData)reference;
        mShown[row] = item;
        mKinds[TypeOf(item)].Draw(row, item);
        return true;
    }

    /// <summary>Draws the rows again as they are, for a change that leaves the items and their order alone.</summary>
    public void Redraw()
    {
        foreach (var (row, item) in mShown)
            mKinds[TypeOf(item)].Draw(row, item);
    }

    public void Forget(Widget row) => mShown.Remove(row);

    private int TypeOf(TData item)
    {
        for (int type = 0; type < mKinds.Count; type++)
            if (mKinds[type].IsFor?.Invoke(item) != false)
                return type;
        throw new ArgumentException($"The list has no kind of row for {item}.");
    }

    // A row hears the touches of its buttons too.
    private void NotePress(Widget row) => mPressed = row.mDisplayObject.Stage?.Pressed == row.mDisplayObject ? row : null;

    private void Click(Widget row)
    {
        if (row == mPressed && mShown.TryGetValue(row, out var item))
            OnClicked?.Invoke(item);
    }

    private sealed record Kind(Func<Widget> Create, Action<Widget, TData> Draw, Predicate<TData>? IsFor);
}
