/*
 * Fills one slot of the team in hand with a doll, the helper or nothing. OpenPopup remembers the
 * slot, and the cells and entries set up in the constructor read it when they are tapped, so one
 * popup serves all slots. Changes go through EditStorage.Edit, which redraws the team.
 */
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>Picks the doll of one slot. A quest team that lacks the helper's slot is offered that too.</summary>
public class DollListPopup : EditListPopup<EditDollListData>
{
    private int mSelectedDollPanelIndex;

    public DollListPopup(EditStorage storage)
        : base(storage, "ピノ一覧(編成)", EditLists.Dolls)
    {
        AddEntry("mcPinoPnlRelease", () => Deck.PutDoll(mSelectedDollPanelIndex, EditConst.BLANK_ID));
        AddEntry(
            "mcPinoPnlSupport",
            () => Deck.PutDoll(mSelectedDollPanelIndex, EditConst.HELPER_ID),
            isOffered: () => storage.editType == EditType.Quest && !Deck.DollList.Contains(EditConst.HELPER_ID)
        );
        AddCells<DollListPopupPanel>(
            (cell, doll, value) => cell.SetInformation(doll.DollId, doll.Rarity, value, Deck.DollList.Contains(doll.UserDollId)),
            onHold: doll => DollDetailPopup.Show(doll.UserDollId)
        );
    }

    /// <summary>A slot of the support team takes the attribute of its own number, and the first one any.</summary>
    public void OpenPopup(int slot)
    {
        mSelectedDollPanelIndex = slot;
        // The slot number doubles as the filter value. Slot 0 gives 0, which the base class treats
        // like no filter when it decides whether to keep the scroll position.
        Open(storage.dollList, storage.editType == EditType.Support ? new() { AWAKE_VALUE = slot } : null);
        // Has to follow Open, as the offset is measured on the cells of the list just shown.
        EditTutorial.Current?.StartTutorial100_1(OffsetOfFirstSpareDoll());
    }

    protected override void Choose(EditDollListData doll)
    {
        EditTutorial.Current?.StartTutorial100_2();
        storage.Edit(() => Deck.PutDoll(mSelectedDollPanelIndex, doll.UserDollId));
        HidePopup();
    }

    private Vector2 OffsetOfFirstSpareDoll()
    {
        // Leaves out the entries for release and helper, whose Reference is no doll, so the
        // distance counts from the first doll's cell. With no spare doll the offset is zero.
        var cells = mcScrollParent.ScrollArea.ItemList.Where(cell => cell.Reference is EditDollListData).ToList();
        var spare = cells.Find(cell => !Deck.DollList.Contains(((EditDollListData)cell.Reference).UserDollId));
        return spare == null ? default : Place(spare) - Place(cells[0]);

        static Vector2 Place(ScrollWidget.Item cell) =>
            new(cell.StartPosition_ScrollNormalDirection, cell.StartPosition_ScrollDirection);
    }
}
