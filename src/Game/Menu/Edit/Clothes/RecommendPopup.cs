/*
 * Dresses the team in hand by one chosen priority. A button made for one RecommendType hands that
 * type to OnSetRecommend, which makes the change through EditStorage.Edit, so the team counts as
 * unsaved and is redrawn before the message appears.
 */
using Vantrel.Media;

namespace Menu;

/// <summary>Asks what matters most, and fills all slots for clothes by that.</summary>
public class RecommendPopup : FrontPopupBaseWidget
{
    private readonly EditStorage mStorage;
    private RecommendCategory mCategory;

    public RecommendPopup(EditStorage storage)
        : base("TeamEdit.swf:mcPopupEquipSelect")
    {
        mStorage = storage;
        BindButton("mcWin/mcCloseBtn", ClosePopup);
        foreach (var type in Enum.GetValues<RecommendType>())
            BindButton($"mcWin/mcPositionBtn{(int)type:D2}", SystemSound.Confirm, () => OnSetRecommend(type));
    }

    public void OpenPopup(RecommendCategory category)
    {
        mCategory = category;
        OpenPopup();
    }

    private void OnSetRecommend(RecommendType type)
    {
        // The category comes from OpenPopup(category); with another category than Avatar, or once
        // the popup is closed, a tap changes nothing.
        if (!IsOpen || mCategory != RecommendCategory.Avatar)
            return;
        mStorage.Edit(() => Recommendations.RecommendAvatarSelect(mStorage, type));
        Messages.Refuse("変更", type.RcommendTypeName() + "優先で\nアバターを装備しました。", ClosePopup);
    }
}
