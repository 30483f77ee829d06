using Vantrel.Media;

namespace Menu;

/// <summary>Asks what matters most, and fills all slots for clothes by that.</summary>
public class RecommendPopup : FrontPopupBaseWidget
{
    public RecommendPopup(EditStorage storage) : base("TeamEdit.swf:mcPopupEquipSelect")
    {
        BindButton("mcWin/mcCloseBtn", ClosePopup);
        foreach (var type in Enum.GetValues<RecommendType>())
            BindButton($"mcWin/mcPositionBtn{(int)type:D2}", SystemSound.Confirm, () =>
            {
                storage.Edit(() => Recommendations.RecommendAvatarSelect(storage, type));
                Messages.Refuse("変更", type.RcommendTypeName() + "優先で\nアバターを装備しました。", ClosePopup);
            });
    }
}
