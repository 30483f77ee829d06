/*
 * Fills the list with dolls and their sort values; a tap picks a doll for the callback, and a long
 * touch opens her details.
 */
using Vantrel.Records;

namespace Menu;

/// <summary>Picks the doll to grow.</summary>
public class NewEnhanceDollPopup : GrowthListPopup<EnhanceCommonInfo>
{
    public NewEnhanceDollPopup(Action<EnhanceCommonInfo> onPicked)
        : base("ピノ一覧(強化)", GrowthLists.Dolls, onPicked, emptyMessage: "") =>
        Grid.SetCells<DollListPopupPanel>(
            (cell, doll, value) => cell.SetInformation(doll.DollId, doll.RarityCode, value, doll.IsEquipment == 1),
            Pick,
            onHold: doll => DollDetailPopup.Show(doll.UserDollId)
        );
}
