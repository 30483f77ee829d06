/*
 * Draws the cells of the two sell grids from data that PopupSellWidget hands in on each redraw.
 * Neither cell changes the basket itself: marks and counts arrive as arguments, and the material
 * cell reports its plus and minus taps through the callback given at construction. The popup then
 * updates the basket and redraws.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>A piece of clothing that may be marked for sale.</summary>
public class SellAvaterPanelWidget() : ButtonWidget($"{MallPopup.SwfName}:mcItemIcon3")
{
    private const int IconSize = 116;

    public void SetData(SellAvatarData piece, bool isMarked)
    {
        var icon = Icon.Clothes(piece.AvatarId, EditConst.AVATAR_QUALITY_NUM.GetValueOrDefault(piece.Quality));
        Bind<FrameImage>("mcItemPosition").ShowIcon(icon, size: IconSize);
        SetVisible("mcCheck", isMarked);
        SetVisible("mcCursor", isMarked);
        SetVisible("mcExMark", piece.EquipFlag != MallDefine.NOT_EQUIPPED_MODE);
    }
}

/// <summary>A material, and how many of it are to be sold. The one that was tapped last has the buttons for that.</summary>
public class SellMaterialPanelWidget : ButtonWidget
{
    private const int IconSize = 104;

    private SellMaterialData mMaterial = new();
    private string mShownIcon = "";

    public SellMaterialPanelWidget(Action<SellMaterialData, int> onStep)
        : base($"{MallPopup.SwfName}:mcIconItem")
    {
        // Both buttons read the field when tapped, not when bound, so a cell that has been given
        // another material steps the one it now shows.
        BindButton("mcIconParts/btnMinus", SystemSound.Choose, () => onStep(mMaterial, -1));
        BindButton("mcIconParts/btnPlus", SystemSound.Choose, () => onStep(mMaterial, 1));
    }

    public void SetData(SellMaterialData material, int count, bool hasButtons)
    {
        // Every tap in the grid redraws the cells, so the picture is loaded again only when its
        // path differs from the one shown.
        if (mShownIcon != material.IconPath)
            Bind<FrameImage>("mcIconPosition")
                .ShowPicture(done => done(ResourceManager.Instance.GetMaterialAvaterIcon(material.IconPath)), size: IconSize);
        mShownIcon = material.IconPath;
        mMaterial = material;
        SetNumber("txtCount00", count);
        SetNumber("txtCount02", material.Count);
        SetVisible("mcIconParts", hasButtons);
    }
}
