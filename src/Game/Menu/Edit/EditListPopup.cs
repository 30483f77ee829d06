/*
 * Shows a choice list for one slot and applies what is tapped. A subclass registers its entries
 * and cells in its constructor and then calls Open with the things owned; ListControls hands the
 * list to OnListChanged, which puts the offered entries in front. A tap reaches OnCell, which runs
 * an entry's change through EditStorage.Edit and hides the popup, or passes a thing to the
 * subclass's Choose.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>
/// The list from which one slot of a team is filled. An entry that empties the slot comes before the player's things.
/// </summary>
public abstract class EditListPopup<T> : FrontPopupBaseWidget
    where T : notnull
{
    private const string Window = "mcPinoListWin";
    private const int Columns = 4;

    protected readonly EditStorage storage;
    protected readonly ListWidget<object> mcScrollParent;
    private readonly ListControls<T> mControls;
    private readonly List<Entry> mEntries = [];
    /// <summary>
    /// Tells whether this opening shares the remembered scroll position. Open decides it, and
    /// HidePopup relies on it.
    /// </summary>
    private bool mKeepsPlace;

    protected EditListPopup(EditStorage storage, string title, ListRules<T> rules)
        : base("PopupPinoList.swf:mcPopupPinoList")
    {
        this.storage = storage;
        SetText(Window + "/mcPopTitle04/txtTitle", title);
        BindButton(Window + "/mcBtnClose", ClosePopup);
        mcScrollParent = Bind<ListWidget<object>>(Window + "/mcScrollParent");
        mcScrollParent.ScrollArea.ItemNumberInOneLine = Columns;
        mcScrollParent.Rows.OnClicked = OnCell;
        mControls = new(Bind<FrameImage>(Window), rules, OnListChanged);
    }

    protected SaveDeckDataModel Deck => storage.temporarySaveData;

    public override void HidePopup()
    {
        // A list narrowed by a fixed filter is not saved, since its position would mean little in
        // the full list under the same key.
        if (mKeepsPlace)
            mcScrollParent.SaveScrollPosition(FrontScrollWidget.DEFAULT_TAB_KEY);
        base.HidePopup();
    }

    protected override void OnBackKeyPressed() => HidePopup();

    protected abstract void Choose(T item);

    /// <summary>Adds a cell before the things, which changes the team and closes the list.</summary>
    protected void AddEntry(string symbol, Action change, Func<bool>? isOffered = null)
    {
        var entry = new Entry(change, isOffered);
        mEntries.Add(entry);
        // The row type is matched by the entry itself, so each entry is drawn with its own symbol
        // although all share one list with the things.
        mcScrollParent.Rows.Add<ButtonWidget>($"PopupPinoList.swf:{symbol}", (_, _) => { }, item => entry.Equals(item));
    }

    /// <param name="draw">Is told the thing's value for the current sort key.</param>
    protected void AddCells<TCell>(Action<TCell, T, string> draw, Action<T>? onHold = null)
        where TCell : ListCell, new() =>
        mcScrollParent.Rows.Add(
            () => new TCell(),
            (cell, item) =>
            {
                draw(cell, (T)item, mControls.Key.Text((T)item));
                if (onHold != null)
                    cell.OnButtonLongTouchedCallback = _ => Hold(onHold, (T)item);
            },
            item => item is T
        );

    protected void Open(IReadOnlyList<T> owned, RefineValueBundle? fixedFilter = null)
    {
        // True without a filter or with an AWAKE_VALUE of 0; a filter of 2, say, neither restores
        // nor saves the position.
        mKeepsPlace = fixedFilter is null or { AWAKE_VALUE: 0 };
        mControls.Show(owned, fixedFilter);
        if (mKeepsPlace)
            mcScrollParent.TryRestoreScrollPosition(FrontScrollWidget.DEFAULT_TAB_KEY);
        OpenPopup();
    }

    /// <summary>
    /// An entry without a condition gives null, which is not false, and so is offered. Conditions
    /// are asked anew each time the list changes.
    /// </summary>
    private void OnListChanged(List<T> items) =>
        mcScrollParent.Show([.. mEntries.Where(entry => entry.IsOffered?.Invoke() != false), .. items]);

    private void Hold(Action<T> onHold, T item)
    {
        if (IsOpen)
            onHold(item);
    }

    private void OnCell(object item)
    {
        if (!IsOpen)
            return;
        SystemSound.Play(SystemSound.Confirm);
        if (item is not Entry entry)
        {
            // Closing is left to Choose, so a subclass may keep the list open; an entry closes it
            // below.
            Choose((T)item);
            return;
        }
        storage.Edit(entry.Change);
        HidePopup();
    }

    private sealed record Entry(Action Change, Func<bool>? IsOffered);
}
