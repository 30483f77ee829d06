using Vantrel.Media;

namespace Menu;

/// <summary>Asks what matters most, and fills all slots for clothes by that.</summary>
public class RecommendPopup : FrontPopupBaseWidget
{
    private readonly EditStorage storage;
    private RecommendCategory category;

    public RecommendPopup(EditStorage storage)
        : base("TeamEdit.swf:mcPopupEquipSelect")
    {
        this.storage = storage;
        BindButton("mcWin/mcCloseBtn", ClosePopup);
        foreach (var type in Enum.GetValues<RecommendType>())
            BindButton($"mcWin/mcPositionBtn{(int)type:D2}", SystemSound.Confirm, () => OnSetRecommend(type));
    }

    public void OpenPopup(RecommendCategory wanted)
    {
        category = wanted;
        OpenPopup();
    }

    private void OnSetRecommend(RecommendType type)
    {
        if (!IsOpen || category != RecommendCategory.Avatar)
            return;
        storage.Edit(() => Recommendations.RecommendAvatarSelect(storage, type));
        Messages.Refuse("変更", type.RcommendTypeName() + "優先で\nアバターを装備しました。", ClosePopup);
    }
}
