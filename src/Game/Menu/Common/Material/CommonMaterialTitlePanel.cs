using Vantrel.Assets;
using Vantrel.Gui;

namespace Menu;

/// <summary>A material's icon and name, how many the player holds and what one sells for.</summary>
public class CommonMaterialTitlePanel() : FrameImage("MallPopup.swf:mclistPnl01")
{
    private const int IconSize = 110;

    public void SetInformation(string iconPath, string materialName, int possessionCount, int sellingPrice)
    {
        Bind<FrameImage>("mcItemPosition")
            .ShowPicture(done => done(ResourceManager.Instance.GetIngredientIcon(iconPath)), size: IconSize);
        SetText("txtItemName", materialName);
        SetNumber("txtPossessionCount", possessionCount);
        SetNumber("txtSellingPrice", sellingPrice);
    }
}
