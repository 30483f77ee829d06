/*
 * Sets what a recipe costs against what the player holds, and leads on to its making. Request
 * fetches the details, and SetInitView fills the window, builds the avatar in the piece and opens
 * the popup. From there the decision passes the recipe to the result popup, a material opens its
 * own popup, and the way back destroys the avatar and requests the list anew. mDetailsData holds
 * the last reply, which the handlers read at the moment of a tap.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>One recipe with its price and its materials, tried on by the avatar.</summary>
public class PopupSalonProductionAdvanceWidget : MallPopup
{
    private const string Window = "mcProductionAdvanceWin/";
    private const int MATERIAL_COUNT = 4;
    private const int IconSize = 104;
    private const int ColouredCharacters = 10;

    private static readonly Colour sEnough = Colour.Parse("#746546");
    private static readonly Colour sShort = Colour.Parse("#e15400");

    private readonly SalonProductionManeger mSalon;
    private readonly ButtonWidget mDecisionButton;
    private SalonProductionRecipeDetails mDetailsData = new();

    public PopupSalonProductionAdvanceWidget(SalonProductionManeger salon)
        : base("mcProductionAdvance", salon)
    {
        mSalon = salon;
        BindBackButton(Window + "mcBackBtn");
        mDecisionButton = BindButton(Window + "mcDecisionBtn", SystemSound.Confirm, OnDecisionBtn);
        // foreach gives each handler its own slot; in a plain for loop they would share one
        // variable, which ends at 4.
        foreach (int slot in Enumerable.Range(0, MATERIAL_COUNT))
            BindButton(
                $"{Window}mcItemPosition{slot}",
                SystemSound.Confirm,
                () => OpenMaterialPopup(mDetailsData.GetMaterialCostList(slot).Id)
            );
    }

    private static SalonManager Avatar => ServiceLocator.Require<SalonManager>();

    private SalonProductionRecipeData Recipe => mDetailsData.SalonProductionRecipeData;

    public void Request(int recipeId) =>
        Guard.Send(Calls.GetSalonRecipeDetails, new() { SalonProductionRecipeId = recipeId }, SetInitView, GoToPrePopup);

    /// <summary>
    /// Room in the wardrobe is judged by the list popup's value, which each list and each finished
    /// piece renews.
    /// </summary>
    public void OnDecisionBtn()
    {
        if (mSalon.popupSalonProductionListWidget.isCanMakeAvatar)
            Messages.Ask("生産", $"【{Recipe.CommonViewAvatarItem.AvatarName}】を\n生産しますか？", OpenResult);
        else
            Messages.Refuse("確認", "所持数上限のため生産できません\n所持上限:300");
    }

    public void SetInitView(SalonProductionRecipeDetails details)
    {
        mDetailsData = details;
        // Exactly enough will do: 500 gold pays a price of 500.
        bool canPay = details.Gold >= Recipe.Price;
        SetNumber("mcGoldMedalStatus/txtGoldMedalStatus", details.Gold);
        SetText(Window + "txtItemName", Recipe.CommonViewAvatarItem.AvatarName);
        ShowCount(Window + "txtCounts", Recipe.Price, canPay ? Colour.White : sShort);
        // Goes through all four slots, since a shorter list yields null for the rest: with two
        // materials, slots 2 and 3 are hidden.
        for (int slot = 0; slot < MATERIAL_COUNT; slot++)
            ShowMaterial(slot, details.MaterialCostListList.ElementAtOrDefault(slot));
        // The server's flag decides about the materials; the counts in the rows only set marks and
        // colours.
        mDecisionButton.IsButtonEnabled = canPay && Recipe.MaterialShortageFlg != 1;
        TryOn(Recipe.CommonViewAvatarItem, details.CommonViewDressedAvatarItem);
        OpenPopup();
    }

    protected override void GoToPrePopup()
    {
        Avatar.DestroySceneObject();
        mSalon.popupSalonProductionListWidget.Request();
    }

    private void ShowMaterial(int slot, MaterialCostData? material)
    {
        bool isEnough = material != null && material.Count >= material.Cost;
        foreach (
            string part in (string[])
                ["mcItemPosition", "necessaryTxtCounts0", "necessaryTxtDetail0", "possessionTxtCounts0", "possessionTxtDetail0"]
        )
            SetVisible($"{Window}{part}{slot}", material != null);
        var mark = Bind<AnimationWidget>($"{Window}mcOKmark{slot}/mcOK");
        mark.IsVisible = isEnough;
        if (material == null)
            return;
        if (isEnough)
            mark.PlayAnimation(0, mark.TotalFrames - 1);
        Bind<FrameImage>($"{Window}mcItemPosition{slot}/mcIcon")
            .ShowPicture(done => done(ResourceManager.Instance.GetMaterialAvaterIcon(material.IconPath)), size: IconSize);
        SetNumber($"{Window}necessaryTxtCounts0{slot}", material.Cost);
        ShowCount($"{Window}possessionTxtCounts0{slot}", material.Count, isEnough ? sEnough : sShort);
    }

    private void ShowCount(string path, int count, Colour colour)
    {
        SetNumber(path, count);
        // Clears the colour left by the recipe shown before, then colours ten characters from the
        // first.
        Bind<TextField>(path).ResetColor();
        Bind<TextField>(path).AddCharColor(0, ColouredCharacters, colour);
    }

    private void TryOn(CommonViewAvatarItem piece, CommonViewDressedAvatarItem worn)
    {
        var place = (EquipablePlaceType)piece.EquipablePlace;
        // Only the piece's own place changes. A top with AvatarId 210 gives tops 210 and the worn
        // BottomsId; hair and face stay as worn.
        Avatar.SetAvatar(
            worn.HairPartsId,
            worn.FacePartsId,
            place == EquipablePlaceType.TOPS ? piece.AvatarId : worn.TopsId,
            place == EquipablePlaceType.BOTTOMS ? piece.AvatarId : worn.BottomsId
        );
        // Has to follow SetAvatar, which destroys the former object and creates another.
        Bind<ModelRotationControlerWidget>("mcPlayerArea").gameObj = Avatar.GetSceneObject();
    }

    private void OpenResult()
    {
        HidePopup();
        // Hidden, not destroyed, because the result popup brings the same avatar back with
        // Present.
        Avatar.GetSceneObject()?.SetActive(false);
        mSalon.popupSalonProductionResultWidget.Request(Recipe.SalonProductionRecipeId);
    }

    private void OpenMaterialPopup(int materialId)
    {
        // Unlike ClosePopup, this does not go back to the list, so OpenPopup can show the same
        // details again without a request.
        HidePopup();
        // It brings the header, which has not heard of what was spent in the mall.
        Bars.Refresh();
        CommonMaterialDetailPopup.Show(materialId, OpenPopup);
    }
}
